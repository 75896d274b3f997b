using System.Net;

namespace Jorvat.Server.Wire;

/// <summary>An HTTP answer, as far as the backend cares.</summary>
sealed record WireAnswer(HttpStatusCode Status, string ContentType, byte[] Body) : Outcome
{
    public string? Signature { get; init; }

    /// <summary>Where a browser is sent on to.</summary>
    public string? Location { get; init; }

    public static WireAnswer Json(object value) =>
        new(
            HttpStatusCode.OK,
            "application/json; charset=utf-8",
            JsonSerializer.SerializeToUtf8Bytes(value, WireJson.Options)
        );

    public static WireAnswer Rejected(HttpStatusCode status, ErrorCode code = ErrorCode.InvalidParameters) =>
        Json(new Refusal(code).ToAnswer()) with
        {
            Status = status,
        };
}
