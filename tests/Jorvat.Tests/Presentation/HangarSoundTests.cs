/*
 * Drives a client through hangar and battle by script and checks which audio sources are playing.
 * Sounding and Track are evaluated inside client.Get, so they show the state after the last
 * scripted step. One test follows button sounds and the music of both scenes, the other the tick
 * of a check box.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Presentation;
using Jorvat.Playtest;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Presentation;

public class HangarSoundTests
{
    static string[] Sounding =>
        [.. Stage.FindAll<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name)];

    /// <summary>
    /// A music source that is stopped or at volume zero gives an empty name, which is in none of
    /// the track lists, so silence fails the checks just as a wrong track does.
    /// </summary>
    static string Track =>
        MusicBox.Instance!.SceneObject.Get<AudioSource>() is { IsPlaying: true, Volume: > 0 } music
            ? music.Clip!.Name
            : "";

    [Fact]
    public void A_button_makes_one_sound_and_hangar_and_battle_have_their_own_music()
    {
        string[] hangarTracks = ["LateSun", "Workshop"];
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu wait 3");
        Assert.Contains(client.Get(() => Track), hangarTracks);

        foreach (var button in (string[])["btnShopWindow", "btnBack", "btnSettings", "tabMedia", "btnCancel"])
        {
            client.Play($"wait 2 click {button}");
            // Except works on sets: the music drops out, and two sources playing the same clip
            // count once.
            Assert.Single(client.Get(() => Sounding).Except(hangarTracks));
        }

        client.Play("wait 1 battle 701 Team wait 1");
        Assert.Contains(client.Get(() => Track), (string[])["IronMarch", "DustRoad", "ColdFront"]);
        client.Do(BattleSettings.OnClickReceiver);
        client.Play("until scene Hangar wait 4");
        Assert.Contains(client.Get(() => Track), hangarTracks);
    }

    [Fact]
    public void A_check_box_ticks_in_the_hangar_and_in_battle()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("until page MainMenu click btnSettings wait 2 click chkHideMyFlag");
        Assert.True(client.Get(IsTicking));

        client.Play("wait 1 click btnCancel wait 1 battle 701 Team wait 1").Do(BattleSettings.OpenBattleSettings);
        var box = client.Get(() => BattleSettings.Instance!.backwardInversion.SceneObject.Name);
        Assert.True(client.Play($"wait 1 click {box}").Get(IsTicking));

        static bool IsTicking() => Sounding.Contains(SoundLibrary.CheckBox.Name);
    }
}
