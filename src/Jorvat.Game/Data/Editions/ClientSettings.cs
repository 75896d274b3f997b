using System.Text.Json;
using Jorvat.Game.Backend;

namespace Jorvat.Game.Data;

/// <summary>What differs between installations: hosts, ids, the key shared with the backend, the kind of screen.</summary>
public sealed class ClientSettings
{
    public const string FileName = "client-settings.json";
    public const string SigningKeyVariable = "JORVAT_SIGNING_KEY";

    /// <summary>The settings beside the program. A program that changes them does so before it starts the game.</summary>
    public static ClientSettings Current
    {
        get =>
            field ??= Parse(
                File.ReadAllText(Path.Combine(AppContext.BaseDirectory, FileName)),
                Environment.GetEnvironmentVariable(SigningKeyVariable)
            );
        set;
    }

    public required string SigningKey { get; set; }
    public required string Version { get; set; }
    public required string RelayAppId { get; set; }

    /// <summary>The key for the advert network. Without one there are no adverts.</summary>
    public string AdvertKey { get; set; } = "";

    /// <summary>The developer's key for the attribution service.</summary>
    public string AttributionKey { get; set; } = "";

    /// <summary>The host of the push service's API. Without one, no tags are sent.</summary>
    public string PushServiceHost { get; set; } = "";

    /// <summary>The id this installation reports to the backend; the edition's store id when empty.</summary>
    public string PackageId { get; set; } = "";

    /// <summary>Battles are steered by the on-screen controls, with auto-aim, and not by a captured mouse.</summary>
    public bool TouchScreen { get; set; }

    /// <summary>The server runs inside this program, for this player alone.</summary>
    public bool IsSolo { get; set; }

    /// <summary>The folder in which that server leaves the letters with passwords.</summary>
    public string SoloOutbox { get; set; } = "";

    public required Dictionary<Game, string> ApplicationIds { get; init; }
    public required Dictionary<WorldRegion, ServerAddress> Servers { get; init; }

    /// <summary>The social networks by their short names: "vk", "ok", "fb" and, for its web edition, "mm".</summary>
    public Dictionary<string, NetworkSettings> Networks { get; init; } = [];

    /// <summary>The link that the practice network gives for the one by which the game was launched.</summary>
    public string AppLink { get; set; } = "";

    public static ClientSettings Parse(string json, string? signingKey = null)
    {
        var settings =
            JsonSerializer.Deserialize<ClientSettings>(json, JsonSerializerOptions.Web)
            ?? throw new JsonException($"{FileName} holds no settings.");
        if (!string.IsNullOrEmpty(signingKey))
            settings.SigningKey = signingKey;
        return settings;
    }

    public NetworkSettings Network(string name) => Networks.GetValueOrDefault(name) ?? NetworkSettings.None;

    /// <summary>Leads every social network to the practice network of the first server.</summary>
    public void UsePracticeNetworks()
    {
        var server = Servers.Where(entry => entry.Value.Host != "").MinBy(entry => (uint)entry.Key).Value;
        foreach (var (name, group) in (ReadOnlySpan<(string, int)>)[("vk", 101), ("ok", 102), ("fb", 103)])
            Networks[name] = new($"{server.Protocol}://{server.Host}/practice/{name}", AppId: 1, group);
    }

    /// <summary>Makes one server the only one on offer.</summary>
    public void UseServer(string host, string protocol = "http")
    {
        Servers.Clear();
        Servers[WorldRegion.Europe] = new ServerAddress(protocol, host);
    }
}
