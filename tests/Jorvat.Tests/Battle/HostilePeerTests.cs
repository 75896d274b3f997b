/*
 * Puts a client that misuses its own connection into a room with honest ones, and checks what the
 * honest ones accept. Each test enters a battle through BattleRig, lets the hostile client send
 * floods, altered effects, false names, extra vehicles or room properties, passes some time, and
 * then reads the state on the other clients. Ids and the role of master follow the order of entry,
 * so the first to enter is master and tank 1. In most tests that is an honest player, but in the
 * one about bots it is the hostile one.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Rooms;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

/// <summary>A changed client in the room, whose messages are well formed and his to send.</summary>
public sealed class HostilePeerTests
{
    /// <summary>
    /// The item that the slowing effects below claim to come from.
    /// </summary>
    const int Jammer = 8;

    [Fact]
    public void A_flood_of_demands_throws_out_neither_victim_nor_master()
    {
        using var rig = new BattleRig();
        var all = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar(), rig.InHangar(), rig.InHangar());
        var (master, victim, hostile) = (all[0], all[1], all[2]);
        // So much armour that the flood cannot destroy the master, and his loss can be measured
        // afterwards.
        master.Do(() => Own.Armor = Own.MaxArmor = 1_000_000);

        Action[] floods =
        [
            () => Send(EventId.ShellHit, new EventInfo_IIIIV(1, 1, 3)),
            () => Send(EventId.TankTakesDamage, new EventInfo_U(2, 1, 3, 0, Vector3.Zero)),
            () => Own.View.Call("SynchronizeOnConnect", Receivers.Master, -1),
        ];
        // Each kind of message is sent 44 times per tenth of a second for ten seconds, 4400 in
        // all. The pass of time stands in the outer loop's step, so it follows each batch of 44.
        foreach (var flood in floods)
            for (var tenth = 0; tenth < 100; tenth++, rig.Bed.Pass(0.1))
            for (var i = 0; i < 44; i++)
                hostile.Do(flood);

        AssertAllSee(all, 3, () => Multiplayer.Room?.PlayerCount ?? 0);
        // The lower bound shows that some hits still count, and the upper one that the flood as a
        // whole does not.
        Assert.InRange(master.Get(() => Own.MaxArmor - Own.Armor), 100, 350);
        // Both the master and the victim must still be able to play after the floods.
        rig.Kill(master, victim);
    }

    [Fact]
    public void A_flood_of_shots_is_shown_only_in_part()
    {
        using var rig = new BattleRig();
        var (victim, hostile) = rig.Duel();
        // Only the number of entries matters, not the value added.
        List<int> shots = [];
        victim.Do(() => Dispatcher.Subscribe(EventId.StartBurstFire, (_, _) => shots.Add(2)));

        // Sends 2100 shots in five seconds, of which the victim may show 100 to 170, or 20 to 34 a
        // second.
        for (var tenth = 0; tenth < 50; tenth++, rig.Bed.Pass(0.1))
        for (var i = 0; i < 42; i++)
            hostile.Do(() => Send(EventId.StartBurstFire, new EventInfo_II(2, (int)ShellType.Usual)));

        Assert.InRange(shots.Count, 100, 170);
    }

    [Fact]
    public void Only_the_catalogues_effects_are_taken_and_only_as_often_as_they_can_be_used()
    {
        using var rig = new BattleRig();
        var (victim, hostile) = rig.Duel();
        var speed = victim.Get(() => Own.Speed);

        // The first three differ from the catalogue in strength or length. The fourth is taken
        // from the catalogue unchanged, and is still refused when sent at another player's tank.
        hostile.Do(() =>
        {
            Request(Slowing(factor: 0, seconds: 6));
            Request(Slowing(factor: 0.5f, seconds: 1e9f));
            Request(Slowing(factor: float.MaxValue, seconds: 6));
            Request(GameData.consumableInfos[4].effects![0]);
        });
        rig.Bed.Pass(1);
        Assert.Equal((speed, 0), victim.Get(() => (Own.Speed, Own.effects.Count)));

        // No time passes between the requests, so all fifty fall into one moment.
        for (var i = 0; i < 50; i++)
            hostile.Do(() => Request(Slowing(factor: 0.5f, seconds: 6)));
        rig.Bed.Pass(1);
        // Speed is halved only once and there is one effect. Its 17 seconds are 18 less the one
        // that has passed, so three requests of 6 seconds were taken and added up, and the other
        // 47 dropped.
        Assert.Equal((speed / 2, 17), victim.Get(() => (Own.Speed, MathF.Round(Own.effects.Values.Single().Remain))));

        static void Request(VehicleEffect effect) => Send(EventId.TankEffectRequest, new EventInfo_IE(1, effect));

        static VehicleEffect Slowing(float factor, float seconds) =>
            new(
                1,
                VehicleEffect.ParameterType.Speed,
                VehicleEffect.ModifierType.Product,
                factor,
                seconds,
                0,
                BonusType.Consumable,
                default,
                Jammer
            );
    }

    [Fact]
    public void A_peer_has_one_vehicle_and_a_short_plain_name()
    {
        using var rig = new BattleRig();
        var (honest, hostile) = (rig.InHangar(), rig.InHangar());
        rig.Enter(GameData.GameMode.Deathmatch, honest);
        // Changes the name while joining, before the others get to see it. The line break and the
        // escape character must vanish and the long tail be cut.
        hostile.Do(() =>
            Dispatcher.Subscribe(
                EventId.RelayJoinedRoom,
                (_, _) => ProfileInfo.PlayerName = "Eve\n\e" + new string('e', 300),
                priority: 0
            )
        );
        rig.Enter(GameData.GameMode.Deathmatch, hostile);
        Assert.Equal("Eveeeeeeeeeeee", honest.Get(() => Tank(2).statistics.playerName));

        // Tries the same by a second way, the player's own property, which can change in the
        // middle of a battle.
        hostile.Do(() => Multiplayer.SetOwnProperty("st", $"\tAnn\0{new string('n', 300)}, False"));
        // Asks for five more vehicles with the data of the one he already drives. The honest
        // client must go on counting two that have joined.
        for (var i = 0; i < 5; i++)
            hostile.Do(() =>
                Multiplayer.Spawn(
                    Multiplayer.Room!.Objects.GetAt(1).Value.Template,
                    default,
                    Quaternion.Identity,
                    Own.data
                )
            );
        rig.Bed.Pass(1);

        Assert.Equal("Annnnnnnnnnnnn", honest.Get(() => Tank(2).statistics.playerName));
        Assert.Equal(2, honest.Get(() => Stage.FindAll<VehicleController>().Count(vehicle => vehicle.HasJoined)));
    }

    [Fact]
    public void A_master_cannot_make_a_bot_that_passes_for_a_player()
    {
        using var rig = new BattleRig();
        var (hostile, honest) = rig.Duel();

        // The hostile master makes a vehicle for the room that carries the honest player's own
        // data, his id included.
        hostile.Do(() =>
            Multiplayer.SpawnForRoom(
                Multiplayer.Room!.Objects.GetAt(0).Value.Template,
                default,
                Quaternion.Identity,
                Tank(2).data
            )
        );
        rig.Bed.Pass(1);

        // Three objects with tank data show that the false one did arrive, so the checks are not
        // passed merely because it was lost. Id 2 must still lead to the player's own tank.
        Assert.Equal(
            (3, true),
            honest.Get(() => (Multiplayer.Room!.Objects.Values.Count(made => made.Data is [TankData]), Tank(2) == Own))
        );
        Assert.Equal(2, honest.Get(() => Stage.FindAll<VehicleController>().Count(vehicle => vehicle.HasJoined)));

        // His heir is left with it, and must come to no harm.
        hostile.Kill();
        honest.Until(() => Multiplayer.IsMaster);
        rig.Bed.Pass(1);
        Assert.True(honest.Get(() => Tank(2) == Own));
    }

    [Fact]
    public void An_impossible_ping_wins_nothing_and_the_rooms_state_stays_the_masters()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["intervalAp"] = 3);
        var all = rig.Enter(GameData.GameMode.Team, rig.InHangar(), rig.InHangar());
        var (master, hostile) = (all[0], all[1]);
        // Taken before the attempt, to be compared with what everyone sees after it.
        var room = master.Get(Describe);

        hostile.Do(() =>
        {
            HighPingDetector.isEnabled = false;
            // A ping below zero would beat every honest one if it were believed when a master is
            // chosen.
            Multiplayer.SetOwnProperties(new() { ["Ping"] = -1000, ["AveragePing"] = -1000 });
            Multiplayer.Room!.IsOpen = false;
            Multiplayer.Room.SetProperties(new() { ["bthl900"] = 0, [RoomKeys.Level] = 7 });
        });
        rig.Bed.Pass(10);
        // Includes the hostile client, so even his own view must have returned to the master's
        // state.
        AssertAllSee(all, room, Describe);

        // A master can leave anything behind, and his heir counts the teams all the same.
        master.Do(() => Multiplayer.Room!.SetProperty(RoomKeys.Countries, new RoomCountryInfo?[] { null, null }));
        rig.Bed.Pass(1);
        master.Kill();
        hostile.Until(() => Multiplayer.IsMaster);
        rig.Bed.Pass(1);
        // The entries left behind were null, so a count of 1 for team 1 can only come from the
        // heir counting again.
        Assert.Equal(
            1,
            hostile.Get(() => Multiplayer.Room!.Properties.Get<RoomCountryInfo[]>(RoomKeys.Countries)![1].players)
        );

        // Gives the master, whether the room is open, its level and whether the foreign key got
        // in, or an empty text outside a room.
        static string Describe() =>
            Multiplayer.Room is { Properties: var table } room
                ? $"{room.Master.ActorNumber} {room.IsOpen} {table[RoomKeys.Level]} {table.ContainsKey("bthl900")}"
                : "";
    }

    /// <summary>
    /// Goes to the other clients only, so the sender does not act on his own message.
    /// </summary>
    static void Send(EventId id, EventInfo info) => Dispatcher.Send(id, info, Dispatcher.EventTargetType.ToOthers);
}
