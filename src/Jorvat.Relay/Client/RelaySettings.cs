namespace Jorvat.Relay.Client;

/// <summary>What a client signs in with; read at each connect.</summary>
public sealed class RelaySettings
{
    /// <summary>Only clients with the same id see each other.</summary>
    public string ApplicationId { get; set; } = "";
    public string UserId { get; set; } = "";

    /// <summary>Gives the token that the backend handed to <see cref="UserId"/>.</summary>
    public Func<string> SessionToken { get; set; } = () => "";

    /// <summary>The region that the backend names. A server runs one region, so this chooses nothing.</summary>
    public string? FixedRegion { get; set; }
    public RelayTransport Protocol { get; set; }
}
