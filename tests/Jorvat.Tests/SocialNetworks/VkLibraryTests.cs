/*
 * Exercises parts of the VK library directly: awaited requests, posts with pictures, timeouts, the
 * old log-in panel, token parsing and platform messages. Tests that need a server go through
 * NetworkRig, logged in first, and forge or hang single methods by name. The others run in
 * Isolated or ScriptedBackend, or just build the objects they check. Errors that a test provokes
 * on purpose are listed in ExpectedFaults beforehand.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Spares.SocialNetworks;
using Jorvat.Tests.Backend;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>What the VK library offers beyond what this edition's screens use.</summary>
public sealed class VkLibraryTests
{
    [Fact]
    public void Requests_can_be_awaited_and_an_invitation_reports_its_outcome()
    {
        using var rig = new NetworkRig().LogIn();
        rig.Client.ExpectedFaults.Add("GroupID <= 0");
        List<string> heard = [];
        // The task is started and not awaited. The request without a group is refused on the spot,
        // so "refused" is already noted when Do returns, while the permissions need the wait that
        // follows.
        rig.Client.Do(() => _ = Ask());
        Assert.Equal(["refused"], heard);
        rig.Client.Play("wait 0.3");
        // Set only after the first invitation has gone through, so the outcomes differ: "True "
        // with no failure, then "False " followed by the raw error text.
        rig.Forged["apps.sendRequest"] = """{"error":9}""";
        rig.Client.Do(Invite);
        rig.Client.Play("wait 0.3");
        Assert.Equal(["refused", $"{int.MaxValue}", "True ", """False {"error":9}"""], heard);

        async Task Ask()
        {
            await new VKRequestGroupsJoin();
            heard.Add("refused");
            var permissions = new VKRequestAccountGetAppPermissions();
            await permissions;
            heard.Add(permissions.Result!);
            Invite();
        }

        void Invite() => VK.SendUserRequest(1, (sent, failure) => heard.Add($"{sent} {failure}"));
    }

    [Fact]
    public void Without_an_endpoint_the_library_never_starts_and_says_so() =>
        Isolated.Run(() =>
        {
            // No server has been named here, so Init must log an error and leave the flags false
            // and the token null, without throwing.
            VK.Init();
            Assert.Contains("not supported", Isolated.TakeErrors().Last());
            Assert.Equal((false, false, null), (VK.IsInitialized, VK.IsLoggedIn, VK.Token));
        });

    [Fact]
    public void Levels_and_achievements_are_posted_only_with_a_picture_from_the_options()
    {
        using var rig = new NetworkRig().LogIn();
        // Runs before any pictures are set and must post nothing: the two attachments expected
        // below come from the second run alone.
        rig.Client.Do(PostAll);
        rig.Client.Do(() =>
        {
            // Entry n is "-101_n". The expected "photo-101_20" is thus the twentieth of the 36,
            // with "photo" put in front when it is posted.
            GameData.vkImagesLevels = [.. Enumerable.Range(1, 36).Select(level => $"-101_{level}")];
            GameData.vkImagesAchievements = new() { ["Scout"] = "-101_49", ["ReachedLevel2"] = "-101_2" };
            PostAll();
        });
        rig.Client.Play("wait 0.3");

        // Each attachment is cut out of its request, from "attachments=" to the next "&". Of the
        // five names only "Scout" gets through: "Killer" has no picture, "ReachedLevel2" has one
        // but still is not posted, and "49" and "Nothing" match no picture key.
        Assert.Equal(
            ["photo-101_20", "photo-101_49"],
            rig.Sent.Where(line => line.Contains("/wall.post"))
                .Select(line => line.Split("attachments=")[1].Split('&')[0])
        );
        Assert.Contains(rig.Client.Get(() => Localizer.GetText("textScoutPost", App.ProductName)), rig.Wall());

        static void PostAll()
        {
            SocialSettings.GetSocialService().PostNewLevelToWall();
            foreach (var name in (string[])["Scout", "Killer", "ReachedLevel2", "49", "Nothing"])
                Achievments.Instance!.ReportAchievementWeb(name);
        }
    }

    [Fact]
    public void A_network_that_hangs_ends_in_a_message()
    {
        using var rig = new NetworkRig().LogIn();
        rig.Client.ExpectedFaults.Add("Request timeout");
        // Only this method hangs, so the log-in and the friends list still work.
        rig.Client.Web.Hangs = path => path.EndsWith("apps.sendRequest", StringComparison.Ordinal);
        // The two waits bracket the timeout: no message after 19, but one after 2 more.
        rig.Client.Play("click btnPullPanel wait 1 click btnInviteFriends click Friend1/btnInviteFriend wait 19");
        Assert.False(rig.ShowsTrouble);
        rig.Client.Play("wait 2");
        Assert.True(rig.ShowsTrouble);
    }

    [Fact]
    public void The_old_log_in_panel_ends_the_waiting_and_switches_its_own_editions_buttons() =>
        ScriptedBackend.Run(() =>
        {
            new ScriptedBackend().SignIn();
            // Turned on first, so that the last assertion proves the panel turned it off.
            KorvixSplashScreen.SetActiveWaitingIndicator(true);
            var (own, other) = (SceneObject.Create("Own"), SceneObject.Create("Other"));
            var otherEdition = Enum.GetValues<Interface>().First(edition => edition != GameData.CurInterface);
            SceneObject
                .Create("Panel")
                .Add(new VKAuth { ButtonsSets = { [GameData.CurInterface] = [own], [otherEdition] = [other] } });
            Isolated.Tick(2);
            // Only the set filed under the current edition may change, so "Other" stays active.
            VKAuth.Instance!.EnableButtons(false);

            Assert.Equal((false, true), (own.IsActive, other.IsActive));
            Assert.False(KorvixSplashScreen.Instance!.waitingIndicator!.IsShowed);
        });

    [Fact]
    public void The_tokens_of_other_platforms_are_read_from_their_texts()
    {
        // The expiry is larger than an int can hold, so it has to be read as a long.
        IOSVKToken phone = new(
            new()
            {
                ["userID"] = "7",
                ["token"] = "a",
                ["expire"] = "5000000000",
            }
        );
        // A page's token carries no expiry and counts as lasting for ever, hence long.MaxValue
        // below. A viewer id that is no number throws instead of becoming 0.
        WebGLAccessToken page = new(new() { ["viewer_id"] = "8", ["access_token"] = "b" });
        Assert.Equal((7, "a", 5_000_000_000), (phone.UserID, phone.AccessToken, phone.ExpirationDate));
        Assert.Equal((8, "b", long.MaxValue), (page.UserID, page.AccessToken, page.ExpirationDate));
        Assert.Throws<FormatException>(() =>
            new WebGLAccessToken(new() { ["viewer_id"] = "x", ["access_token"] = "b" })
        );
    }

    [Fact]
    public void A_platforms_message_is_passed_on_whole_and_logged_without_its_token() =>
        Isolated.Run(() =>
        {
            List<string> heard = [];
            VkMessageHandler.Instance.AuthorizationFinished += heard.Add;
            VkMessageHandler.Instance.TokenExpired += () => heard.Add("expired");
            var receiver = Stage.Find("VkMessageHandler")!.Require<VkMessageHandler>();
            receiver.OnAuthorizationFinished("access_token=secret");
            // Neither of the two subscribed events may be raised by an update, so this call adds
            // nothing to what is heard.
            receiver.OnTokenUpdated("");
            receiver.OnTokenExpired("");

            Assert.Equal(["access_token=secret", "expired"], heard);
            // The subscriber above got the full text because it needs the token, while the log
            // line shows asterisks in its place.
            Assert.Contains("authorizationResult: access_token=***", Isolated.TakeErrors()[0]);
        });
}
