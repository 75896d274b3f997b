/*
 * Plays one long session of four clients, on a clean memory network, on one with delay and loss,
 * and over UDP. The stages run in a fixed order and each builds on the last: the room, its objects
 * and the player numbers made early are what the later ones count and name. Waiting is mostly done
 * on a condition, since the time a step takes differs between transports. Expected texts rest on
 * ann, bob, cat and dan being players 1 to 4.
 */
using Jorvat.Relay.Rooms;

namespace Jorvat.Tests.Relay;

public class RelayRunTests
{
    [Theory]
    [InlineData(false, 0, 0), InlineData(false, 200, 0.1), InlineData(true, 0, 0)]
    public void Four_clients_share_a_room_through_two_changes_of_master(bool overUdp, int delayMs, double loss)
    {
        using var rig = new RelayRig(overUdp, delayMs, loss);
        var (ann, bob, cat, dan) = (rig.InLobby("ann"), rig.InLobby("bob"), rig.InLobby("cat"), rig.InLobby("dan"));

        CreateListAndJoin(rig, ann, bob, cat);
        JoinLate(rig, ann, bob, dan);
        TalkInOneOrder(rig, [ann, bob, cat, dan]);
        CallAndStream(rig, ann, bob, dan);
        LoseTwoMasters(rig, ann, bob, cat, dan);

        Assert.All([ann, bob, cat, dan], client => Assert.Empty(client.HeardOf("failure")));
    }

    static void CreateListAndJoin(RelayRig rig, RelayProbe ann, RelayProbe bob, RelayProbe cat)
    {
        ann.Client.CreateRoom(
            new()
            {
                Capacity = 10,
                IsVisible = false,
                Properties = new() { ["map"] = 701, ["stake"] = 5 },
                ListedKeys = ["map"],
            }
        );
        rig.Until(() => ann.Client.InRoom);
        Assert.Equal(["connected", "list", "created", "joined"], ann.Heard);
        // Gives a listing time to arrive, so that the empty list means hidden and not merely late.
        rig.Pass(2);
        Assert.Empty(bob.Listed);

        ann.Room.IsVisible = true;
        rig.Until(() => bob.Listed.Count == 1);
        var listing = bob.Listed[ann.Room.Name];
        Assert.Equal((1, 10, "{map=701}"), (listing.PlayerCount, listing.Capacity, $"{listing.Properties}"));

        // Set before he joins, so the value has to travel into the room with him; dan reads it
        // later from the owner of bob's tank.
        bob.Client.SetOwnProperties(new() { ["hl"] = 90L });
        // One after the other, so that bob is surely player 2 and cat player 3.
        foreach (var joiner in new[] { bob, cat })
        {
            joiner.Client.JoinRoom(listing.Name);
            rig.Until(() => joiner.Client.InRoom);
        }
    }

    static void JoinLate(RelayRig rig, RelayProbe ann, RelayProbe bob, RelayProbe dan)
    {
        ann.Spawn("bot", forRoom: true);
        ann.Spawn("ann's tank");
        // Made and destroyed before dan comes, so he must never hear of it.
        ann.Client.Destroy(ann.Spawn("mine"));
        // A null removes the key: dan later finds "map" and "leader" but no "stake".
        ann.Room.SetProperties(new() { ["stake"] = null, ["leader"] = (byte)2 });
        rig.Until(() => bob.HeardOf("room").Any());
        bob.Spawn("bob's tank");
        rig.Until(() => ann.Objects.Count == 3);

        dan.Client.JoinRoom(ann.Room.Name);
        // No step has run since the order to join, so nothing of the answer can be lost by
        // clearing here.
        dan.Heard.Clear();
        rig.Until(() => dan.Objects.Count == 3);
        Assert.Equal(["joined", "made bot", "made ann's tank", "made bob's tank"], dan.Heard);
        Assert.Equal(new() { ["map"] = 701, ["leader"] = (byte)2 }, dan.Room.Properties);
        Assert.Equal("#1 'ANN' #2 'BOB' #3 'CAT' #4 'DAN'", string.Join(' ', dan.Room.Players));
        var tank = dan.Objects["bob's tank"];
        Assert.Equal((Vector3.UnitX, 90L), (tank.Position, tank.Owner!.Properties["hl"]));
        Assert.Equal([7, "seven"], tank.Data);
        // In a room ann gets no more lists; the one she has heard is from her time in the lobby.
        Assert.Empty(ann.HeardOf("list").Skip(1));
    }

