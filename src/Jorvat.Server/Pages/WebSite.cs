/*
 * Routes a browser's request to its answer by method and path. Clan pages, the profile, support
 * and the leaflets are built by way of Visit, which wraps a PageVisit and the page made from it in
 * one transaction. Pictures are read from the data folder without a visit, and a request for a new
 * password goes to PasswordReset and then on to a page that tells of the letter.
 */
using System.Net;
using System.Text.RegularExpressions;
using Jorvat.Server.Calls;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>The pages that the game opens in a browser, and the pictures of notifications and kits.</summary>
sealed partial class WebSite(GameBackend backend)
{
    const string ResetPath = "/public/resetPassword";
    const string LetterPath = ResetPath + "/letter";

    /// <summary>The pages that hold nothing but a text.</summary>
    static readonly Dictionary<string, string> Leaflets = new()
    {
        [""] = "server",
        ["/eula"] = "eula",
        ["/en/eula"] = "eula",
        ["/privacy"] = "privacy",
        ["/en/privacy"] = "privacy",
        [ResetPath] = "password",
        [LetterPath] = "letter",
        ["/public/profile/shop"] = "shop",
        ["/public/profile/paymentMethods"] = "shop",
    };

    /// <summary>
    /// Admits no slash and no dot but that of .png, so a name cannot lead out of the pictures
    /// folder. Unlike $, \z refuses a line break at the end.
    /// </summary>
    [GeneratedRegex(@"^/pictures/([a-z0-9_-]+\.png)\z")]
    private static partial Regex PicturePath { get; }

    /// <summary>
    /// The order of the arms counts: a clan path is taken before pictures and other pages are
    /// tried. A POST elsewhere, but for the password reset, gets a bare 404, whereas a GET of an
    /// unknown path gets a page that says so.
    /// </summary>
    public WireAnswer Answer(WireRequest request) =>
        (request.Method, request.Path.TrimEnd('/')) switch
        {
            ("POST", ResetPath) => OfferPassword(new FormFields(request.Body)),
            ("GET" or "HEAD" or "POST", var path) when ClanPages.Serves(path) => Visit(
                request,
                visit => ClanPages.Answer(backend, visit, request)
            ),
            ("GET" or "HEAD", var path) => Picture(path) ?? Visit(request, visit => Show(path, visit)),
            _ => WireAnswer.Rejected(HttpStatusCode.NotFound),
        };

    /// <summary>
    /// Making a PageVisit may already clear the stored notice, so it must happen inside the
    /// transaction along with the answer that tells it.
    /// </summary>
    WireAnswer Visit(WireRequest request, Func<PageVisit, WireAnswer> answer) =>
        backend.Database.Transact(() => answer(new PageVisit(backend, request)));

    WireAnswer Show(string path, PageVisit visit) =>
        path switch
        {
            "/public/profile" => visit.Player is { } player ? Profile(visit, player) : visit.AskWho(),
            SupportPage.Path => visit.Player is { } player
                ? SupportPage.Show(backend.Database, visit, player)
                : visit.AskWho(),
            _ when Leaflets.TryGetValue(path, out var name) => visit.Leaflet(name),
            _ => visit.Leaflet("missing", HttpStatusCode.NotFound),
        };

    static WireAnswer Profile(PageVisit visit, PlayerState player) =>
        visit.Page(
            player.NickName,
            $"""
            <h1>{player.NickName}</h1>
            <dl>
              <div><dt>{visit.Say("Level", "Уровень")}<dd>{player.Level}</div>
              <div><dt>{visit.Say("Experience", "Опыт")}<dd>{visit.Figure(player.Experience)}</div>
              <div><dt>{visit.Say("Silver", "Серебро")}<dd>{visit.Figure(player.Silver)}</div>
              <div><dt>{visit.Say("Gold", "Золото")}<dd>{visit.Figure(player.Gold)}</div>
              <div><dt>{visit.Say("Vehicles", "Техника")}<dd>{player.Vehicles.Count}</div>
            </dl>
            """
        );

    /// <summary>
    /// The answer is the same whether or not the address has an account, as Offer reports nothing
    /// back. No Visit is needed here: Offer opens its own transaction.
    /// </summary>
    WireAnswer OfferPassword(FormFields form)
    {
        PasswordReset.Offer(backend, AccountCalls.EmailOf(form));
        return WireAnswer.SeeOther(LetterPath);
    }

    WireAnswer? Picture(string path)
    {
        // Null sends Answer on to the pages, so a picture whose file does not exist ends at the
        // missing page.
        if (backend.Settings.DataFolder is not { } folder || PicturePath.Match(path) is not { Success: true } match)
            return null;
        var file = Path.Combine(folder, "pictures", match.Groups[1].Value);
        return File.Exists(file) ? new WireAnswer(HttpStatusCode.OK, "image/png", File.ReadAllBytes(file)) : null;
    }
}
