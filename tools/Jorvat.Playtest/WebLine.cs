using Jorvat.Server;

namespace Jorvat.Playtest;

/// <summary>The way from one client to the backend, which a test can disturb.</summary>
public sealed class WebLine(Testbed testbed, PlayerPreset player) : HttpMessageHandler
{
    /// <summary>Given a path, says whether the request is lost before it reaches the backend.</summary>
    public Predicate<string> LosesRequest { get; set; } = _ => false;

    /// <summary>Given a path, says whether the answer is lost after the backend has acted.</summary>
    public Predicate<string> LosesAnswer { get; set; } = _ => false;

    /// <summary>Given a path, says whether the request is taken and never answered.</summary>
    public Predicate<string> Hangs { get; set; } = _ => false;

    /// <summary>Given a path, gives what the request waits for on its way to the backend.</summary>
    public Func<string, Task> Delays { get; set; } = _ => Task.CompletedTask;

    /// <summary>Given an address and a body, gives the text to answer with in the backend's place, or null.</summary>
    public Func<Uri, string, string?> Forges { get; set; } = (_, _) => null;

    /// <summary>Given a request and the way on to the backend, gives the answer. It stands before all the others.</summary>
    public Func<HttpRequestMessage, Func<Task<HttpResponseMessage>>, Task<HttpResponseMessage>> Carries { get; set; } =
        (_, send) => send();

    /// <summary>The paths that reached the backend, in order.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>Keeps a path's requests from the backend, or its answers from the game, until the source is set.</summary>
    public TaskCompletionSource Hold(string path, bool holdsRequests = false)
    {
        var release = new TaskCompletionSource();
        Carries = async (request, send) =>
        {
            var isHeld = request.RequestUri!.AbsolutePath == path;
            if (isHeld && holdsRequests)
                await release.Task.ConfigureAwait(false);
            var answer = await send().ConfigureAwait(false);
            if (isHeld)
                await release.Task.ConfigureAwait(false);
            return answer;
        };
        return release;
    }

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) =>
        Carries(request, () => Pass(request, cancel));

    async Task<HttpResponseMessage> Pass(HttpRequestMessage request, CancellationToken cancel)
    {
        var path = request.RequestUri!.AbsolutePath;
        if (LosesRequest(path) || !testbed.IsServerUp)
            throw new HttpRequestException("Connection refused");
        if (Hangs(path))
            await Task.Delay(Timeout.Infinite, cancel).ConfigureAwait(false);
        await Delays(path).ConfigureAwait(false);
        var body = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancel).ConfigureAwait(false);
        if (Forges(request.RequestUri, body) is { } forged)
            return new() { Content = new StringContent(forged) };
        testbed.Backend.NewPlayers = player;
        Calls.Add(path);
        using var backend = new HttpMessageInvoker(testbed.Backend.CreateHandler());
        var answer = await backend.SendAsync(request, cancel).ConfigureAwait(false);
        return LosesAnswer(path) ? throw new HttpRequestException("Connection reset") : answer;
    }
}
