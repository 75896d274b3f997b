/*
 * Checks the rules of rooms, lobby and client in memory, with a delay of 50 ms each way. Each test
 * brings its clients to a starting point through the rig, gives orders, lets time pass and
 * compares the texts that the probes have heard. These lists are compared whole or from a fixed
 * index on, so an extra, missing or misplaced message fails a test just as a wrong one does. The
 * rig is made anew for each test, because xUnit creates an instance per case.
 */
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Tests.Relay;

public sealed class RelayRoomTests : IDisposable
{
    readonly RelayRig rig = new(delayMs: 50);

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// The room keeps a place for "mate". With 2 places ann and that reservation fill it, so bob is
    /// refused while mate gets in; with 3 there is one left for bob.
    /// </summary>
    [Theory]
    [InlineData("bob", "elsewhere", 3, true, "not joined NotFound")]
    [InlineData("bob", "arena", 3, false, "not joined Closed")]
    [InlineData("bob", "arena", 2, true, "not joined Reserved")]
    [InlineData("mate", "arena", 2, true, "joined")]
    [InlineData("bob", "arena", 3, true, "joined")]
    public void A_refused_join_leads_back_to_the_lobby(string user, string name, byte places, bool open, string answer)
    {
        rig.Connected("ann").Client.JoinOrCreateRoom("arena", new() { Capacity = places, IsOpen = open }, ["mate"]);
        rig.Pass(1);
        var joiner = rig.InLobby(user);

        Assert.True(joiner.Client.JoinRoom(name));
        // The second order is turned down at once, as the first is still under way.
        Assert.False(joiner.Client.JoinRoom(name));
        rig.Pass(1);

        // The first two entries are "connected" and "list" from InLobby. A refusal is followed by
        // a second "list", which shows that the client is back in the lobby.
        Assert.Equal(answer == "joined" ? [answer] : [answer, "list"], joiner.Heard[2..]);
        Assert.Equal(answer != "joined", joiner.Client.InLobby);
    }

    [Fact]
    public void An_empty_room_ends_and_leaves_even_the_list_of_a_client_that_was_away()
    {
        var ann = rig.InRoom("ann")[0];
        var (watching, away) = (rig.InLobby("bob"), rig.InLobby("cat"));
        Assert.Single(away.Listed);
        // The client leaves while its list still holds the room, so it is not there to be told of
        // the end. Only a fresh list on its return can clear the entry.
        away.Client.Disconnect();

        ann.Client.LeaveRoom();
        away.Client.Connect();
        rig.Pass(1);
        away.Client.JoinLobby();
        rig.Pass(1);

        Assert.Equal(["left", "connected"], ann.Heard);
        Assert.Equal((0, 0, 0), (rig.RoomCount, watching.Listed.Count, away.Listed.Count));
    }

    /// <summary>
    /// Writes go out every 30 ms but an echo needs 100 ms, so about three newer ones are under way
    /// when the first comes back. If that echo replaced the local value, the next count would start
    /// from an old number and the sum would stay below 20.
    /// </summary>
    [Fact]
    public void An_older_echo_does_not_undo_a_newer_write()
    {
        var ann = rig.InRoom("ann")[0];
        for (var i = 0; i < 20; i++)
        {
            ann.Room.SetProperty("count", ann.Room.Properties.Get<int>("count") + 1);
            rig.Pass(0.03);
        }
        rig.Pass(1);
        ann.Room.SetProperties(ann.Room.Properties);
        rig.Pass(1);

        // One entry stands for all twenty writes, heard when the last is confirmed; the other
        // comes from writing the same properties again.
        Assert.Equal(["room {count=20}", "room {count=20}"], ann.Heard);
    }

    [Fact]
    public void What_a_master_does_after_passing_on_his_rank_is_undone()
    {
        var players = rig.InRoom("ann", "bob", "cat");
        var ann = players[0];
        var bot = ann.Spawn("bot", forRoom: true);
        players[2].Spawn("idle tank");
        // Longer than the silence limit of 4 seconds, so this also shows that idle players are not
        // dropped.
        rig.Pass(5);

        // No step runs between these orders, so ann gives all of them before she can learn that
        // bob is master. The relay honours the first; the rest must leave no trace with anybody,
        // ann included.
        ann.Client.PassMastery(ann.Room.Players[1]);
        ann.Client.PassMastery(ann.Room.Players[2]);
        ann.Client.Kick(ann.Room.Players[2]);
        ann.Room.SetProperty("bots", 0);
        ann.Client.Destroy(bot);
        ann.Spawn("bonus", forRoom: true);
        rig.Pass(1);

        Assert.All(players, player => Assert.Equal(["bot", "idle tank"], player.Objects.Keys.Order()));
        Assert.All(players, player => Assert.Empty(player.Room.Properties));
        Assert.All(players, player => Assert.Equal(("bob", 3), (player.Room.Master.UserId, player.Room.PlayerCount)));

        // The same kick works when it comes from bob, so the earlier one failed for want of rank.
        players[1].Client.Kick(players[1].Room.Players[2]);
        rig.Pass(1);
        Assert.Equal("disconnected KickedByMaster", players[2].Heard[^1]);
    }

