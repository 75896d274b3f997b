/*
 * Runs one exchange to its end and packs the outcome into a plain record, with status 0 when there
 * is no answer.
 */
namespace Jorvat.Engine.Web;

/// <summary>How an HTTP exchange ended.</summary>
sealed record WebAnswer(int Status, string? Error, byte[] Body, Dictionary<string, string> Headers)
{
    /// <summary>
    /// 16 MiB, or 16,777,216 bytes; a longer body throws while it is buffered and so ends as no
    /// answer.
    /// </summary>
    const int SizeLimit = 16 << 20;

    public static WebAnswer None(string? error) => new(0, error, [], []);

    /// <summary>Never fails: whatever goes wrong on the way ends as no answer.</summary>
    public static async Task<WebAnswer> Fetch(
        HttpMessageHandler handler,
        HttpRequestMessage request,
        CancellationToken abort
    )
    {
        try
        {
            // The handler belongs to the host and serves other calls too, so it must outlive this
            // one.
            using var invoker = new HttpMessageInvoker(handler, disposeHandler: false);
            using var response = await invoker.SendAsync(request, abort).ConfigureAwait(false);
            await response.Content.LoadIntoBufferAsync(SizeLimit, abort).ConfigureAwait(false);
            var body = await response.Content.ReadAsByteArrayAsync(abort).ConfigureAwait(false);

            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            // Content headers such as Content-Type are kept apart from the others by the platform,
            // so both sets are merged.
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
                headers[name] = string.Join(", ", values);
            var status = (int)response.StatusCode;
            // A 404 gives an error such as "HTTP 404 Not Found" and still keeps its body and
            // headers.
            return new(status, status >= 400 ? $"HTTP {status} {response.ReasonPhrase}" : null, body, headers);
        }
        catch (Exception failure)
        {
            return None(failure.GetBaseException().Message);
        }
        finally
        {
            request.Dispose();
        }
    }
}
