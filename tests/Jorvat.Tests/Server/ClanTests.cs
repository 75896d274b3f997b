/*
 * Plays the life of clans on a test backend from both sides a player has: calls of the game
 * through WireClient, and forms on the profile pages through Browser. Applying, approving and
 * rejecting are mostly calls, while founding, leaving and removing are forms, sent by Found and
 * Sends. A form needs the cookie and key of a page opened before, so BrowserOf opens one for each
 * player and keeps it. Results are read from the profile, from the answer to a save, from the page
 * shown after a form, or from the database.
 */
using System.Net;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Jorvat.Playtest;
using Jorvat.Server;

namespace Jorvat.Tests.Server;

public sealed class ClanTests : IDisposable
{
    const string Pages = "/public/profile/";
    /// <summary>
    /// The id that the first clan gets in a new database. A test that relies on it must let Ann
    /// found hers before anyone else.
    /// </summary>
    const int FirstClan = 1;

    /// <summary>
    /// Three places are few enough for four players to fill the clan and leave one outside.
    /// </summary>
    readonly BackendRig rig = new(editTuning: tuning => tuning["options"]!["ClanSettings"]!["maxMembers"] = 3);
    /// <summary>
    /// The keys are the names used in the steps, and the expected members are listed in the order
    /// in which they are added here.
    /// </summary>
    readonly Dictionary<string, WireClient> players;
    /// <summary>
    /// Filled by BrowserOf on first use. A player keeps one browser through the test, as it holds
    /// his cookie and the latest key.
    /// </summary>
    readonly Dictionary<WireClient, Browser> browsers = [];

    public ClanTests() => players = new[] { "ann", "bob", "cat", "dan" }.ToDictionary(name => name, _ => rig.Join());

    public void Dispose() => rig.Dispose();

