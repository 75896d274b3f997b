/*
 * Checks who may change a vehicle: its owner, the room's master for a bot, and nobody else. The
 * tests send raw events and calls from one client, or hand the mastery from one to the other, then
 * compare what the clients hold. SpawnBot puts the same bot, known by the id Bot, into the room
 * from the master's client, and SlowBot gives it an effect there. Messages need time to arrive, so
 * each step is followed by a Pass before anything is read.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Playtest;
using Jorvat.Relay.Rooms;
using static Jorvat.Tests.Vehicle.FiringRange;

namespace Jorvat.Tests.Vehicle;

public class VehicleOwnershipTests
{
    /// <summary>
    /// SpawnBot writes this id into the bot's record, and Tank finds the bot by it, apart from the
    /// players, who count from 1.
    /// </summary>
    const int Bot = 901;

    [Fact]
    public void Forged_and_damaged_messages_of_a_peer_change_nothing()
    {
        using var range = new FiringRange();
        var master = range.Join(0, 0);
        var victim = range.Join(10, 0);
        var forger = range.Join(20, 0);
        // The victim needs exactly one effect: the forged cancellation reads its key with Single,
        // and Describe expects no more than one.
        victim.Do(() => Own.ApplyEffect(Boost(2)));
        range.Bed.Pass(1);
        // Read from the master and the victim only, because the forger may well spoil his own
        // copy.
        var before = (master.Get(Describe), victim.Get(Describe));

        (string, Action)[] forgeries =
        [
            ("another's death", () => Send(EventId.TankKilled, new EventInfo_II(2, 3))),
            ("another's shot", () => Send(EventId.StartBurstFire, new EventInfo_II(2, 0))),
            ("another's hit", () => Send(EventId.ShellHit, new EventInfo_IIIIV(2, 50, 1))),
            ("a bot's hit", () => Send(EventId.ShellHit, new EventInfo_IIIIV(2, 50, Bot))),
            ("an unknown shell", () => Send(EventId.ShellHit, new EventInfo_IIIIV(2, 50, 3, 77))),
            ("a hit nowhere", () => Send(EventId.ShellHit, new EventInfo_IIIIV(2, 50, 3, 0, new(float.NaN)))),
            ("another's mine", () => Send(EventId.TankTakesDamage, new EventInfo_U(2, 50, 1, 4, Vector3.Zero))),
            ("half a mine", () => Send(EventId.TankTakesDamage, new EventInfo_U(2, "50"))),
            ("another's effect", () => Send(EventId.TankEffectApply, new EventInfo_IE(2, Boost(3)))),
            ("its end", () => Send(EventId.TankEffectCancelled, new EventInfo_II(2, Tank(2).effects.Keys.Single()))),
            ("an endless effect", () => Send(EventId.TankEffectRequest, new EventInfo_IE(2, Boost(float.NaN)))),
            ("a respawn", () => Call("Respawn", Vector3.Zero, Quaternion.Identity, true, false)),
            ("an assist", () => Call("CountKillAssist", 500, 3)),
            ("armour", () => Tank(2).View.Call("SynchronizeOnConnect", Receivers.Others, 1)),
        ];
        // The forger is player 3. Each message either speaks for somebody else, carries values
        // that make no sense, or asks for what only the owner may decide. All are compared with
        // the same snapshot, and the name in the pair tells which one got through.
        foreach (var (name, forge) in forgeries)
        {
            forger.Do(forge);
            range.Bed.Pass(0.2);
            Assert.Equal((name, before), (name, (master.Get(Describe), victim.Get(Describe))));
        }

        // Not even the master's word counts with the owner, while an honest hit does.
        master.Do(() => Call("SynchronizeOnConnect", 1));
        forger.Do(() => Send(EventId.ShellHit, new EventInfo_IIIIV(2, 50, 3)));
        range.Bed.Pass(0.2);
        Assert.Equal(50, range.Agreed(() => Tank(2).MaxArmor - Tank(2).Armor));

        static void Send(EventId id, EventInfo info) => Dispatcher.Send(id, info, Dispatcher.EventTargetType.ToOthers);
        static void Call(string name, params object?[] values) => Tank(2).View.Call(name, Receivers.Others, values);
        // Puts all that the forgeries aim at into one string. A second effect makes
        // SingleOrDefault throw, so it cannot slip by, and without any effect the last part is
        // empty.
        static string Describe() =>
            $"{Tank(2).Armor} {Tank(2).Speed} {Tank(2).IsAvailable} {Tank(2).IsJustRespawned} {Tank(2).KillersDamage.Count} "
            + $"{Tank(2).GetWeapon(ShellType.Usual).IsReloaded} {Tank(2).effects.Values.SingleOrDefault()?.EndTime}";
    }

    [Fact]
    public void A_bot_goes_with_the_mastery_and_keeps_its_mass_and_its_effects()
    {
        using var range = new FiringRange();
        var first = range.Join(0, 0);
        var second = range.Join(10, 0);
        first.Do(SpawnBot);
        range.Bed.Pass(1.5);
        // The first effect comes from the first master and the second from the other, so both have
        // to survive a change of master.
        first.Do(() => SlowBot(VehicleEffect.ParameterType.Speed, consumableId: 4));
        // What a client must hold as master and as follower: the master moves a heavy body with
        // the full mind, a follower has a light, kinematic one and a dummy mind.
        var acting = (false, 100_000f, nameof(TankBotAiAdvanced));
        var following = (true, 1000f, nameof(DummyTankBotAI));

        HandOver(first, second);
        second.Do(() => SlowBot(VehicleEffect.ParameterType.RoF, consumableId: 5));
        HandOver(second, first);

        // Both halvings hold after two handovers: 60 * 0.5 = 30 for the speed and 20 * 0.5 = 10
        // for the rate of fire.
        Assert.Equal((2, 30f, 10f), range.Agreed(() => (Tank(Bot).effects.Count, Tank(Bot).Speed, Tank(Bot).ROF)));
        // Five seconds is the whole length of either effect, so both are over by now and the
        // values of the record are back.
        range.Bed.Pass(5);
        Assert.Equal((0, 60f, 20f), range.Agreed(() => (Tank(Bot).effects.Count, Tank(Bot).Speed, Tank(Bot).ROF)));

        // Passes the mastery and checks that both clients have swapped roles. Others.Single()
        // works only with exactly two players in the room.
        void HandOver(GameClient from, GameClient to)
        {
            from.Do(() => Multiplayer.PassMastery(Multiplayer.Room!.Others.Single()));
            range.Bed.Pass(1);
            Assert.Equal((following, acting), (from.Get(Role), to.Get(Role)));
        }

        static (bool IsKinematic, float Mass, string Mind) Role() =>
            (Tank(Bot).rb.IsKinematic, Tank(Bot).rb.Mass, Tank(Bot).BotAI!.GetType().Name);
    }

    [Fact]
    public void The_tracks_of_a_bot_that_turns_on_the_spot_run_on_every_client()
    {
        using var range = new FiringRange();
        var master = range.Join(0, 0);
        var other = range.Join(10, 0);
        master.Do(SpawnBot);
        range.Bed.Pass(1.5);
        master.Do(() =>
        {
            // The controller is switched off so that the bot does not drive, and a timer turns the
            // object in its place. The other client has nothing but that turning to run the tracks
            // by.
            Tank(Bot).Enabled = false;
            Timers.EveryFrame(() => Tank(Bot).SceneObject.Turn(Vectors.Up, 1));
        });
        range.Bed.Pass(1);

        var before = other.Get(TrackOffset);
        range.Bed.Pass(0.5);
        // The third argument is a tolerance: the texture must have moved by more than 0.05 in half
        // a second.
        Assert.NotEqual(before, other.Get(TrackOffset), 0.05f);

        static float TrackOffset() =>
            Tank(Bot).SceneObject.Child("TrackLeft")!.Require<MeshRenderer>().Material!.MainTextureOffset.Y;
    }

    [Fact]
    public void A_bot_takes_no_damage_while_the_mastery_is_under_way()
    {
        using var range = new FiringRange();
        var first = range.Join(0, 0);
        range.Join(10, 0);
        first.Do(SpawnBot);
        // Off the slab, or the new master would take it for lost and put it back alive.
        first.Do(() => Tank(Bot).MakeRespawn(forced: true, restoreLife: true, firstTime: false));
        range.Bed.Pass(2);
        // The delay comes after the setup and is long enough for the hit to be sent while the
        // change of master is still on its way.
        range.Bed.Network.Delay = TimeSpan.FromMilliseconds(200);

        first.Do(() => Multiplayer.PassMastery(Multiplayer.Room!.Others.Single()));
        // Sent straight after the handover, with no time step between, so it falls into the change
        // and must have no effect.
        first.Do(KillBot);
        range.Bed.Pass(2);
        Assert.Equal((true, 9000), range.Agreed(() => (Tank(Bot).IsAvailable, Tank(Bot).Armor)));

        // The same hit, once the new master is in place, does kill. This shows that the first was
        // refused for its moment and not for its content.
        first.Do(KillBot);
        range.Bed.Pass(2);
        Assert.False(range.Agreed(() => Tank(Bot).IsAvailable));

        // The damage equals the bot's full armour, so a single accepted hit is enough.
        static void KillBot() =>
            Dispatcher.Send(EventId.ShellHit, new EventInfo_IIIIV(Bot, 9000, 1), Dispatcher.EventTargetType.ToMaster);
    }

    [Fact]
    public void A_bot_that_takes_the_pot_wins_no_time_for_the_master()
    {
        using var range = new FiringRange();
        var master = range.Join(0, 0);
        master.Do(SpawnBot);
        range.Bed.Pass(1);
        // Sets the clock to 10 seconds whatever it shows: with 300 left, the game is prolonged by
        // 10 - 300 = -290.
        master.Do(() => BattleController.Instance!.ProlongGameForFree(10 - BattleController.TimeRemaining));

        master.Do(() => Tank(Bot).TakeGoldRushBonus());
        range.Bed.Pass(1);

        Assert.Equal(Bot, master.Get(() => GoldRush.Leader));
        // About 9 seconds are left after one has passed, so any time won for the master would lift
        // the value above 10.
        Assert.InRange(master.Get(() => BattleController.TimeRemaining), 8, 10);
    }

    [Fact]
    public void Of_two_clients_with_one_profile_only_the_later_leaves()
    {
        using var range = new FiringRange();
        var first = range.Join(0, 0);
        // Saving first makes sure that the files copied below hold the profile of this client.
        first.Do(SettingsStore.Save);
        var twin = range.Bed.Join();
        // The twin is meant to be thrown out, so the faults that come with it are announced
        // beforehand.
        twin.ExpectedFaults.AddRange(["connection to the relay was lost", "RelayDisconnect"]);
        // The twin is stopped before its files are replaced, and reads the copied profile when it
        // restarts.
        twin.Kill();
        foreach (var file in Directory.GetFiles(first.DataFolder))
            File.Copy(file, Path.Combine(twin.DataFolder, Path.GetFileName(file)), overwrite: true);

        twin.Restart().Play("until HangarController.Instance.IsInitialized");
        twin.Do(() => Steps.LoadBattle(GameManager.MapId.scnb_Jorvat_1, GameData.GameMode.Deathmatch));
        twin.Until(() => BattleConnectManager.Instance is { HasLeft: true });
        range.Bed.Pass(2);

        // Without this the test could pass with two different profiles and prove nothing.
        Assert.Equal(first.Get(() => ProfileInfo.profileId), twin.Get(() => ProfileInfo.profileId));
        Assert.Equal((true, 1), first.Get(() => (BattleController.PlayerInBattle, Multiplayer.Room!.Players.Count)));
    }

    /// <summary>
    /// A speed factor that lasts 60 seconds, so it does not run out while the forgeries are tried.
    /// The factor is not checked here, which lets a test pass NaN.
    /// </summary>
    static VehicleEffect Boost(float factor) =>
        new(
            -1,
            VehicleEffect.ParameterType.Speed,
            VehicleEffect.ModifierType.Product,
            factor,
            60,
            0,
            BonusType.Boost,
            default,
            -1
        );

    /// <summary>
    /// Must run in the master's client. The bot stands on the slab, 30 units along Z from its
    /// middle; armour 9000, speed 60 and rate of fire 20 are the numbers on which the tests base
    /// their expectations.
    /// </summary>
    static void SpawnBot()
    {
        var record = new TankData
        {
            playerId = Bot,
            playerName = "Bot",
            maxArmor = 9000,
            speed = 60,
            rof = 20,
        };
        Multiplayer.SpawnForRoom(
            "Jorvat/BattleVehicles/BotVehicles/01",
            new(0, Height, 30),
            Quaternion.Identity,
            record,
            0,
            Multiplayer.Time + 600
        );
    }

    /// <summary>Every master counts its ids from the same start.</summary>
    static void SlowBot(VehicleEffect.ParameterType type, int consumableId)
    {
        // Starting the count anew makes the effects of two masters begin with equal ids, and the
        // bot still has to keep both.
        VehicleEffect.Init();
        Tank(Bot)
            .ApplyEffect(
                new(
                    1,
                    type,
                    VehicleEffect.ModifierType.Product,
                    0.5f,
                    5,
                    0,
                    BonusType.Consumable,
                    default,
                    consumableId
                )
            );
    }
}
