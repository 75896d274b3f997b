using System.Net;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Server.Wire;

/// <summary>An HTTP answer, as far as the backend cares.</summary>
sealed record WireAnswer(HttpStatusCode Status, string ContentType, byte[] Body) : Outcome
{
    public string? Signature { get; init; }

    /// <summary>Where a browser is sent on to.</summary>
    public string? Location { get; init; }

    /// <summary>What a browser is to keep.</summary>
    public string? Cookie { get; init; }

    /// <summary>What a page may load, and where it may be shown.</summary>
    public string? ContentPolicy { get; init; }

    public static WireAnswer Json(object value) =>
        new(
            HttpStatusCode.OK,
            "application/json; charset=utf-8",
            JsonSerializer.SerializeToUtf8Bytes(value, WireJson.Options)
        );

    /// <summary>
    /// Leads a browser on, and never to another site: a path could begin with two slashes, or lead there by backslashes,
    /// which are escaped.
    /// </summary>
    public static WireAnswer SeeOther(string path, string query = "") =>
        new(HttpStatusCode.SeeOther, "text/plain", [])
        {
            Location = new PathString("/" + path.TrimStart('/')).ToUriComponent() + query,
        };

    public static WireAnswer Rejected(HttpStatusCode status, ErrorCode code = ErrorCode.InvalidParameters) =>
        Json(new Refusal(code).ToAnswer()) with
        {
            Status = status,
        };
}
