using Jorvat.Game.Platform;
using Jorvat.Relay.Transports;

namespace Jorvat.Game.Backend;

/// <summary>One backend server: its region, its address and the relay that belongs to it.</summary>
public sealed class Server(WorldRegion region, string protocol, string domain, string relayPostfix)
{
    public const string NoRegionCode = "none";

    const string RelayRoute = "/options/relay";
    const float ProbeTimeLimit = 30;

    public readonly WorldRegion region = region;
    public readonly string protocol = protocol;
    public readonly string domain = domain;

    /// <summary>Opens a connection to the relay of a server. Without it all servers share the game's one transport.</summary>
    public static Func<Server, IRelayLink>? RelayTransport { get; set; }

    public string RelayPostfix => relayPostfix;
    public string Url => $"{protocol}://{domain}";

    /// <summary>The relay's region that the backend assigns to this server; empty until it has been asked.</summary>
    public string RegionCode { get; set; } = "";

    /// <summary>Where the relay listens on the same host; known once the region code is.</summary>
    public int? RelayPort { get; private set; }

    public void SetRegionCode(string code) => RegionCode = code;

    public IRelayLink OpenRelayLink() => RelayTransport?.Invoke(this) ?? Multiplayer.Transport!();

    public async Task ObtainRegionCode()
    {
        if (RegionCode.Length == 0)
            await Probe();
    }

    /// <summary>Asks the server for its relay. Gives the transport's error, or null when it has answered.</summary>
    public async Task<string?> Probe()
    {
        using var call = EngineWebRequestWrapper.GetRequest(Url + RelayRoute);
        call.TimeLimit = ProbeTimeLimit;
        await call.Send().AsTask();
        if (call.Error is not null)
            return call.Error;
        var answer = new JsonPrefs(call.Text);
        SetRegionCode(answer.ValueString("region", NoRegionCode));
        RelayPort = answer.ValueInt("relayPort") is > 0 and <= ushort.MaxValue and var port ? port : null;
        return null;
    }
}
