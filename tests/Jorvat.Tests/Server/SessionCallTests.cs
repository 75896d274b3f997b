/*
 * Checks how the server handles sessions, names, saves, mail and web pages by calling it as a game
 * or a browser would. Nearly every test builds its own BackendRig, whose client is player 1, so
 * ids, gold and time start afresh; other players come from Join or from a new WireClient that
 * loads its options. Calls go through WireClient or Browser, and results are then read from the
 * answer, the rig's player or the backend itself. Time moves only where a test calls rig.Wait, so
 * limits are tested to the second. Numbers such as 1000 or 4001 are the error codes that the
 * server's answers carry.
 */
using System.Net;
using System.Text.Json.Nodes;
using Jorvat.Playtest;
using Jorvat.Relay.Wire;
using Jorvat.Server;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Tests.Server;

public sealed class SessionCallTests
{
    [Fact]
    public void A_visit_to_the_wrong_database_leaves_a_device_its_way_back()
    {
        using BackendRig right = new(),
            wrong = new();
        // The device belongs to player 1 of the other backend. Here it is unknown, so it gets
        // player 2, next to the rig's own player 1. The second visit must find that same player
        // instead of making a third, and the device must still be the one that opens the account
        // at home.
        WireClient visitor = new(wrong.Http) { Device = right.Client.Device };
        visitor.LoadOptions();
        visitor.LoadOptions();
        Assert.Equal((2, right.Client.Device), (visitor.Id, visitor.Device));
    }

    [Fact]
    public void A_device_keeps_its_player_and_a_token_names_only_its_own()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        WireClient again = new(rig.Http) { Device = rig.Client.Device },
            stranger = new(rig.Http) { Device = "made up" };
        // The known device leads back to player 1, while the invented one gets the next free id,
        // 2.
        again.LoadOptions();
        stranger.LoadOptions();

