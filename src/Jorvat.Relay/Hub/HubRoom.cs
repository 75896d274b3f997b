namespace Jorvat.Relay.Hub;

/// <summary>A room on the relay. It handles one request at a time, which gives all its players one order of events.</summary>
sealed partial class HubRoom
{
    /// <summary>Every client in the lobby is sent the listed properties, so large ones are left out.</summary>
    const int MaxListedValueBytes = 128;

    readonly HubWire wire;
    readonly HubSettings settings;
    readonly Action listingChanged;
    readonly List<HubGuest> players = [];
    readonly HashSet<string> expectedUsers = [];
    readonly StoredProperties properties;
    readonly string[] listedKeys;
    readonly byte capacity;
    bool isOpen;
    int lastNumber;

    public HubRoom(string name, HubWire wire, HubSettings settings, Action listingChanged, ref WireReader setup)
    {
        (Name, this.wire, this.settings, this.listingChanged) = (name, wire, settings, listingChanged);
        (capacity, isOpen, IsVisible, listedKeys) = (setup.Byte(), setup.Bool(), setup.Bool(), setup.Texts());
        properties = new(settings.MaxRoomPropertyBytes);
        if (!properties.TryMerge(wire.CheckedProperties(ref setup)))
            throw new BadDataException("The room's properties are too large.");
    }

    public string Name { get; }
    public bool IsVisible { get; private set; }
    public HubGuest? Master { get; private set; }
    public bool IsEmpty => players.Count == 0;

    int Places => capacity == 0 ? settings.MaxPlayersInRoom : Math.Min(capacity, settings.MaxPlayersInRoom);

    public HubGuest? Find(int number) => players.Find(player => player.Number == number);

    /// <summary>A guest gets in only together with a place for each companion he announces.</summary>
    public RoomRefusal? RefusalFor(HubGuest guest, string[] companions)
    {
        if ((!isOpen && !IsEmpty) || lastNumber == RelayProtocol.MaxActorNumber)
            return RoomRefusal.Closed;
        if (players.Count >= Places)
            return RoomRefusal.Full;
        return players.Count + 1 + StillExpected(guest, companions).Count() > Places ? RoomRefusal.Reserved : null;
    }

    public void Add(HubGuest guest, string[] companions)
    {
        expectedUsers.UnionWith([.. StillExpected(guest, companions)]);
        expectedUsers.Remove(guest.UserId);
        (guest.Room, guest.Number) = (this, ++lastNumber);
        SendToAll(WritePlayer(wire.Notice(NoticeKind.PlayerEntered), guest));
        players.Add(guest);
        Master ??= guest;

        var joined = wire.Notice(NoticeKind.Joined).Bool(lastNumber == 1).Int(guest.Number);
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
        // Players stand in the order they came, so the first has the smallest number.
        if (Master == guest)
            Master = players.FirstOrDefault();
        if (Master is not null)
            SendToAll(wire.Notice(NoticeKind.PlayerLeft, guest).Int(Master.Number));
    }

    public void WriteListing(WireWriter list) =>
        properties.Write(
            list.Int(players.Count).Byte(capacity).Bool(isOpen),
            [.. listedKeys.Where(key => properties.ValueOf(key).Length <= MaxListedValueBytes)]
        );

    IEnumerable<string> StillExpected(HubGuest guest, string[] companions) =>
        expectedUsers.Union(companions).Except(players.Append(guest).Select(player => player.UserId));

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
