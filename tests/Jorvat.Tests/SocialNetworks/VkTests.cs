/*
 * Plays the VK integration through the game's own screens: linking, joining a group, inviting,
 * sharing, expiry of the token and logging out. NetworkRig supplies a client and a server with a
 * practice network. Its Forged table replaces the answer of one method, while the client's Web
 * hooks lose or hang requests by path. Scripts passed to Play act as the player, and Get or Do
 * then read or change state inside the client. Post is shared by the tests that publish, and
 * TappedBridge lets a test raise platform callbacks.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.SocialNetworks;

public class VkTests
{
    /// <summary>
    /// A well-formed reply that carries VK's error object, as opposed to a lost or unreadable one.
    /// </summary>
    const string Refused = """{"error":{"error_code":6,"error_msg":"No response for you"}}""";

    [Fact]
    public void A_player_links_joins_invites_is_remembered_and_logs_out()
    {
        using var rig = new NetworkRig();
        var client = rig.Client.Play("until page MainMenu");
        var gold = rig.Player.Gold;
        rig.LogIn();
        // Linking pays 7 gold. The sum is measured from the amount before the log-in, so the
        // starting gold does not matter.
        Assert.Equal((gold + 7, true), client.Get(() => (ProfileInfo.Gold, ProfileInfo.isSocialActivated)));

        // The first question is answered with No and must join nothing, which is why a single
        // activity report is expected although the button is pressed twice.
        rig.OpenTab().Play("click Group101/btnJoinGroup click btnNo click Group101/btnJoinGroup click btnYes wait 1");
        Assert.True(
            client.Sees("LogoutItem")
                && client.Get(() => Stage.Find<SocialUserInfoView>()!.avatar.avatarTexture.IsRunning)
        );
        Assert.Single(client.Web.Calls, "/player/socialActivity");
        // 57 is the 7 for linking plus 50 for joining the group.
        Assert.Equal(gold + 57, client.Get(() => ProfileInfo.Gold));
        client.Play("click Group101/btnOpenGroup");
        Assert.Equal("/practice/vk/club101", client.OpenedPages.Single().PathAndQuery);

        // The tank is emptied on the server, so the client learns of it from the restart. No
        // log-in is clicked afterwards: the invitation works only if the link was remembered.
        rig.Bed.Backend.Edit(1, player => player.Fuel = 0);
        client
            .Restart()
            .Play(
                "until page MainMenu wait 1 click btnFuel click btnInviteForFuel click Friend2/btnInviteFriend wait 1"
            );
        Assert.True(client.Sees("Friend2/Invited"));
        Assert.Equal(10, client.Get(() => (int)ProfileInfo.Fuel));
        client.Play("click Friend3/btnInviteFriend wait 1 click btnInvitationOk click btnCancel");
        // Friend3 was invited as well, but only the first invitation claimed fuel.
        Assert.Single(client.Web.Calls, "/shop/fuelForInvite");

        rig.LogOut();
        // Logging out must also clear the library's token and the friends to invite, or the next
        // player would inherit them.
        Assert.Equal(
            (false, true, 0),
            client.Get(() => (SocialSettings.IsLoggedIn, VK.Token is null, VkMobile.FriendsToInvite.Count))
        );
        client.Restart().Play("until page MainMenu");
        Assert.False(rig.IsLoggedIn);

        rig.LogIn();
        // The gold is still 57 above the start: linking the same account again pays nothing.
        Assert.Equal((gold + 57, 3), client.Get(() => (ProfileInfo.Gold, VkMobile.FriendsToInvite.Count)));

        // Nobody is told that a log-in of an earlier run failed, and the next start tries it again.
        client.ExpectedFaults.AddRange(["Request timeout", "Can't load profile info."]);
        // Only the profile request hangs, and the wait of 25 outlasts its timeout. The failed
        // attempt must not wipe the remembered log-in, since the last restart succeeds without a
        // click.
        client.Web.Hangs = path => path.EndsWith("/users.get", StringComparison.Ordinal);
        client.Restart().Play("until page MainMenu wait 25");
        Assert.False(rig.IsLoggedIn || client.Get(() => MessageBox.IsShown));
        client.Web.Hangs = _ => false;
        client.Restart().Play("until page MainMenu");
        Assert.True(rig.IsLoggedIn);
    }

    [Fact]
    public void Without_an_endpoint_there_is_no_VK_and_no_wait()
    {
        using var bed = new Testbed();
        var client = bed.Join().Play("wait 1");
        // Received after a wait of only 1, so the start was not held up for a network that is not
        // there.
        Assert.True(client.Get(() => GameData.ServerDataReceived));
        client.Play("until page MainMenu click btnPullPanel wait 1");
        Assert.False(client.Get(() => SocialSettings.AvailableSocialServices().Any()));
        Assert.False(client.Sees("btnSocialLogin") || client.Sees("btnInviteFriends"));
    }

    [Fact]
    public void The_requests_go_over_the_wire_in_their_fixed_form()
    {
        using var rig = new NetworkRig();
        // One id comes as a number and one as a string, and both must be read. The expected "1001"
        // at the end is the player's own id.
        rig.Forged["friends.getAppUsers"] = """{"response":[2,"3"]}""";
        rig.LogIn();
        Assert.Equal(
            ["2", "3", "1001"],
            rig.Client.Get(() => SocialSettings.GetSocialService().GetFriendsAppUsersIds())
        );
        // The text contains the word "error", and the post must still count as a success.
        Assert.True(Post(rig, "An error"));

        // Each method call carries this query. Filtering by it and cutting it out with the path's
        // prefix turns a line into the method, a blank and the body, such as "users.get
        // user_ids=1001&fields=photo_50".
        var query = $"?access_token={rig.Client.Get(() => VK.Token!.AccessToken)}&v=5.131";
        var sent = rig
            .Sent.Where(line => line.Contains(query))
            .Select(line => Uri.UnescapeDataString(line.Replace(query, "")["/practice/vk/method/".Length..]));
        // Distinct keeps the first of repeated lines, so the list gives the order in which the
        // calls were first made. The hash is cut off the end, and the upload is checked apart
        // because its address has no method prefix or token.
        Assert.Equal(
            [
                "users.get user_ids=1001&fields=photo_50",
                "friends.getAppUsers ",
                "users.get user_ids=2,3",
                "apps.getFriendsList extended=1&type=invite&count=500&offset=0&fields=photo_50",
                "groups.getById group_ids=101,78616012&extended=1",
                "groups.isMember group_id=101&user_id=1001",
                "photos.getWallUploadServer ",
                "photos.saveWallPhoto user_id=1001&server=1&photo=1",
                "wall.post attachments=photo1001_1,http://127.0.0.1:7420/practice/vk/app1&message=An error",
            ],
            sent.Select(line => line.Split("&hash=")[0]).Distinct()
        );
        Assert.Contains(
            rig.Sent,
            line =>
                line.StartsWith("/practice/vk/upload", StringComparison.Ordinal)
                && line.Contains("name=\"photo\"; filename=\"file.jpg\"")
        );
    }

    [Fact]
    public void A_post_that_fails_at_any_step_calls_back_once_and_ends_in_a_message()
    {
        using var rig = new NetworkRig().LogIn();
        rig.Client.ExpectedFaults.Add("");
        // Four steps times four answers make sixteen rounds. Null loses the request, Refused is a
        // proper error, the third is not JSON although it contains "response", and the last is
        // valid but empty.
        foreach (var step in (string[])["photos.getWallUploadServer", "upload", "photos.saveWallPhoto", "wall.post"])
        foreach (var answer in (string?[])[null, Refused, "<html>response", """{"response":[]}"""])
        {
            // Clears the failure of the round before, so that the steps ahead of this one succeed
            // and the chain breaks just here.
            rig.Forged.Clear();
            rig.Client.Web.LosesRequest = path => answer is null && path.EndsWith(step, StringComparison.Ordinal);
            if (answer is not null)
                rig.Forged[step] = answer;
            Assert.True(!Post(rig, "Won") && rig.ShowsTrouble, $"{step}: {answer}");
            // The message must be closed, or the next round would find it still open and pass
            // without one of its own.
            rig.Client.Play("click btnOk");
        }
        Assert.DoesNotContain("Won", rig.Wall());
    }

    [Fact]
    public void A_log_in_without_a_profile_frees_its_row_and_a_declined_one_reloads()
    {
        using var rig = new NetworkRig();
        var client = rig.OpenTab();
        client.ExpectedFaults.AddRange(["Can't load profile info.", "Unreadable answer"]);
        // The profile can be refused, missing, or present with an id that is no number. Each round
        // clicks the log-in button anew, which works only if the failure before it freed the row.
        foreach (var answer in (string[])[Refused, """{"response":[]}""", """{"response":[{"id":"x"}]}"""])
        {
            rig.Forged["users.get"] = answer;
            client.Play("click btnLoginVkontakte click btnPracticeConfirm wait 1");
            Assert.True(rig.ShowsTrouble, answer);
            Assert.False(client.Get(() => KorvixSplashScreen.Instance!.waitingIndicator!.IsShowed));
            client.Play("click btnOk");
        }
        // Escape declines the dialog. That is the player's choice and no failure, so the scene
        // reloads without a message.
        client.Play("click btnLoginVkontakte hold Escape 0.1 until scene Loading until page MainMenu");
        Assert.False(rig.IsLoggedIn || client.Get(() => MessageBox.IsShown));
    }

    [Fact]
    public void A_refused_invitation_is_explained_by_its_code()
    {
        using var rig = new NetworkRig().LogIn();
        var client = rig.Client.Play("click btnPullPanel wait 1 click btnInviteFriends");
        client.ExpectedFaults.Add("Unreadable answer");
        // Codes 15 and 9 have texts of their own, while an answer that cannot be read falls back
        // to the general one. None of the three may claim the fuel.
        foreach (
            var (answer, key) in ((string, string)[])
                [(Error(15), "vkInviteDisallowed"), (Error(9), "vkFloodControl"), ("?", "msgNetworkFailed")]
        )
        {
            rig.Forged["apps.sendRequest"] = answer;
            client.Play("click Friend1/btnInviteFriend wait 0.3");
            Assert.Equal(client.Get(() => Localizer.GetText(key)), client.Get(() => MessageBox.Instance!.data!.text));
            client.Play("click btnOk");
        }
        Assert.DoesNotContain("/shop/fuelForInvite", client.Web.Calls);

        // Code 17 comes with an address to confirm at. The game opens that page and treats the
        // invitation as sent, so here the fuel is claimed.
        rig.Forged["apps.sendRequest"] = Error(17);
        client.Play("click Friend1/btnInviteFriend wait 0.3");
        Assert.Equal("/confirm", client.OpenedPages.Single().AbsolutePath);
        Assert.Contains("/shop/fuelForInvite", client.Web.Calls);

        // With three dollar signs a value needs three braces, so the two that close the JSON stay
        // plain text.
        static string Error(int code) =>
            $$$"""{"error":{"error_code":{{{code}}},"redirect_uri":"https://example.org/confirm"}}""";
    }

    [Fact]
    public void A_token_that_expires_in_battle_waits_for_the_hangar_where_the_result_can_be_shared()
    {
        using var rig = new NetworkRig();
        var client = rig.Client;
        client.ExpectedFaults.Add("OnTokenExpired");
        // Must be in place before the log-in, since the bridge gets hold of the listener only when
        // Init is called on it.
        client.Do(() => AndroidVkWrapper.PlatformSide = new TappedBridge());
        rig.LogIn();
        client.Play("battle 701 Team");
        // The token expires in mid-battle, where a dialog would get in the way. It has to hold off
        // until the hangar, and the sharing in between still succeeds.
        client.Do(() => ((TappedBridge)AndroidVkWrapper.PlatformSide).Listener.OnTokenExpiredCallback());
        client.Play("wait 1");
        Assert.False(client.Get(() => PracticeDialog.IsOpen));

        client.Play("until shown btnShare click btnShare wait 3");
        Assert.Contains("<img", rig.Wall());
        // Right after sharing the button is off and its check mark is drawn at full width. It can
        // be pressed again after a further wait.
        Assert.Equal(
            (false, 1f),
            client.Get(() =>
                (StatTable.Instance!._shareButton.Activated, StatTable.Instance._shareButton._successCheck.Clip.Width)
            )
        );
        client.Play("wait 4.5");
        Assert.True(client.CanPress("btnShare"));

        client.Play(
            "click btnEnd until shown btnPracticeCancel wait 1 click btnPracticeCancel until scene Loading until page MainMenu"
        );
        Assert.False(rig.IsLoggedIn || client.Get(() => VK.IsLoggedIn));
    }

    [Fact]
    public void The_practice_dialogs_answer_once_also_when_their_scene_ends()
    {
        using var rig = new NetworkRig().LogIn();
        var client = rig.Client;
        List<string> answers = [];
        Action invite = () => PracticeNetwork.Vk.Invite("Come", uids => answers.Add($"to {string.Join(',', uids)}"));
        Action publish = () =>
            PracticeNetwork.Vk.Publish("Look", new Texture(8, 8), "", id => answers.Add($"post {id}"));

        client.Do(invite);
        client.Play("until shown Friend1");
        // With no friend chosen there is nobody to invite, so the dialog cannot be confirmed.
        Assert.False(client.CanPress("btnPracticeConfirm"));
        Assert.Empty(ScreenChecks.AtEverySize(client));
        // A second click takes a friend out again. The choice goes 1, then 1 and 3, then 3, then 3
        // and 2, which gives "to 3,2" in the order of the clicks.
        client.Play("click Friend1 click Friend3 click Friend1 click Friend2 click btnPracticeConfirm wait 0.3");
        client.Do(publish);
        client.Play("wait 0.1 click btnPracticeConfirm wait 0.3");
        // An unreadable reply still has to answer the caller, with an empty post id.
        rig.Forged["publish"] = "garbage";
        client.Do(publish);
        client.Play("wait 0.1 click btnPracticeConfirm wait 0.3 click btnOk wait 0.1");
        client.Do(publish);
        // The last dialog is still open when its scene ends and must also answer with an empty id.
        // Four requests and four answers show that none is left out or doubled.
        client.Do(Loading.gotoLoadingScene);
        client.Play("wait 1");
        Assert.Equal(["to 3,2", "post 1", "post ", "post "], answers);
    }

    /// <summary>
    /// Values are masked both in a query and in JSON, while the names and the harmless version
    /// number stay readable.
    /// </summary>
    [Fact]
    public void The_networks_secrets_are_masked() =>
        Assert.Equal(
            """?access_token=***&auth_key=***&sig=***&v=5 {"auth_sig":"***"}""",
            Jorvat.Game.Backend.Secrets.Mask("""?access_token=a&auth_key=b&sig=c&v=5 {"auth_sig":"d"}""")
        );

    static bool Post(NetworkRig rig, string text)
    {
        List<bool> outcomes = [];
        rig.Client.Do(() => SocialSettings.GetSocialService().Post(text, new Texture(8, 8), outcomes.Add));
        rig.Client.Play("wait 0.3");
        // Fails if the callback came twice or not at all within the wait, so callers get the one
        // outcome and the check together.
        return Assert.Single(outcomes);
    }

    /// <summary>The practice bridge, with a way to speak to its listener.</summary>
    sealed class TappedBridge : IVKBridge
    {
        readonly PracticeVkBridge bridge = new();

        public IVKSDKListener Listener { get; private set; } = null!;
        public bool IsLoggedIn => bridge.IsLoggedIn;

        /// <summary>
        /// The assignment inside the call keeps the listener and hands the same one to the practice
        /// bridge, so callbacks from a test and from the bridge reach the same object.
        /// </summary>
        public void Init(int appId, IVKSDKListener listener) => bridge.Init(appId, Listener = listener);

        public void Login(VKScope[] scopes) => bridge.Login(scopes);

        public void Logout() => bridge.Logout();

        public VKBridgeToken? GetAccessToken() => bridge.GetAccessToken();
    }
}
