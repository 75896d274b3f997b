using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Server;

/// <summary>How one server is set up. The defaults give a throw-away server on free loopback ports.</summary>
public sealed record ServerSettings
{
    public const string DefaultSigningKey = "jorvat-local";
    public const string SigningKeyVariable = "JORVAT_SIGNING_KEY";
    public const int DefaultPort = 7420;
    public const int DefaultRelayPort = 7421;

    /// <summary>Holds the database, the outbox, pictures and changed tuning files. Null keeps everything in memory.</summary>
    public string? DataFolder { get; init; }

    /// <summary>Where the letters lie that no mail service takes.</summary>
    public string? OutboxFolder => DataFolder is null ? null : Path.Combine(DataFolder, "outbox");

    public string SigningKey { get; init; } = DefaultSigningKey;

    /// <summary>The region that this server's relay lists.</summary>
    public string RegionCode { get; init; } = HubSettings.DefaultRegion;

    public IPAddress Listen { get; init; } = IPAddress.Loopback;

    /// <summary>The backend's TCP port; 0 takes a free one.</summary>
    public int Port { get; init; }

    /// <summary>The relay's UDP port; 0 takes a free one.</summary>
    public int RelayPort { get; init; }

    /// <summary>Opens the practice network, which stands in for the social networks, and takes uploads.</summary>
    public bool PracticeNetworks { get; init; }

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Makes quests and the wheel repeatable. Tokens, passwords and receipts never depend on it.</summary>
    public int? Seed { get; init; }

    public PlayerPreset NewPlayers { get; init; }

    /// <summary>Changes the tuning before it is checked. It gets an object with one member for each tuning file.</summary>
    public Action<JsonObject>? EditTuning { get; init; }

    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
