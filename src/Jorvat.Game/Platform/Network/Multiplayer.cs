using System.Diagnostics.CodeAnalysis;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Platform;

/// <summary>The game's one client of the relay. All that arrives is told on the main thread, early in the frame.</summary>
public static partial class Multiplayer
{
    /// <summary>The versions that battle reports name; the backend only stores them.</summary>
    public const string LibraryVersion = "2.27";
    public static readonly string ProtocolVersion = $"relay-{RelayProtocol.Version}";

    static readonly RelayClient Client = NewClient();

    public static event Action<RelayEvent>? EventReceived;

    /// <summary>Opens a connection: over UDP on the desktop, to a <see cref="MemoryNetwork"/> without a window.</summary>
    public static Func<IRelayLink>? Transport
    {
        get => Client.Transport;
        set => Client.Transport = value;
    }

    public static RelaySettings Settings => Client.Settings;

    /// <inheritdoc cref="RelayClient.IsOffline"/>
    public static bool IsOffline
    {
        get => Client.IsOffline;
        set => Client.IsOffline = value;
    }

    public static string NickName
    {
        get => Client.NickName;
        set => Client.NickName = value;
    }

    public static RelayState State => Client.State;
    public static bool IsConnected => Client.IsConnected;
    public static bool IsReady => Client.IsReady;
    public static bool InLobby => Client.InLobby;

    [MemberNotNullWhen(true, nameof(Room))]
    public static bool InRoom => Client.InRoom && Room is not null;
    public static RelayRoom? Room => Client.Room;
    public static RelayPlayer LocalPlayer => Client.LocalPlayer;

    /// <summary>-1 outside a room.</summary>
    public static int ActorNumber => LocalPlayer.ActorNumber;
    public static bool IsMaster => LocalPlayer.IsMaster;

    /// <inheritdoc cref="RelayClient.Sender"/>
    public static int Sender => Client.Sender;
    public static bool SenderIsMaster => Room?.Master.ActorNumber == Sender;

    /// <inheritdoc cref="RelayClient.Time"/>
    public static double Time => Client.Time;
    public static int RoundTripMs => Client.RoundTripMs;

    /// <summary>A component is heard until it is destroyed; anything else until <see cref="StopListening"/>.</summary>
    public static void Listen(IRelayListener listener) => Client.Listeners.Add(listener);

    public static void StopListening(IRelayListener listener) => Client.Listeners.Remove(listener);

    /// <inheritdoc cref="ValueCodec.Register"/>
    public static void RegisterType<T>(byte code, Func<T, byte[]> encode, Func<byte[], T?> decode) =>
        Client.Codec.Register(code, encode, decode);

    public static byte[] Encode(object? value) => Client.Codec.Encode(value);

    public static object? Decode(ReadOnlySpan<byte> bytes) => Client.Codec.Decode(bytes);

    public static bool Connect() => Client.Connect();

    /// <summary>A client beside the game's own, for measuring a relay. Its owner updates it and hangs it up.</summary>
    public static RelayClient NewProbe(Func<IRelayLink> transport) =>
        new(new EngineClock(), Report) { Transport = transport };

    /// <inheritdoc cref="RelayClient.Disconnect"/>
    public static void Disconnect() => Client.Disconnect();

    /// <summary>Sends what is queued now, not at the end of the frame.</summary>
    public static void Flush() => Client.Flush();

    public static void RefreshClock() => Client.RefreshClock();

    public static bool JoinLobby() => Client.JoinLobby();

    /// <inheritdoc cref="RelayClient.CreateRoom"/>
    public static bool CreateRoom(RoomSetup setup, IReadOnlyCollection<string>? expectedUsers = null) =>
        Client.CreateRoom(setup, expectedUsers);

    public static bool JoinOrCreateRoom(
        string name,
        RoomSetup setup,
        IReadOnlyCollection<string>? expectedUsers = null
    ) => Client.JoinOrCreateRoom(name, setup, expectedUsers);

    public static bool JoinRoom(string name) => Client.JoinRoom(name);

    public static bool LeaveRoom() => Client.LeaveRoom();

    /// <inheritdoc cref="RelayClient.FindPlayers"/>
    public static bool FindPlayers(IEnumerable<string> userIds, Action<IReadOnlyList<FoundPlayer>> answer) =>
        Client.FindPlayers(userIds, answer);

    /// <inheritdoc cref="RelayClient.SetOwnProperties"/>
    public static void SetOwnProperties(PropertyTable changes) => Client.SetOwnProperties(changes);

    public static void SetOwnProperty(string key, object? value) => SetOwnProperties(new() { [key] = value });

    /// <inheritdoc cref="RelayClient.Raise"/>
    public static bool Raise(byte code, object? content, Receivers receivers) => Client.Raise(code, content, receivers);

    public static bool RaiseTo(byte code, object? content, params ReadOnlySpan<int> actors) =>
        Client.Raise(code, content, Receivers.Listed, actors);

    /// <inheritdoc cref="RelayClient.PassMastery"/>
    public static bool PassMastery(RelayPlayer heir) => Client.PassMastery(heir);

    /// <inheritdoc cref="RelayClient.Kick"/>
    public static bool Kick(RelayPlayer player) => Client.Kick(player);

    sealed class EventForwarder : IRelayListener
    {
        public void OnEvent(RelayEvent raised) => EventReceived?.Invoke(raised);
    }
}