    /// <summary>
    /// Ann has founded a clan of three places. A step is who does what to whom; with "!" it must be refused. "again" repeats
    /// a player's last call or form of that kind, as after a lost answer.
    /// </summary>
    [Theory]
    [InlineData(
        "bob:apply bob:again:apply ann:approve:bob ann:again:approve bob:again:apply cat:apply bob:approve:cat",
        "ann bob cat"
    )]
    [InlineData("bob:apply ann:approve:bob ann:reject:bob! ann:remove:bob ann:again:remove ann:approve:bob!", "ann")]
    [InlineData("bob:apply ann:approve:bob bob:leave bob:again:leave bob:apply ann:approve:bob", "ann bob")]
    [InlineData("cat:apply ann:approve:cat cat:leave cat:found cat:again:found cat:again:leave cat:apply!", "ann")]
    [InlineData("bob:apply bob:approve:bob! cat:found cat:approve:bob! cat:reject:bob!", "ann")]
    [InlineData("bob:apply ann:reject:bob ann:reject:bob bob:apply! ann:approve:bob", "ann bob")]
    [InlineData("bob:apply ann:reject:bob bob:found bob:leave bob:apply!", "ann")]
    [InlineData("bob:apply ann:reject:bob bob:wait ann:approve:bob! bob:apply ann:approve:bob", "ann bob")]
    [InlineData("bob:apply bob:found ann:approve:bob! bob:apply! ann:found!", "ann")]
    [InlineData(
        "bob:apply cat:apply dan:apply ann:approve:bob ann:approve:cat ann:approve:dan! dan:apply!",
        "ann bob cat"
    )]
    [InlineData("bob:apply ann:approve:bob bob:remove:ann! cat:found cat:remove:bob! ann:remove:bob", "ann")]
    [InlineData("bob:apply cat:apply ann:approve:cat ann:approve:bob ann:leave bob:remove:cat! cat:remove:bob", "cat")]
    [InlineData("bob:apply ann:leave ann:again:leave ann:found ann:approve:bob! cat:apply!", "")]
    public void Only_members_admit_and_only_the_leader_removes(string steps, string members)
    {
        Found(players["ann"], "Iron Fist");
        // Keeps the id of a player's last request even when the request is gone, so that a later
        // step can try to approve or reject it once more.
        var requests = new Dictionary<string, int>();
        // Holds each player's last act of a kind. A stored act keeps the variables of its own
        // step, so "again" sends what was sent then.
        var acts = new Dictionary<(string, string), Func<bool>>();
        foreach (var step in steps.Split(' '))
        {
            // "bob:remove:ann!" gives bob, remove and ann. With "again" the last word is the act
            // to repeat, and in a step of two words it is the act itself and is not used as a
            // target.
            var words = step.TrimEnd('!').Split(':');
            var player = players[words[0]];
            var target = words[^1];
            // An hour is enough for a rejection to lose its effect: the old request can no longer
            // be approved, but the player may apply anew.
            if (words[1] == "wait")
                rig.Wait(3600);
            // Read before the act and kept with it. In "cat:leave cat:found cat:again:leave" the
            // repeat still names clan 1, so it does not take Cat out of the clan she has founded
            // since, and her application is then refused.
            var clan = rig.Backend.Database.ClanIdOf(player.Id);
            if (words[1] != "again")
                acts[(words[0], words[1])] = Act;
            var act = words[1] == "again" ? acts[(words[0], target)] : Act;
            // An act must succeed exactly when its step has no "!". The step is given as the
            // message, to show which one of the row failed.
            Assert.True(act() != step.EndsWith('!'), step);
            // Looks only for a request of the player who acted. After "ann:approve:bob" Bob's id
            // therefore stays, and "ann:reject:bob!" can use it.
            if (rig.Backend.Database.FindClanRequest(FirstClan, player.Id) is { } request)
                requests[words[0]] = request.Id;

            // The request's id is looked up when the act runs, whereas the words, the player and
            // the clan are those of the step that made it.
            bool Act() =>
                words[1] switch
                {
                    "apply" => Succeeds(player.Call("/player/addClanRequest", ("clanId", FirstClan))),
                    "approve" or "reject" => Succeeds(
                        player.Call($"/player/{words[1]}ClanRequest", ("requestId", requests[target]))
                    ),
                    "found" => Found(player, $"Clan of {words[0]}"),
                    "leave" => Sends(player, $"action=leave&clanId={clan}"),
                    "remove" => Sends(player, $"action=remove&playerId={players[target].Id}"),
                    _ => true,
                };
        }

        // Goes by what each game is told in its profile. A player without a clan has an empty
        // ClanInfo, whose missing id equals no number, and a clan that all have left gives an
        // empty string.
        var inClan = players.Where(player => (int?)player.Value.LoadProfile()["ClanInfo"]!["id"] == FirstClan);
        Assert.Equal(members, string.Join(' ', inClan.Select(player => player.Key)));
    }

    [Fact]
    public void A_running_game_hears_of_its_clan_with_the_next_save()
    {
        var (ann, bob) = (players["ann"], players["bob"]);
        // A profile loaded at the start always has the entry, as an empty object while there is no
        // clan.
        Assert.All([ann, bob], player => Assert.Equal("{}", player.LoadProfile()["ClanInfo"]!.ToJsonString()));

        Found(ann, " Iron   Fist ");
        // The spaces around the name are gone and those inside are reduced to one.
        Assert.Equal("Iron Fist", (string?)ClanAfterSave(ann)!["name"]);
        // The clan's page is found by its name in small letters, and its form applies just as the
        // game's call does.
        Assert.Contains("waiting for an answer", Send(bob, "searchClans/iron fist", "action=apply&clanId=1"));
        ann.Call(
            "/player/approveClanRequest",
            ("requestId", rig.Backend.Database.PendingClanRequests(FirstClan).Single().Id)
        );

        const string Clan =
            """{"id":1,"name":"Iron Fist","slogan":"","image":"ClanEmblem3","place":1,"score":1200000,"membersCount":2}""";
        // The first save after the approval brings Bob his clan, and another player who looks at
        // him gets the same data. The next save brings nothing, as his game already knows.
        Assert.Equal(Clan, ClanAfterSave(bob)!.ToJsonString());
        Assert.Equal(Clan, rig.Call("/player/info", ("playerId", bob.Id))["player"]!["clan"]!.ToJsonString());
        Assert.Null(ClanAfterSave(bob));

        Sends(ann, $"action=remove&playerId={bob.Id}");
        // Leaving is news too: an empty object tells the game to drop the clan, where no entry at
        // all would mean no change.
        Assert.Equal("{}", ClanAfterSave(bob)!.ToJsonString());
    }

