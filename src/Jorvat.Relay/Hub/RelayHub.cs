/*
 * Admits connections as strangers, makes them members of a lobby once their pass is accepted, and
 * hands later requests to that lobby or their room. Receive serves a message at once or lets it
 * wait for its address's turn, which Update grants; both ways lead through ServeInTurn, which runs
 * Handle and then charges the address what the postage has counted. Lobbies share this wire buffer
 * and postage, and nothing here takes a lock, so calls must not overlap. Update has to be called
 * again and again, as waiting requests, sign-in timeouts and changes to the room lists depend on
 * it.
 */
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>The relay's logic, the same behind every transport: it admits clients, limits them and routes their requests.</summary>
sealed class RelayHub(TimeProvider clock, HubSettings settings)
{
    /// <summary>
    /// In seconds. Strangers and overstayers are looked for in the same pass, so one may outlast
    /// his limit by about this long.
    /// </summary>
    const double ListingInterval = 0.5;

    /// <summary>What one of several connections behind an address may cost before the next has its turn.</summary>
    const int LongestTurn = 32;

    /// <summary>The seconds of its share that an address can save up, for what arrives at once after a stall.</summary>
    const double BurstOfAddress = 0.1;

    /// <summary>
    /// Holds one notice at a time: beginning the next clears it, so each must be sent before
    /// another is begun.
    /// </summary>
    readonly HubWire wire = new();
    readonly Postage postage = new();
    readonly GuestList guests = new(settings);
    readonly Dictionary<string, HubLobby> lobbies = [];
    AddressTurns<HubGuest> turns = TurnsOf(settings);
    long epoch = clock.GetTimestamp();
    double nextListing;

    /// <summary>The shared clock, in seconds. Above 0 and small, because the game keeps some times in floats.</summary>
    public double Now => 1 + clock.GetElapsedTime(epoch).TotalSeconds;
    public int RoomCount => Rooms.Count;

    /// <summary>
    /// Made on first use, as a field initializer cannot refer to the instance method Drop. Every
    /// lobby is given this one stock, so MaxRooms bounds them all together.
    /// </summary>
    RoomStock Rooms => field ??= new(settings, Drop);

    public HubGuest Admit(IGuestLink link)
    {
        // With nobody connected, the clock may start again at 1. Whatever holds times of the old
        // clock must start again with it: a nextListing of 5000 left over would stop the sweeps in
        // Update for more than an hour.
        if (guests.IsEmpty)
        {
            epoch = clock.GetTimestamp();
            nextListing = 0;
            turns = TurnsOf(settings);
        }
        var guest = new HubGuest(link, postage, settings, Now);
        if (guests.AddStranger(guest) is { } leaving)
            Drop(leaving, DisconnectCause.TimedOut);
        return guest;
    }

    /// <summary>A request that fails for no fault in its bytes costs its sender the connection all the same.</summary>
    public void Receive(HubGuest guest, ReadOnlySpan<byte> message)
    {
        // A message may still arrive for a guest who has been dropped; it is neither served nor
        // charged.
        if (!guests.Contains(guest))
            return;
        if (turns.MayBegin(guest.Link.Origin, Now))
            ServeInTurn(guest, message);
        else
            Delay(guest, message);
    }

    /// <summary>
    /// The first call for a guest decides the cause, and later ones do nothing, so callers need not
    /// know whether he is already gone.
    /// </summary>
    public void Drop(HubGuest guest, DisconnectCause cause)
    {
        if (!guests.Remove(guest))
            return;
        if (guest.Lobby is { } lobby)
        {
            lobby.Remove(guest);
            // An empty lobby is forgotten; the next sign-in for its application makes a new one.
            if (lobby.IsEmpty)
                lobbies.Remove(lobby.ApplicationId);
        }
        if (guest.IsWaiting)
            turns.Withdraw(guest.Link.Origin, guest);
        guest.Link.Close(cause);
    }

    public void Update()
    {
        while (turns.TryTakeNext(Now, out var guest))
        {
            ServeInTurn(guest, guest.NextWaiting());
            // Taking a guest ends his place in the queue, so one with requests left has to line up
            // again, unless serving him has cost him the connection.
            if (guest.IsWaiting && guests.Contains(guest))
                turns.Wait(guest.Link.Origin, guest, Now);
        }
        var now = Now;
        if (now < nextListing)
            return;
        nextListing = now + ListingInterval;
        foreach (var stranger in guests.StrangersSinceBefore(now - settings.SilenceLimit.TotalSeconds))
            Drop(stranger, DisconnectCause.TimedOut);
        // Drop may take an emptied lobby out of the dictionary during this loop. Dictionary
        // permits removal while it is enumerated, but adding a lobby here would make the loop
        // throw.
        foreach (var lobby in lobbies.Values)
        {
            // Ends only because Drop takes each overstayer out of the lobby before the next
            // search.
            while (lobby.FindOverstayer(now) is { } overstayer)
                Drop(overstayer, DisconnectCause.NotAuthorised);
            lobby.PublishChanges(now);
        }
    }

