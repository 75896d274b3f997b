/*
 * Leads one client through server choice, notifications, chat, scores, settings, a battle, the
 * shop and the other pages, and collects what ScreenChecks finds wrong at each stop. The
 * constructor joins the client with the locale of the language, and Walk then plays the whole
 * route once and returns the faults. Its order matters: AddCompany writes friends, clan and
 * messages into the server's database before the visits that show them. Nearly all stops go
 * through Look, which plays the steps and then checks the screen.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server.Chat;
using Jorvat.Server.Players;
using FriendStatus = Jorvat.Server.Friends.FriendStatus;

namespace Jorvat.Tests.Scenes;

/// <summary>
/// One player's walk through the game's screens in one language, which notes what does not fit. His window is 16:9:
/// no other gives the interface less room.
/// </summary>
sealed class LanguageTour : IDisposable
{
    /// <summary>
    /// Each language under test needs an entry here, or the constructor throws when it looks up the
    /// locale.
    /// </summary>
    static readonly Dictionary<string, string> Locales = new()
    {
        ["English"] = "en-US",
        ["Russian"] = "ru-RU",
        ["German"] = "de-DE",
        ["French"] = "fr-FR",
        ["Italian"] = "it-IT",
        ["Spanish"] = "es-ES",
        ["Portuguese"] = "pt-BR",
        ["Vietnamese"] = "vi-VN",
        ["Chinese"] = "zh-CN",
        ["Japanese"] = "ja-JP",
        ["Korean"] = "ko-KR",
    };

    /// <summary>
    /// The practice networks are switched on for the server here and for the client in the
    /// constructor.
    /// </summary>
    readonly Testbed bed = new(server: settings => settings with { PracticeNetworks = true });
    readonly List<string> faults = [];
    readonly string language;
    readonly GameClient player;

    public LanguageTour(string language)
    {
        this.language = language;
        player = bed.Join(
            new()
            {
                Locale = Locales[language],
                Width = 1920,
                Height = 1080,
                ChoosesServer = true,
                PracticeNetworks = true,
            }
        );
    }

    public List<string> Walk()
    {
        // The choice of server comes before the main page and is seen only here, so it is checked
        // before the click that leaves it.
        Look("until shown btnServer_Europe wait 1", "click btnServer_Europe until page MainMenu wait 1");
        // If the locale had led to another language, the whole walk would check the wrong texts.
        Assert.Equal(language, player.Get(() => $"{Localizer.Language}"));
        var friend = AddCompany();
        ReadNotifications();
        VisitChat();
        VisitScores();
        player.Do(() => PlayerInfo.Instance!.Show(friend, "戦車兵"));
        Look("until page PlayerInfo wait 0.5", "click btnClosePlayerInfo until page MainMenu");
        Look("click btnSquad until shown btnSquadAdd", "click btnSquadDissolve wait 0.5");
        player.Play("go home");
        LinkNetwork();
        Fight();
        VisitPages();
        return faults;
    }

    public void Dispose() => bed.Dispose();

    /// <summary>A clan, a friend who writes in every script, and an applicant.</summary>
    int AddCompany()
    {
        var database = bed.Backend.Database;
        var now = bed.Backend.Now;
        // The names are in scripts that most of the languages do not use, so the screens have to
        // cope with foreign letters as well.
        var (friend, stranger) = (AddPlayer("戦車兵"), AddPlayer("전차병"));
        database.SetStatus(1, friend, FriendStatus.Accepted, now);
        // A friendship is accepted from both sides. The stranger's stays pending from his side
        // alone, which makes him an applicant.
        database.SetStatus(friend, 1, FriendStatus.Accepted, now);
        database.SetStatus(stranger, 1, FriendStatus.Pending, now);
        var clan = database.AddClan("钢铁刺猬", "", "ClanEmblem1");
        database.AddMember(clan, 1);
        database.AddMember(clan, friend);
        database.AddClanRequest(clan, stranger, now);
        database.AddMessage(RoomKeys.Everyone, friend, now, "你好！よろしく。안녕하세요, xin chào, привет", 500);
        bed.Backend.Edit(
            1,
            state =>
            {
                state.Region = "North";
                state.City = "Port";
                state.Privilege = Privilege.Moderator;
            }
        );
        return friend;
    }

    /// <summary>
    /// Makes a player the way a game would, by a first call to the backend over its in-process
    /// handler. Only after LoadOptions does he have an id, under which his name can then be
    /// changed.
    /// </summary>
    int AddPlayer(string name)
    {
        using var http = new HttpClient(bed.Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        var other = new WireClient(http);
        other.LoadOptions();
        bed.Backend.Edit(other.Id, state => state.NickName = name);
        return other.Id;
    }

    void ReadNotifications()
    {
        // With no notification answered, the restarted client shows them again.
        bed.Backend.Edit(1, state => state.AnsweredNotifications.Clear());
        player.Restart();
        Look($"until page {NotificationsManager.PageName} wait 3");
        var header = bed.Backend.Tuning.Notifications[0].Header;
        var translated = bed.Backend.Tuning.Wording.For(bed.Backend.Read(1), header);
        // In any language but English the header must differ from the English one, so a missing
        // translation cannot pass as a translated one.
        Assert.Equal(language == "English", translated == header);
        // Looks for the text among the labels in view, which shows that the client was sent the
        // translation and displays it.
        Assert.True(player.Get(() => UiTree.InView<Label>().Any(label => label.Text == translated)), translated);
        player.Play("go home");
    }

    void VisitChat()
    {
        Look("click btnChat wait 0.2 click tabClan wait 0.2", "click tabCountry wait 0.2", "click btnSender");
        Look("click btnTabsRight wait 0.2 click tabFriends wait 0.2", "click btnCloseChat wait 0.5");
    }

    void VisitScores()
    {
        // Until the scores have arrived there would be little text on the page to check.
        Look("until ScoresController.Instance.IsScoresReceived click btnScores wait 0.5");
        Look("click btnWeeklyAwards until page WeeklyAwardsInfo", "click btnOk until page MainMenu");
        Look("click btnNextPeriod", "click btnPreviousPeriod");
        // Each of the five presses is a stop of its own, so every area reached is checked before
        // the next.
        Look([.. Enumerable.Repeat("click btnNextArea", 5), "click btnScores wait 0.5"]);
    }

    void LinkNetwork()
    {
        Look("click btnSettings click tabProfile wait 0.2", "click btnLoginFacebook until shown btnPracticeConfirm");
        // Confirming the link loads the game anew, so the walk waits for the loading scene first
        // and then for the hangar. Waiting for the hangar alone could end at once, in the one
        // being left.
        Look("click btnPracticeConfirm until scene Loading", "until scene Hangar wait 3 go home");
    }

    void Fight()
    {
        Look("choose 701 Team", "click ConsumablesPage/btnToBattle until BattleController.PlayerInBattle wait 1");
        Look("hold Escape 0.1 wait 0.5", "go home");
    }

    void VisitPages()
    {
        faults.AddRange(ScreenChecks.InEveryShopView(player));
        player.Play("go home click btnPullPanel wait 1");
        faults.AddRange(ScreenChecks.OnEveryPage(player, ScreenChecks.AtThisSize));
        // Opened from code, so there are no steps to play: the wait of 0 below only brings on the
        // check.
        player.Do(AcceptBox.Show);
        Look("wait 0");
    }

    /// <summary>
    /// Checks once after each argument, not after each step. What is passed as one string is seen
    /// only in its final state, so a screen that should be checked needs a string that ends on it.
    /// </summary>
    void Look(params string[] stops)
    {
        foreach (var steps in stops)
            faults.AddRange(ScreenChecks.AtThisSize(player.Play(steps)));
    }
}
