using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Tests.Relay;

/// <summary>A client that writes down, in order, all it is told.</summary>
sealed class RelayProbe : IRelayListener, IObjectWorld
{
    public RelayProbe(string user, TimeProvider clock, Func<IRelayLink> open)
    {
        Client = new(clock, failure => Heard.Add($"failure {failure.GetType().Name}"))
        {
            Transport = () => Link = open(),
            Settings = { UserId = user, SessionToken = () => $"token of {user}" },
            NickName = user.ToUpperInvariant(),
            World = this,
        };
        Client.Listeners.Add(this);
    }

    public RelayClient Client { get; }
    public IRelayLink Link { get; private set; } = null!;
    public RelayRoom Room => Client.Room!;
    public List<string> Heard { get; } = [];
    public Dictionary<string, RoomListing> Listed { get; } = [];
    public Dictionary<string, RelayObject> Objects { get; } = [];

    public RelayObject Spawn(string template, bool forRoom = false) =>
        Client.Spawn(template, Vector3.UnitX, Quaternion.Identity, forRoom, [7, "seven"])!;

    public void Kill()
    {
        (Link as MemoryLink)?.Cut();
        (Link as UdpLink)?.Cut();
    }

    public IEnumerable<string> HeardOf(string topic) => Heard.Where(line => line.StartsWith(topic));

    public override string ToString() => $"{Client.NickName} {Client.State}: {string.Join("; ", Heard)}";

    public void OnConnectedToMaster() => Heard.Add("connected");

    public void OnDisconnected(DisconnectCause cause) => Heard.Add($"disconnected {cause}");

    public void OnRegionListReceived(IReadOnlyList<RelayRegion> regions) => Heard.Add($"region {regions[0].Code}");

    public void OnRoomListUpdate(IReadOnlyList<RoomListing> rooms)
    {
        Heard.Add("list");
        foreach (var room in rooms)
            if (room.IsRemoved)
                Listed.Remove(room.Name);
            else
                Listed[room.Name] = room;
    }

    public void OnCreatedRoom() => Heard.Add("created");

    public void OnCreateRoomFailed(RoomRefusal reason, string message) => Heard.Add($"not created {reason}");

    public void OnJoinedRoom() => Heard.Add("joined");

    public void OnJoinRoomFailed(RoomRefusal reason, string message) => Heard.Add($"not joined {reason}");

    public void OnLeftRoom() => Heard.Add("left");

    public void OnPlayerEnteredRoom(RelayPlayer player) => Heard.Add($"entered {player.UserId}");

    public void OnPlayerLeftRoom(RelayPlayer player) => Heard.Add($"gone {player.UserId}");

    public void OnMasterClientSwitched(RelayPlayer master) =>
        Heard.Add($"master {master.UserId}, mine: {Objects.Values.Count(made => made.IsMine)}");

    public void OnRoomPropertiesUpdate(PropertyTable changed) => Heard.Add($"room {changed}");

    public void OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed) =>
        Heard.Add($"player {player.UserId} {changed}");

    public void OnEvent(RelayEvent raised) => Heard.Add($"event {raised.Content} from {raised.Sender}");

    public void Create(RelayObject made)
    {
        Objects[made.Template] = made;
        Heard.Add($"made {made.Template}");
    }

    public void Remove(RelayObject gone)
    {
        Objects.Remove(gone.Template);
        Heard.Add($"removed {gone.Template}");
    }

    public void Call(RelayObject target, string name, object?[] arguments) =>
        Heard.Add($"call {target.Template}.{name}({arguments[0]}) from {Client.Sender}");

    public void ReadState(RelayObject target, ref WireReader state, double sentAt) =>
        Heard.Add($"state {target.Template} {state.Byte()}");
}