    [Fact]
    public void Held_back_messages_come_later_in_order_and_stale_states_never()
    {
        var players = rig.InRoom("ann", "bob");
        var (ann, bob) = (players[0], players[1]);
        bob.Client.HoldsBack = () => true;
        var tank = ann.Spawn("tank");
        ann.Client.Raise(1, "hello", Receivers.Others);
        ann.Client.SendState(tank, [1], ann.Client.Time);
        // Far beyond the silence limit: holding messages back must not cost bob his connection.
        rig.Pass(30);
        Assert.Empty(bob.Heard);

        bob.Client.HoldsBack = () => false;
        // A stamp far in the future must not block what follows: state 2 arrives, 3 with its stamp
        // of a second ago is dropped, and 4 with the present time still gets through. State 1 was
        // 30 seconds old on release and is dropped too.
        ann.Client.SendState(tank, [2], ann.Client.Time + 1000);
        ann.Client.SendState(tank, [3], ann.Client.Time - 1);
        rig.Pass(1);
        ann.Client.SendState(tank, [4], ann.Client.Time);
        rig.Pass(1);
        Assert.Equal(["made tank", "event hello from 1", "state tank 2", "state tank 4"], bob.Heard);
    }

    [Fact]
    public void Players_are_found_in_asking_order_also_in_hidden_rooms()
    {
        rig.Connected("ann").Client.JoinOrCreateRoom("squad", new() { IsVisible = false });
        var bob = rig.Connected("bob").Client;
        IReadOnlyList<FoundPlayer> found = [];

        Assert.True(bob.FindPlayers(["nobody", "ann", "bob"], answer => found = answer));
        // Refused because one search is still running; its callback would not be called.
        Assert.False(bob.FindPlayers(["ann"], _ => { }));
        rig.Until(() => !bob.IsFindingPlayers);

        // An unknown name gives an entry that is not online, and a player outside any room has an
        // empty room name.
        Assert.Equal([new("nobody", false, ""), new("ann", true, "squad"), new("bob", true, "")], found);
    }

    [Fact]
    public void Clocks_agree_and_never_run_backwards_on_a_bad_link()
    {
        using var bad = new RelayRig(delayMs: 200, loss: 0.1);
        var ann = bad.Connected("ann").Client;
        bad.Pass(3);
        var bob = bad.Connected("bob").Client;
        for (var i = 0; i < 200; i++)
        {
            var before = bob.Time;
            bad.Pass(0.1);
            Assert.True(bob.Time >= before);
        }
        // The tolerance is two steps of the rig. The range below starts at 23 because 3 seconds
        // and 200 times 0.1 have passed, and leaves 7 more for connecting with lost messages.
        Assert.Equal(ann.Time, bob.Time, tolerance: 0.02);
        Assert.InRange(ann.Time, 23, 30);
    }

    [Fact]
    public void Regions_are_told_only_when_asked_for_and_need_no_account()
    {
        var ann = rig.Add("ann");
        ann.Client.QueryRegions();
        rig.Pass(20);
        // The ping of 100 ms is the delay of 50 there and back. The 20 seconds show that the
        // client may rest in this state beyond the silence limit.
        Assert.Equal((RelayState.RegionsKnown, 100), (ann.Client.State, ann.Client.Regions![0].PingMs));

        ann.Client.Disconnect();
        ann.Client.Connect();
        rig.Pass(1);
        Assert.Equal(["region local", "disconnected ByClient", "connected"], ann.Heard);
    }

    [Fact]
    public void The_offline_room_works_alone_and_may_be_switched_off_while_open()
    {
        var ann = rig.Add("ann");
        ann.Client.IsOffline = true;
        Assert.True(ann.Client.CreateRoom(new()));
        rig.Pass(0.1);
        ann.Spawn("bot", forRoom: true);
        ann.Client.SetOwnProperties(new() { ["hl"] = 1 });
        rig.Pass(0.1);
        Assert.Equal(["created", "joined", "made bot", "player ann {hl=1}"], ann.Heard);
        // The relay never saw the offline room.
        Assert.Equal(0, rig.RoomCount);

        // Switching off does not close the room by itself: the client merely stops counting as
        // connected and sends nothing. Disconnect then still reports the leaving and the removed
        // object, and a real connection can follow.
        ann.Client.IsOffline = false;
        Assert.False(ann.Client.IsConnected || ann.Client.Raise(1, null, Receivers.All));
        ann.Client.Disconnect();
        Assert.Equal(["left", "removed bot", "disconnected ByClient"], ann.Heard[4..]);
        Assert.True(ann.Client.Connect());
    }

    /// <summary>
    /// The probe hears each event first, then the reactions run in the order of adding. The failing
    /// one must not stop those after it, "removed" must stay silent although it was still listed
    /// when event a began, and "added" must hear b but not a.
    /// </summary>
    [Fact]
    public void Listeners_may_fail_or_be_replaced_during_a_delivery()
    {
        var ann = rig.InRoom("ann")[0];
        var listeners = ann.Client.Listeners;
        var removed = new Reaction(() => ann.Heard.Add("removed one"));
        var added = new Reaction(() => ann.Heard.Add("added one"));
        listeners.Add(new Reaction(() => throw new InvalidOperationException()));
        listeners.Add(new Reaction(() => listeners.Remove(removed)));
        listeners.Add(new Reaction(() => listeners.Add(added)));
        listeners.Add(removed);

        ann.Client.Raise(1, "a", Receivers.All);
        ann.Client.Raise(1, "b", Receivers.All);
        rig.Pass(1);

        const string Failure = "failure InvalidOperationException";
        Assert.Equal(["event a from 1", Failure, "event b from 1", Failure, "added one"], ann.Heard);
    }

    sealed class Reaction(Action react) : IRelayListener
    {
        public void OnEvent(RelayEvent raised) => react();
    }
}
