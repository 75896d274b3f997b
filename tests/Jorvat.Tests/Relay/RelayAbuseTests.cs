/*
 * Plays misbehaving clients against a relay and checks that they are refused while the others
 * carry on. A RelayRig supplies the relay and its clients, whose players log what they hear in
 * Heard. Ordinary steps go through player.Client; malformed or forbidden requests are written by
 * hand with Request, Event and Spawn and sent over the raw Link. Results are checked after
 * rig.Pass or rig.Until has let time go by.
 */
using System.Net;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Tests.Relay;

public class RelayAbuseTests
{
    /// <summary>
    /// The sender is eve, actor 2 after ann. Object ids belong to actors in blocks of N =
    /// ObjectIdsPerActor: N + 5 lies in ann's block, while 2N + 5 lies in eve's own, so there the
    /// NaN is the sole offence. The oversized event breaks the limit because its value alone fills
    /// MaxRequestBytes. Spans cannot be kept in a dictionary, so they are spread into arrays.
    /// </summary>
    static readonly Dictionary<string, byte[]> Offences = new()
    {
        ["empty"] = [],
        ["unknown request"] = [200],
        ["second greeting"] = [.. Request(RequestKind.Hello).Int(RelayProtocol.Version).Written],
        ["damaged value"] = [.. Event([(byte)ValueTag.Text, 90])],
        ["oversized"] = [.. Event(new ValueCodec().Encode(new byte[RelayProtocol.MaxRequestBytes]))],
        ["nested parts"] = [(byte)RequestKind.LastPart, (byte)RequestKind.LastPart, (byte)RequestKind.Clock],
        ["endless parts"] = [(byte)RequestKind.Part, .. new byte[RelayProtocol.MaxPartBytes - 1]],
        ["another's object id"] = [.. Spawn(RelayProtocol.ObjectIdsPerActor + 5, 0)],
        ["spawn at no place"] = [.. Spawn(2 * RelayProtocol.ObjectIdsPerActor + 5, float.NaN)],
    };

    [Theory]
    [InlineData("empty", 1, DisconnectCause.BadData)]
    [InlineData("unknown request", 1, DisconnectCause.BadData)]
    [InlineData("second greeting", 1, DisconnectCause.BadData)]
    [InlineData("damaged value", 1, DisconnectCause.BadData)]
    [InlineData("nested parts", 1, DisconnectCause.BadData)]
    [InlineData("another's object id", 1, DisconnectCause.BadData)]
    [InlineData("spawn at no place", 1, DisconnectCause.BadData)]
    [InlineData("oversized", 1, DisconnectCause.OverLimit)]
    [InlineData("endless parts", 17, DisconnectCause.OverLimit)]
    [InlineData("flood", 3000, DisconnectCause.OverLimit)]
    public void An_offender_is_dropped_and_others_only_see_him_leave(string offence, int times, DisconnectCause cause)
    {
        using var rig = new RelayRig();
        var players = rig.InRoom("ann", "eve");
        // "flood" is not in the table and falls back to a well-formed clock request, which offends
        // by its number alone. A misspelt name would take the same path.
        var message = Offences.GetValueOrDefault(offence) ?? [.. Request(RequestKind.Clock).Double(0).Written];

        for (var i = 0; i < times; i++)
            players[1].Link.Send(message, SendMode.Reliable);
        rig.Pass(1);

        Assert.Equal(["left", $"disconnected {cause}"], players[1].Heard);
        Assert.Equal(["gone eve"], players[0].Heard);
    }

    /// <summary>They may be forged.</summary>
    [Fact]
    public void No_number_of_states_costs_a_player_his_connection()
    {
        using var rig = new RelayRig();
        var players = rig.InRoom("ann", "bob");

        // These are as many as the clock requests of the flood, and they lack even an object id,
        // yet they must not count against the link.
        for (var i = 0; i < 3000; i++)
            players[1].Link.Send(Request(RequestKind.State).Written, SendMode.Unreliable);
        players[1].Link.Send(Request(RequestKind.Clock).Double(0).Written, SendMode.Reliable);
        rig.Pass(1);

        Assert.Empty(players[0].Heard);
        Assert.True(players[1].Client.InRoom);
    }

