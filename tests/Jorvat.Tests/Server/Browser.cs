using System.Net;
using System.Text.RegularExpressions;
using Jorvat.Playtest;

namespace Jorvat.Tests.Server;

/// <summary>A browser on the backend's pages: it keeps its cookie, and sends a form with the key of the page it saw last.</summary>
/// <param name="http">Follows no redirect by itself.</param>
sealed partial class Browser(HttpClient http)
{
    string key = "";

    public string Cookie { get; set; } = "theme=dark";
    public HttpStatusCode Status { get; private set; }

    /// <summary>Where the last redirect has led.</summary>
    public string Address { get; private set; } = "";

    [GeneratedRegex("""name="key" value="(\w+)"|$""")]
    private static partial Regex Key { get; }

    /// <summary>An address as a player's game opens it.</summary>
    public static string TicketTo(string path, WireClient player) =>
        $"{path}?token={player.Call("/player/pageTicket")["ticket"]}";

    public string Open(string address) => Ask(new(HttpMethod.Get, address));

    public string Open(string path, WireClient player) => Open(TicketTo(path, player));

    public string Send(string path, string form) =>
        Ask(new(HttpMethod.Post, path) { Content = new StringContent($"{form}&key={key}") });

    string Ask(HttpRequestMessage request)
    {
        Address = $"{request.RequestUri}";
        request.Headers.Add("Cookie", Cookie);
        using var answer = http.Send(request);
        Status = answer.StatusCode;
        if (answer.Headers.TryGetValues("Set-Cookie", out var baked))
            Cookie = baked.Single().Split(';')[0];
        if (answer.Headers.Location is { } next)
            return Open($"{next}");

        var text = new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();
        if (Key.Match(text).Groups[1] is { Success: true } found)
            key = found.Value;
        return text;
    }
}
