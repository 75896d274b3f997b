using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

/// <summary>
/// One player's side of the relay. It has no thread: everything that arrives is told to the listeners inside
/// <see cref="Update"/>. Requests answer false when the client is in no state to make them.
/// </summary>
public sealed partial class RelayClient
{
    const double ClockInterval = 2;

    readonly TimeProvider time;
    readonly SharedClock clock;
    readonly Action<Exception> report;
    readonly WireWriter writer = new();
    IRelayLink? link;
    bool hasGreeted;
    double greetedAt;
    double nextClockAt;

    /// <param name="report">Hears of listeners that failed and, as <see cref="BadDataException"/>, of dropped messages.</param>
    public RelayClient(TimeProvider time, Action<Exception> report)
    {
        (this.time, this.report) = (time, report);
        clock = new(time);
        Listeners = new(report);
        receive = Receive;
    }

    /// <summary>Opens a new connection. Without it only the offline room works.</summary>
    public Func<IRelayLink>? Transport { get; set; }
    public RelaySettings Settings { get; } = new();
    public ValueCodec Codec { get; } = new();
    public RelayListeners Listeners { get; }
    public RelayPlayer LocalPlayer { get; } = new() { IsLocal = true };
    public RelayState State { get; private set; }
    public IReadOnlyList<RelayRegion>? Regions { get; private set; }

    public bool IsConnected => State is not (RelayState.NotStarted or >= RelayState.Disconnecting);

    /// <summary>Connected and signed in.</summary>
    public bool IsReady => State is >= RelayState.Connected and <= RelayState.LeavingRoom;

    /// <summary>The clock that all clients share, in seconds.</summary>
    public double Time => clock.Now;
    public int RoundTripMs => link?.RoundTripMs ?? 0;

    /// <summary>
    /// Plays against a relay of the client's own. Switching it off ends that connection without a word to the
    /// listeners: an open room stays readable until <see cref="Disconnect"/> or <see cref="ForgetEndedRoom"/>.
    /// </summary>
    public bool IsOffline
    {
        get;
        set
        {
            if (value == field)
                return;
            if (value && IsConnected)
                Disconnect();
            HangUp();
            field = value;
            if (value)
                ConnectOffline();
        }
    }

    public bool Connect()
    {
        if (State is RelayState.QueryingRegions or RelayState.RegionsKnown)
            HangUp();
        return Open(RelayState.Connecting);
    }

    /// <summary>Asks for the regions and their pings, which needs no account.</summary>
    public bool QueryRegions()
    {
        if (!Open(RelayState.QueryingRegions))
            return false;
        Regions = null;
        return true;
    }

    /// <summary>What was sent still arrives. Inside this call the room is left, its objects go, and the end is told.</summary>
    public void Disconnect() => End(DisconnectCause.ByClient);

    /// <summary>Ends the connection without a word to the listeners.</summary>
    public void HangUp()
    {
        CloseLink();
        State = RelayState.Disconnected;
    }

    public void Flush() => link?.Flush();

    public void RefreshClock()
    {
        if (!IsReady)
            return;
        nextClockAt = clock.Local + ClockInterval;
        Send(Request(RequestKind.Clock).Double(clock.Local));
        Flush();
    }

    bool Open(RelayState state)
    {
        if (IsOffline || IsConnected || State == RelayState.Disconnecting || Transport is null)
            return false;
        ForgetEndedRoom();
        link = Transport();
        hasGreeted = false;
        State = state;
        return true;
    }

    void ConnectOffline()
    {
        ForgetEndedRoom();
        var network = new MemoryNetwork(time, HubSettings.Trusting);
        link = network.Connect();
        clock.Restart(network.Hub.Now);
        Greet(pass: "");
        State = RelayState.Connected;
    }

    void Greet(string pass)
    {
        hasGreeted = true;
        greetedAt = clock.Local;
        if (State == RelayState.QueryingRegions)
        {
            Send(Request(RequestKind.Regions).Int(RelayProtocol.Version));
            return;
        }
        LocalPlayer.UserId = Settings.UserId;
        State = RelayState.Authenticating;
        var hello = Request(RequestKind.Hello).Int(RelayProtocol.Version);
        Send(hello.Text(Settings.ApplicationId).Text(Settings.UserId).Text(pass));
    }

    void OnWelcome(double relayTime)
    {
        if (State != RelayState.Authenticating)
            return;
        clock.Restart(relayTime);
        State = RelayState.Connected;
        RefreshClock();
        Listeners.Tell(listener => listener.OnConnectedToMaster());
    }

    void OnRegions(string code)
    {
        RelayRegion[] regions = [new(code, (int)((clock.Local - greetedAt) * 1000))];
        CloseLink();
        Regions = regions;
        State = RelayState.RegionsKnown;
        Listeners.Tell(listener => listener.OnRegionListReceived(regions));
    }

    void End(DisconnectCause cause)
    {
        if (State == RelayState.Disconnecting || (!IsConnected && Room is null))
            return;
        State = RelayState.Disconnecting;
        CloseLink();
        CloseRoom();
        State = RelayState.Disconnected;
        Listeners.Tell(listener => listener.OnDisconnected(cause));
    }

    void CloseLink()
    {
        Send(Request(RequestKind.Goodbye));
        link?.Close();
        link = null;
        search = null;
        heldBack.Clear();
        parts.Clear();
    }

    WireWriter Request(RequestKind kind) => writer.Clear().Byte((byte)kind);

    bool Send(WireWriter request, SendMode mode = SendMode.Reliable)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(request.Length, RelayProtocol.MaxRequestBytes);
        if (link is null)
            return false;
        if (request.Length <= RelayProtocol.MaxPartBytes)
            link.Send(request.Written, mode);
        else
            LongMessage.Split(
                request.Written,
                (byte)RequestKind.Part,
                (byte)RequestKind.LastPart,
                part => link.Send(part, SendMode.Reliable)
            );
        return true;
    }
}
