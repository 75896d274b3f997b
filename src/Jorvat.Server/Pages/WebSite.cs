using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Jorvat.Server.Calls;
using Jorvat.Server.Wire;
using Microsoft.AspNetCore.Http;

namespace Jorvat.Server.Pages;

/// <summary>The plain pages that the game opens in a browser, and the pictures of notifications and kits.</summary>
sealed partial class WebSite(GameBackend backend)
{
    const string ResetPath = "/public/resetPassword";

    /// <summary>It stands first in the query, and holds a ticket or a session.</summary>
    const string TokenField = "?token=";

    [GeneratedRegex(@"^/pictures/([a-z0-9_-]+\.png)\z")]
    private static partial Regex PicturePath { get; }

    public Outcome Answer(WireRequest request) =>
        (request.Method, request.Path.TrimEnd('/')) switch
        {
            ("GET", _) when Admit(request) is { } admission => admission,
            ("POST", ResetPath) => OfferPassword(new FormFields(request.Body)),
            ("GET" or "HEAD" or "POST", var path) when ClanPages.Serves(path) => Clans(request),
            ("GET" or "HEAD", var path) => Get(path, new FormFields(request.Query)),
            _ => WireAnswer.Rejected(HttpStatusCode.NotFound),
        };

    WireAnswer Get(string path, FormFields query) =>
        path switch
        {
            "" => Page("<h1>Jorvat</h1><p>The server is running.</p>"),
            "/eula" => Page(Text("eula-ru")),
            "/privacy" => Page(Text("privacy-ru")),
            "/en/eula" => Page(Text("eula-en")),
            "/en/privacy" => Page(Text("privacy-en")),
            ResetPath => Page(Text("password")),
            "/public/profile" => Profile(query["token"]),
            "/public/profile/feedback" => Page(
                "<h1>Support</h1><p>The feedback form in the game writes to whoever runs this server.</p>"
            ),
            "/public/profile/shop" or "/public/profile/paymentMethods" => Page(
                "<h1>Shop</h1><p>Everything is sold in the game's bank, for play money.</p>"
            ),
            _ => Picture(path) ?? Page("<h1>No such page</h1>", HttpStatusCode.NotFound),
        };

    /// <summary>Changes a ticket for a session of the browser's own.</summary>
    WireAnswer? Admit(WireRequest request)
    {
        if (
            !request.Path.StartsWith("/public/profile", StringComparison.Ordinal)
            || !request.Query.StartsWith(TokenField, StringComparison.Ordinal)
        )
            return null;
        var fields = request.Query[TokenField.Length..].Split('&', 2);
        if (backend.PageTickets.Redeem(fields[0], backend.Now) is not { } player)
            return null;
        var database = backend.Database;
        string[] query =
        [
            TokenField + database.Transact(() => database.OpenSession(player, backend.Now)),
            .. fields[1..],
        ];
        return Page("", HttpStatusCode.SeeOther) with
        {
            // Escaped as it stands: resolved, a path with backslashes could lead to another site.
            Location = $"{new PathString(request.Path).ToUriComponent()}{string.Join('&', query)}",
        };
    }

    WireAnswer Profile(string token)
    {
        var database = backend.Database;
        if (database.Transact(() => database.FindSession(token)) is not { } id)
            return Page("<h1>Not logged in</h1><p>Open this page from the game.</p>", HttpStatusCode.Forbidden);

        var player = backend.Read(id);
        Html summary = $"""
            <h1>{player.NickName}</h1>
            <p>Level {player.Level}, with {player.Experience} experience.</p>
            <p>Silver: {player.Silver}. Gold: {player.Gold}. Vehicles: {player.Vehicles.Count}.</p>
            """;
        return Page(summary.ToString());
    }

    /// <summary>Also hashed for an unknown address, or the time until the answer would tell which ones are registered.</summary>
    PieceOfWork OfferPassword(FormFields form) =>
        PieceOfWork.InTwo(
            Lane.Hashing,
            backend.Passwords.Create,
            secret =>
            {
                PasswordReset.Offer(backend, AccountCalls.EmailOf(form), secret);
                return Page(
                    "<h1>New password</h1><p>If that address is registered, a letter is waiting in the server's outbox.</p>"
                );
            }
        );

    WireAnswer Clans(WireRequest request)
    {
        var (body, status) = ClanPages.Answer(backend, request);
        return Page(body, status);
    }

    WireAnswer? Picture(string path)
    {
        if (backend.Settings.DataFolder is not { } folder || PicturePath.Match(path) is not { Success: true } match)
            return null;
        var file = Path.Combine(folder, "pictures", match.Groups[1].Value);
        return File.Exists(file) ? new WireAnswer(HttpStatusCode.OK, "image/png", File.ReadAllBytes(file)) : null;
    }

    public static WireAnswer Page(string body, HttpStatusCode status = HttpStatusCode.OK) =>
        new(status, "text/html; charset=utf-8", Encoding.UTF8.GetBytes(Text("frame").Replace("<!-- page -->", body)));

    public static string Text(string name)
    {
        using var reader = new StreamReader(typeof(WebSite).Assembly.GetManifestResourceStream(name + ".html")!);
        return reader.ReadToEnd();
    }
}
