/*
 * Posts the player's account actions to the backend and opens its web pages. Each action builds a
 * request with RequestWith and sends it through StartAsyncRequest. Those that take a single result
 * callback go through Start, which turns success and failure into a flag. Pages take two steps:
 * OpenSignedIn first asks for a ticket, then CreateURL builds the address and OpenDirectURL hands
 * it to the browser, with or without the ticket.
 */
namespace Jorvat.Game.Backend;

// The account calls, and the backend's pages in the system's browser.
public sealed partial class Manager
{
    /// <summary>
    /// The routes begin with a slash because OpenURL puts CurrentServer, which ends with the host,
    /// directly in front.
    /// </summary>
    public const string ROUTE_PROFILE = "/public/profile/";
    public const string ROUTE_RESETPASSWORD = "/public/resetPassword/";
    public const string ROUTE_SUPPORT = "/public/profile/feedback";

    public static void Register(string email, Action<bool, Response>? result) =>
        Start(RequestWith("/player/registration/register", ("email", email)), result);

    public static void Login(string email, string password, Action<bool, Response>? result) =>
        Start(RequestWith("/player/login", ("email", email), ("password", password)), result);

    /// <summary>
    /// The callbacks are passed on as they are. With a null failure callback, Request.Call logs the
    /// error itself.
    /// </summary>
    public static void ChangeNickName(
        string newNickName,
        Request.WWWResultCallback? success,
        Request.WWWResultCallback? failure
    ) => StartAsyncRequest(RequestWith("/player/changeNickName", ("nick", newNickName)), success, failure);

    public static void RejectNickName(Action<bool, Response>? result) =>
        Start(RequestWith("/player/rejectNickName"), result);

    public static void RateThisGame(Request.WWWResultCallback? success, Request.WWWResultCallback? failure) =>
        StartAsyncRequest(RequestWith("/player/rateGame"), success, failure);

    public static void RateThisGameCancel(Request.WWWResultCallback? success, Request.WWWResultCallback? failure) =>
        StartAsyncRequest(RequestWith("/player/rateGameCancel"), success, failure);

    public static void FuelForInvite(Action<bool, Response>? result) =>
        Start(RequestWith("/shop/fuelForInvite"), result);

    public static void OpenDirectURL(string url)
    {
        // The log gets the part before the question mark, since the query can hold the ticket:
        // "page?token=abc" is logged as "page".
        dbg($"Opening URL: {url.Split('?')[0]}");
        App.OpenUrl(url);
    }

    public static void OpenURL(string path, params (string Name, object Value)[] pairs) =>
        OpenSignedIn($"{CurrentServer}{path}", pairs);

    /// <summary>
    /// Others on this computer can read the address that a browser is started with, so it holds a ticket for one visit.
    /// Without one the browser shows what the page shows to everybody, or that the server does not answer.
    /// </summary>
    /// <param name="page">On the current server.</param>
    public static void OpenSignedIn(string page, params (string Name, object Value)[] pairs) =>
        StartAsyncRequest(
            RequestWith("/player/pageTicket"),
            answer => OpenDirectURL(CreateURL(page, pairs.Prepend(("token", answer.Prefs.ValueString("ticket"))))),
            _ => OpenDirectURL(CreateURL(page, pairs))
        );

    /// <summary>
    /// The page must not have a query yet, as a question mark is added even when there are no
    /// pairs. Names and values are escaped, so ("name", "a b") becomes "name=a%20b".
    /// </summary>
    public static string CreateURL(string page, IEnumerable<(string Name, object Value)> pairs)
    {
        var query = pairs.Select(pair =>
            $"{Uri.EscapeDataString(pair.Name)}={Uri.EscapeDataString(RequestForm.TextOf(pair.Value))}"
        );
        return $"{page}?{string.Join('&', query)}";
    }

    /// <summary>
    /// The request is not marked as a query, so a lost answer sets ProfileInfo.IsOutOfStep. The
    /// fields given here stand before the common ones in the signed body.
    /// </summary>
    public static Request RequestWith(string path, params ReadOnlySpan<(string Name, object Value)> fields)
    {
        var request = Instance.CreateRequest(path);
        foreach (var (name, value) in fields)
            request.Form.Add(name, value);
        return request;
    }

    /// <summary>
    /// Passes two callbacks even when result is null. Request.Call thus finds one to invoke and
    /// does not log a failure as an error.
    /// </summary>
    static void Start(Request request, Action<bool, Response>? result) =>
        StartAsyncRequest(
            request,
            response => result?.Invoke(true, response),
            response => result?.Invoke(false, response)
        );
}
