/*
 * Carries one request from Send to its outcome without blocking the game. Send starts the exchange
 * and enters the call in UnderWay; HandOverAnswers looks at that list in the Network stage and
 * ends calls that are answered or overdue. End is the one place where the answer is set, so
 * properties such as StatusCode and Text hold their empty values until then. Headers, time limit
 * and certificate handler must be set before Send, which reads them once.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;

namespace Jorvat.Engine.Web;

/// <summary>One HTTP exchange. Its answer is handed over in a later frame; a routine can yield it.</summary>
public sealed class WebCall(HttpMethod method, string url, byte[]? body = null, string? contentType = null)
    : IWaitable,
        IDisposable
{
    public const string FormContentType = "application/x-www-form-urlencoded";

    static readonly List<WebCall> UnderWay = [];

    readonly CancellationTokenSource abort = new();
    Task<WebAnswer>? exchange;
    WebAnswer answer = WebAnswer.None(null);
    double deadline;

    static WebCall() => FrameSystems.On(FrameStage.Network, HandOverAnswers);

    public Dictionary<string, string> RequestHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Real seconds, after which the call ends without an answer.</summary>
    public float TimeLimit { get; set; } = 60;
    public CertificateHandler? CertificateHandler { get; set; }

    public bool IsDone { get; private set; }

    /// <summary>0 without an answer.</summary>
    public int StatusCode => answer.Status;

    /// <summary>Set without an answer, and for a status of 400 or above, whose body can still be read.</summary>
    public string? Error => answer.Error;
    /// <summary>
    /// IsDone is needed because the status is also 0 while the call is still under way.
    /// </summary>
    public bool IsNetworkError => IsDone && StatusCode == 0;
    public byte[] Bytes => answer.Body;
    public string Text => Encoding.UTF8.GetString(Bytes);

    /// <summary>Names are compared without regard to case.</summary>
    public IReadOnlyDictionary<string, string> ResponseHeaders => answer.Headers;

    public static WebCall Get(string url) => new(HttpMethod.Get, url);

    public static WebCall Head(string url) => new(HttpMethod.Head, url);

    public static WebCall Post(string url, byte[] body, string contentType = FormContentType) =>
        new(HttpMethod.Post, url, body, contentType);

    public static WebCall Post(string url, MultipartForm form) => Post(url, form.ToBytes(), form.ContentType);

    /// <summary>Accepts only absolute http and https addresses.</summary>
    public static bool TryParseAddress(string? text, [NotNullWhen(true)] out Uri? address)
    {
        var valid = Uri.TryCreate(text, UriKind.Absolute, out var parsed) && parsed.Scheme is "http" or "https";
        address = valid ? parsed : null;
        return valid;
    }

    public WebCall Send()
    {
        if (exchange is not null)
            throw new InvalidOperationException("A call can be sent only once.");
        deadline = Time.RealPrecise + TimeLimit;
        // A bad address or a missing network becomes a finished task, so the caller learns of it
        // in the Network stage, just as with a real answer.
        exchange =
            !TryParseAddress(url, out var address) ? Task.FromResult(WebAnswer.None("Malformed address"))
            : HostServices.Current.Web is not { } handler ? Task.FromResult(WebAnswer.None("No network"))
            : WebAnswer.Fetch(handler, Message(address), abort.Token);
        UnderWay.Add(this);
        return this;
    }

    /// <summary>Gives up a call that is still under way.</summary>
    public void Dispose()
    {
        // Has no effect on a call that is done, so its answer stays readable. End comes first
        // because it cancels the source, which is no longer possible once that is disposed.
        End(WebAnswer.None("Request aborted"));
        abort.Dispose();
    }

    static void HandOverAnswers()
    {
        foreach (var call in UnderWay)
        {
            // Completion is checked before the deadline, so an answer that is there wins over a
            // timeout, and Result does not block.
            if (call.exchange!.IsCompleted)
                call.End(call.exchange.Result);
            else if (Time.RealPrecise >= call.deadline)
                call.End(WebAnswer.None("Request timeout"));
        }
        // Removal waits until the loop is over, since a list must not change while it is
        // enumerated.
        UnderWay.RemoveAll(static call => call.IsDone);
    }

    HttpRequestMessage Message(Uri address)
    {
        var message = new HttpRequestMessage(method, address);
        if (body is not null)
        {
            message.Content = new ByteArrayContent(body);
            // The type belongs to the content's headers and is added unparsed, so the caller's
            // text goes out as given.
            message.Content.Headers.TryAddWithoutValidation("Content-Type", contentType);
        }
        foreach (var (name, value) in RequestHeaders)
            message.Headers.TryAddWithoutValidation(name, value);
        CertificateHandler?.AttachTo(message);
        return message;
    }

    void End(WebAnswer outcome)
    {
        // The first outcome stands: an answer that comes after a timeout or an abort is ignored.
        if (IsDone)
            return;
        answer = outcome;
        IsDone = true;
        // Stops the transfer after a timeout or an abort; for a finished exchange it changes
        // nothing.
        abort.Cancel();
    }
}
