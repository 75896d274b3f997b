using System.Globalization;
using Jorvat.Server.Clans;
using Jorvat.Server.Players;
using Jorvat.Server.Scores;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

// Links name no host, since the port of the server inside the game changes with every start.
sealed partial class ClanPages
{
    const int MostClansListed = 50;

    static Html Emblem(string name) => $"""<svg class="emblem" aria-hidden="true"><use href="#{name}"/></svg>""";

    static string PathOf(ClanRecord clan) => $"{SearchPath}/{Uri.EscapeDataString(clan.Name)}";

    string Link(string path) => $"{path}?token={Uri.EscapeDataString(token)}";

    string Figure(long number) => number.ToString("N0", CultureInfo.InvariantCulture).Replace(",", Say(",", "\u00A0"));

    Html Frame(Html content) =>
        $"""
            {Html.Trusted(WebSite.Text("clans"))}
            {Html.Trusted(ClanEmblems.Drawing)}
            <div lang="{Say("en", "ru")}">
            <nav>
              <b>JORVAT</b>
              <a href="{Link(SearchPath)}">{Say("All clans", "Все кланы")}</a>
              <a href="{Link(OwnClanPath)}">{OwnClanTitle}</a>
              <span>{visitor.NickName}</span>
            </nav>
            {notice}
            <main>{content}</main>
            </div>
            """;

    string OwnClanTitle =>
        database.ClanIdOf(visitor.Id) == null ? Say("Start a clan", "Создать клан") : Say("My clan", "Мой клан");

    Html SearchPage(string text) =>
        $"""
            <h1>{Say("Clans", "Кланы")}</h1>
            <form class="search" action="{SearchPath}">
              <input type="hidden" name="token" value="{token}">
              <input type="search" name="name" value="{text}" placeholder="{Say("Name", "Название")}" aria-label="{Say(
                "Name",
                "Название"
            )}">
              <button>{Say("Search", "Найти")}</button>
            </form>
            {ClanTable(database.SearchClans(text, MostClansListed))}
            """;

    Html ClanTable(List<ClanRecord> clans)
    {
        if (clans.Count == 0)
            return $"""<p class="soft">{Say("No clans found.", "Кланы не найдены.")} <a href="{Link(OwnClanPath)}">{OwnClanTitle}</a></p>""";
        return $"""
            <table>
            <tr><th>{Say("Place", "Место")}<th colspan="2">{Say("Clan", "Клан")}<th class="figure">{Say(
                "Members",
                "Участники"
            )}<th class="figure">{Say("Experience", "Опыт")}
            {clans.Select(ClanRow)}
            </table>
            """;
    }

    Html ClanRow(ClanRecord clan) =>
        $"""
            <tr><td class="narrow">{clan.Place}<td class="narrow">{Emblem(clan.Image)}
            <td><a href="{Link(PathOf(clan))}">{clan.Name}</a><small>{clan.Slogan}</small>
            <td class="figure">{clan.MembersCount} / {office.MaxMembers}<td class="figure">{Figure(clan.Score)}
            """;

    /// <param name="draft">What a refused form held, so that it need not be typed again.</param>
    Html FoundingPage(FormFields draft)
    {
        if (office.ObstacleToAnyClan is { } obstacle)
            return $"""<h1>{OwnClanTitle}</h1><p class="soft">{Explain(obstacle)}</p>""";

        var chosen = ClanEmblems.Names.FirstOrDefault(name => name == draft["emblem"], ClanEmblems.Names[0]);
        var choices = ClanEmblems.Names.Select(
            (name, index) =>
                Html.Of(
                    $"""<label><input type="radio" name="emblem" value="{name}" aria-label="{index + 1}" {(name == chosen ? "checked" : "")}>{Emblem(name)}</label>"""
                )
        );
        return $"""
            <h1>{OwnClanTitle}</h1>
            <p class="soft">{Say(
                "Clanmates have a chat room of their own, are allies in a deathmatch, and enter the weekly tournament together.",
                "У клана свой чат, его участники — союзники в бою «каждый за себя» и вместе выступают в недельном турнире."
            )}</p>
            <form class="founding" method="post" action="{Link(OwnClanPath)}">
              <label>{Say("Name", "Название")}<input name="name" value="{draft[
                "name"
            ]}" minlength="{ClanOffice.MinName}" maxlength="{ClanOffice.MaxName}" required></label>
              <label>{Say("Motto", "Девиз")}<input name="slogan" value="{draft[
                "slogan"
            ]}" maxlength="{ClanOffice.MaxSlogan}"></label>
              <fieldset><legend>{Say("Emblem", "Эмблема")}</legend>{choices}</fieldset>
              <button class="main" name="action" value="create">{Say("Start the clan", "Создать клан")}</button>
            </form>
            """;
    }

