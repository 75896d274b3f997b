/*
 * Checks three leftovers: damage that a destroyed dispatcher had not sent, expired entries in a
 * room's busy list, and the room of a squad battle that was given up. Each test acts inside real
 * clients through a BattleRig, lets time pass on its Bed, and then reads what a client sees.
 */
using System.Reflection;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

/// <summary>What a battle or a player leaves behind must not reach those who come after.</summary>
public sealed class AftermathTests
{
    [Fact]
    public void Hits_that_were_not_sent_go_with_their_dispatcher()
    {
        using var rig = new BattleRig();
        var (shooter, victim) = rig.Duel();
        var full = victim.Get(() => Own.Armor);

        // No time passes between this hit and the destruction of its dispatcher, so the 100 are
        // still waiting there. Had they survived, the victim would be down by 107 and not by 7.
        Hit(shooter, IdOf(victim), 100);
        shooter.Do(() =>
        {
            Stage.Find<ShellHitDispatcher>()!.DestroyNow();
            SceneObject.Create("Hits").Add<ShellHitDispatcher>();
        });
        Hit(shooter, IdOf(victim), 7);
        rig.Bed.Pass(2);

        Assert.Equal(full - 7, victim.Get(() => Own.Armor));
    }

    [Fact]
    public void Freeing_an_expired_place_writes_nothing_but_the_busy_list_and_its_count()
    {
        using var rig = new BattleRig();
        var (master, guest) = rig.Duel();
        master.Do(() =>
        {
            // Player 7's place runs out after 3 seconds and player 8's after 600, so one of the
            // two reserved places is to be freed.
            var now = (float)Multiplayer.Time;
            PlayerDisconnectInfo[] kept = [new(7, now + 3, 0), new(8, now + 600, 1)];
            Multiplayer.Room!.SetProperties(new() { [RoomKeys.BusyList] = kept, [RoomKeys.ReservedPlaces] = 2 });
        });
        // Lets the master's own write arrive before the watch begins, or it would be recorded too.
        // One second is short enough that the first place has not run out yet.
        rig.Bed.Pass(1);
        List<string> written = [];
        guest.Do(() => Multiplayer.Listen(SceneObject.Create("Watch").Add(new RoomWatch(written))));

        guest.Until(() => Multiplayer.Room!.Properties.Get<int>(RoomKeys.ReservedPlaces) == 1, 10);

        // Sorted, so the order of arrival doesn't matter, but a key written twice would still fail
        // the test.
        Assert.Equal([RoomKeys.BusyList, RoomKeys.ReservedPlaces], written.Order());
        Assert.Equal(
            8,
            guest.Get(() =>
                Multiplayer.Room!.Properties.Get<PlayerDisconnectInfo?[]>(RoomKeys.BusyList)!.Single()!.InnerId
            )
        );
    }

    [Fact]
    public void Giving_up_on_a_squad_leaves_its_room_and_the_next_battle_is_in_another()
    {
        using var rig = new BattleRig();
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        var abandoned = player.Get(() => Multiplayer.Room!.Name);

        // The watchdog's box is answered directly, so that the battle is open on the backend by then.
        player.Do(() =>
            typeof(GameManager)
                .GetMethod("AbandonSquadBattle", BindingFlags.NonPublic | BindingFlags.Static)!
                .Invoke(null, [default(MessageBox.Answer)])
        );
        player.Until(() => HangarController.Instance is { IsInitialized: true });
        Assert.False(player.Get(() => Multiplayer.InRoom || GameData.InBattle));

        // Enters with the same mode as before, so that the abandoned room would be a candidate if
        // the player were still tied to it.
        rig.Enter(GameData.GameMode.Deathmatch, player);
        Assert.NotEqual(abandoned, player.Get(() => Multiplayer.Room!.Name));
    }

    sealed class RoomWatch(List<string> written) : Component, IRelayListener
    {
        /// <summary>
        /// Keeps repeats, which is what lets the test notice a second write.
        /// </summary>
        void IRelayListener.OnRoomPropertiesUpdate(PropertyTable changed) => written.AddRange(changed.Keys);
    }
}
