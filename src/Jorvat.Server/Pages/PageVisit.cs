using System.Globalization;
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>A browser's request for a page, whose it is, and the frame of his pages. Made and used inside a transaction.</summary>
sealed class PageVisit
{
    const string TitleStart = "<h1>";
    const string TitleEnd = "</h1>";

    /// <summary>In bytes: more than a form holds that keeps to the lengths of its fields.</summary>
    const int LongestDraft = 1024;

    /// <summary>With the line ends that a browser reads, since it compares the digest below.</summary>
    static readonly string Style = ReadFile("style.css").ReplaceLineEndings("\n");

    static readonly string ContentPolicy = string.Join(
        "; ",
        "default-src 'none'",
        $"style-src 'sha256-{Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(Style)))}'",
        "img-src 'self'",
        "form-action 'self'",
        "base-uri 'none'",
        "frame-ancestors 'none'"
    );

    readonly GameBackend backend;
    readonly WireRequest request;
    readonly string token;
    readonly bool isRussian;
    readonly Notice? notice;

    public PageVisit(GameBackend backend, WireRequest request)
    {
        this.backend = backend;
        this.request = request;
        token = VisitCookie.Read(backend, request);
        if (token != "" && backend.Database.FindVisit(token, backend.Now) is { } visit)
        {
            Player = backend.Database.FindPlayer(visit.Player) is { IsBanned: false } player ? player : null;
            notice = request.Method == "GET" ? TakeNotice(visit.Notice) : null;
        }
        isRussian = request.Path switch
        {
            "/eula" or "/privacy" => true,
            "/en/eula" or "/en/privacy" => false,
            _ when Player != null => Wording.LanguageOf(Player) == Language.Russian,
            _ => AcceptLanguage.IsRussian(request.Locales),
        };
    }

    /// <summary>None in a browser that no game has started lately.</summary>
    public PlayerState? Player { get; }

    /// <inheritdoc cref="Notice.Draft"/>
    public FormFields Draft => new(notice?.Draft ?? "");

    /// <summary>Tells this player's forms from those of another site, and of another player in the same browser.</summary>
    string FormKey => Secrets.Digest($"{backend.FormSecret} {Player?.Id}");

    Notice Outdated =>
        new(
            Say(
                "That page was out of date, so nothing has changed. Please try again.",
                "Страница устарела, поэтому ничего не изменилось. Попробуйте ещё раз."
            ),
            IsBad: true
        );

    public string Say(string english, string russian) => isRussian ? russian : english;

    public string Figure(long number) =>
        number.ToString("N0", CultureInfo.InvariantCulture).Replace(",", Say(",", "\u00A0"));

    public Html Form(string path, Html fields, string look = "") =>
        $"""
            <form class="{look}" method="post" action="{path}">
            <input type="hidden" name="key" value="{FormKey}">
            {fields}
            </form>
            """;

    /// <summary>
    /// Acts on a form, and sends the browser on to a page that tells what has become of it. So whoever goes back, or loads
    /// that page again, repeats nothing.
    /// </summary>
    public WireAnswer Obey(Func<FormFields, Notice?> act, string next)
    {
        var form = new FormFields(request.Body);
        if (Player != null && (IsOwn(form) ? act(form) : Outdated) is { } outcome)
            backend.Database.SetNotice(token, JsonSerializer.Serialize(outcome with { Draft = DraftAfter(outcome) }));
        return WireAnswer.SeeOther(next);
    }

    public WireAnswer Page(string title, Html content, HttpStatusCode status = HttpStatusCode.OK)
    {
        Html page = $"""
            <!doctype html>
            <html lang="{Say("en", "ru")}">
            <meta charset="utf-8">
            <meta name="viewport" content="width=device-width">
            <title>{title} – Jorvat</title>
            <style>{Html.Trusted(Style)}</style>
            <nav><b>JORVAT</b>{(Player == null ? null : ClanPages.Links(backend, this, Player))}</nav>
            {(notice == null ? null : Show(notice))}
            <main>
            {content}
            </main>
            """;
        return new(status, "text/html; charset=utf-8", Encoding.UTF8.GetBytes(page.ToString()))
        {
            ContentPolicy = ContentPolicy,
        };
    }

    /// <summary>A page of text from the file in the visitor's language, which begins with the title.</summary>
    public WireAnswer Leaflet(string name, HttpStatusCode status = HttpStatusCode.OK)
    {
        var text = ReadFile($"{name}-{Say("en", "ru")}.html");
        var title = text[TitleStart.Length..text.IndexOf(TitleEnd, StringComparison.Ordinal)];
        return Page(title, Html.Trusted(text), status);
    }

    /// <summary>For a page that needs a <see cref="Player"/>.</summary>
    public WireAnswer AskWho() => Leaflet("stranger", HttpStatusCode.Forbidden);

    static Html Show(Notice notice) =>
        $"""<p class="notice {(notice.IsBad ? "bad" : "")}" role="{(notice.IsBad ? "alert" : "status")}">{notice.Text}</p>""";

    static string ReadFile(string name)
    {
        using var reader = new StreamReader(typeof(PageVisit).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }

    /// <summary>It is told once.</summary>
    Notice? TakeNotice(string? stored)
    {
        if (stored == null)
            return null;
        backend.Database.SetNotice(token, null);
        return JsonSerializer.Deserialize<Notice>(stored);
    }

    bool IsOwn(FormFields form) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(form["key"]), Encoding.UTF8.GetBytes(FormKey));

    string DraftAfter(Notice outcome) =>
        outcome.IsBad && request.Body.Count <= LongestDraft ? Encoding.UTF8.GetString(request.Body) : "";
}
