using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>A room on the relay. It handles one request at a time, which gives all its players one order of events.</summary>
sealed partial class HubRoom
{
    /// <summary>Every client in the lobby is sent the listed properties, so those that do not fit in this are left out.</summary>
    const int MaxListedBytes = 256;

    /// <summary>In seconds. All who fight may be wrecks for a while.</summary>
    const double BattleMemory = 60;

    readonly HubWire wire;
    readonly HubSettings settings;
    readonly Action listingChanged;
    readonly List<HubGuest> players = [];
    readonly StoredProperties properties;
    readonly string[] listedKeys;
    readonly string[] commonKeys;
    readonly byte capacity;
    readonly double openedAt;
    double? foughtAt;
    bool isOpen;
    int lastNumber;

    public HubRoom(
        string name,
        HubWire wire,
        HubSettings settings,
        Action listingChanged,
        double now,
        ref WireReader setup
    )
    {
        (Name, this.wire, this.settings, this.listingChanged, openedAt) = (name, wire, settings, listingChanged, now);
        capacity = setup.Byte();
        isOpen = setup.Bool();
        IsVisible = setup.Bool();
        listedKeys = setup.Texts();
        commonKeys = setup.Texts();
        properties = new(settings.MaxRoomPropertyBytes);
        if (!properties.TryMerge(wire.CheckedProperties(ref setup)))
            throw new BadDataException("The room's properties are too large.");
    }

    public string Name { get; }
    public bool IsVisible { get; private set; }

    /// <summary>When those who look for a room were last told how it stands.</summary>
    public double ListedAt { get; set; }
    public HubGuest? Master { get; private set; }
    public IReadOnlyList<HubGuest> Players => players;
    public bool IsEmpty => players.Count == 0;

    int Places => capacity == 0 ? settings.MaxPlayersInRoom : Math.Min(capacity, settings.MaxPlayersInRoom);

    /// <summary>Null while vehicles drive in it, or did so a moment ago.</summary>
    public double? IdleSince(double now) => now - foughtAt < BattleMemory ? null : foughtAt ?? openedAt;

    public HubGuest? Find(int number) => players.Find(player => player.Number == number);

    /// <summary>A guest gets in only together with a place for each companion he announces.</summary>
    public RoomRefusal? RefusalFor(HubGuest guest, string[] companions)
    {
        if (!isOpen && !IsEmpty)
            return RoomRefusal.Closed;
        if (players.Count >= Places)
            return RoomRefusal.Full;
        return players.Count + 1 + StillExpected(guest, companions).Count() > Places ? RoomRefusal.Reserved : null;
    }

    public void Add(HubGuest guest, string[] companions)
    {
        guest.Companions = [.. StillExpected(guest, companions).Intersect(companions)];
        players.ForEach(player => player.Companions.Remove(guest.UserId));
        guest.Room = this;
        guest.Number = NextNumber();
        guest.LastStateAt = null;
        SendToAll(WritePlayer(wire.Notice(NoticeKind.PlayerEntered), guest));
        players.Add(guest);
        Master ??= guest;

        var joined = wire.Notice(NoticeKind.Joined).Bool(players.Count == 1).Int(guest.Number);
        properties.Write(joined.Text(Name).Byte(capacity).Bool(isOpen).Bool(IsVisible).Int(Master.Number));
        joined.Int(players.Count);
        foreach (var player in players)
            WritePlayer(joined, player);
        guest.Send(joined);
        SendObjectsTo(guest);
        UpdateListing();
    }

    public void Remove(HubGuest guest)
    {
        players.Remove(guest);
        guest.Room = null;
        RemoveObjectsOf(guest);
        UpdateListing();
        // Players stand in the order they came, so the first has been here longest.
        if (Master == guest)
            Master = players.FirstOrDefault();
        if (Master is not null)
            SendToAll(wire.Notice(NoticeKind.PlayerLeft, guest).Int(Master.Number));
    }

    public void WriteListing(WireWriter list) =>
        properties.Write(
            list.Int(players.Count).Byte(capacity).Bool(isOpen),
            properties.Fitting(listedKeys, MaxListedBytes)
        );

    /// <summary>After the last number they start again, past those that a player or an object's id still bears.</summary>
    int NextNumber()
    {
        do lastNumber = lastNumber % RelayProtocol.MaxActorNumber + 1;
        while (Find(lastNumber) is not null || objects.Keys.Any(id => MakerOf(id) == lastNumber));
        return lastNumber;
    }

    /// <summary>A place is kept only while the player who asked for it stays.</summary>
    IEnumerable<string> StillExpected(HubGuest guest, string[] companions) =>
        players
            .SelectMany(player => player.Companions)
            .Union(companions)
            .Except(players.Append(guest).Select(player => player.UserId));

    static WireWriter WritePlayer(WireWriter writer, HubGuest player) =>
        player.Properties.Write(writer.Int(player.Number).Text(player.UserId).Text(player.Nick));

    void UpdateListing()
    {
        if (IsVisible)
            listingChanged();
    }

    void SendToAll(WireWriter notice, HubGuest? except = null, SendMode mode = SendMode.Reliable)
    {
        foreach (var player in players)
            if (player != except)
                player.Send(notice, mode);
    }
}
