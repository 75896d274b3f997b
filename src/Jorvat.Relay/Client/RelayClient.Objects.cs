using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

public sealed partial class RelayClient
{
    public IObjectWorld? World { get; set; }

    /// <summary>Makes an object here at once and on every other client, late joiners too. Only the master makes one for the room.</summary>
    public RelayObject? Spawn(string template, Vector3 position, Quaternion rotation, bool forRoom, object?[] data)
    {
        if (!InRoom || (forRoom && !LocalPlayer.IsMaster))
            return null;
        var made = new RelayObject
        {
            Room = Room,
            Id = LocalPlayer.ActorNumber * RelayProtocol.ObjectIdsPerActor + ++Room.ObjectsMade,
            Owner = forRoom ? null : LocalPlayer,
            Template = template,
            Position = position,
            Rotation = rotation,
            Data = data,
        };
        var encoded = Codec.Encode(data);
        var request = Request(RequestKind.Spawn).Int(made.Id).Bool(forRoom).Text(template);
        // Sent first, because making it here may already send calls that name it.
        Send(request.Vector3(position).Quaternion(rotation).Block(encoded));
        Add(made);
        return made;
    }

    /// <summary>Removes an object that this client runs, here at once and everywhere else.</summary>
    public bool Destroy(RelayObject target)
    {
        if (!target.IsMine || !target.Room.Objects.ContainsKey(target.Id))
            return false;
        if (IsShared(target))
            Send(Request(RequestKind.Destroy).Int(target.Id));
        Remove(target);
        return true;
    }

    /// <summary>Calls a method of an object by name. If this client is among the receivers, it runs here after sending.</summary>
    public void Call(RelayObject target, string name, Receivers receivers, object?[] arguments)
    {
        var toOwnMaster = receivers == Receivers.Master && target.Room.Master.IsLocal;
        if (!toOwnMaster && IsShared(target))
        {
            var encoded = Codec.Encode(arguments);
            var request = Addressed(RequestKind.Call, receivers == Receivers.All ? Receivers.Others : receivers, []);
            Send(request.Int(target.Id).Text(name).Block(encoded));
        }
        if (!toOwnMaster && receivers != Receivers.All)
            return;

        var outerSender = remoteSender;
        remoteSender = null;
        try
        {
            World?.Call(target, name, arguments);
        }
        finally
        {
            remoteSender = outerSender;
        }
    }

    /// <summary>Sends the state of an object that this client runs. It may get lost; the next one makes up for it.</summary>
    public void SendState(RelayObject target, ReadOnlySpan<byte> state, double writtenAt)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(state.Length, RelayProtocol.MaxStateBytes);
        if (!target.IsMine || !IsShared(target))
            return;
        target.NewestStateAt = writtenAt;
        Send(Request(RequestKind.State).Int(target.Id).Double(writtenAt).Raw(state), SendMode.Unreliable);
    }

    bool IsShared(RelayObject target) => InRoom && target.Room == Room;

    void OnSpawned(RelayRoom room, int maker, ref WireReader reader) =>
        Add(
            new()
            {
                Room = room,
                Id = reader.Int(),
                Owner = reader.Bool() ? null : PlayerOf(room, maker),
                Template = reader.Text(),
                Position = reader.Vector3(),
                Rotation = reader.Quaternion(),
                Data = DecodeValues(reader.Block()),
            }
        );

    void OnObjectNotice(RelayObject target, NoticeKind kind, ref WireReader reader)
    {
        if (kind == NoticeKind.Destroyed)
            Remove(target);
        else if (kind == NoticeKind.Call)
            World?.Call(target, reader.Text(), DecodeValues(reader.Block()));
        else if (reader.Double() is var sentAt && sentAt >= target.NewestStateAt && !target.IsMine)
            World?.ReadState(target, ref reader, target.NewestStateAt = sentAt);
    }

    void Add(RelayObject made)
    {
        if (made.Room.Objects.TryAdd(made.Id, made))
            World?.Create(made);
    }

    void Remove(RelayObject gone)
    {
        if (gone.Room.Objects.Remove(gone.Id))
            World?.Remove(gone);
    }

    void RemoveObjects(RelayRoom room, Func<RelayObject, bool> isMeant)
    {
        foreach (var gone in room.Objects.Values.Where(isMeant).ToArray())
            Remove(gone);
    }

    object?[] DecodeValues(ReadOnlySpan<byte> encoded) =>
        Codec.Decode(encoded) as object?[] ?? throw new BadDataException("A list of values was expected.");
}
