/*
 * Builds the HTML of the clan pages: the list with its search, the form that founds a clan, a
 * clan's own page and the answer for an unknown clan. The methods that return a WireAnswer make
 * whole pages and all go through Page; those that return Html make the pieces. What is shown
 * depends on the visitor, as the actions differ for outsiders, members and the leader. Names,
 * mottos and search texts are put into the markup as plain strings, and Html.Trusted is kept for
 * the emblem drawing.
 */
using System.Net;
using Jorvat.Server.Clans;
using Jorvat.Server.Players;
using Jorvat.Server.Scores;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

// Links name no host, since the port of the server inside the game changes with every start. On a telephone a table has no
// heads, so its cells carry theirs.
sealed partial class ClanPages
{
    const int ClansOnPage = 50;

    string AllClans => Say("All clans", "Все кланы");
    /// <summary>
    /// Asks the database at each use, so a page that shows it in several spots asks several times.
    /// </summary>
    string OwnClan =>
        database.ClanIdOf(visitor.Id) == null ? Say("Start a clan", "Создать клан") : Say("My clan", "Мой клан");

    string Name => Say("Name", "Название");
    /// <summary>
    /// This and the following titles serve both as a table's heads and as the data-title of its
    /// cells, so the two always agree.
    /// </summary>
    string Place => Say("Place", "Место");
    string Members => Say("Members", "Участники");
    string Level => Say("Level", "Уровень");
    string ThisWeek => Say("This week", "За неделю");
    string Experience => Say("Experience", "Опыт");

    Html Navigation =>
        $"""
            <a href="{SearchPath}">{AllClans}</a>
            <a href="{OwnClanPath}">{OwnClan}</a>
            <span>{visitor.NickName}</span>
            """;

    /// <summary>
    /// A clan's page is found by name, which is escaped to remain one segment of the path: "A/B"
    /// becomes "A%2FB".
    /// </summary>
    static string PathOf(ClanRecord clan) => $"{SearchPath}/{Uri.EscapeDataString(clan.Name)}";

    /// <summary>Beside a name it is only an ornament.</summary>
    static Html Emblem(string name) => $"""<svg class="emblem" aria-hidden="true"><use href="#{name}"/></svg>""";

    /// <summary>
    /// Say returns one of its two texts, so given two language codes it yields the code of the
    /// language that the page is in.
    /// </summary>
    string Describe(string emblem) => ClanEmblems.Describe(emblem, Say("en", "ru"));

    /// <summary>
    /// The end tags of cells and rows are left out here and below, which HTML allows: the next
    /// cell, the next row or the table's end closes them. Whatever is put right after such a piece
    /// therefore lands inside its last cell.
    /// </summary>
    static Html Head(string title) => $"""<th class="figure">{title}""";

    static Html Figure(string title, string figure) => $"""<td class="figure" data-title="{title}">{figure}""";

    static Html Fact(string title, string figure) => $"<div><dt>{title}<dd>{figure}</div>";

    /// <summary>
    /// The drawing goes into each page, because the emblems refer to its shapes by "#name", which
    /// looks only within the same document.
    /// </summary>
    WireAnswer Page(string title, Html content, HttpStatusCode status = HttpStatusCode.OK) =>
        visit.Page(title, $"{Html.Trusted(ClanEmblems.Drawing)}{content}", status);

    /// <summary>
    /// Reads like "12 / 30", the second number being the most that the office allows.
    /// </summary>
    string MembersOf(ClanRecord clan) => $"{clan.MembersCount} / {office.MaxMembers}";

    WireAnswer NoSuchClan()
    {
        var title = Explain(ClanObstacle.NoSuchClan);
        return Page(title, $"""<h1>{title}</h1><a href="{SearchPath}">{AllClans}</a>""", HttpStatusCode.NotFound);
    }

    WireAnswer SearchPage(string text, int page)
    {
        var total = database.CountClans(text);
        // Rounds up: 50 clans give 99 / 50 = 1 page and 51 give 100 / 50 = 2. None give 0, which
        // is raised to 1, since Clamp throws when its upper bound is below the lower.
        var last = Math.Max(1, (total + ClansOnPage - 1) / ClansOnPage);
        // Any number may be asked for. With two pages, 0 becomes 1 and 99 becomes 2, so the clans
        // skipped below are 0 or 50, never less than none or past the end.
        page = Math.Clamp(page, 1, last);
        var clans = database.SearchClans(text, ClansOnPage, skipped: (page - 1) * ClansOnPage);
        return Page(
            AllClans,
            $"""
            <h1>{AllClans}</h1>
            <form class="search" action="{SearchPath}">
              <input type="search" name="name" value="{text}" placeholder="{Name}" aria-label="{Name}">
              <button>{Say("Search", "Найти")}</button>
            </form>
            {(total > 0 ? ClanTable(clans) : NothingFound)}
            {(last > 1 ? Pages(text, page, last) : null)}
            """
        );
    }

    Html NothingFound =>
        $"""<p class="soft">{Say("No clans found.", "Кланы не найдены.")} <a href="{OwnClanPath}">{OwnClan}</a></p>""";