        Assert.Equal((1, 2), (again.Id, stranger.Id));
        Assert.True(rig.Backend.IsSessionOf("1", again.Token));
        Assert.False(rig.Backend.IsSessionOf("1", stranger.Token));
        // The relay is shown a pass worked out from the token. The pass proves the session to
        // IsSessionOf, but used as a token in a game call it must bring an error, so whoever sees
        // a pass cannot play with it.
        var pass = RelayProtocol.PassFor(again.Token);
        Assert.True(rig.Backend.IsSessionOf("1", pass));
        Assert.NotNull(new WireClient(rig.Http) { Token = pass }.Call("/player/pageTicket")["error"]);
        // Each alias would read as 1 if parsed as a number. Ids must match as text, or one player
        // could go by several names.
        Assert.All(["01", "+1", " 1"], alias => Assert.False(rig.Backend.IsSessionOf(alias, again.Token)));
        var profile = again.LoadProfile();
        Assert.Equal((5000, 0), ((int)profile["Silver"]!, (int)profile["Gold"]!));
        Assert.Equal(10, (double)profile["Fuel"]!);
        Assert.Equal(1, (int)profile["Veriz"]!["1"]!["tankId"]!);
        Assert.False((bool)profile["EULA"]!);
    }

    [Fact]
    public void A_save_keeps_settings_and_nothing_else_and_only_when_it_is_current()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        rig.Client.LoadProfile();
        // The save itself is taken: no profile comes back, and the map 705 is found stored further
        // down. Experience is named as unknown, and silver, gold and experience are later read
        // back unchanged.
        var answer = rig.Client.Save(
            new
            {
                Gold = 999,
                Silver = 99_999,
                Experience = 9999,
                Veriz = new { },
                LastMapId = 705,
            }
        );
        Assert.Null(answer["profile"]);
        Assert.Equal("Experience", (string?)answer["unknownSetting"]);

        // Only the session that made a save may have missed its answer.
        var before = rig.Client.SavedAt - 1;
        // Loading the options starts a new session, and the older SavedAt makes the next save look
        // as if it were built on an outdated state. The save must then be dropped and the stored
        // profile sent instead, so the map stays 705 and does not become 709.
        rig.Client.LoadOptions();
        rig.Client.SavedAt = before;
        var stored = rig.Client.Save(new { LastMapId = 709 })["profile"]!["data"]!;
        Assert.Equal((5000, 0), ((int)stored["Silver"]!, (int)stored["Gold"]!));
        Assert.Equal(0, (int)stored["Experience"]!);
        Assert.Equal(705, (int)stored["LastMapId"]!);

        // Gold changes on the server behind the client's back. The answer carries the profile
        // again, but this time the save counts too: gold 7 and map 702 stand side by side. A
        // returned profile is therefore no proof that a save was dropped.
        rig.Edit(player => player.Gold = 7);
        stored = rig.Client.Save(new { LastMapId = 702 })["profile"]!["data"]!;
        Assert.Equal((7, 702), ((int)stored["Gold"]!, (int)stored["LastMapId"]!));
    }

    [Theory]
    [InlineData("/player/save", "data={", 1000)]
    [InlineData("/player/save", "data=null", 1000)]
    [InlineData("/player/save", "data=[1]", 1000)]
    [InlineData("/player/save", """data={"Achievements":{"a":1,"a":2}}""", 1000)]
    [InlineData("/player/save", """data={"Achievements":[[[[[[[[[[1]]]]]]]]]]}""", 1000)]
    [InlineData("/player/save", """data={"Achievements":"\ud800"}""", 1000)]
    [InlineData("/player/save", """data={"Achievements":{"\ud800":1}}""", 1000)]
    [InlineData("/battle/start", """json={"tank":null,"mapId":701}""", 1000)]
    [InlineData("/battle/events", "battleId=1 events[]={}", 1000)]
    [InlineData("/shop/buyTank", "tankId=99999999999", 1000)]
    [InlineData("/shop/buyFullFuel", "token=wrong", 4001)]
    [InlineData("/shop/buyFullFuel", "token=", 1000)]
    [InlineData("/player/changeNickName", "nick=^Cff0000ffAnn", 1001)]
    [InlineData("/player/changeNickName", "nick=FifteenLetters1", 1001)]
    [InlineData("/player/changeNickName", "nick=...", 1001)]
    [InlineData("/player/changeNickName", "nick=\u3164\u3164", 1001)]
    [InlineData("/player/changeNickName", "nick=Ann\uFFA0", 1001)]
    [InlineData("/player/registration/register", "email=nobody", 1007)]
    [InlineData("/player/registration/register", "email=a@b.example\r\nBcc:c@d.example", 1007)]
    [InlineData("/player/feedback", "email=a@b.example message=", 1004)]
    public void Bad_input_is_refused_and_changes_nothing(string path, string fields, int error)
    {
        using var rig = new BackendRig();
        // lastTimestamp names the current save, so a bad /player/save is judged by its data and
        // not answered as outdated.
        Assert.Equal(
            error,
            rig.Refused(path, [.. BackendRig.Fields(fields), ("timestamp", 5), ("lastTimestamp", rig.Player.SavedAt)])
        );
    }

    /// <summary>
    /// Keys that differ only in case must both survive, in Latin and in Cyrillic, and so must a
    /// number too large for a double and an escaped null character. Both sides are written out by
    /// ToJsonString, so differences in spacing or escaping do not count.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"A":2}"""), InlineData("""[{"b":{"я":1e999,"Я":"\u0000"}}]""")]
    public void What_a_save_accepts_reads_back(string value)
    {
        using var rig = new BackendRig();
        rig.Client.LoadProfile();
        // With two dollar signs only double braces insert a value, so the single ones remain plain
        // JSON.
        rig.Client.Save($$"""{"CompletedTutorials":{{value}}}""");
        Assert.Equal(
            JsonNode.Parse(value)!.ToJsonString(),
            rig.Client.LoadProfile()["CompletedTutorials"]!.ToJsonString()
        );
    }

    /// <summary>
    /// Versions are compared number by number: 1.10 is newer than 1.9.0 although it sorts before it
    /// as text, and 2 equals 2.0.0. A game that sends no version is told to update. If the newest
    /// version is no number at all, any other text counts as older and only the same text is
    /// current.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9.0", true), InlineData("1.10", "", true), InlineData("beta", "1.0.0", true)]
    [InlineData("2.0.0", "2", false), InlineData("1.9", "1.10.0", false), InlineData("beta", "beta", false)]
    public void Only_an_older_game_is_told_to_update(string newest, string own, bool isTold)
    {
        using var rig = new BackendRig(editTuning: tuning =>
            tuning["options"]!["Version"] = new JsonObject { ["version"] = newest, ["important"] = 1 }
        );
        var notice = rig.Call("/options/load", ("version", own))["version"]!;
        // Without an update the notice is still there, but holds version 0 and important 0.
        Assert.Equal(isTold ? (newest, 1) : ("0", 0), ((string)notice["version"]!, (int)notice["important"]!));
    }

    [Fact]
    public void A_banned_player_is_told_so_and_kept_from_the_relay()
    {
        using var rig = new BackendRig();
        // The ban falls on a player who is already in the game, so the token handed out earlier
        // must stop counting at once, without waiting for the next start.
        rig.Edit(player => player.IsBanned = true);
        Assert.Equal(4000, rig.Refused("/options/load"));
        Assert.False(rig.Backend.IsSessionOf("1", rig.Client.Token));
    }

    [Fact]
    public void A_form_of_countless_fields_is_not_read_to_its_end()
    {
        // Repeats count as fields too: after first come MaxFields copies of a, which puts last
        // beyond the limit. A field that was not read gives an empty string, just like one that
        // was never sent.
        var form = new FormFields($"first=1&{string.Concat(Enumerable.Repeat("a=&", FormFields.MaxFields))}last=2");
        Assert.Equal(("1", ""), (form["first"], form["last"]));
    }

    [Fact]
    public void Only_a_second_name_costs_gold()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        // Gain gives the change in silver and gold. The first name is free, the second is refused
        // without gold and costs 10 with it, and asking for the name one already has costs
        // nothing.
        Assert.Equal((0, 0), rig.Gain("/player/changeNickName", ("nick", "Анна 7")));
        Assert.Equal(3000, rig.Refused("/player/changeNickName", ("nick", "Bob")));
        rig.Edit(player => player.Gold = 10);
        Assert.Equal((0, -10), rig.Gain("/player/changeNickName", ("nick", "Bob")));
        Assert.Equal((0, 0), rig.Gain("/player/changeNickName", ("nick", "Bob")));

        // A name that is taken gets a number, also when a lost answer makes the player ask again.
        var other = rig.Join();
        // Ten gold pay for exactly one change: "bob 2" is this player's free first name, the
        // repeated request costs nothing, and "Tanker1 2" takes the ten. Names clash regardless of
        // case, and Tanker1 counts as taken although player 1 is called Bob by now.
        rig.Backend.Edit(other.Id, player => player.Gold = 10);
        foreach (var (wanted, given) in new[] { ("bob", "bob 2"), ("bob", "bob 2"), ("Tanker1", "Tanker1 2") })
        {
            other.Call("/player/changeNickName", ("nick", wanted));
            Assert.Equal(given, rig.Backend.Read(other.Id).NickName);
        }
        Assert.Equal(0, rig.Backend.Read(other.Id).Gold);
    }

    [Fact]
    public void Everybody_who_wants_the_same_name_gets_a_number_of_his_own_and_keeps_it()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        var namesakes = Enumerable.Range(0, 12).Select(_ => rig.Join()).ToList();
        // The second round repeats every request, which must succeed without moving anybody to
        // another number.
        for (var time = 0; time < 2; time++)
            foreach (var player in namesakes)
                Assert.Equal(1, (int)player.Call("/player/changeNickName", ("nick", "Ярослав Мудр"))["status"]!);

        // A name has room for 14 characters. "Ярослав Мудр" has 12, so " 2" to " 9" just fit; "
        // 10" needs three, so the name itself loses its last letter.
        Assert.Equal(
            [
                "Ярослав Мудр",
                .. Enumerable.Range(2, 8).Select(number => $"Ярослав Мудр {number}"),
                "Ярослав Муд 10",
                "Ярослав Муд 11",
                "Ярослав Муд 12",
            ],
            namesakes.Select(player => rig.Backend.Read(player.Id).NickName)
        );
    }

    [Fact]
    public void A_mailed_password_moves_the_player_to_another_computer_and_no_secret_is_stored()
    {
        using var folder = new ScratchFolder();
        // There is no using here, because the rig is disposed by hand further down, before its
        // database file is read.
        var rig = new BackendRig(folder: folder.Path);
        var other = new WireClient(rig.Http);
        other.LoadOptions();
        // Null means that the login succeeded, as an answer then has no error field.
        int? LogIn(string password) =>
            (int?)other.Call("/player/login", ("email", "ann@tanks.example"), ("password", password))["error"];
        // Single fails unless the outbox holds exactly one letter, so a new letter must replace
        // the old one. The password is the last word of the text.
        string LastMail() =>
            File.ReadAllText(Directory.GetFiles(Path.Combine(folder.Path, "outbox")).Single()).Split(' ')[^1].Trim();

        // The address is registered with a capital and then refused to another player in small
        // letters: case does not make a new address.
        rig.Call("/player/registration/register", ("email", "Ann@tanks.example"));
        Assert.Equal(1006, (int)other.Call("/player/registration/register", ("email", "ann@tanks.example"))["error"]!);
        var first = LastMail();
        rig.Wait(1);
        Assert.Contains("ask", new Browser(rig.Http).Send("/public/resetPassword/", "email=ann%40tanks.example"));
        // Asking for a new password must not disable the old one, since anybody can ask. The first
        // password still works here, and the computer that was signed in before keeps its session.
        Assert.Equal([1008, null], new[] { "wrong", first }.Select(LogIn));
        Assert.True(rig.Backend.IsSessionOf("1", rig.Client.Token));

        // The first use of the new password shuts out the old one, and the computer that had it.
        var (ticket, browser) = (Browser.TicketTo("/public/profile/", rig.Client), new Browser(rig.Http));
        Assert.Contains("Tanker1", browser.Open("/public/profile/", rig.Client));
        Assert.Equal([null, null, 1008], new[] { LastMail(), LastMail(), first }.Select(LogIn));
        Assert.False(rig.Backend.IsSessionOf("1", rig.Client.Token));
        Assert.All([ticket, "/public/profile/"], address => Assert.Contains("Who are you?", browser.Open(address)));
        rig.Client.LoadOptions();
        // The old device no longer leads to player 1. Player 2 was made for the other computer at
        // the top, so the old one starts anew as player 3.
        Assert.Equal(3, rig.Client.Id);

        Assert.True(rig.Backend.IsSessionOf("1", other.Token));
        other.LoadOptions();
        other.LoadProfile();
        Assert.Equal(1, other.Id);
        // The client reports its own token to the log. Together with the database file this covers
        // both places where a secret might be left behind.
        rig.Call("/player/log", ("action", "savingFailed"), ("response", other.Token));
        rig.Dispose();
        var kept = File.ReadAllText(Path.Combine(folder.Path, "jorvat.db")) + Assert.Single(rig.Logged);
        // Finding the address, in small letters, also proves that the text searched for secrets is
        // the one that holds the player's data.
        Assert.Contains("ann@tanks.example", kept);
        Assert.All(
            [LastMail(), other.Token, RelayProtocol.PassFor(other.Token), other.Device],
            secret => Assert.DoesNotContain(secret, kept)
        );
    }

    [Fact]
    public void Reports_cannot_fill_the_log()
    {
        using var rig = new BackendRig();
        for (var report = 0; report < 1000; report++)
            rig.Call("/player/log", ("action", "savingFailed"));
        Assert.Equal(300, rig.Logged.Count);
    }

    [Fact]
    public void Players_behind_one_address_share_their_guesses()
    {
        using var rig = new BackendRig();
        // A hundred logins with real stretching would be slow, and no account exists whose
        // password would have to match.
        rig.Backend.Passwords = new QuickPasswords();
        var errors = Enumerable
            .Range(0, 100)
            .Select(_ => (int)rig.Join().Call("/player/login", ("email", "ann@tanks.example"))["error"]!);
        // Each guess comes from a new player, so no limit for one player is reached. The first 60
        // learn that the address is unknown, and from the 61st on the shared ration is used up.
        Assert.Equal([.. Enumerable.Repeat(1009, 60), .. Enumerable.Repeat(1000, 40)], errors);
    }

    [Fact]
    public void A_player_who_starts_his_game_again_and_again_keeps_only_his_newest_sessions()
    {
        using var rig = new BackendRig();
        var (first, starts) = (rig.Client.Token, 1);
        // The count begins at 1 for the session the rig already has. After 100 further starts it
        // stands at 101 and the first session is gone, so 100 sessions are kept. Without a limit
        // this loop would not end.
        for (; rig.Backend.IsSessionOf("1", first); starts++)
            rig.Client.LoadOptions();
        Assert.Equal(101, starts);
    }

    [Fact]
    public void Letters_and_guesses_are_rationed_without_locking_the_owner_out()
    {
        using var folder = new ScratchFolder();
        using var rig = new BackendRig(folder: folder.Path);
        string[] Letters() => Directory.GetFiles(Path.Combine(folder.Path, "outbox"));
        string MailedPassword() => File.ReadAllText(Letters().Single()).Split(' ')[^1].Trim();
        string PasswordAfter(int seconds)
        {
            rig.Wait(seconds);
            // The page is posted to directly, without a signature, as a browser form would do it.
            rig.Client.Post("/public/resetPassword/", "email=ann%40tanks.example", null).Dispose();
            return MailedPassword();
        }
        int? LogIn(WireClient caller, string password) =>
            (int?)caller.Call("/player/login", ("email", "ann@tanks.example"), ("password", password))["error"];
        var guesser = new WireClient(rig.Http);
        guesser.LoadOptions();
        // Before the registration the address is unknown, hence 1009 and not 1008. This guess
        // already counts as one of the guesser's tries.
        Assert.Equal(1009, LogIn(guesser, "guess"));
        rig.Call("/player/registration/register", ("email", "ann@tanks.example"));

        // With the guess made above, 14 more make 15 tries; the next is refused with 1000 whatever
        // the password.
        Assert.Equal(
            [.. Enumerable.Repeat(1008, 14), 1000],
            Enumerable.Range(0, 15).Select(_ => LogIn(guesser, "guess")!.Value)
        );
        // Who has no tries left learns nothing about an address.
        Assert.All(
            ["/player/login", "/player/registration/register"],
            path => Assert.Equal(1000, (int)guesser.Call(path, ("email", "ann@tanks.example"))["error"]!)
        );
        // The guesser has run out of tries on this address, yet the owner gets in from another
        // client with the mailed password.
        Assert.Null(LogIn(rig.Client, MailedPassword()));
        // The four requests fall 0, 0, 899 and 900 seconds after the first of them, and bring only
        // two different passwords between them.
        string[] offered = [.. new[] { 1, 0, 899, 1 }.Select(PasswordAfter).Distinct()];
        Assert.Equal(2, offered.Length);

        // Nobody spoils a letter that is still on its way by asking for another, which opens nothing once the first is used.
        Assert.Equal([null, 1008], offered.Select(password => LogIn(rig.Client, password)));
        Assert.Empty(Letters());
    }

    [Fact]
    public void A_notification_comes_at_its_level_and_its_gift_is_given_once()
    {
        using var rig = new BackendRig(PlayerPreset.Newcomer);
        void Acquire() => rig.Call("/player/notification/callback", ("id", 1), ("button", "Acquire"));
        // Asked for too early, the gift must neither be given nor be used up: the same call has to
        // work once the experience is there.
        Acquire();
        Assert.Empty(rig.Player.Consumables);

        rig.Edit(player => player.Experience = 1500);
        Assert.Single(rig.Client.LoadProfile()["Notifications"]!.AsArray());
        // The second click repeats the first, as after a lost answer. The count stays at 5, not
        // 10, and the notification is gone.
        Acquire();
        Acquire();
        Assert.Equal(5, rig.Player.Consumables[1]);
        Assert.Empty(rig.Client.LoadProfile()["Notifications"]!.AsArray());
    }

    /// <summary>
    /// Without the /en prefix the texts are Russian. In the last row %2f is an escaped slash, which
    /// must not lead out of the picture folder to the database.
    /// </summary>
    [Theory]
    [InlineData("/public/resetPassword/", HttpStatusCode.OK, "<form")]
    [InlineData("/en/eula", HttpStatusCode.OK, "Agreement"), InlineData("/eula", HttpStatusCode.OK, "Соглашение")]
    [
        InlineData("/en/privacy", HttpStatusCode.OK, "Privacy"),
        InlineData("/privacy", HttpStatusCode.OK, "Конфиденциальность")
    ]
    [InlineData("/pictures/..%2fjorvat.db", HttpStatusCode.NotFound, "No such page")]
    public void Pages_are_served(string address, HttpStatusCode status, string text)
    {
        using var rig = new BackendRig();
        var browser = new Browser(rig.Http);
        Assert.Contains(text, browser.Open(address));
        Assert.Equal(status, browser.Status);
    }

    [Fact]
    public void A_ticket_lets_one_browser_in_and_soon()
    {
        using var rig = new BackendRig();
        const string Page = "/public/profile/";
        // A double click in the game opens two tabs.
        string[] tickets = [Browser.TicketTo(Page, rig.Client), Browser.TicketTo(Page, rig.Client) + "&type=a%26b"];
        var browser = new Browser(rig.Http);
        // Each ticket is opened twice in the same browser, so a used ticket still works for the
        // browser that used it. The page's address then keeps the type, still escaped, but no
        // longer shows the token.
        Assert.All([.. tickets, .. tickets], ticket => Assert.Contains("Tanker1", browser.Open(ticket)));
        Assert.Equal(Page + "?type=a%26b", browser.Address);

        var late = Browser.TicketTo(Page, rig.Client);
        rig.Wait(301);
        // Every ticket is tried in a fresh browser without a cookie: the used ones and the unused
        // one, which is 301 seconds old, must all fail.
        Assert.All([.. tickets, late], ticket => Assert.DoesNotContain("Tanker1", new Browser(rig.Http).Open(ticket)));
        // The cookie has its end as well: a day later the first browser has to sign in again.
        rig.Wait(24 * 3600);
        Assert.DoesNotContain("Tanker1", browser.Open(Page));
    }

    /// <summary>
    /// Browsers send none when the user opens an address himself, for example from the game, and
    /// only then may a ticket replace the player who is signed in. Otherwise a link from elsewhere
    /// would have the visitor act as the one who made it.
    /// </summary>
    [Theory]
    [InlineData("none", "Tanker2"), InlineData("cross-site", "Tanker1"), InlineData("same-site", "Tanker1")]
    public void No_link_on_another_site_puts_its_makers_name_on_what_a_visitor_does(string leader, string shown)
    {
        using var rig = new BackendRig();
        const string Page = "/public/profile/";
        var browser = new Browser(rig.Http);
        browser.Open(Page, rig.Client);
        var link = Browser.TicketTo(Page, rig.Join());

        // The header is added only now, so signing in and fetching the ticket go without it.
        rig.Http.DefaultRequestHeaders.Add("Sec-Fetch-Site", leader);
        Assert.Contains(shown, browser.Open(link));
    }

    [Fact]
    public void Neither_the_address_nor_the_cookie_of_a_page_opens_the_account()
    {
        using var rig = new BackendRig();
        var browser = new Browser(rig.Http);
        browser.Open("/public/profile/myClan", rig.Client);
        Assert.Equal("/public/profile/myClan", browser.Address);
        // The cookie holds a token of its own that is useless to the game and the relay. The last
        // step tries the reverse: the game's token put into the cookie opens no page either.
        var token = browser.Cookie.Split('=')[1];
        Assert.Equal(4001, (int)new WireClient(rig.Http) { Token = token }.Call("/player/save")["error"]!);
        Assert.False(rig.Backend.IsSessionOf("1", token));
        browser.Cookie = browser.Cookie.Replace(token, rig.Client.Token);
        Assert.Contains("Who are you?", browser.Open(browser.Address));
    }

    [Theory]
    // Kestrel hands on backslashes, which a browser takes for slashes.
    [InlineData(@"/public/profile/..\..\\elsewhere.example")]
    [InlineData("//elsewhere.example/")]
    public void A_ticket_leads_to_no_other_site(string path)
    {
        using var rig = new BackendRig();
        // The request goes straight to the backend, as an HTTP client might tidy up the path
        // first.
        var location = rig.Backend.Answer(new("GET", path, "?token=", null, [])).Location!;
        // Uri resolves the redirect much as a browser does and also takes backslashes for slashes,
        // so a location that leaves the site shows up as another host.
        Assert.Equal("backend", new Uri(new("http://backend"), location).Host);
    }

    [Fact]
    public void A_lengthened_body_and_a_heap_of_settings_are_refused()
    {
        using var rig = new BackendRig();
        var body = $"token={rig.Client.Token}&reload=1\u0080&a=b";
        // The signature is made for this very body, so the refusal must come from what the body
        // contains.
        var signature = rig.Client.Sign(body);
        Assert.Equal(HttpStatusCode.Forbidden, rig.Client.Post("/player/save", body, signature).StatusCode);

        // Four settings of 7000 letters make a save of 28,000. The timestamps below are in order,
        // so the data alone is the reason for the refusal.
        var heap = new[] { "Achievements", "GameMode", "LastMapId", "Invert" }.ToDictionary(
            key => key,
            _ => new string('a', 7000)
        );
        rig.Refused(
            "/player/save",
            ("lastTimestamp", rig.Player.SavedAt),
            ("timestamp", rig.Player.SavedAt + 1),
            ("data", System.Text.Json.JsonSerializer.Serialize(heap))
        );
    }

    /// <summary>
    /// A path leads through the tuning to one value, and the value is JSON text, so strings bring
    /// their own quotes. The error must name the faulty spot: for example, the second tank gets id
    /// 1, which the first already has, and the message speaks of unique.
    /// </summary>
    [Theory]
    [InlineData("options/HangarController/refuellingTime", "0", "refuellingTime")]
    [InlineData("options/GameData/battleDuration", "\"long\"", "battleDuration")]
    [InlineData("options/GameData/maxPlayers", "300", "maxPlayers")]
    [InlineData("options/Chat", "null", "Chat")]
    [InlineData("options/Maps/1/tutorMap", "true", "tutorial")]
    [InlineData("catalogue/tanks/1/id", "1", "unique")]
    [InlineData("catalogue/tanks/1/price", "null", "tanks[1].price")]
    [InlineData("catalogue/decals/0/pricesToGroups", "[]", "every group")]
    [InlineData("store/baseKits/0/goods/vehicle", "77", "vehicle 77")]
    [InlineData("store/starterKits/korvix.vip_kit/vipDays", "7", "30 days")]
    [InlineData("battles/quests/0/0/name", "\"Luck\"", "Luck")]
    public void Wrong_tuning_stops_the_start_and_is_named(string path, string value, string hint)
    {
        var steps = path.Split('/');
        // A number is an index only where the node is an array and a key otherwise. The last step
        // is looked up as a key, so a path must end in a name.
        void Spoil(JsonNode tuning) =>
            steps[..^1].Aggregate(tuning, (node, step) => (node is JsonArray ? node[int.Parse(step)] : node[step])!)[
                steps[^1]
            ] = JsonNode.Parse(value);

        Assert.Contains(
            hint,
            Assert.Throws<ServerStartException>(() => new GameBackend(new() { EditTuning = Spoil })).Message
        );
    }

    sealed class QuickPasswords : Passwords
    {
        /// <summary>
        /// Skips the costly stretching and ignores the password: with the same salt every password
        /// gives the same bytes. It therefore suits only tests in which no password has to be told
        /// from another.
        /// </summary>
        protected override byte[] Stretch(string password, byte[] salt, int iterations) => salt;
    }
}
