using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Bench.Dearest;

/// <summary>The dearest form of each message that the relay allows.</summary>
static class DearMessages
{
    const int LargestValue = RelayProtocol.MaxRequestBytes - 400;

    /// <summary>What the game's lobby shows of a room, as long as it may be.</summary>
    const int ListedValue = 200;
    const int OwnProperties = 4000;
    const int LargestSpawn = 800;

    static readonly string LongName = new('x', RelayProtocol.MaxNameBytes);
    static readonly string[] LongList = [.. Enumerable.Repeat(LongName, RelayProtocol.MaxListLength)];

    static readonly Dictionary<RequestKind, Func<RelayGuest, WireWriter>> Forms = new()
    {
        [RequestKind.Hello] = _ => Hello(),
        [RequestKind.Regions] = _ => Request(RequestKind.Regions).Int(RelayProtocol.Version),
        [RequestKind.Goodbye] = _ => Request(RequestKind.Goodbye),
        [RequestKind.Clock] = _ => Request(RequestKind.Clock).Double(1),
        [RequestKind.JoinLobby] = _ => Request(RequestKind.JoinLobby),
        [RequestKind.FindPlayers] = _ => Request(RequestKind.FindPlayers).Texts(LongList),
        [RequestKind.EnterRoom] = guest => Enter(guest.Room),
        [RequestKind.LeaveRoom] = _ => Request(RequestKind.LeaveRoom),
        [RequestKind.Rename] = _ => Request(RequestKind.Rename).Text(LongName),
        [RequestKind.SetProperties] = guest =>
            Property(
                Request(RequestKind.SetProperties).Bool(guest.IsMaster),
                guest.IsMaster ? LargestValue : OwnProperties
            ),
        [RequestKind.SetRoomFlag] = _ => Request(RequestKind.SetRoomFlag).Byte((byte)RoomFlag.Visible).Bool(true),
        [RequestKind.SetMaster] = guest => Request(RequestKind.SetMaster).Int(guest.Number + 1),
        [RequestKind.Kick] = guest => Request(RequestKind.Kick).Int(guest.Number + 1),
        [RequestKind.Event] = _ =>
            Value(Request(RequestKind.Event).Byte((byte)Receivers.All).Int(0).Byte(1), LargestValue),
        [RequestKind.Spawn] = Spawn,
        [RequestKind.Destroy] = guest => Request(RequestKind.Destroy).Int(guest.LastObject),
        [RequestKind.Call] = _ =>
            Value(Request(RequestKind.Call).Byte((byte)Receivers.All).Int(0).Int(1).Text(LongName), LargestValue),
        [RequestKind.State] = guest =>
            Request(RequestKind.State).Int(guest.LastObject).Double(1).Raw(new byte[RelayProtocol.MaxStateBytes]),
        [RequestKind.Part] = _ => Request(RequestKind.Part).Raw(new byte[RelayProtocol.MaxPartBytes - 1]),
        [RequestKind.LastPart] = _ => Request(RequestKind.LastPart).Raw(Forms![RequestKind.Rename](null!).Written),
    };

    public static WireWriter Of(RequestKind kind, RelayGuest guest) =>
        Forms.TryGetValue(kind, out var form)
            ? form(guest)
            : throw new InvalidOperationException($"{kind} is new, and {nameof(DearMessages)} lacks its dearest form.");

    public static WireWriter Spawn(RelayGuest guest) => Spawn(guest, ofRoom: false);

    public static WireWriter Spawn(RelayGuest guest, bool ofRoom) =>
        Value(
            Request(RequestKind.Spawn)
                .Int(guest.NextObject)
                .Bool(ofRoom)
                .Text("Tank")
                .Vector3(Vector3.Zero)
                .Quaternion(Quaternion.Identity),
            LargestSpawn
        );

    static WireWriter Request(RequestKind kind) => new WireWriter().Byte((byte)kind);

    static WireWriter Hello() =>
        Request(RequestKind.Hello).Int(RelayProtocol.Version).Text("game").Text($"{Guid.NewGuid()}").Text("token");

    static WireWriter Enter(string room)
    {
        var entry = Request(RequestKind.EnterRoom).Byte((byte)EntryMode.JoinOrCreate).Text(room).Int(0).Text(LongName);
        Property(entry, OwnProperties).Byte(0).Bool(true).Bool(true);
        return Property(entry.Texts(["key"]).Int(0), ListedValue);
    }

    static WireWriter Property(WireWriter message, int bytes) => Value(message.Int(1).Text("key"), bytes);

    static WireWriter Value(WireWriter message, int bytes) =>
        message.Block(new WireWriter().Byte((byte)ValueTag.Bytes).Block(new byte[bytes]).Written);
}
