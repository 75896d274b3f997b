namespace Jorvat.Relay.Hub;

/// <summary>Who a relay lets in, and how much it allows them.</summary>
/// <param name="IsPassValid">Given a user id and the pass for a session, says whether they belong together.</param>
public sealed record HubSettings(Func<string, string, bool> IsPassValid)
{
    public const string DefaultRegion = "local";
    public static readonly TimeSpan DefaultSilenceLimit = TimeSpan.FromSeconds(10);

    /// <summary>For a relay that no stranger can reach.</summary>
    public static HubSettings Trusting { get; } = new((_, _) => true);

    /// <summary>Given a user id and the name that he asks for, says whether that room is for him. None admits all.</summary>
    public Func<string, string, bool>? MayEnter { get; init; }

    /// <summary>Given two user ids, says whether the first may learn where the second is. None tells everybody.</summary>
    public Func<string, string, bool>? MayFind { get; init; }

    public string Region { get; init; } = DefaultRegion;
    public TimeSpan SilenceLimit { get; init; } = DefaultSilenceLimit;
    public int MaxClients { get; init; } = 4000;

    /// <summary>Accounts cost nothing, so one computer could otherwise sign in until every place and room is taken.</summary>
    public int MaxClientsPerAddress { get; init; } = 250;

    /// <summary>The newest replaces the oldest, which for an honest user is one that he has lost.</summary>
    public int MaxConnectionsPerUser { get; init; } = 4;

    /// <summary>Connections that have not signed in yet. The newest replaces the oldest.</summary>
    public int MaxStrangers { get; init; } = 2000;
    public int MaxStrangersPerAddress { get; init; } = 64;

    public int MaxRooms { get; init; } = 1000;

    /// <summary>
    /// The seconds in which a player may come from the door into a battle. For so long his place and his room are safe from
    /// whoever holds as many of them.
    /// </summary>
    public double GraceForIdle { get; init; } = 30;
    public int MaxPlayersInRoom { get; init; } = 32;

    /// <summary>A vehicle, and whatever supplies he has put on the map.</summary>
    public int MaxObjectsPerPlayer { get; init; } = 32;

    /// <summary>Those that belong to no player: bots and bonuses.</summary>
    public int MaxObjectsOfRoom { get; init; } = 256;
    public int MaxRoomPropertyBytes { get; init; } = 32 * 1024;
    public int MaxPlayerPropertyBytes { get; init; } = 4 * 1024;

    /// <summary>Waiting for one client that does not keep up. A full room and the longest list of rooms take less.</summary>
    public int MaxBacklogBytes { get; init; } = 2 * 1024 * 1024;

    /// <summary>Waiting for all clients together.</summary>
    public int MaxBacklogBytesInAll { get; init; } = 64 * 1024 * 1024;

    /// <summary>Sent again to the clients behind one address, as they have not acknowledged it.</summary>
    public int RepeatedBytesPerSecondForAddress { get; init; } = 2 * 1024 * 1024;

    /// <summary>
    /// What the players behind one address may cost each second while others are there: small messages, counted once for
    /// each receiver. Thirty players in full rooms cost half of it.
    /// </summary>
    public int MessagesPerSecondForAddress { get; init; } = 40_000;

    /// <summary>
    /// Sent on account of the players behind one address, to all receivers together, whether others are there or not. In
    /// battles of ten, a player needs less than a hundredth of it.
    /// </summary>
    public int BytesPerSecondForAddress { get; init; } = 1_000_000;

    /// <summary>
    /// Datagrams that are taken from one address while others are there, each thing in them counted. As many connections as
    /// it may have send fewer.
    /// </summary>
    public int DatagramsPerSecondForAddress { get; init; } = 20_000;

    /// <summary>
    /// Requests of one connection that wait until it is its address's turn. Its neighbours take turns with it, so that only
    /// the greedy one piles up so many.
    /// </summary>
    public int MaxWaitingBytes { get; init; } = 32 * 1024;

    /// <summary>Small messages a client may send each second; large and costly ones count as several.</summary>
    public int MessagesPerSecond { get; init; } = 500;

    /// <summary>The seconds of that allowance that can be saved up, for what arrives at once after a stall.</summary>
    public int BurstSeconds { get; init; } = 5;
}
