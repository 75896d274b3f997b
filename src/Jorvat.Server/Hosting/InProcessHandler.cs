/*
 * Turns each HttpRequestMessage into a wire request for the backend, and the backend's answer into
 * an HttpResponseMessage, with no socket or web server between. Both entry points lead to the
 * synchronous Send, which copies the body, lets the backend answer and then carries over the
 * headers that the answer holds.
 */
using System.Net;
using System.Net.Http.Headers;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Hosting;

/// <summary>Hands an <see cref="HttpClient"/>'s requests straight to the backend, on the caller's thread.</summary>
sealed class InProcessHandler(GameBackend backend, IPAddress address) : HttpMessageHandler
{
    /// <summary>
    /// The work is done before the task is returned, so awaiting it never switches threads.
    /// </summary>
    protected override Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellation
    ) => Task.FromResult(Send(request, cancellation));

    protected override HttpResponseMessage Send(HttpRequestMessage request, CancellationToken cancellation)
    {
        using var body = new MemoryStream();
        request.Content?.CopyTo(body, null, cancellation);
        // Several values become one text, parted as cookies are: "a=1" and "b=2" give "a=1; b=2".
        // A missing header gives null.
        string? Header(string name) =>
            request.Headers.TryGetValues(name, out var values) ? string.Join("; ", values) : null;
        // Has to be absolute, because AbsolutePath throws on a relative address.
        var uri = request.RequestUri!;
        var answer = backend.Answer(
            new(request.Method.Method, uri.AbsolutePath, uri.Query, Header(Signatures.Header), body.ToArray())
            {
                Locales = request.Headers.AcceptLanguage.ToString(),
                Cookies = Header("Cookie"),
                Leader = Header(WireRequest.LeaderHeader),
                Address = address,
                Origin = uri.GetLeftPart(UriPartial.Authority),
            }
        );

        var response = new HttpResponseMessage(answer.Status)
        {
            RequestMessage = request,
            Content = new ByteArrayContent(answer.Body),
        };
        response.Content.Headers.ContentType = MediaTypeHeaderValue.Parse(answer.ContentType);
        if (answer.Signature != null)
            response.Headers.Add(Signatures.Header, answer.Signature);
        // An absolute address would throw here, as the kind is fixed to relative.
        if (answer.Location != null)
            response.Headers.Location = new(answer.Location, UriKind.Relative);
        if (answer.Cookie != null)
            response.Headers.Add("Set-Cookie", answer.Cookie);
        return response;
    }
}
