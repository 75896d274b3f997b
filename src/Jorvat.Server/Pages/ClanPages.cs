/*
 * Serves the clan pages: one's own clan or the form to found one, the search, and a clan by its
 * name. WebSite asks Serves about a path and then calls Answer, which makes one object for the
 * visit and its player. A GET or HEAD goes to Show, which picks the page from the path. A POST
 * goes through PageVisit.Obey to Act, which has ClanOffice do the work and turns its verdict into
 * a Notice. The browser is then redirected, and the next page it gets tells that notice.
 */
using Jorvat.Server.Clans;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>One visit to the clans' web pages. Only a posted form changes anything.</summary>
sealed partial class ClanPages(GameBackend backend, PageVisit visit, PlayerState visitor)
{
    const string OwnClanPath = "/public/profile/myClan";
    const string ContributionPath = "/public/profile/contribution";
    const string SearchPath = "/public/profile/searchClans";

    readonly Database database = backend.Database;
    readonly ClanOffice office = new(backend, visitor);

    /// <summary>
    /// Expects a path without a slash at its end. The slash added to SearchPath keeps a longer
    /// word, as in /public/profile/searchClansOld, from passing as a clan's name, and Show counts
    /// on it when it cuts the name off.
    /// </summary>
    public static bool Serves(string path) =>
        path is OwnClanPath or ContributionPath or SearchPath
        || path.StartsWith(SearchPath + "/", StringComparison.Ordinal);

    public static WireAnswer Answer(GameBackend backend, PageVisit visit, WireRequest request)
    {
        // Null when the visit has no player, be he unknown or banned. A GET then gets the page for
        // strangers, while a POST changes nothing and is only redirected.
        var pages = visit.Player is { } visitor ? new ClanPages(backend, visit, visitor) : null;
        if (request.Method == "POST")
            return visit.Obey(form => pages?.Act(form), next: request.Path);
        return pages?.Show(request.Path.TrimEnd('/'), new FormFields(request.Query)) ?? visit.AskWho();
    }

    /// <summary>The ways to these pages, which every page of a player has.</summary>
    public static Html Links(GameBackend backend, PageVisit visit, PlayerState visitor) =>
        new ClanPages(backend, visit, visitor).Navigation;

    /// <summary>A field that is no number names nobody.</summary>
    static int IdIn(FormFields form, string field) => int.TryParse(form[field], out var id) ? id : 0;

    /// <summary>
    /// Obey calls this only once the form's key has matched this player's. The notice returned is
    /// stored with the visit and told on the next page.
    /// </summary>
    Notice Act(FormFields form)
    {
        // Only the matching arm runs, so a form does one thing at most. A null obstacle means that
        // the office has done it; an action not listed here is refused as NotAllowed.
        var (obstacle, success) = form["action"] switch
        {
            "create" => (
                office.Found(form["name"], form["slogan"], form["emblem"]),
                Say("Your clan is founded. ", "Клан создан. ") + WhenOwnGameNotices
            ),
            "apply" => (
                office.Apply(IdIn(form, "clanId")),
                Say(
                    "Your application is sent. Once a member approves it, your game's chat has the clan's room.",
                    "Заявка отправлена. Когда участник клана её одобрит, в чате игры появится комната клана."
                )
            ),
            "leave" => (
                office.Leave(IdIn(form, "clanId")),
                Say("You have left the clan. ", "Вы покинули клан. ") + WhenOwnGameNotices
            ),
            "admit" => (
                office.Approve(IdIn(form, "requestId")),
                Say("The player is in your clan now.", "Игрок принят в клан.")
            ),
            "remove" => (
                office.Remove(IdIn(form, "playerId")),
                Say("The player is removed from the clan.", "Игрок исключён из клана.")
            ),
            _ => (ClanObstacle.NotAllowed, ""),
        };
        // The clan's id matters only to RejectedLately, whose text tells the wait for that clan.
        return obstacle is { } reason ? new(Explain(reason, IdIn(form, "clanId")), IsBad: true) : new(success);
    }

    WireAnswer Show(string path, FormFields query)
    {
        // Both paths lead to the same page. A player without a clan gets the founding page
        // instead, which is handed the fields of a form that was just refused.
        if (path is OwnClanPath or ContributionPath)
            return database.ClanOf(visitor.Id) is { } own ? ClanPage(own) : FoundingPage(visit.Draft);
        // Answer has trimmed the path, so a search address that ends in a bare slash lands here
        // too, and the name cut off below has at least one character.
        if (path == SearchPath)
            return SearchPage(query["name"].Trim(), IdIn(query, "page"));

        // Not every transport has unescaped the path already. A clan's name holds no percent sign, so twice does no harm.
        var name = Uri.UnescapeDataString(path[(SearchPath.Length + 1)..]);
        return database.FindClan(name) is { } clan ? ClanPage(clan) : NoSuchClan();
    }

    string WhenOwnGameNotices =>
        Say(
            "The game will notice when you return to its window.",
            "Игра узнает об этом, когда вы вернётесь в её окно."
        );

    /// <summary>
    /// NotAllowed has no arm of its own and gets the last text, as would any new obstacle until it
    /// is given one here.
    /// </summary>
    string Explain(ClanObstacle obstacle, int clan = 0) =>
        obstacle switch
        {
            ClanObstacle.LevelTooLow => Say(
                $"Clans open at level {office.MinLevel}.",
                $"Кланы доступны с уровня {office.MinLevel}."
            ),
            ClanObstacle.AlreadyInClan => Say("You are already in a clan.", "Вы уже состоите в клане."),
            ClanObstacle.InvalidName => Say(
                $"A name has {ClanOffice.MinName} to {ClanOffice.MaxName} characters: a letter or digit, then also spaces and _ . ' ! -",
                $"В названии от {ClanOffice.MinName} до {ClanOffice.MaxName} знаков: буква или цифра, затем также пробелы и _ . ' ! -"
            ),
            ClanObstacle.NameTaken => Say("Another clan has this name.", "Это название уже занято."),
            ClanObstacle.InvalidSlogan => Say(
                $"A motto is one line of at most {ClanOffice.MaxSlogan} characters.",
                $"Девиз — одна строка не длиннее {ClanOffice.MaxSlogan} знаков."
            ),
            ClanObstacle.NoSuchClan => Say("There is no such clan.", "Такого клана нет."),
            ClanObstacle.ClanIsFull => Say("This clan is full.", "В этом клане нет мест."),
            ClanObstacle.RejectedLately => Say(
                $"This clan has turned you down. You can apply again in {MinutesToWait(clan)} min.",
                $"Клан отклонил вашу заявку. Новую можно подать через {MinutesToWait(clan)} мин."
            ),
            _ => Say("You cannot do that.", "Это действие вам недоступно."),
        };

    /// <summary>
    /// Rounds up, so that a wait of 1 second is told as 1 minute, and one of 61 seconds as 2: (61 +
    /// 59) / 60.
    /// </summary>
    long MinutesToWait(int clan) => (office.SecondsToWait(clan) + 59) / 60;

    string Say(string english, string russian) => visit.Say(english, russian);
}