    static AddressTurns<HubGuest> TurnsOf(HubSettings settings) =>
        new(
            settings.MessagesPerSecondForAddress,
            settings.MessagesPerSecondForAddress * BurstOfAddress,
            settings.BytesPerSecondForAddress
        );

    /// <summary>
    /// A Hello of 600 bytes costs 50 + 1 + 600 / 256 = 53, and a state of that size 3.
    /// </summary>
    static int CostOf(RequestKind kind, int bytes) =>
        kind switch
        {
            // Its bytes are counted when the request is whole.
            RequestKind.Part or RequestKind.LastPart => 1,
            RequestKind.Hello or RequestKind.JoinLobby or RequestKind.EnterRoom or RequestKind.FindPlayers =>
                Postage.Search + Postage.For(bytes),
            _ => Postage.For(bytes),
        };

    void ServeInTurn(HubGuest guest, ReadOnlySpan<byte> message)
    {
        // What the relay has sent of its own accord is nobody's expense.
        postage.Forget();
        try
        {
            Handle(guest, message);
            // Checked before each request, so the last may overshoot: if each costs 3 and nothing
            // is sent, the turn ends after eleven, at 33.
            while (guest.IsWaiting && postage.Due < LongestTurn && guests.Contains(guest))
                Handle(guest, guest.NextWaiting());
        }
        catch
        {
            // Handle deals with bad data itself, so this is for other failures. The guest goes,
            // and the caller of Receive or Update still gets the exception.
            Drop(guest, DisconnectCause.BadData);
            throw;
        }
        finally
        {
            // Runs after failures too, so a request that ends its sender's connection is still
            // charged to his address.
            turns.Charge(guest.Link.Origin, postage.Due, Now, postage.Bytes);
        }
    }

    void Delay(HubGuest guest, ReadOnlySpan<byte> message)
    {
        // Must come before the message is stored, which makes the guest count as waiting; he then
        // lines up once, however many requests follow.
        if (!guest.IsWaiting)
            turns.Wait(guest.Link.Origin, guest, Now);
        guest.Delay(message);
        if (guest.WaitingBytes > settings.MaxWaitingBytes)
            Drop(guest, DisconnectCause.OverLimit);
    }

    /// <summary>
    /// Also called by Collect for a request put together from parts, which is thus measured and
    /// paid for as a whole.
    /// </summary>
    void Handle(HubGuest guest, ReadOnlySpan<byte> message)
    {
        try
        {
            var reader = new WireReader(message);
            var kind = reader.Choice<RequestKind>();
            if (message.Length > RelayProtocol.MaxRequestBytes || !TryPayFor(guest, kind, message.Length))
                Punish(guest, message, DisconnectCause.OverLimit);
            else if (kind == RequestKind.Goodbye)
                Drop(guest, DisconnectCause.ByClient);
            else if (guest.Lobby is { } lobby)
                Serve(guest, lobby, kind, ref reader);
            else
                Greet(guest, kind, ref reader);
        }
        catch (BadDataException)
        {
            Punish(guest, message, DisconnectCause.BadData);
        }
    }

    /// <summary>A state may be somebody else's, so it is only ignored.</summary>
    void Punish(HubGuest guest, ReadOnlySpan<byte> message, DisconnectCause cause)
    {
        if (message is not [(byte)RequestKind.State, ..])
            Drop(guest, cause);
    }

    /// <summary>
    /// The postage grows even if the guest cannot pay, so his address bears the cost of refusals.
    /// With the default of 500, a state is refused at 499 left without spending any of them, while
    /// other small requests still pass.
    /// </summary>
    bool TryPayFor(HubGuest guest, RequestKind kind, int bytes)
    {
        var cost = CostOf(kind, bytes);
        postage.Add(cost);
        // Forged states must leave something for what the player says himself.
        var reserve = kind == RequestKind.State ? settings.MessagesPerSecond : 0;
        return guest.Messages.LeftAt(Now) >= reserve && guest.Messages.TrySpend(cost, Now);
    }