    /// <summary>
    /// Everybody writes the same key and raises an event in each round, so 4 clients and 10 rounds
    /// give 40 events. The order among senders is not foretold, only that all four hear the same
    /// one and end with the same properties.
    /// </summary>
    static void TalkInOneOrder(RelayRig rig, RelayProbe[] all)
    {
        for (var round = 0; round < 10; round++)
        {
            foreach (var client in all)
            {
                client.Room.SetProperty("last", $"{client.Client.NickName} {round}");
                client.Client.Raise(1, round, Receivers.All);
            }
            rig.Pass(0.05);
        }
        rig.Until(() => all.All(client => client.HeardOf("event").Count() == 40));
        Assert.All(all, client => Assert.Equal(all[0].HeardOf("event"), client.HeardOf("event")));
        Assert.All(all, client => Assert.Equal(all[0].Room.Properties, client.Room.Properties));

        Array.ForEach(all, client => client.Heard.Clear());
        all[1].Client.Raise(1, "master", Receivers.Master);
        all[1].Client.Raise(1, "third", Receivers.Listed, 3);
        all[1].Client.Raise(1, "others", Receivers.Others);
        // Serves as an end mark: it is sent after the three events, so whoever has heard it has
        // also received what was meant for him, and a missing event is truly missing.
        all[1].Client.SetOwnProperties(new() { ["hl"] = 0 });
        rig.Until(() => all.All(client => client.Heard.Contains("player bob {hl=0}")));
        Assert.Equal(
            [
                "event master from 2, event others from 2",
                "",
                "event third from 2, event others from 2",
                "event others from 2",
            ],
            all.Select(client => string.Join(", ", client.HeardOf("event")))
        );
    }

    static void CallAndStream(RelayRig rig, RelayProbe ann, RelayProbe bob, RelayProbe dan)
    {
        var tank = bob.Objects["bob's tank"];
        bob.Client.Call(tank, "Ask", Receivers.Master, [1]);
        bob.Client.Call(tank, "Respawn", Receivers.All, [2]);
        // The caller runs his own call at once, before any step. The check for a single call
        // further down shows that it does not come back to him from the relay.
        Assert.Equal("call bob's tank.Respawn(2) from 2", bob.Heard[^1]);
        // Ann hears two calls, since as master she also gets "Ask"; dan gets only the one for all.
        rig.Until(() => dan.HeardOf("call").Any() && ann.HeardOf("call").Count() == 2);
        Assert.Equal(["call bob's tank.Respawn(2) from 2"], dan.HeardOf("call"));
        Assert.Single(bob.HeardOf("call"));

        // Sends a new state on every check, because a single one may be lost on the bad link.
        rig.Until(() =>
        {
            bob.Client.SendState(tank, [42], bob.Client.Time);
            return dan.Heard.Contains("state bob's tank 42");
        });
    }

    static void LoseTwoMasters(RelayRig rig, RelayProbe ann, RelayProbe bob, RelayProbe cat, RelayProbe dan)
    {
        ann.Heard.Clear();
        // The disconnect follows without a step between, yet the farewell must still reach the
        // others.
        ann.Client.Raise(1, "farewell", Receivers.Others);
        ann.Client.Disconnect();
        // Ann clears her own room inside Disconnect, so this holds without waiting.
        Assert.Equal(
            ["left", "removed bot", "removed ann's tank", "removed bob's tank", "disconnected ByClient"],
            ann.Heard
        );
        rig.Until(() => bob.Heard.Contains("gone ann"));
        Assert.Equal(
            ["event farewell from 1", "removed ann's tank", "master bob, mine: 2", "gone ann"],
            bob.Heard[^4..]
        );

        bob.Kill();
        rig.Until(() => cat.Heard.Contains("gone bob") && dan.Heard.Contains("gone bob"));
        Assert.Equal(["removed bob's tank", "master cat, mine: 1", "gone bob"], cat.Heard[^3..]);
        Assert.Equal(["removed bob's tank", "master cat, mine: 0", "gone bob"], dan.Heard[^3..]);
    }
}
