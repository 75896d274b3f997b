using Jorvat.Relay.Rooms;

namespace Jorvat.Relay.Client;

/// <summary>The room a client is in.</summary>
public sealed class RelayRoom
{
    readonly RelayClient client;
    readonly List<RelayPlayer> players = [];
    readonly (bool Value, int WritesUnderWay)[] flags;

    internal RelayRoom(RelayClient client, string name, byte capacity, bool isOpen, bool isVisible)
    {
        (this.client, Name, Capacity) = (client, name, capacity);
        flags = [(isOpen, 0), (isVisible, 0)];
        Master = client.LocalPlayer;
    }

    public string Name { get; }

    /// <summary>0 when the room has no limit of its own.</summary>
    public byte Capacity { get; }
    public RelayPlayer Master { get; internal set; }

    /// <summary>This client has passed the mastery on, and still counts as master only because the relay has yet to say so.</summary>
    public bool IsMasteryUnderWay => Heir is not null && players.Contains(Heir);

    /// <summary>In the order they came, the local player included.</summary>
    public IReadOnlyList<RelayPlayer> Players => players;
    public IEnumerable<RelayPlayer> Others => players.Where(player => !player.IsLocal);
    public int PlayerCount => players.Count;

    /// <summary>This client's copy: changing it directly tells nobody.</summary>
    public PropertyTable Properties => Shared.Table;

    public bool IsOpen
    {
        get => flags[(int)RoomFlag.Open].Value;
        set => WriteFlag(RoomFlag.Open, value);
    }

    public bool IsVisible
    {
        get => flags[(int)RoomFlag.Visible].Value;
        set => WriteFlag(RoomFlag.Visible, value);
    }

    internal RelayPlayer? Heir { get; set; }
    internal SharedProperties Shared { get; } = new();
    internal OrderedDictionary<int, RelayObject> Objects { get; } = [];
    internal int ObjectsMade { get; set; }

    public RelayPlayer? Find(int actorNumber)
    {
        foreach (var player in players)
            if (player.ActorNumber == actorNumber)
                return player;
        return null;
    }

    /// <summary>Changes <see cref="Properties"/> at once; listeners, the own ones too, hear of it from the relay.</summary>
    public void SetProperties(PropertyTable changes) => client.WriteRoomProperties(this, changes);

    public void SetProperty(string key, object? value) => SetProperties(new() { [key] = value });

    public override string ToString() =>
        $"Room '{Name}': {PlayerCount}/{Capacity} players, {(IsOpen ? "open" : "closed")}, "
        + $"{(IsVisible ? "visible" : "hidden")}, {Properties}";

    internal void Add(RelayPlayer player)
    {
        players.Add(player);
        player.Room = this;
    }

    internal void Remove(RelayPlayer player) => players.Remove(player);

    internal void ReceiveFlag(RoomFlag which, bool value, bool isEcho)
    {
        ref var flag = ref flags[(int)which];
        if (isEcho)
            flag.WritesUnderWay--;
        if (flag.WritesUnderWay == 0)
            flag.Value = value;
    }

    void WriteFlag(RoomFlag which, bool value)
    {
        ref var flag = ref flags[(int)which];
        flag = (value, flag.WritesUnderWay + 1);
        client.WriteRoomFlag(this, which, value);
    }
}
