/*
 * Renders the practice network's wall and lets a visitor join a group from it. Show lists the
 * latest posts and, when the last part of the path names a group, adds GroupPart, whose button
 * leads to Join. Join names that group's page as the next one. Both GroupPart and Join rely on the
 * user that is looked up once, when the page object is made.
 */
using System.Globalization;
using Jorvat.Server.Pages;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Practice;

/// <summary>The one page of a network: what its users have posted, under the group that the address names.</summary>
sealed class WallPage(Database database, Network network, PageVisit visit)
{
    const int PostsShown = 30;

    /// <summary>None for a player who has never logged in to the network.</summary>
    readonly PracticeUser? user = visit.Player is { } player ? database.PracticeUserOf(network, player.Id) : null;

    public WireAnswer Show(string[] path)
    {
        var title = Say("Practice network", "Учебная сеть");
        var posts = database.LatestPracticePosts(network, PostsShown).ConvertAll(Entry);
        // The notice becomes the list's only entry, so the page below needs no case for an empty
        // wall.
        if (posts.Count == 0)
            posts.Add($"<p>{Say("Nobody has posted anything yet.", "Здесь пока никто ничего не написал.")}</p>");
        return visit.Page(
            title,
            $"""
            <h1>{title}</h1>
            <p>{Say(
                $"This is not the real {network.Title}, but a stand-in for it. Nothing here leaves this game server.",
                $"Это не настоящая сеть {network.Title}, а замена для неё. Отсюда ничего не уходит дальше игрового сервера."
            )}</p>
            {(path is [.., var key] && network.FindGroup(key) is { } group ? GroupPart(group) : null)}
            <h2>{Say("Wall", "Стена")}</h2>
            {posts}
            """
        );
    }

    public WireAnswer Join(string key)
    {
        // An unknown group ends the request here, before Obey is called.
        var group = network.FindGroup(key) ?? throw PracticeError.BadField;
        return visit.Obey(
            _ =>
            {
                // A visitor without a user in this network has nothing to join with, so nothing is
                // stored for him.
                if (user != null)
                    database.JoinPracticeGroup(user.Uid, group.Id);
                return null;
            },
            next: $"/practice/{network.Folder}/{group.Id}"
        );
    }

    /// <summary>
    /// Without a user only the group's name is shown, a member is told that he can go back, and
    /// anyone else gets the form.
    /// </summary>
    Html GroupPart(PracticeGroup group) =>
        $"""
            <h2>{group.Name}</h2>
            {(
                user == null ? null
                : database.IsPracticeMember(user.Uid, group.Id)
                    ? Html.Of(
                        $"<p>{Say("You are a member. You can go back to the game.", "Вы в группе. Можно вернуться в игру.")}</p>"
                    )
                : visit.Form(
                    $"/practice/{network.Folder}/join/{group.Id}",
                    $"""<button class="main">{Say("Join", "Вступить")}</button>"""
                )
            )}
            """;

    Html Entry(PracticePost post)
    {
        // Posted counts Unix seconds, and "u" writes them as UTC whatever the server's culture is:
        // 0 gives 1970-01-01 00:00:00Z.
        var posted = DateTimeOffset.FromUnixTimeSeconds(post.Posted).ToString("u", CultureInfo.InvariantCulture);
        // Html.Of sets the type: with var, a bare interpolated string would make this a string and
        // not Html.
        var picture = post.Picture is { } key
            ? Html.Of($"""<img src="{PictureUploads.AddressOf(key, "")}" alt="{Say("Screenshot", "Снимок экрана")}">""")
            : null;
        return $"<h3>{post.Author} <small>{posted}</small></h3><p>{post.Text}</p>{picture}";
    }

    string Say(string english, string russian) => visit.Say(english, russian);
}
