using Jorvat.Server.Pages;
using Jorvat.Server.Wire;
using static System.Net.WebUtility;

namespace Jorvat.Server.Practice;

/// <summary>The one page of a network: what its users have posted, under the group that the address names.</summary>
static class WallPage
{
    const int PostsShown = 30;

    public static WireAnswer Show(PracticeVisit visit, string[] path) =>
        Show(visit, path is [.., var key] ? visit.Network.FindGroup(key) : null);

    public static WireAnswer Join(PracticeVisit visit, string key)
    {
        var group = visit.Group(key);
        if (visit.Visitor is { } visitor)
            visit.Database.JoinPracticeGroup(visitor.Uid, group.Id);
        return Show(visit, group);
    }

    static WireAnswer Show(PracticeVisit visit, PracticeGroup? group)
    {
        var posts = visit.Database.LatestPracticePosts(visit.Network, PostsShown);
        return WebSite.Page(
            $"""
            <h1>Practice network</h1>
            <p>This is not the real {visit.Network.Title}, but a stand-in for it. Nothing here leaves this game server.</p>
            {(group is null ? "" : $"<h2>{group.Name}</h2>{Membership(visit, group)}")}
            <h2>Wall</h2>
            {(posts.Count == 0 ? "<p>Nobody has posted anything yet.</p>" : string.Concat(posts.Select(Entry)))}
            """
        );
    }

    static string Membership(PracticeVisit visit, PracticeGroup group) =>
        visit.Visitor is null ? ""
        : visit.IsMember(group) ? "<p>You are a member. You can go back to the game.</p>"
        : $"""
            <form method="post" action="/practice/{visit.Network.Folder}/join/{group.Id}?access_token={UrlEncode(
                visit.AccessToken
            )}"><button>Join</button></form>
            """;

    static string Entry(PracticePost post)
    {
        var posted = DateTimeOffset.FromUnixTimeSeconds(post.Posted);
        var picture = post.Picture is { } key
            ? $"""<img src="{PictureUploads.AddressOf(key, "")}" alt="Screenshot" width="100%">"""
            : "";
        return $"<h3>{HtmlEncode(post.Author)} <small>{posted:u}</small></h3><p>{HtmlEncode(post.Text)}</p>{picture}";
    }
}