    /// <summary>
    /// False for null, since comparing with null yields false: a player who has sent no state yet
    /// does not count as silent.
    /// </summary>
    bool IsLongAgo(double? moment) => Now - moment > settings.SilenceLimit.TotalSeconds;

    /// <summary>
    /// Both greetings begin with the version. Arguments are evaluated from left to right, so their
    /// order in the call of SignIn is the order in which the fields are read.
    /// </summary>
    void Greet(HubGuest guest, RequestKind kind, ref WireReader reader)
    {
        if (kind is not (RequestKind.Hello or RequestKind.Regions))
            Drop(guest, DisconnectCause.NotAuthorised);
        else if (reader.Int() != RelayProtocol.Version)
            Drop(guest, DisconnectCause.WrongVersion);
        else if (kind == RequestKind.Regions)
            guest.Send(wire.Notice(NoticeKind.Regions).Text(settings.Region));
        else
            SignIn(guest, applicationId: reader.Text(), userId: reader.Text(), reader.Text(RelayProtocol.MaxPassBytes));
    }

    void SignIn(HubGuest guest, string applicationId, string userId, string pass)
    {
        if (!settings.IsPassValid(userId, pass))
        {
            Drop(guest, DisconnectCause.NotAuthorised);
            return;
        }
        if (guests.ConnectionToReplace(userId) is { } oldest)
            Drop(oldest, DisconnectCause.Replaced);
        guest.UserId = userId;
        if (guests.MakeMember(guest, Now) is { } leaving)
            Drop(leaving, DisconnectCause.ServerFull);
        // The one to leave may be the newcomer himself, who must not enter a lobby after his
        // connection is closed.
        if (!guests.Contains(guest))
            return;
        // Looked up only after the drops above, as they may have emptied this very lobby and
        // removed it.
        if (!lobbies.TryGetValue(applicationId, out var lobby))
            lobbies[applicationId] = lobby = new(applicationId, wire, postage, settings, Rooms);
        lobby.Add(guest);
        guest.Send(wire.Notice(NoticeKind.Welcome).Double(Now));
    }

    void Serve(HubGuest guest, HubLobby lobby, RequestKind kind, ref WireReader reader)
    {
        switch (kind)
        {
            case RequestKind.Hello or RequestKind.Regions:
                throw new BadDataException("A second greeting.");
            case RequestKind.Part or RequestKind.LastPart:
                Collect(guest, reader.Rest, isLast: kind == RequestKind.LastPart);
                break;
            case RequestKind.Clock:
                guest.Send(wire.Notice(NoticeKind.Clock).Double(reader.Double()).Double(Now));
                break;
            case RequestKind.JoinLobby:
                lobby.Watch(guest);
                break;
            case RequestKind.FindPlayers:
                lobby.FindPlayers(guest, reader.Texts());
                break;
            case RequestKind.EnterRoom:
                lobby.EnterRoom(guest, Now, ref reader);
                break;
            case RequestKind.LeaveRoom:
                lobby.LeaveRoom(guest);
                guest.Send(wire.Notice(NoticeKind.Left));
                break;
            case RequestKind.Kick:
                Kick(guest, reader.Int());
                break;
            default:
                // Outside a room this is no offence: a state can arrive after its sender's leaving.
                guest.Room?.Serve(guest, kind, Now, ref reader);
                break;
        }
    }

    void Collect(HubGuest guest, ReadOnlySpan<byte> part, bool isLast)
    {
        var parts = (guest.Parts ??= new()).Raw(part);
        // Checked at every part, so that the buffer cannot grow on without end. If the last part
        // overflows, Handle refuses the whole again, which changes nothing for a guest already
        // dropped.
        if (parts.Length > RelayProtocol.MaxRequestBytes)
            Drop(guest, DisconnectCause.OverLimit);
        if (!isLast)
            return;
        // Cleared before the request is handled, so that the next part begins a new one even if
        // this one fails.
        guest.Parts = null;
        if (parts.Written is [(byte)RequestKind.Part or (byte)RequestKind.LastPart, ..])
            throw new BadDataException("A part consists of parts.");
        Handle(guest, parts.Written);
    }

    /// <summary>Anybody can become a master, so his word alone removes nobody who is still playing.</summary>
    void Kick(HubGuest asker, int number)
    {
        // Without a room the first comparison is false, as null is not the asker. A request that
        // does not qualify is ignored without an answer.
        if (asker.Room?.Master == asker && asker.Room.Find(number) is { } player && IsLongAgo(player.LastStateAt))
            Drop(player, DisconnectCause.KickedByMaster);
    }
}