    /// <summary>
    /// The head over the clan spans two columns, the emblem's and the name's, which makes five in
    /// all. A cell added to ClanRow needs a head here.
    /// </summary>
    Html ClanTable(List<ClanRecord> clans) =>
        $"""
            <table class="clans">
            <tr><th>{Place}<th colspan="2">{Say("Clan", "Клан")}{Head(Members)}{Head(Experience)}
            {clans.Select(ClanRow)}
            </table>
            """;

    Html ClanRow(ClanRecord clan) =>
        $"""
            <tr><td class="narrow" data-title="{Place}">{clan.Place}<td class="narrow">{Emblem(clan.Image)}
            <td><a href="{PathOf(clan)}">{clan.Name}</a><small>{clan.Slogan}</small>
            {Figure(Members, MembersOf(clan))}{Figure(Experience, visit.Figure(clan.Score))}
            """;

    /// <summary>
    /// SearchPage calls this only when there are at least two pages, so one of the two links is
    /// always there.
    /// </summary>
    Html Pages(string text, int page, int last) =>
        $"""
            <p class="pages">
            {(page > 1 ? LinkTo(text, page - 1, Say("Previous", "Назад")) : null)}
            <span class="soft">{Say($"Page {page} of {last}", $"Страница {page} из {last}")}</span>
            {(page < last ? LinkTo(text, page + 1, Say("Next", "Дальше")) : null)}
            </p>
            """;

    /// <summary>
    /// Keeps the search text while turning pages. It is escaped because a "&amp;" in it would
    /// otherwise end the parameter: "a&amp;b" becomes "a%26b".
    /// </summary>
    static Html LinkTo(string text, int page, string title) =>
        $"""<a href="{SearchPath}?name={Uri.EscapeDataString(text)}&page={page}">{title}</a>""";

    /// <param name="draft">What a refused form held.</param>
    WireAnswer FoundingPage(FormFields draft)
    {
        // What bars the visitor from every clan takes the place of the form, so nobody fills one
        // in for nothing.
        if (office.ObstacleToAnyClan is { } obstacle)
            return Page(OwnClan, $"""<h1>{OwnClan}</h1><p class="soft">{Explain(obstacle)}</p>""");
        return Page(
            OwnClan,
            $"""
            <h1>{OwnClan}</h1>
            <p class="soft">{Say(
                "Clanmates have a chat room of their own, are allies in a deathmatch, and enter the weekly tournament together.",
                "У клана свой чат, его участники — союзники в бою «каждый за себя» и вместе выступают в недельном турнире."
            )}</p>
            {visit.Form(OwnClanPath, FoundingFields(draft), "fields")}
            """
        );
    }

    Html FoundingFields(FormFields draft)
    {
        var (name, motto) = (draft["name"], draft["slogan"]);
        // An emblem that is not among the names falls back to the first, so that one choice is
        // checked even on a fresh form. Needs at least one name.
        var chosen = ClanEmblems.Names.FirstOrDefault(emblem => emblem == draft["emblem"], ClanEmblems.Names[0]);
        var choices = ClanEmblems.Names.Select(emblem => EmblemChoice(emblem, isChosen: emblem == chosen));
        return $"""
            <label>{Name}
            <input name="name" value="{name}" minlength="{ClanOffice.MinName}" maxlength="{ClanOffice.MaxName}" required></label>
            <label>{Say("Motto", "Девиз")}
            <input name="slogan" value="{motto}" maxlength="{ClanOffice.MaxSlogan}"></label>
            <fieldset><legend>{Say("Emblem", "Эмблема")}</legend>
            {choices}
            </fieldset>
            <button class="main" name="action" value="create">{Say("Start the clan", "Создать клан")}</button>
            """;
    }

    /// <summary>
    /// The picture is hidden from screen readers, so the button itself carries the description.
    /// Being inside the label, the picture can be clicked to choose it.
    /// </summary>
    Html EmblemChoice(string name, bool isChosen) =>
        $"""
            <label><input type="radio" name="emblem" value="{name}" aria-label="{Describe(name)}" {(
                isChosen ? "checked" : ""
            )}>{Emblem(name)}</label>
            """;

    WireAnswer ClanPage(ClanRecord clan)
    {
        // The first id counts as the leader's, so the order in which the database gives them
        // matters. With no members at all, neither use of ids[0] is reached.
        var ids = database.MembersOf(clan.Id);
        var members = database.FactsOf(ids);
        // Read once, so that the clan's score and those of its members belong to the same week
        // even if a new one begins meanwhile.
        var week = database.OpenWeek();
        // Members without facts are passed over, as looking them up would throw. The rows are made
        // only while the page is put together, each with its own query for the week's score.
        var rows = ids.Where(members.ContainsKey).Select(id => MemberRow(members[id], ids[0], week));
        return Page(
            clan.Name,
            $"""
            <header>
            <svg class="emblem" role="img" aria-label="{Describe(clan.Image)}"><use href="#{clan.Image}"/></svg>
            <div><h1>{clan.Name}</h1><p class="soft">{clan.Slogan}</p></div>
            </header>
            <dl>
            {Fact(Place, $"{clan.Place}")}
            {Fact(Members, MembersOf(clan))}
            {Fact(
                Say("Together this week", "Вместе за неделю"),
                visit.Figure(database.ScoreOn(new(week, Board.Clans), clan.Id))
            )}
            {Fact(Experience, visit.Figure(clan.Score))}
            </dl>
            <table class="members">
            <tr><th>{Say("Player", "Игрок")}{Head(Level)}{Head(ThisWeek)}{Head(Experience)}<td>
            {rows}
            </table>
            <footer>{(ids.Contains(visitor.Id) ? MemberActions(clan, ids[0]) : OutsiderActions(clan))}</footer>
            """
        );
    }