    Html ClanPage(ClanRecord clan)
    {
        var ids = database.MembersOf(clan.Id);
        var members = database.FactsOf(ids);
        var week = database.OpenWeek();
        var rows = ids.Where(members.ContainsKey).Select(id => MemberRow(members[id], ids[0], week));
        return $"""
            <header>{Emblem(clan.Image)}<div><h1>{clan.Name}</h1><p class="soft">{clan.Slogan}</p></div></header>
            <dl>
              <div><dt>{Say("Place", "Место")}<dd>{clan.Place}</div>
              <div><dt>{Say("Members", "Участники")}<dd>{clan.MembersCount} / {office.MaxMembers}</div>
              <div><dt>{Say("Together this week", "Вместе за неделю")}<dd>{Figure(
                database.ScoreOn(new(week, Board.Clans), clan.Id)
            )}</div>
              <div><dt>{Say("Experience", "Опыт")}<dd>{Figure(clan.Score)}</div>
            </dl>
            <table>
            <tr><th>{Say("Player", "Игрок")}<th class="figure">{Say("Level", "Уровень")}<th class="figure">{Say(
                "This week",
                "За неделю"
            )}<th class="figure">{Say("Experience", "Опыт")}<th>
            {rows}
            </table>
            <footer>{(ids.Contains(visitor.Id) ? MemberActions(clan, ids[0]) : OutsiderActions(clan))}</footer>
            """;
    }

    Html MemberRow(PlayerFacts member, int leader, int week)
    {
        var removal =
            visitor.Id == leader && member.Id != leader
                ? Confirmed(
                    Say("Remove", "Исключить"),
                    "remove",
                    Html.Of($"""<input type="hidden" name="playerId" value="{member.Id}">""")
                )
                : null;
        return $"""
            <tr class="{(member.Id == visitor.Id ? "own" : "")}"><td>{member.NickName}<small>{(
                member.Id == leader ? Say("Leader", "Глава клана") : ""
            )}</small>
            <td class="figure">{member.Level}<td class="figure">{Figure(
                database.ScoreOn(new(week, Board.World), member.Id)
            )}
            <td class="figure">{Figure(member.Experience)}<td class="figure">{removal}
            """;
    }

    Html MemberActions(ClanRecord clan, int leader)
    {
        var waiting = database.PendingClanRequests(clan.Id).Count;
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
                "leave",
                Html.Of($"""<input type="hidden" name="clanId" value="{clan.Id}"><small>{consequence}</small>""")
            )}
            """;
    }

    Html SecondThought(ClanRequest turnedDown) =>
        $"""
            <form class="second-thought" method="post" action="{Link(OwnClanPath)}">
              <input type="hidden" name="requestId" value="{turnedDown.Id}">
              <span class="soft">{Say("Turned down lately:", "Недавно отклонена заявка:")}</span>
              <b>{database.FindFacts(turnedDown.Player)!.NickName}</b>
              <button name="action" value="admit">{Say("Take in after all", "Всё же принять")}</button>
            </form>
            """;

    Html OutsiderActions(ClanRecord clan)
    {
        if (office.HasAppliedTo(clan.Id))
            return $"""<p class="soft">{Say("Your application is waiting for an answer.", "Ваша заявка ждёт ответа.")}</p>""";
        if (office.ObstacleToJoining(clan) is { } obstacle)
            return $"""<p class="soft">{Explain(obstacle, clan.Id)}</p>""";
        return $"""
            <form method="post" action="{Link(PathOf(clan))}">
              <input type="hidden" name="clanId" value="{clan.Id}">
              <button class="main" name="action" value="apply">{Say("Apply to join", "Подать заявку")}</button>
            </form>
            """;
    }

    /// <summary>What cannot be undone takes a second click.</summary>
    Html Confirmed(string title, string action, Html details) =>
        $"""
            <details><summary>{title}</summary>
              <form method="post" action="{Link(OwnClanPath)}">
                {details}<button class="grave" name="action" value="{action}">{Say("Confirm", "Подтвердить")}</button>
              </form>
            </details>
            """;
}