    [Fact]
    public void Nobody_stays_in_a_room_that_is_no_longer_for_him()
    {
        HashSet<string> members = ["ann", "bob", "eve"];
        // The set is looked up at each call, so shrinking it later changes the answer for players
        // already inside.
        using var rig = new RelayRig(settings: RelayRig.Strict with { MayEnter = (user, _) => members.Contains(user) });
        var players = rig.InRoom("ann", "bob", "eve");

        members.ExceptWith(["bob", "eve"]);
        rig.Pass(3);
        // Bob leaves by himself and keeps his connection, while eve does nothing and loses hers.
        // She hears "gone bob" before "left", so she was still inside when he went.
        players[1].Client.LeaveRoom();
        rig.Pass(3);

        Assert.Equal(["gone bob", "gone eve"], players[0].Heard);
        Assert.True(players[1].Client.IsReady);
        Assert.Equal(["gone bob", "left", "disconnected NotAuthorised"], players[2].Heard);
    }

    [Fact]
    public void Where_a_player_is_learn_only_those_who_may()
    {
        using var rig = new RelayRig(settings: RelayRig.Strict with { MayFind = (asker, _) => asker == "mate" });
        rig.InRoom("ann");
        var answers = new List<FoundPlayer>();

        foreach (var asker in new[] { "mate", "eve" })
            rig.Connected(asker).Client.FindPlayers(["ann"], answers.AddRange);
        rig.Pass(1);

        // Eve gets no error but an ordinary answer that says false and names no room.
        Assert.Equal([new("ann", true, "arena"), new("ann", false, "")], answers);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Strangers_are_told_why_they_stay_outside(bool overUdp)
    {
        using var rig = new RelayRig(overUdp);
        var impostor = rig.Add("eve");
        // The client was made for eve and now claims to be ann, so its user id no longer fits the
        // rest of its sign-in.
        impostor.Client.Settings.UserId = "ann";
        impostor.Client.Connect();
        // The first link greets with a wrong version, the second asks for the lobby without
        // greeting, and the third stays silent until it times out.
        IRelayLink[] links = [rig.OpenLink(), rig.OpenLink(), rig.OpenLink()];
        rig.Until(() => links.All(link => link.IsOpen));

        links[0].Send(Request(RequestKind.Hello).Int(RelayProtocol.Version + 1).Written, SendMode.Reliable);
        links[1].Send(Request(RequestKind.JoinLobby).Written, SendMode.Reliable);
        rig.Until(() =>
        {
            Array.ForEach(links, link => link.Poll(_ => Assert.Fail("A stranger was answered.")));
            return links.All(link => link.EndedBy is not null) && impostor.Heard.Count > 0;
        });
        Array.ForEach(links, link => link.Close());

        Assert.Equal(["disconnected NotAuthorised"], impostor.Heard);
        Assert.Equal(
            [DisconnectCause.WrongVersion, DisconnectCause.NotAuthorised, DisconnectCause.TimedOut],
            links.Select(link => link.EndedBy)
        );
    }

    [Fact]
    public void Nobody_moves_or_destroys_what_is_anothers()
    {
        using var rig = new RelayRig();
        // Eve enters first and is therefore master, which still gives her no power over ann's
        // tank.
        var players = rig.InRoom("eve", "ann", "bob");
        var tank = players[1].Spawn("tank");
        rig.Pass(1);

        players[0].Link.Send(Request(RequestKind.State).Int(tank.Id).Double(2).Byte(1).Written, SendMode.Unreliable);
        players[0].Link.Send(Request(RequestKind.Destroy).Int(tank.Id).Written, SendMode.Reliable);
        rig.Pass(1);

        Assert.All(players, player => Assert.Equal(["made tank"], player.Heard));
    }

    [Fact]
    public void Only_the_master_writes_the_rooms_flags_and_what_is_not_common()
    {
        using var rig = new RelayRig();
        var (ann, eve) = (rig.Connected("ann"), rig.Connected("eve"));
        // Ann makes the room and is its master. CommonKeys opens "pot" to the other players, while
        // "bots" stays hers.
        ann.Client.JoinOrCreateRoom(
            "arena",
            new()
            {
                CommonKeys = ["pot"],
                Properties = new() { ["bots"] = 5 },
            }
        );
        eve.Client.JoinRoom("arena");
        rig.Pass(1);

        eve.Room.IsOpen = false;
        eve.Room.IsVisible = false;
        eve.Room.SetProperty("pot", 3);
        // A set of properties is taken or refused as a whole: "bots" is not common, so "pot" keeps
        // its 3 and does not become 4.
        eve.Room.SetProperties(new() { ["pot"] = 4, ["bots"] = null });
        eve.Room.SetProperty("pot", new byte[15_000]);
        rig.Pass(1);

        // Both copies of the room are compared, so eve's own must not show her refused changes
        // either.
        Assert.All(
            [ann, eve],
            player => Assert.Equal("Room 'arena': 2/0 players, open, visible, {bots=5, pot=3}", $"{player.Room}")
        );
    }

    [Fact]
    public void A_master_removes_only_a_player_whose_states_have_stopped()
    {
        using var rig = new RelayRig();
        var players = rig.InRoom("eve", "driving", "loading", "frozen");
        var tank = players[1].Spawn("tank");
        players[3].Spawn("frozen tank");

        // The master tries to kick everyone each second. Driving keeps sending states, loading has
        // no object whose states could stop, and frozen has spawned one without sending any, so he
        // alone goes.
        for (var second = 0; second < 10; second++)
        {
            players[1].Client.SendState(tank, [1], players[1].Client.Time);
            foreach (var other in players[0].Room.Others)
                players[0].Client.Kick(other);
            rig.Pass(1);
        }

        Assert.Equal(["gone frozen"], players[0].HeardOf("gone"));
    }

    [Fact]
    public void Clients_rooms_places_objects_and_properties_are_limited()
    {
        var tight = RelayRig.Strict with
        {
            MaxClients = 3,
            MaxRooms = 1,
            MaxPlayersInRoom = 2,
            MaxObjectsPerPlayer = 1,
            GraceForIdle = 0,
        };
        using var rig = new RelayRig(settings: tight);
        var players = rig.InRoom("ann", "bob");
        rig.Address = IPAddress.Parse("192.0.2.1");
        var cat = rig.Connected("cat");

        players[0].Client.SendState(players[0].Spawn("first"), [1], players[0].Client.Time);
        players[0].Spawn("second");
        // The value alone fills the allowance, so together with its key it is too large.
        players[0].Client.SetOwnProperties(new() { ["big"] = new byte[tight.MaxPlayerPropertyBytes] });
        cat.Client.CreateRoom(new());
        rig.Pass(1);
        cat.Client.JoinRoom("arena");
        rig.Pass(1);
        // Dan is the fourth client where three are allowed. Cat, who is in no room, has to go for
        // him, hence the ServerFull at the end of her log.
        rig.Connected("dan");
        rig.Pass(1);

        Assert.Equal(
            ["connected", "not created TooManyRooms", "not joined Full", "disconnected ServerFull"],
            cat.Heard
        );
        Assert.Equal(["made first", "state first 1"], players[1].Heard);
        Assert.Equal(["first"], players[0].Objects.Keys);
        Assert.Empty(players[0].Client.LocalPlayer.Properties);
    }

    [Fact]
    public void A_decoder_that_refuses_drops_that_event_for_that_receiver_only()
    {
        using var rig = new RelayRig();
        var players = rig.InRoom("ann", "bob", "cat");
        // Each receiver decodes with its own registration under 65. Ann's works, bob's returns
        // null, and cat's reads index 9 of a one-byte array and throws; both failures surface as
        // BadDataException.
        players[0].Client.Codec.Register<Version>(65, _ => [1], _ => new(1, 2));
        players[1].Client.Codec.Register<Version>(65, _ => [1], _ => null);
        players[2].Client.Codec.Register<Version>(65, _ => [1], bytes => new(1, bytes[9]));

        players[0].Client.Raise(1, new Version(1, 2), Receivers.All);
        // This second event shows that a failed one costs the receiver neither his connection nor
        // what follows.
        players[0].Client.Raise(1, "next", Receivers.All);
        rig.Pass(1);

        Assert.Equal(["event 1.2 from 1", "event next from 1"], players[0].Heard);
        Assert.All(
            players[1..],
            player => Assert.Equal(["failure BadDataException", "event next from 1"], player.Heard)
        );
    }

    [Fact]
    public void Damaged_requests_never_break_the_relay_or_a_bystander()
    {
        using var rig = new RelayRig();
        var ann = rig.InRoom("ann")[0];
        // The fixed seed repeats the same choices and damage, so a failure can be reproduced.
        var random = new Random(5);
        var content = new ValueCodec().Encode(new object[] { 1, "two", Vector3.One });

        // Each visitor greets and enters with undamaged requests, so that the damaged ones arrive
        // from a player inside the room. Ann is actor 1 and visit 0 becomes actor 2, so (visit +
        // 2) × ObjectIdsPerActor is the start of the visitor's own block of ids.
        for (var visit = 0; visit < 800; visit++)
        {
            var link = rig.OpenLink();
            var pass = RelayProtocol.PassFor("token of eve");
            var hello = Request(RequestKind.Hello).Int(RelayProtocol.Version).Text("").Text("eve").Text(pass);
            var enter = Request(RequestKind.EnterRoom).Byte((byte)EntryMode.Join).Text("arena").Int(0).Text("").Int(0);
            byte[][] requests =
            [
                [.. enter.Written],
                [.. Event(content)],
                [.. Spawn((visit + 2) * RelayProtocol.ObjectIdsPerActor, 0)],
                [.. Request(RequestKind.SetProperties).Bool(true).Int(1).Text("key").Block(content).Written],
            ];
            link.Send(hello.Written, SendMode.Reliable);
            link.Send(enter.Written, SendMode.Reliable);
            for (var i = 0; i < 4; i++)
                link.Send(ValueCodecTests.Damaged(requests[random.Next(requests.Length)], random), SendMode.Reliable);
            link.Close();
            rig.Pass(0.01);
        }

        Assert.Equal((true, 1, 0), (ann.Client.InRoom, ann.Room.PlayerCount, ann.Objects.Count));
        // Ann hears 800 departures only if every visitor got into the room; without this check the
        // damage might have met nothing but a closed door.
        Assert.Equal(800, ann.HeardOf("gone").Count());
        // A damaged value may get as far as ann's decoder, but it has to fail there as bad data
        // and not as some other exception.
        Assert.All(ann.HeardOf("failure"), failure => Assert.Equal("failure BadDataException", failure));
    }

    /// <summary>
    /// Nothing ties the fields that callers append to the kind, so a test can leave some out, as
    /// the bare State requests do.
    /// </summary>
    static WireWriter Request(RequestKind kind) => new WireWriter().Byte((byte)kind);

    /// <summary>
    /// The content goes in as given, so a caller can pass bytes that the codec would not produce.
    /// </summary>
    static ReadOnlySpan<byte> Event(byte[] content) =>
        Request(RequestKind.Event).Byte((byte)Receivers.Others).Int(0).Byte(1).Block(content).Written;

    /// <summary>
    /// The x coordinate is written by itself and the other two as a default Vector2, so a single
    /// NaN is enough to spoil the place.
    /// </summary>
    static ReadOnlySpan<byte> Spawn(int id, float x)
    {
        var request = Request(RequestKind.Spawn).Int(id).Bool(false).Text("tank").Float(x).Vector2(default);
        return request.Quaternion(Quaternion.Identity).Block([(byte)ValueTag.Values, 0]).Written;
    }
}