    /// <summary>
    /// Only the leader sees a button for removal, and not in his own row, since he goes by leaving.
    /// The last cell is there in any case, so that all rows have the five columns of the head.
    /// </summary>
    Html MemberRow(PlayerFacts member, int leader, int week) =>
        $"""
            <tr class="{(member.Id == visitor.Id ? "own" : "")}"><td>{member.NickName}<small>{(
                member.Id == leader ? Say("Leader", "Глава клана") : ""
            )}</small>
            {Figure(Level, $"{member.Level}")}
            {Figure(ThisWeek, visit.Figure(database.ScoreOn(new(week, Board.World), member.Id)))}
            {Figure(Experience, visit.Figure(member.Experience))}
            <td class="figure">{(visitor.Id == leader && member.Id != leader ? Removal(member) : null)}
            """;

    /// <summary>
    /// The button names the player for the reader, while the hidden id tells the server who is
    /// meant.
    /// </summary>
    Html Removal(PlayerFacts member) =>
        Confirmed(
            Say("Remove", "Исключить"),
            $"{Say("Remove", "Исключить")} {member.NickName}",
            "remove",
            Html.Of($"""<input type="hidden" name="playerId" value="{member.Id}">""")
        );

    Html MemberActions(ClanRecord clan, int leader)
    {
        var waiting = database.PendingClanRequests(clan.Id).Count;
        // The order matters: a sole member who also leads has to read that the clan ends, not that
        // another will lead it. An ordinary member of a larger clan changes nothing for the others
        // by leaving and reads nothing.
        var consequence =
            clan.MembersCount == 1 ? Say("The clan ends with its last member.", "Без участников клан будет распущен.")
            : visitor.Id == leader
                ? Say("The longest-serving member will lead it.", "Главой станет самый давний участник.")
            : "";
        return $"""
            <p class="soft">{Say(
                $"Applications waiting: {waiting}. Any member can answer them in the clan's chat room.",
                $"Заявок: {waiting}. Ответить на них может любой участник в чате клана."
            )}</p>
            {office.TurnedDown.Select(SecondThought)}
            {Confirmed(
                Say("Leave the clan", "Покинуть клан"),
                $"{Say("Leave the clan", "Покинуть клан")} {clan.Name}",
                "leave",
                Html.Of($"""<input type="hidden" name="clanId" value="{clan.Id}"><small>{consequence}</small>""")
            )}
            """;
    }

    /// <summary>
    /// Offers to admit somebody after a refusal, and names the request by its id rather than the
    /// player. Expects that the applicant's facts are still in the database.
    /// </summary>
    Html SecondThought(ClanRequest turnedDown)
    {
        var name = database.FindFacts(turnedDown.Player)!.NickName;
        var act = Say("Take in after all", "Всё же принять");
        // There may be several of these forms on a page, so each button's label adds the player's
        // name, without which they would all sound alike to a screen reader.
        return visit.Form(
            OwnClanPath,
            $"""
            <input type="hidden" name="requestId" value="{turnedDown.Id}">
            <span class="soft">{Say("Turned down lately:", "Недавно отклонена заявка:")}</span>
            <b>{name}</b>
            <button name="action" value="admit" aria-label="{act}: {name}">{act}</button>
            """,
            "second-thought"
        );
    }

    Html OutsiderActions(ClanRecord clan)
    {
        // Tested before the obstacles, so that whoever has applied reads that the application is
        // waiting, and neither an obstacle nor the form again.
        if (office.HasAppliedTo(clan.Id))
            return $"""<p class="soft">{Say("Your application is waiting for an answer.", "Ваша заявка ждёт ответа.")}</p>""";
        if (office.ObstacleToJoining(clan) is { } obstacle)
            return $"""<p class="soft">{Explain(obstacle, clan.Id)}</p>""";
        // Goes to the path of this clan, unlike the forms for members, which go to the visitor's
        // own.
        return visit.Form(
            PathOf(clan),
            $"""
            <input type="hidden" name="clanId" value="{clan.Id}">
            <button class="main" name="action" value="apply">{Say("Apply to join", "Подать заявку")}</button>
            """
        );
    }

    /// <summary>What cannot be undone takes a second click, on a button that says whom it is about.</summary>
    Html Confirmed(string title, string order, string action, Html details) =>
        $"""
            <details><summary aria-label="{order}">{title}</summary>
            {visit.Form(
                OwnClanPath,
                $"""{details}<button class="grave" name="action" value="{action}">{order}</button>"""
            )}
            </details>
            """;
}
