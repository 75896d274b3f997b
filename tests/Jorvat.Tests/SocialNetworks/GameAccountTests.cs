/*
 * Plays the game account page from the player's side: registering, logging in on another computer,
 * recovering a password and moving between a social network and the account. Most tests run a real
 * backend in a Testbed and drive clients with short scripts given to Play, then compare what
 * client and backend know. Where a password is needed, the server's data goes to a scratch folder,
 * so that MailedPassword can take it from the letter. TakeMessage reads and closes the message box
 * that ends an attempt.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.SocialNetworks;
using Jorvat.Scenes.Ui;
using Jorvat.Server;
using Jorvat.Tests.Backend;
using Jorvat.Tests.Battle;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.SocialNetworks;

public class GameAccountTests
{
    /// <summary>
    /// Starts from the main menu. The waits give each page time to open before the next click.
    /// </summary>
    const string OpenPage = "click btnSettings click tabProfile wait 0.1 click btnOpenGameAccount wait 0.1";
    const string Address = "click inputAccountEmail type ann@example.org";

    [Fact]
    public void A_registered_player_is_himself_on_a_new_computer_with_his_friends_and_clan()
    {
        using var folder = new ScratchFolder();
        using var bed = new Testbed(server: settings => settings with { DataFolder = folder.Path });
        // Both buttons are pressed while the fields are empty, which must not reach the backend.
        var home = bed.Join().Play($"until page MainMenu {OpenPage} click btnAccountRegister click btnAccountLogin");
        Assert.DoesNotContain(home.Web.Calls, path => path is "/player/login" or "/player/registration/register");
        home.Play(
            $"wait 1 {Address} click btnAccountRegister until MessageBox.IsShown click btnOk until page MainMenu"
        );
        // After a restart the page already holds the address that was registered.
        Assert.Equal("ann@example.org", home.Restart().Play($"until page MainMenu {OpenPage}").Get(TypedAddress));
        home.Kill();
        var password = MailedPassword(folder);

        // Joins only to create player 2, who becomes the friend below.
        bed.Join().Play("wait 1").Kill();
        var database = bed.Backend.Database;
        database.Transact(() =>
        {
            database.AddMember(database.AddClan("Owls", "", "ClanEmblem1"), 1);
            // Friendship is stored once for each direction, so both have to be set.
            database.SetStatus(1, 2, Jorvat.Server.Friends.FriendStatus.Accepted, bed.Backend.Now);
            database.SetStatus(2, 1, Jorvat.Server.Friends.FriendStatus.Accepted, bed.Backend.Now);
            return true;
        });

        // A newcomer can reach the log-in from the agreement. Closing the page without logging in
        // must lead back to the agreement rather than into the game.
        var away = bed.Join(new() { Player = PlayerPreset.Newcomer })
            .Play("follow Agreement click btnAgreementLogin wait 0.5 click btnClose wait 0.5");
        Assert.True(away.Get(() => AcceptBox.IsShown));
        away.Play($"click btnAgreementLogin wait 0.5 {Address} click btnAccountRegister");
        Assert.Equal("This address is already registered.", TakeMessage(away));
        away.Play("click inputPassword type x click btnAccountLogin");
        Assert.Equal("The password is wrong.", TakeMessage(away));
        // The wrong password is still in the field and has to be deleted first.
        away.Play($"click inputPassword hold Backspace 0 type {password} click btnAccountLogin");
        away.Play("until scene Loading until page MainMenu wait 2");
        Assert.Equal((1, "Owls", true), away.Get(Identity));
        away.Play("battle 701 Team");
        // The identity must outlast a battle and a restart, so it is not merely held in the memory
        // of the first session.
        Assert.Equal((1, "Owls", true), away.Restart().Play("until page MainMenu wait 2").Get(Identity));

        static string TypedAddress() => Stage.Find<GameAccount>()!.email.Text;

        static (int Id, string? Clan, bool HasFriend) Identity() =>
            (ProfileInfo.profileId, ProfileInfo.Clan?.Name, FriendsManager.CheckIfAlreadyFriends(2));
    }

    [Fact]
    public void A_log_in_leaves_nothing_of_the_former_players_chat_and_squad()
    {
        // Three players take part: 1 owns the address, 2 is a friend, and 3 is the client that
        // later logs in as 1.
        using var folder = new ScratchFolder();
        using var bed = new Testbed(server: settings => settings with { DataFolder = folder.Path });
        bed.Join()
            .Play($"until page MainMenu {OpenPage} {Address} click btnAccountRegister until MessageBox.IsShown")
            .Kill();
        bed.Join().Play("wait 1").Kill();
        var client = bed.Join().Play("wait 1");
        var database = bed.Backend.Database;
        database.Transact(() =>
        {
            database.SetStatus(3, 2, Jorvat.Server.Friends.FriendStatus.Accepted, bed.Backend.Now);
            database.SetStatus(2, 3, Jorvat.Server.Friends.FriendStatus.Accepted, bed.Backend.Now);
            return true;
        });
        client.Play("until page MainMenu wait 2");
        // Worked out now, because after the log-in the friends table is that of player 1 and need
        // not contain player 2.
        var mark = client.Get(() => FriendsManager.ChatKey(2, FriendsManager.Friends[2].NickName));
        client.Do(() =>
        {
            ReadMarks.Store(FriendsManager.Friends[2], "Hello");
            // Player 3 blocks player 1, the very player he is about to become. Blocking opens a
            // message box, which has to be closed before the script goes on.
            ChatMenuBehaviour.ChatBlacklist(new(new JsonPrefs(Json.Parse("""{"id":1}"""))));
        });
        TakeMessage(client);
        Assert.Equal((true, true), Traces());

        // VIP players have a hangar of their own, which is loaded at once.
        bed.Backend.Edit(1, player => player.VipUntil = bed.Backend.Now.Unix + 86_400);
        client.Play("click btnSquad wait 2");
        // Kept for the check at the end, when the client has left the squad and can no longer name
        // the room.
        var squadRoom = client.Get(() => SquadFacade.SquadController!.SquadRoomName);
        Assert.True(client.Get(() => SquadFacade.InSquad) && bed.Backend.MayEnterRoom("3", squadRoom));
        client.Play(
            $"wait 0.5 {OpenPage} {Address} click inputPassword type {MailedPassword(folder)} click btnAccountLogin"
        );
        client.Play("until scene Loading");
        // Checked as soon as the loading scene appears: the traces must be gone before the new
        // player's hangar is entered.
        Assert.Equal((false, false), Traces());
        client.Play("until page MainMenu wait 5");
        // Leaving counts on both sides: the client is in no squad, and the backend no longer
        // admits player 3 to the room.
        Assert.False(client.Get(() => SquadFacade.InSquad) || bed.Backend.MayEnterRoom("3", squadRoom));

        (bool Blacklist, bool Mark) Traces() =>
            client.Get(() => (ChatMenuBehaviour.IsBlacklisted(1), SettingsStore.Has(mark)));
    }

    [Fact]
    public void A_forgotten_password_leads_to_the_backends_form()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play($"until page MainMenu {OpenPage} click btnPassRecovery");
        // The client goes straight to the backend's handler, so the page that the game opened is
        // followed without a network.
        using var http = new HttpClient(bed.Backend.CreateHandler()) { BaseAddress = client.OpenedPages.Single() };
        var browser = new Browser(http);
        Assert.Contains("name=\"email\"", browser.Open($"{http.BaseAddress}"));
        Assert.Equal(Manager.ROUTE_RESETPASSWORD, browser.Address);
    }

    [Fact]
    public void Leaving_a_network_for_the_account_reloads_only_when_the_answer_has_been_seen()
    {
        using var rig = new NetworkRig("Facebook", "en-US").LogIn();
        var client = rig.Client;
        client.Do(AccountLinkPanel.OnBtnOpenGameAccountPageClick);
        client.Play($"wait 0.1 {Address} click inputPassword type x click btnAccountLogin wait 2");
        // The network is left although the log-in failed. The reload has to wait until the message
        // is closed, or the player would never read the reason.
        Assert.False(rig.IsLoggedIn);
        Assert.Equal("Nobody has registered this address.", TakeMessage(client));
        client.Play("until scene Loading until page MainMenu");
    }

    [Fact]
    public void An_answer_that_cannot_be_loaded_is_reported_without_its_content() =>
        ScriptedBackend.Run(() =>
        {
            var rig = new ScriptedBackend().SignIn();
            HangarFrame frame = new();
            AccountPages.AddTo(frame);
            var page = frame.Root.GetBelow<GameAccount>(includeInactive: true)!;
            page.email.Text = "ann@example.org";
            page.password.Text = "x";
            // Names a player but lacks the rest of a profile, so loading it fails after the answer
            // itself was accepted.
            rig.Answer("/player/login", "{'status':1,'profile':{'playerId':5,'Email':'ann@example.org'}}");
            List<string> logged = [];
            Log.Written += entry => logged.Add(entry.Text);
            page.OnLoginClick();
            Isolated.Tick(5);

            // The report gives only the player's id and the length of the answer, 63 characters as
            // scripted above, since the text contains an address.
            Assert.Equal("player 5, 63 characters", Assert.Single(rig.Calls("/player/log"))["response"]);
            Assert.Contains(Isolated.TakeErrors(), line => line.Contains("Can't load profile!"));
            Assert.DoesNotContain(logged, line => line.Contains("ann@"));
        });

    [Fact]
    public void The_tab_offers_what_suits_the_language_and_names_only_a_reward_that_exists()
    {
        using var rig = new NetworkRig(locale: "en-US");
        var client = rig.OpenTab();
        Assert.Equal("btnOpenGameAccount btnLoginFacebook", client.Get(Offers));
        Assert.True(client.Sees("Instruction"));

        // Without a reward the instruction has nothing to promise and must disappear. The language
        // changes while the tab is open, so the tab has to rebuild its buttons.
        client.Do(() => GameData.socialActivationReward = null);
        client.Do(() => Localizer.Language = Localizer.LocalizationLanguage.Russian);
        Assert.Equal(
            "btnOpenGameAccount btnLoginVkontakte btnLoginOdnoklassniki btnLoginFacebook",
            client.Play("wait 0.2").Get(Offers)
        );
        Assert.False(client.Sees("Instruction"));
        Assert.Empty(ScreenChecks.AtEverySize(client));

        // Reads the tiles from the aligner in their order on screen, so the comparison covers the
        // sequence as well as the choice.
        static string Offers() =>
            string.Join(
                ' ',
                Stage
                    .Find<ProfileSettingsTab>()!
                    .socialButtonsAligner.SceneObject.Children.Select(tile => tile.GetBelow<UiItem>()!.SceneObject.Name)
            );
    }

    [Fact]
    public void Linking_is_suggested_once_after_a_battle()
    {
        const string Battle = "battle 701 Team until shown btnEnd click btnEnd until scene Hangar";
        using var bed = new Testbed(server: settings =>
            settings with
            {
                EditTuning = tuning =>
                {
                    // A short battle keeps the test quick, as it is played to its end twice.
                    BattleRig.Rules(tuning)["battleDuration"] = 10;
                    tuning["battles"]!["quests"] = new System.Text.Json.Nodes.JsonArray();
                },
            }
        );
        var client = bed.Join();
        // Deleting the key makes the suggestion count as not yet made; with it the page would not
        // be queued.
        client.Do(() => SettingsStore.Delete(LinkSuggestionTrigger.SuggestedKey));
        client.Play($"until page MainMenu {Battle}");
        client.Until(() => GUIPager.QueueContainsPage(LinkSuggestion.PageName));
        client.Do(() => GUIPager.SetActivePage(LinkSuggestion.PageName));
        Assert.Empty(ScreenChecks.AtEverySize(client));
        Assert.True(client.CanPress("btnOpenGameAccount"));
        client.Play($"go home {Battle} until shown btnAfterBattleOk wait 1");
        // The second battle ends like the first, but the suggestion was remembered and must not be
        // queued again.
        Assert.False(client.Get(() => GUIPager.QueueContainsPage(LinkSuggestion.PageName)));
    }

    [Fact]
    public void Solo_play_promises_no_other_computer_and_tells_where_its_letters_lie()
    {
        // Deliberately long, so that the check at every screen size shows whether such a path
        // still fits.
        const string Outbox = "/home/somebody-with-a-long-name/.local/share/Jorvat/local/server/outbox";
        using var bed = new Testbed();
        var client = bed.Join(new() { IsSolo = true });
        client.Do(() => ClientSettings.Current.SoloOutbox = Outbox);
        client.Play("until page MainMenu click btnPullPanel wait 1");
        // Looked for while the panel is open, where their absence means something; the next script
        // closes it again.
        Assert.False(client.Sees("btnFeedback") || client.Sees("btnSupport"));

        client.Play("click btnPullPanel wait 1 click btnSettings click tabProfile wait 0.1");
        Assert.StartsWith("Solo play keeps", client.Reads("lblAccountNote"));
        client.Play("click btnOpenGameAccount wait 0.1");
        Assert.Equal(Outbox, client.Reads("Outbox"));
        Assert.Empty(ScreenChecks.AtEverySize(client));
    }

    /// <summary>
    /// Expects exactly one letter in the outbox, with the password as its last word; Trim takes off
    /// the line end. A second letter makes Single throw.
    /// </summary>
    static string MailedPassword(ScratchFolder data) =>
        File.ReadAllText(Directory.GetFiles(Path.Combine(data.Path, "outbox")).Single()).Split(' ')[^1].Trim();

    /// <summary>
    /// Waits for the box, so it may be called right after the click that causes the message. The
    /// box is closed afterwards, which lets whatever waits for the player go on.
    /// </summary>
    static string TakeMessage(GameClient client)
    {
        var text = client.Play("until MessageBox.IsShown").Get(() => MessageBox.Instance!.data!.text);
        client.Play("click btnOk");
        return text;
    }
}
