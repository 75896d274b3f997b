/*
 * Plays battles on several clients and checks what a player hears and sees: the sound mix,
 * outlines, damage effects, pickups and the announcer. Steps and lambdas run inside a client, so
 * settings, camera and recording belong to that client alone. Sound checks place the camera, start
 * a recording, play steps and then measure through Ear.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Scenes.Presentation;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Vehicle;
using static Jorvat.Tests.Vehicle.FiringRange;

namespace Jorvat.Tests.Presentation;

public class BattlePresentationTests
{
    [Fact]
    public void The_mix_holds_engine_shot_hit_and_explosion_never_clips_and_is_silent_at_volume_zero()
    {
        using var range = new FiringRange();
        var gunner = range.Join(0, 0);
        var target = range.Join(0, 25);
        // Music is off for the gunner, whose recording is matched against single clips, and at
        // full for the target, whose peak has to stay below clipping even with it.
        gunner.Do(() => BattleSettings.Instance!.musicVolumeScrollbar.Value = 0);
        target.Do(() => BattleSettings.Instance!.musicVolumeScrollbar.Value = 1);
        gunner.Do(PutEarsBehindTank);
        target.Do(PutEarsBehindTank);
        gunner.Play("hold W 0.3 wait 3");

        Assert.InRange(Hear(gunner, "wait 3.2", () => Ear.Likeness(SoundLibrary.Idle)), 0.6f, 1);
        // Measures the recording that Hear has just made. No tank has exploded yet, so a low
        // likeness shows that the measure can tell clips apart.
        Assert.InRange(gunner.Get(() => Ear.Likeness(SoundLibrary.Explosion)), 0, 0.45f);
        Assert.InRange(Hear(gunner, "hold Space 0.05 wait 1", () => Ear.Likeness(Own.shotSound!)), 0.7f, 1);
        Assert.InRange(
            Hear(gunner, "wait 4 hold W 0.6", () => Ear.Likeness(SoundLibrary.Acceleration, from: 0.3f)),
            0.5f,
            1
        );

        // The target's recording starts here and is not restarted, so its peak further down covers
        // the hit as well as the explosion.
        target.Do(Ear.Listen);
        gunner.Play("wait 3 hold Space 0.05");
        target.Until(() => AudioDispatcher.IsPlaying(SoundLibrary.ArmourHit), limitSeconds: 1);
        gunner.Until(() => Own.GetWeapon(ShellType.Usual).IsReady);
        // Leaves a single point of armour, so that the next shot destroys the tank.
        target.Do(() => Own.Armor = 1);
        Assert.InRange(
            Hear(gunner, "wait 0.5 hold Space 0.05 wait 1.5", () => Ear.Likeness(SoundLibrary.Explosion, from: 0.3f)),
            0.55f,
            1
        );
        // The lower bound rules out a silent recording, and the upper one keeps a margin below
        // full scale, 1.
        Assert.InRange(gunner.Get(() => Ear.Peak()), 0.3f, 0.96f);
        Assert.InRange(target.Get(() => Ear.Peak()), 0.3f, 0.96f);

        gunner.Do(() =>
        {
            var window = BattleSettings.Instance!;
            window.soundVolumeScrollbar.Value = 0;
            window.ApplyBattleSettings();
        });
        // Hear starts a new recording after this pause, so sound from before the volume change is
        // not counted.
        gunner.Play("wait 0.2");
        Assert.InRange(Hear(gunner, "hold W 2 wait 3 hold Space 0.05 wait 20", () => Ear.Peak()), 0, 1e-5f);
    }

    [Fact]
    public void The_target_alone_is_outlined_smokes_then_burns_and_what_it_drops_is_picked_up_with_a_sparkle()
    {
        using var range = new FiringRange();
        var gunner = range.Join(0, 0);
        range.Join(0, 25);
        // Both are asked of the gunner: player 1 is its own tank, player 2 the one in front of it.
        Assert.Equal((false, true), (gunner.Get(() => IsOutlined(1)), gunner.Get(() => IsOutlined(2))));

        List<string> stages = [];
        // Notes the damage before each shot. The limit of 20 stops the loop if the shots do no
        // harm.
        while (range.Agreed(() => Tank(2).Armor > 0) && stages.Count < 20)
        {
            stages.Add(range.Agreed(() => Damage(2)));
            range.Fire(gunner);
        }
        // Distinct keeps the order of first appearance, so smoke has to come before fire. The
        // wreck then shows neither.
        Assert.Equal(["", "Smoke", "Smoke Fire"], stages.Distinct());
        Assert.Equal("", range.Agreed(() => Damage(2)));

        gunner.Do(PutEarsBehindTank);
        gunner.Begin("hold W 8");
        gunner.Until(() => AudioDispatcher.IsPlaying(SoundLibrary.Pickup), limitSeconds: 8);
        Assert.True(gunner.Get(() => Stage.Find("Pickup(Clone)")?.Require<Effect>().IsPlaying));
    }

    [Theory]
    [InlineData("ru-RU", true), InlineData("en-US", false)]
    public void The_announcer_speaks_Russian_only_and_gives_way_to_what_is_urgent(string locale, bool speaks)
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { Locale = locale }).Play("battle 701 Deathmatch wait 4");
        client.Do(() => Ask(VoiceEventKey.PickedUpBonusFuel));
        Assert.Equal(speaks, client.Get(() => IsSaying(VoiceEventKey.PickedUpBonusFuel)));

        // The fuel line is still playing for the Russian client, so the quest line has to cut it
        // off and also win over the gold line requested right after it.
        client.Do(() => Ask(VoiceEventKey.QuestCompleted, VoiceEventKey.PickedUpBonusGold));
        Assert.Equal(speaks, client.Get(() => IsSaying(VoiceEventKey.QuestCompleted)));
        Assert.False(
            client.Get(() => IsSaying(VoiceEventKey.PickedUpBonusFuel) || IsSaying(VoiceEventKey.PickedUpBonusGold))
        );
    }

    [Fact]
    public void The_announcer_tells_of_a_kill_in_a_deathmatch_where_all_share_one_team()
    {
        using var rig = new BattleRig();
        var killer = rig.Bed.Join(new() { Locale = "ru-RU" }).Play("battle 701 Deathmatch");
        rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar());

        BattleRig.Hit(killer, 2, 100_000);

        killer.Until(() => IsSaying(VoiceEventKey.EnemyKilled), limitSeconds: 2);
    }

    /// <summary>
    /// The offset is in the tank's own axes, 4 up and 8 back, so the camera stays behind it
    /// whichever way it faces.
    /// </summary>
    static void PutEarsBehindTank() => Camera.Main!.SceneObject.Position = Own.SceneObject.ToWorldPoint(new(0, 4, -8));

    /// <summary>
    /// Listen replaces the recording before the steps begin, so the measure covers these steps
    /// only.
    /// </summary>
    static float Hear(GameClient client, string steps, Func<float> measure)
    {
        client.Do(Ear.Listen);
        return client.Play(steps).Get(measure);
    }

    static bool IsOutlined(int playerId) =>
        Tank(playerId)
            .SceneObject.GetAllBelow<MeshRenderer>()
            .Any(part => part.SourceOf(MaterialKeys.Outline, part.SharedMaterial!).GetFloat(MaterialKeys.Outline) > 0);

    /// <summary>
    /// Joins the names of the playing emitters in the order they are found, and gives an empty
    /// string when none plays.
    /// </summary>
    static string Damage(int playerId) =>
        string.Join(
            ' ',
            Tank(playerId)
                .SceneObject.GetAllBelow<ParticleSystemWrapper>()
                .Where(effect => effect.SceneObject.Require<ParticleEmitter>().IsPlaying)
                .Select(effect => effect.SceneObject.Name)
        );

    static void Ask(params VoiceEventKey[] keys) =>
        Array.ForEach(keys, key => Dispatcher.Send(EventId.VoiceRequired, new EventInfo_I((int)key)));

    /// <summary>
    /// A key may have several clips, and any of them counts. The underscore keeps a key from
    /// matching a longer one that begins with the same letters.
    /// </summary>
    static bool IsSaying(VoiceEventKey key) =>
        Bundle
            .Open(VoiceTemplates.BundleName)
            .NamesOf<AudioClip>()
            .Where(name => name.StartsWith($"{key}_", StringComparison.Ordinal))
            .Any(name => AudioDispatcher.IsPlaying(BuiltIn.Load<AudioClip>(VoiceTemplates.BundleName, name)));
}
