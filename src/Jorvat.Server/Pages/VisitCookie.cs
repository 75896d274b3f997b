using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>
/// How a browser shows whose it is. The game starts it with a ticket in the address, which others on the computer can read.
/// The ticket is spent on a cookie that only the pages accept, so the address that stays can be shown to anybody.
/// </summary>
static class VisitCookie
{
    const string TicketField = "?token=";

    /// <summary>
    /// Takes the ticket out of an address. When it has been spent, as after a second look at that address, the browser
    /// may still have its cookie. From another site's link it is not taken, or whoever follows that link would write and act
    /// in the name of the one who has made it.
    /// </summary>
    public static WireAnswer? Exchange(GameBackend backend, WireRequest request)
    {
        if (request.Method != "GET" || !request.Query.StartsWith(TicketField, StringComparison.Ordinal))
            return null;

        var fields = request.Query[TicketField.Length..].Split('&', 2);
        var token = request.Leader is "cross-site" or "same-site"
            ? null
            : backend.Database.Transact(() => backend.Database.BeginVisit(fields[0], backend.Now));
        return WireAnswer.SeeOther(request.Path, fields is [_, var others] ? $"?{others}" : "") with
        {
            Cookie = token == null ? null : $"{NameOn(backend)}={token}; {Terms(request)}",
        };
    }

    /// <summary>The visit's token; empty without a cookie.</summary>
    public static string Read(GameBackend backend, WireRequest request)
    {
        var start = $"{NameOn(backend)}=";
        return (request.Cookies ?? "")
            .Split(';', StringSplitOptions.TrimEntries)
            .Where(cookie => cookie.StartsWith(start, StringComparison.Ordinal))
            .Select(cookie => cookie[start.Length..])
            .FirstOrDefault("");
    }

    /// <summary>All servers of a computer share its cookies, whatever their ports.</summary>
    static string NameOn(GameBackend backend) => $"jorvat-{backend.RelayPort}";

    /// <summary>A link on another site may bring it along, as that can only show something. A form there may not.</summary>
    static string Terms(WireRequest request) =>
        $"Path=/; Max-Age={Database.VisitSeconds}; HttpOnly; SameSite=Lax"
        + (request.Origin.StartsWith("https:", StringComparison.Ordinal) ? "; Secure" : "");
}