    /// <summary>
    /// A name counts as taken whatever its case, and dots or an invisible letter do not make one.
    /// The name with quotes and a tag is refused as well, and comes back in the form's field as
    /// escaped text. Each row looks for the words that belong to its own reason.
    /// </summary>
    [Theory]
    [InlineData("name=СТАЛЬНОЙ+кулак&emblem=ClanEmblem1", "Another clan has this name")]
    [InlineData("name=ab&emblem=ClanEmblem1", "A name has 3 to 16")]
    [InlineData("name=...&emblem=ClanEmblem1", "A name has 3 to 16")]
    [InlineData("name=Wolves\u3164&emblem=ClanEmblem1", "A name has 3 to 16")]
    [InlineData("name=a/b%2525&emblem=ClanEmblem1", "A name has 3 to 16")]
    [InlineData("name=\"><b>^CFF&emblem=ClanEmblem1", "value=\"&quot;&gt;&lt;b&gt;^CFF\"")]
    [InlineData("name=Wolves&slogan=two%0Alines&emblem=ClanEmblem1", "A motto is one line")]
    [InlineData("name=Wolves&emblem=btnFromTopPanel", "You cannot do that")]
    public void A_refused_form_says_why_and_founds_nothing(string fields, string shown)
    {
        // Takes the name for the first row, and is the one clan that may exist at the end.
        Found(players["ann"], "Стальной кулак");

        Assert.Contains(shown, Send(players["bob"], "myClan", "action=create&" + fields));

        Assert.Single(rig.Backend.Database.SearchClans("", 9));
    }

    [Fact]
    public void Only_a_form_of_the_players_own_page_changes_anything()
    {
        var (ann, bob, cat) = (players["ann"], players["bob"], players["cat"]);
        Found(ann, "Iron Fist");
        var page = BrowserOf(ann);
        // Bob and Cat open their pages while they still may, so that what follows meets a browser
        // with a valid cookie and key.
        BrowserOf(bob);
        BrowserOf(cat);
        rig.Backend.Edit(bob.Id, player => player.Experience = 0);
        rig.Backend.Edit(cat.Id, player => player.IsBanned = true);

        // The action stands in the address and not in a sent form, so opening it must not take Ann
        // out.
        page.Open($"{Pages}myClan?action=leave&clanId=1");
        Assert.False(Found(bob, "Wolves") || Succeeds(bob.Call("/player/addClanRequest", ("clanId", FirstClan))));
        // The result is not used, since Sends looks only for an alert. The status of Cat's browser
        // tells that she was kept out.
        Found(cat, "Wolves");
        Assert.Equal(HttpStatusCode.Forbidden, browsers[cat].Status);
        // Neither another site, nor what the browser still shows of another player.
        new Browser(rig.Http) { Cookie = page.Cookie }.Send(Pages + "myClan", "action=leave&clanId=1");
        // Now the cookie is Bob's while the key is still from Ann's page, and the two must belong
        // together.
        page.Cookie = browsers[bob].Cookie;
        page.Send(Pages + "myClan", "action=create&name=Wolves&emblem=ClanEmblem1");

        // One clan with one member shows at once that Ann has not left and that nobody has founded
        // another.
        Assert.Equal(1, rig.Backend.Database.SearchClans("", 9).Single().MembersCount);
    }

    [Fact]
    public void What_has_become_of_a_form_is_told_once_on_a_page_that_can_be_loaded_again()
    {
        var ann = BrowserOf(players["ann"]);
        // The browser follows the redirect after the form, so the message is read on the page it
        // leads to. That page has a plain address, and loading it again repeats neither the form
        // nor the message.
        Assert.Contains("is founded", ann.Send(Pages + "myClan", "action=create&name=Iron+Fist&emblem=ClanEmblem1"));
        Assert.Equal((Pages + "myClan", HttpStatusCode.OK), (ann.Address, ann.Status));
        Assert.DoesNotContain("is founded", ann.Open(ann.Address));
    }

