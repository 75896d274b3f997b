using Jorvat.Playtest;

namespace Jorvat.Bench.Dearest;

/// <summary>One call in its dearest form, and what has to happen first for the server to allow it.</summary>
sealed record DearCall(Func<CrowdedServer, (string, object)[]>? Form = null, Action<CrowdedServer>? Before = null)
{
    public bool MayBeRefused { get; init; }

    /// <summary>With a wrong signature, which the server finds out only when it has read everything.</summary>
    public bool IsForged { get; init; }

    /// <summary>For whom the call is dearest, where that is not the richest player.</summary>
    public Func<CrowdedServer, WireClient> Caller { get; init; } = server => server.Richest;

    /// <summary>Puts the call into words, after what has to happen first.</summary>
    public string Prepare(CrowdedServer server)
    {
        server.Restore();
        Before?.Invoke(server);
        return Caller(server).Encode(Form?.Invoke(server) ?? []);
    }

    public string Sign(string body) => IsForged ? "forged" : new WireClient(null!).Sign(body);

    public Blow Aim(CrowdedServer server, string path, params string[] origins)
    {
        var body = Prepare(server);
        return new(server.Address, origins, path, body, Sign(body));
    }
}
