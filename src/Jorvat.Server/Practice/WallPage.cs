using System.Globalization;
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
        var posts = visit.Database.LatestPracticePosts(visit.Network, PostsShown).ConvertAll(Entry);
        if (posts.Count == 0)
            posts.Add($"<p>Nobody has posted anything yet.</p>");
        Html page = $"""
            <h1>Practice network</h1>
            <p>This is not the real {visit.Network.Title}, but a stand-in for it. Nothing here leaves this game server.</p>
            {(group is null ? null : Html.Of($"<h2>{group.Name}</h2>{Membership(visit, group)}"))}
            <h2>Wall</h2>
            {posts}
            """;
        return WebSite.Page(page.ToString());
    }

    static Html Membership(PracticeVisit visit, PracticeGroup group)
    {
        if (visit.Visitor is null)
            return Html.Nothing;
        if (visit.IsMember(group))
            return $"<p>You are a member. You can go back to the game.</p>";
        var action = $"/practice/{visit.Network.Folder}/join/{group.Id}?access_token={UrlEncode(visit.AccessToken)}";
        return $"""<form method="post" action="{action}"><button>Join</button></form>""";
    }

    static Html Entry(PracticePost post)
    {
        var posted = DateTimeOffset.FromUnixTimeSeconds(post.Posted).ToString("u", CultureInfo.InvariantCulture);
        var picture = post.Picture is { } key
            ? Html.Of($"""<img src="{PictureUploads.AddressOf(key, "")}" alt="Screenshot" width="100%">""")
            : null;
        return $"<h3>{post.Author} <small>{posted}</small></h3><p>{post.Text}</p>{picture}";
    }
}