    [Fact]
    public void The_list_of_clans_goes_on_from_page_to_page()
    {
        var database = rig.Backend.Database;
        database.Transact(() =>
        {
            for (var clan = 1; clan <= 120; clan++)
                database.AddClan($"Clan {clan}", "", "ClanEmblem1");
        });
        var browser = BrowserOf(players["ann"]);
        var list = browser.Open($"{Pages}searchClans?name=clan");
        List<string> found = [];
        while (true)
        {
            // Collects the names from the links of each page and goes on until a page has no
            // "Next". 120 names, all distinct, mean that no clan was lost or shown twice where two
            // pages meet.
            found.AddRange(Regex.Matches(list, @">(Clan \d+)</a>").Select(match => match.Groups[1].Value));
            if (Regex.Match(list, """href="([^"]+)">Next""") is not { Success: true } next)
                break;
            // The address stands in an attribute, where "&" is written as an entity, and must be
            // decoded before it is opened.
            list = browser.Open(WebUtility.HtmlDecode(next.Groups[1].Value));
        }
        Assert.Equal((120, 120), (found.Count, found.Distinct().Count()));
    }

    /// <summary>
    /// Runs once inside the process and once over a real connection, as a name outside ASCII in an
    /// address has to survive both ways.
    /// </summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_Cyrillic_name_leads_to_its_page_on_which_foreign_text_is_only_text(bool isOverSocket)
    {
        using var server = JorvatServer.Start(new() { NewPlayers = PlayerPreset.Veteran });
        using var http = new HttpClient(
            isOverSocket
                ? new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }
                : server.Backend.CreateHandler()
        );
        http.BaseAddress = server.Address;
        var player = new WireClient(http);
        player.LoadOptions();
        player.LoadProfile();
        // Chooses the language of the pages, which is why the button for leaving is looked for in
        // Russian below.
        player.Save(new { LanguageIndex = 1 });
        var browser = new Browser(http);
        browser.Open(Pages + "myClan", player);
        browser.Send(Pages + "myClan", "action=create&name=Стальной+кулак&slogan=<script>&emblem=ClanEmblem1");

        // The list must link to the clan in this very form, with each byte of the name's UTF-8
        // percent-encoded where needed.
        var page = $"{Pages}searchClans/{Uri.EscapeDataString("Стальной кулак")}";
        var (list, clan) = (browser.Open(Pages + "searchClans"), browser.Open(page, player));

        Assert.Contains($"href=\"{page}\"", list);
        Assert.Contains("Покинуть клан", clan);
        Assert.All([list, clan], text => Assert.Contains("&lt;script&gt;", text));
        // No clan has this longer name, so a page must be found by the whole name and not by its
        // beginning.
        browser.Open(page + "2");
        Assert.Equal(HttpStatusCode.NotFound, browser.Status);
        // The search finds a part from the middle of the name in any case of Cyrillic letters, and
        // takes "%" as a plain character, not as a wildcard.
        Assert.Single(server.Backend.Database.SearchClans("НОЙ К", 9));
        Assert.Empty(server.Backend.Database.SearchClans("%", 9));
    }

    static bool Succeeds(JsonNode answer) => (int)answer["status"]! == 1;

    /// <summary>
    /// Saves nothing new and gives the clan from the answer, or null when the answer has no profile
    /// or no such entry in it.
    /// </summary>
    static JsonNode? ClanAfterSave(WireClient player) => player.Save(new { })["profile"]?["data"]!["ClanInfo"];

    bool Found(WireClient player, string name) => Sends(player, $"action=create&name={name}&emblem=ClanEmblem3");

    /// <summary>
    /// A refusal is shown as an alert on the page that comes back, so a page without one counts as
    /// success, whatever its status.
    /// </summary>
    bool Sends(WireClient player, string form) => !Send(player, "myClan", form).Contains("role=\"alert\"");

    string Send(WireClient player, string page, string form) => BrowserOf(player).Send(Pages + page, form);

    /// <summary>The one in which the player has first opened the page of his clan, or the form for a new one.</summary>
    Browser BrowserOf(WireClient player)
    {
        // The page has to be opened before the first form, as it gives the browser its cookie and
        // key. Later forms use the same browser, with the key of the page it saw last.
        if (!browsers.TryGetValue(player, out var browser))
        {
            browsers[player] = browser = new(rig.Http);
            browser.Open(Pages + "myClan", player);
        }
        return browser;
    }
}
