using System.Diagnostics.CodeAnalysis;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

public sealed partial class RelayClient
{
    /// <summary>Characters; even the widest ones then fit a name on the wire.</summary>
    const int MaxNickLength = RelayProtocol.MaxNameBytes / 4;

    public RelayRoom? Room { get; private set; }

    [MemberNotNullWhen(true, nameof(Room))]
    public bool InRoom => State == RelayState.InRoom && Room is not null;

    public string NickName
    {
        get => LocalPlayer.NickName;
        set
        {
            LocalPlayer.NickName = value[..Math.Min(value.Length, MaxNickLength)];
            if (IsKnownToRoom)
                Send(Request(RequestKind.Rename).Text(LocalPlayer.NickName));
        }
    }

    /// <summary>From the request to join on, the room has to be told what changes about the local player.</summary>
    bool IsKnownToRoom => State is RelayState.JoiningRoom or RelayState.InRoom;

    public bool LeaveRoom()
    {
        if (!InRoom)
            return false;
        State = RelayState.LeavingRoom;
        return Send(Request(RequestKind.LeaveRoom));
    }

    /// <summary>Lets go of a room that outlived its offline connection.</summary>
    public void ForgetEndedRoom()
    {
        if (State == RelayState.Disconnected)
            DetachRoom();
    }

    /// <summary>Raises a reliable event. With <see cref="Receivers.All"/> the sender gets it back from the relay.</summary>
    public bool Raise(byte code, object? content, Receivers receivers, params ReadOnlySpan<int> listedActors)
    {
        if (!InRoom)
            return false;
        var encoded = Codec.Encode(content);
        return Send(Addressed(RequestKind.Event, receivers, listedActors).Byte(code).Block(encoded));
    }

    /// <summary>For the master only. It takes effect when the relay announces it.</summary>
    public bool PassMastery(RelayPlayer heir)
    {
        if (!AsMaster(RequestKind.SetMaster, heir))
            return false;
        if (!heir.IsLocal)
            Room!.Heir = heir;
        return true;
    }

    /// <summary>For the master only: closes the connection of a player whose states have stopped.</summary>
    public bool Kick(RelayPlayer player) => AsMaster(RequestKind.Kick, player);

    bool AsMaster(RequestKind kind, RelayPlayer player) =>
        InRoom && LocalPlayer.IsMaster && player.Room == Room && Send(Request(kind).Int(player.ActorNumber));

    WireWriter Addressed(RequestKind kind, Receivers receivers, ReadOnlySpan<int> listedActors)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(listedActors.Length, RelayProtocol.MaxListLength);
        var request = Request(kind).Byte((byte)receivers).Int(listedActors.Length);
        foreach (var number in listedActors)
            request.Int(number);
        return request;
    }

    void OnJoined(ref WireReader reader)
    {
        var isNew = reader.Bool();
        LocalPlayer.ActorNumber = reader.Int();
        var room = new RelayRoom(this, reader.Text(), reader.Byte(), isOpen: reader.Bool(), isVisible: reader.Bool());
        var master = reader.Int();
        room.Properties.Merge(ReadProperties(ref reader));
        for (var left = reader.Count(); left > 0; left--)
            ReadPlayer(room, reader.Int(), ref reader);
        room.Master = PlayerOf(room, master);

        Room = room;
        State = RelayState.InRoom;
        if (isNew)
            Listeners.Tell(listener => listener.OnCreatedRoom());
        if (Room == room)
            Listeners.Tell(listener => listener.OnJoinedRoom());
    }

    RelayPlayer ReadPlayer(RelayRoom room, int number, ref WireReader reader)
    {
        var player = new RelayPlayer
        {
            ActorNumber = number,
            UserId = reader.Text(),
            NickName = reader.Text(),
        };
        player.Properties.Merge(ReadProperties(ref reader));
        room.Add(number == LocalPlayer.ActorNumber ? LocalPlayer : player);
        return player;
    }

    void OnPlayerEntered(RelayPlayer player) => Listeners.Tell(listener => listener.OnPlayerEnteredRoom(player));

    void OnPlayerLeft(RelayRoom room, RelayPlayer player, RelayPlayer master)
    {
        var wasMaster = room.Master == player;
        room.Master = master;
        room.Remove(player);
        RemoveObjects(room, made => made.Owner == player);
        if (wasMaster && Room == room)
            TellMaster(master);
        if (Room == room)
            Listeners.Tell(listener => listener.OnPlayerLeftRoom(player));
    }

    void TellMaster(RelayPlayer master) => Listeners.Tell(listener => listener.OnMasterClientSwitched(master));

    void OnEvent(RelayEvent raised) => Listeners.Tell(listener => listener.OnEvent(raised));

    void OnLeft()
    {
        CloseRoom();
        if (State != RelayState.LeavingRoom)
            return;
        State = RelayState.Connected;
        Listeners.Tell(listener => listener.OnConnectedToMaster());
    }

    void CloseRoom()
    {
        if (DetachRoom() is not { } room)
            return;
        Listeners.Tell(listener => listener.OnLeftRoom());
        RemoveObjects(room, _ => true);
    }

    RelayRoom? DetachRoom()
    {
        var room = Room;
        Room = null;
        LocalPlayer.Room = null;
        LocalPlayer.ActorNumber = RelayPlayer.NoNumber;
        LocalPlayer.Shared.ForgetWrites();
        return room;
    }
}
