using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Server.Wire;

/// <summary>An HTTP request, as far as the backend cares. Its body is gone once it is answered.</summary>
/// <param name="Fetch">Gives the body when it is first needed.</param>
sealed record WireRequest(string Method, string Path, string Query, string? Signature, Func<ArraySegment<byte>> Fetch)
{
    public const string LeaderHeader = "Sec-Fetch-Site";

    public WireRequest(string method, string path, string query, string? signature, ArraySegment<byte> body)
        : this(method, path, query, signature, () => body) { }

    public ArraySegment<byte> Body => field.Array is null ? field = Fetch() : field;

    /// <summary>The value of <see cref="AcceptLanguage.Header"/>.</summary>
    public string? Locales { get; init; }

    /// <summary>The header in which a browser returns what it was given to keep.</summary>
    public string? Cookies { get; init; }

    /// <summary>
    /// The value of <see cref="LeaderHeader"/>: "none" when the game has started the browser, "cross-site" for the link of
    /// another site. Over plain HTTP a browser tells this only to its own computer.
    /// </summary>
    public string? Leader { get; init; }

    /// <summary>Protocol and host as the caller knows them. It is his word: good for his own answer, never to be stored.</summary>
    public string Origin { get; init; } = "";

    /// <summary>The caller's <see cref="HomeAddress"/>.</summary>
    public IPAddress Address { get; init; } = IPAddress.Loopback;
}
