/*
 * Plays the log-in, group, invitation, sharing and payment paths of OK and Facebook. Most tests
 * drive a whole client through NetworkRig with scripts of clicks, then compare what the client
 * shows, what the backend stored, which requests were sent and what the practice wall displays.
 * Trouble is made through the rig's forged answers and the client's hooks for lost and hung
 * requests, which stay in force until a test replaces them. The last test needs no server and
 * ticks two components by itself.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using Jorvat.Server.Practice;
using Jorvat.Tests.Hud;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>OK and Facebook on the practice network, by clicks.</summary>
public class NetworkStoryTests
{
    const string Ok = "Odnoklassniki";
    const string Fb = "Facebook";
    /// <summary>
    /// Ends with the first row visible, so that further steps can be appended. It also pulls the
    /// panel out, which is why a second opening in the same script clicks the button alone.
    /// </summary>
    const string Invite = "click btnPullPanel wait 1 click btnInviteFriends until shown Friend1";

    /// <summary>
    /// The group is the number in the name of the row to click. The fuel is what one invitation
    /// leaves in a tank that was emptied before: 0 on OK, 10 on Facebook.
    /// </summary>
    [Theory]
    [InlineData(Ok, "ok", 102, 0), InlineData(Fb, "fb", 103, 10)]
    public void A_player_links_joins_invites_is_remembered_with_his_friends_and_logs_out(
        string platform,
        string folder,
        int group,
        int fuel
    )
    {
        using var rig = new NetworkRig(platform);
        var client = rig.Client.Play("until page MainMenu");
        // Joins as player 2 and leaves again; the account has to exist before it can be made a
        // friend on the network.
        rig.Bed.Join().Play("wait 1").Kill();
        var friendUid = rig.AddFriendOn(Network.InFolder(folder)!, player: 2);
        var gold = rig.Player.Gold;
        // The first dialog is cancelled and the second confirmed, so a refusal must leave the
        // button usable. Only the confirmed log-in reloads the game.
        client.Play(
            $"click btnPullPanel wait 1 click btnSocialLogin wait 0.1 click btnLogin{platform} click btnPracticeCancel wait 0.1 "
                + $"click btnLogin{platform} click btnPracticeConfirm until scene Loading until page MainMenu"
        );
        Assert.Equal(gold + 7, client.Get(() => ProfileInfo.Gold));

        rig.OpenTab().Play($"click Group{group}/btnJoinGroup click btnYes");
        Assert.True(client.Get(() => Stage.Find<SocialUserInfoView>()!.avatar.avatarTexture.IsRunning));
        Assert.Empty(ScreenChecks.AtEverySize(client));
        // The group's page is open, but its form has not been sent, so asking the network now must
        // report nothing to the backend.
        client.Do(() => SocialSettings.GetSocialService().UpdateSocialActivity());
        Assert.DoesNotContain("/player/socialActivity", client.Play("wait 1").Web.Calls);

        // Happens outside the game, which learns of it only at the restart below.
        rig.JoinInBrowser();
        // With the tank empty, the fuel read after the invitation is the reward alone.
        rig.Bed.Backend.Edit(1, player => player.Fuel = 0);
        client.Restart().Play("until page MainMenu wait 2");
        Assert.True(rig.IsLoggedIn && client.Get(() => FriendsManager.Friends.ContainsKey(2)));
        // The same friend is known twice: by player id in Friends, and by the uid of the network
        // here.
        Assert.Equal([$"{friendUid}"], client.Get(() => FriendsManager.socialFriendsUids));
        Assert.Single(client.Web.Calls, "/player/socialActivity");
        // The 7 of the log-in, and 50 more that came once the group was joined.
        Assert.Equal(gold + 57, client.Get(() => ProfileInfo.Gold));

        // A cancelled invitation must not claim the reward, and the list must open again after it.
        client.Play($"{Invite} click btnPracticeCancel wait 0.3 click btnInviteFriends until shown Friend1");
        Assert.DoesNotContain("/shop/fuelForInvite", client.Web.Calls);
        client.Play("click Friend1 click btnPracticeConfirm wait 1");
        Assert.Equal(fuel, client.Get(() => (int)ProfileInfo.Fuel));

        Assert.True(rig.OpenTab().CanPress("btnOpenGroup"));
        client.Play("click btnCancel");
        rig.LogOut();
        Assert.Empty(client.Get(() => FriendsManager.socialFriendsUids));
        // A log-out has to outlast the session: the restart must not restore the old log-in.
        client.Restart().Play("until page MainMenu");
        Assert.False(rig.IsLoggedIn);
    }

    /// <summary>
    /// Both the log-in and the log-out are done just after a change of language and a reload, since
    /// each of them reloads the game once more and would trip over rows left from an earlier
    /// hangar.
    /// </summary>
    [Fact]
    public void Rows_made_for_another_language_and_never_shown_do_not_outlive_their_hangar()
    {
        using var rig = new NetworkRig(Fb, "en-US");
        ChangeLanguageAndReload();
        rig.LogIn();
        Assert.True(rig.IsLoggedIn);
        ChangeLanguageAndReload();
        rig.LogOut();
        Assert.False(rig.IsLoggedIn);

        void ChangeLanguageAndReload()
        {
            rig.OpenTab()
                .Play("click tabMain click btnNextLanguage click btnSubmit wait 1")
                .Do(Loading.gotoLoadingScene);
            // Waiting for Loading first is needed, because the old hangar would satisfy the wait
            // for Hangar at once.
            rig.Client.Play("until scene Loading until scene Hangar go home");
        }
    }

    [Theory]
    [InlineData(Ok, "users.getCurrentUser"), InlineData(Ok, "users.hasAppPermission"), InlineData(Fb, "me")]
    public void A_network_that_fails_hangs_or_answers_garbage_ends_in_a_message(string platform, string step)
    {
        using var rig = new NetworkRig(platform);
        var client = rig.OpenTab();
        foreach (var trouble in (string[])["lost", "hung", "<html>", """{"error":{"code":1}}"""])
        {
            // The first two troubles are names that switch a hook on; the other two are themselves
            // the body of the answer. Both hooks are replaced in each round, so none carries over
            // into the next.
            client.Web.LosesRequest = path => trouble == "lost" && IsStep(path);
            client.Web.Hangs = path => trouble == "hung" && IsStep(path);
            rig.Forged[step] = trouble;
            client.Play($"click btnLogin{platform} click btnPracticeConfirm until MessageBox.IsShown");
            Assert.True(rig.ShowsTrouble, trouble);
            // Even a request that is never answered has to end the waiting, or the indicator would
            // cover the game for good.
            Assert.False(client.Get(() => KorvixSplashScreen.Instance!.waitingIndicator!.IsShowed));
            client.Play("click btnOk");
        }

        // The hooks may stay, as the last trouble was neither "lost" nor "hung".
        rig.Forged.Clear();
        // Leaves the settings, because LogIn starts by waiting for the main menu.
        client.Play("click btnCancel");
        Assert.True(rig.LogIn().IsLoggedIn);

        // The list of friends to invite is loaded by a request of its own, which needs the same
        // way out when it hangs.
        client.Web.Hangs = path => path.EndsWith("/invitable", StringComparison.Ordinal);
        client.Play("click btnPullPanel wait 1 click btnInviteFriends until MessageBox.IsShown");
        Assert.True(rig.ShowsTrouble);
        client.Play("click btnOk wait 0.1 click btnSettings until page Settings");

        // A kept log-in that cannot be restored does not hold up the start, and is back with the network.
        client.Web.LosesRequest = IsStep;
        client.Restart().Play("wait 2");
        Assert.True(client.Get(() => GameData.ServerDataReceived && !SocialSettings.IsLoggedIn));
        Assert.True(rig.OpenTab().CanPress($"btnLogin{platform}"));
        client.Web.LosesRequest = _ => false;
        client.Restart().Play("wait 2");
        Assert.True(rig.IsLoggedIn);

        // The slash makes the whole last segment count: "me" matches "/me" but not "/name".
        bool IsStep(string path) => path.EndsWith($"/{step}", StringComparison.Ordinal);
    }

    [Fact]
    public void On_OK_a_battles_result_counts_as_shared_only_when_it_is_on_the_wall()
    {
        using var rig = new NetworkRig(Ok).LogIn();
        var client = rig.Client.Play("battle 701 Team until shown btnShare wait 1 click btnShare wait 0.3");
        // Escape dismisses the dialog without posting, so the mark must still be hidden after the
        // wait.
        client.Play("hold Escape 0.1 wait 3");
        Assert.Equal(0, client.Get(SuccessMark));
        client.Play("click btnShare wait 0.3 click btnPracticeConfirm wait 3");
        Assert.Equal(1, client.Get(SuccessMark));
        Assert.Contains("<img", rig.Wall("ok"));
        client.Play("click btnEnd go home");
        client.Do(() => SocialSettings.GetSocialService().PostNewLevelToWall());
        client.Play("wait 0.1 click btnPracticeConfirm wait 0.3");
        Assert.Contains(rig.Sent, line => line.Contains("/practice/ok/level/20.png"));
        client.Do(() => SocialSettings.GetSocialService().PostAchievement(AchievementsIds.Id.ReachedLevel5, "Five"));
        client.Play("wait 0.1 click btnPracticeConfirm wait 0.3");
        Assert.Contains(rig.Sent, line => line.Contains("/practice/ok/achievements/ReachedLevel5.png"));

        // The transaction id comes from three shapes of receipt: the bare text A, an object
        // holding orderId B, and a string that is itself JSON and must be parsed again to reach C.
        foreach (var receipt in (string[])["A", """{"json":{"orderId":"B"}}""", """{"json":"{\"orderId\":\"C\"}"}"""])
            client.Do(() => Purchased(receipt));
        client.Play("wait 0.3");
        // Cutting at blanks and ampersands leaves the transaction id as the second piece of each
        // request.
        Assert.Equal(
            ["trx_id=A", "trx_id=B", "trx_id=C"],
            rig.Sent.Where(line => line.Contains("sdk.reportPayment")).Select(line => line.Split(' ', '&')[1])
        );
        Assert.Single(rig.Sent, line => line.Contains("sdk.reportStats"));

        // The mark is uncovered by widening its clip, from 0 when hidden to 1 when fully shown.
        static float SuccessMark() => StatTable.Instance!._shareButton._successCheck.Clip.Width;
    }

    [Fact]
    public void Facebook_notices_a_like_when_the_player_is_back_and_posts_through_the_backend()
    {
        using var rig = new NetworkRig(Fb, "en-US").LogIn();
        var client = rig.OpenTab().Play("click btnJoinGroup click btnYes");
        // Stands for the player switching to his browser. The wait lets the game see the focus go,
        // so that its return can trigger a new look at the group.
        client.Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = false);
        client.Play("wait 1");
        rig.JoinInBrowser();
        client.Do(() => ((HeadlessWindow)App.Host.Window).HasFocus = true);
        Assert.True(client.Play("wait 1").CanPress("btnOpenGroup"));
        Assert.Single(client.Web.Calls, "/player/socialActivity");

        // Registered before the forged answers, each of which makes the game report a fault from
        // there.
        client.ExpectedFaults.Add("Facebook.Post");
        // Assert.False serves as the callback, so a post that reported true would fail the test.
        // This holds for the confirmed post at the end too, whose success is read from the wall
        // instead.
        Action post = () => SocialSettings.GetSocialService().Post("", new Texture(8, 8), Assert.False);
        // No text, no JSON, and JSON with an empty address: each must end in the message instead
        // of opening a page.
        foreach (var answer in (string[])["", "<html>", """{"url":""}"""])
        {
            rig.Forged["fb"] = answer;
            client.Do(post);
            client.Play("wait 0.3");
            Assert.True(rig.ShowsTrouble, answer);
            client.Play("click btnOk");
        }
        rig.Forged.Clear();
        client.Do(post);
        client.Play("wait 0.3 click btnPracticeConfirm wait 0.3");
        Assert.Contains("<img", rig.Wall("fb"));
        Assert.False(client.Get(() => KorvixSplashScreen.Instance!.waitingIndicator!.IsShowed));
    }

    [Fact]
    public void Facebook_fills_a_button_of_its_own_and_prices_in_dollars() =>
        Isolated.Run(() =>
        {
            var button = SceneObject
                .Create("Button")
                .Add(
                    new FbLoginButton
                    {
                        activateGO = SceneObject.Create("First link"),
                        lFbRewardMoney = Kit.Text("Reward"),
                        moneyIcon = Kit.Sprite("silver"),
                    }
                );
            var service = SceneObject.Create("Service").Add(new Facebook { _loginButton = button });
            GameData.socialPrices = new() { ["kit"] = "1.5", ["odd"] = "?" };
            Isolated.Tick();

            Assert.Equal(("7", "gold"), (button.lFbRewardMoney!.Text, button.moneyIcon!.SpriteName));
            Assert.False(button.SceneObject.IsActive || button.activateGO!.IsActive);
            // The order of these three calls matters. The first finds no text yet; GetPriceById
            // comes between, giving null for a price that is no number; after it the same request
            // for "kit" yields "$1.5".
            Assert.Equal("", service.GetPriceStringById("kit"));
            Assert.Null(service.GetPriceById("odd"));
            Assert.Equal("$1.5", service.GetPriceStringById("kit"));
        });

    /// <summary>
    /// An event cannot be raised from outside its class, so the delegate is taken from the private
    /// field behind it. Somebody must have subscribed by then: without listeners the field is null
    /// and the call throws.
    /// </summary>
    static void Purchased(string receipt) =>
        (
            (Action<IapPayment>)
                typeof(IapManager)
                    .GetField(
                        nameof(IapManager.OnPurchased),
                        System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Static
                    )!
                    .GetValue(null)!
        )(new(new("gold", "gold", StoreItemKind.Consumable, "Gold", 1, "USD"), receipt, default));
}
