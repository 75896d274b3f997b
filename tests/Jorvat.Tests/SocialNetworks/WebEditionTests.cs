/*
 * Runs the game inside a scripted web page and checks how it deals with three social networks:
 * what it asks of the page, what it sends to the backend and what identity it shows. Each test
 * first calls Start, which builds the server and the client, begins to record request bodies and
 * then opens the page with its prepared answers. From there a test either acts through Service or
 * plays the page's part by sending a callback with Send. Two logs serve as evidence and must not
 * be confused: Calls holds what the page was asked, client.Web.Calls the paths requested from the
 * backend.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Scenes.Ui;
using static Jorvat.Tests.SocialNetworks.ScriptedPage;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>The whole game inside a scripted page, which names its platform as the game starts.</summary>
public sealed class WebEditionTests : IDisposable
{
    /// <summary>A product's id is also the key of its name.</summary>
    const string Item = "lblGameAccount";
    /// <summary>
    /// Stands in the page's answers wherever a key or signature belongs. AssertIdentity then
    /// demands it in the requests to the backend and forbids it in any call to the page.
    /// </summary>
    const string Secret = "s3cret";

    /// <summary>
    /// Bodies of the client's requests, in order, from the moment Start installs its hook.
    /// AssertIdentity searches them.
    /// </summary>
    readonly List<string> sent = [];
    /// <summary>
    /// Null until Start has run. Dispose uses it without a check, so a test has to call Start
    /// before anything else.
    /// </summary>
    Testbed bed = null!;
    GameClient client = null!;

    static ISocialService Service => SocialSettings.GetSocialService();

    /// <summary>
    /// Copies the page's log anew at each use, so Calls[^1] is the latest call at that moment and
    /// an array kept earlier does not grow.
    /// </summary>
    string[] Calls => client.Get(() => Current.Calls.ToArray());

    public void Dispose() => bed.Dispose();

    [Fact]
    public void OK_logs_in_reports_invites_and_posts_through_its_page()
    {
        // The friends' ids come as the text '8' and the number 9, and both must be read: the list
        // expected below is 8,9. Doubled braces are literal ones in the interpolated string.
        Start(
            price: "20",
            () =>
                new ScriptedPage
                {
                    Answers =
                    {
                        ["engine_get_app_params"] =
                        [
                            $"{{'logged_user_id':'7','session_key':'{Secret}','auth_sig':'{Secret}'}}",
                        ],
                        ["users.getCurrentUser"] = ["{'pic_1':'face'}"],
                        ["friends.getAppUsers"] = ["{'data':{'uids':['8',9]}}"],
                        ["group.getUserGroupsByIds"] = ["{'data':[{'status':'MODERATOR'}]}"],
                        ["users.hasAppPermission"] = ["{'data':false}"],
                        ["photosV2.getUploadUrl"] = [@"'{\'data\':\'{\'upload_url\':\'there\'}\'}'"],
                        ["inviteFriend"] = ["{'result':'cancel'}", "{}", "?"],
                    },
                }.Open("Odnoklassniki")
        );
        AssertIdentity($"odnoklassniki=7&session_key={Secret}&signature={Secret}", "face 8,9 20 ОК");
        Assert.Contains(
            "OKAPIWrapper.engine_api_call {'method':'users.getCurrentUser'} SocialSettings GetProfileInfoCallback",
            Calls
        );
        // The user's status in the group makes joined true. It is the one true value of the three,
        // so it is also the one the backend stores.
        Assert.Contains("updateSocialActivity({'shared':false,'invited':false,'joined':true});", Calls);
        Assert.Equal(["joined"], bed.Backend.Read(1).SocialActivity);

        // Opening the invitation dialog must not reach the backend. The reward is requested when
        // the page reports the result ok.
        Assert.Empty(BackendCallsOf(() => Service.InviteFriend()));
        Assert.Equal(["/shop/fuelForInvite"], BackendCallsOf(() => Send("FriendInviteCallback", "{'result':'ok'}")));
        // The same callback serves several dialogs, so the result ok is not enough: for
        // showPermissions nothing is requested, for showPayment the profile is saved.
        Assert.Empty(BackendCallsOf(() => Send("JSMethodCallback", "{'method':'showPermissions','result':'ok'}")));
        Assert.Equal(
            ["/player/save"],
            BackendCallsOf(() => Send("JSMethodCallback", "{'method':'showPayment','result':'ok'}"))
        );

        PostTwice("OKAPIWrapper.post Won /game/Jorvat ");
        Assert.Contains("FAPI.UI.showPermissions ['PHOTO_CONTENT']", Calls);
        Assert.Equal(
            ["OKAPIWrapper.new_level 20", "OKAPIWrapper.achievement_report ReachedLevel5 Five /game/Jorvat"],
            Boast()
        );
        // Quotes and backslashes must be escaped in keys and values alike: the key a" becomes a\"
        // and the value, a single backslash, becomes two.
        Assert.Equal(
            """{"a\"":"\\"}""",
            client.Get(() => OdnoklassnikiWebplayerAPI.StringDictionaryToJSON(new() { ["a\""] = "\\" }))
        );
    }

    [Fact]
    public void VK_takes_its_identity_from_the_address_and_reports_only_what_the_page_confirms()
    {
        // The answers build on each other: api_id=3 from the address asks for application 3, its
        // author_group is 55, and membership is then asked for group 55. A key that includes
        // arguments therefore also checks what the game passes on.
        Start(
            price: "20",
            () =>
                new ScriptedPage
                {
                    UrlVars = $"viewer_id=7&api_id=3&auth_key={Secret}&access_token=key",
                    Answers =
                    {
                        ["apps.get {'app_id':'3'}"] = ["{'response':{'items':[{'author_group':55}]}}"],
                        ["users.get"] =
                        [
                            "{'response':[{'uid':7,'first_name':'Annabella','last_name':'Winterbottom','photo':'http://face'}]}",
                        ],
                        ["friends.getAppUsers"] = ["{'response':[8,9]}"],
                        ["groups.isMember {'user_id':'7','group_id':55}"] = ["{'response':1}"],
                        ["account.getAppPermissions"] = ["{'response':255}"],
                        ["photos.getWallUploadServer"] = ["{'response':{'upload_url':'there'}}"],
                        ["photos.saveWallPhoto {'server':1,'photo':'1'"] = ["{'response':[{'id':1}]}"],
                    },
                }.Open("Vkontakte")
        );
        // The picture's http address has become https, and the player's own id 7 follows those of
        // his friends.
        AssertIdentity($"vkontakte=7&api_id=3&signature={Secret}", "https://face 8,9,7 20 голосов");
        // The full name has 22 characters. It is cut to 17 and three dots, which makes 20.
        Assert.Equal("Annabella Winterb...", client.Get(() => VKManager.MyData!.FormatName));
        Assert.Equal(
            "updateSocialActivity({'shared':false,'invited':false,'joined':true,'bookmarked':false});",
            Calls[^1]
        );

        // The game has to notice the difference when it asks again. A third friend and the
        // permission value 257 in place of 255 make invited and bookmarked true. Each of the two
        // goes out in a request of its own, while joined, reported before, is not sent again.
        client.Do(() =>
        {
            Current.Answers["friends.getAppUsers"] = ["{'response':[8,9,10]}"];
            Current.Answers["account.getAppPermissions"] = ["{'response':257}"];
        });
        Assert.Equal(
            2,
            BackendCallsOf(() => Service.UpdateSocialActivity()).Count(path => path == "/player/socialActivity")
        );
        // Sorted, so that the order in which the activities were stored does not matter.
        Assert.Equal(["bookmarked", "invited", "joined"], bed.Backend.Read(1).SocialActivity.Order());
        Assert.Equal(["/player/save"], BackendCallsOf(() => Send("GiveMoney", Item)));
        Assert.Equal(["/shop/fuelForInvite"], BackendCallsOf(() => Send("FriendInviteCallback", "")));

        // The level has no picture yet, so nothing is posted for it and the achievement is the
        // single call. Once twenty level pictures are set, level 20 takes photo20, the last in the
        // list.
        client.Do(() => GameData.vkImagesAchievements["ReachedLevel5"] = "photo5");
        Assert.Equal(["PostAchievementToWall photo5 Five /app3"], Boast());
        client.Do(() => GameData.vkImagesLevels = [.. Enumerable.Range(1, 20).Select(level => $"photo{level}")]);
        Assert.Equal("PostToWall 20 photo20", Boast()[0]);
        client.Do(() => Service.ShowPayment(Item));
        Assert.Equal($"BuyMoney {Item}", Calls[^1]);

        List<string> outcomes = [];
        // Success and failure write to the same list, so its content shows which callback ran and
        // that each upload ended just once. BackendCallsOf serves here for its wait, and its
        // result is dropped.
        Action upload = () =>
            RoutineHelper.Start(VKManager.Instance!.UploadImage(new(8, 8), outcomes.Add, outcomes.Add));
        BackendCallsOf(upload);
        // From here on the transfer of the picture fails, so the second upload must end in the
        // error text instead of waiting on.
        client.Web.LosesRequest = path => path == "/upload/vk/wall";
        BackendCallsOf(upload);
        Assert.Equal(["""{"response":[{"id":1}]}""", "Error uploading photo"], outcomes);
    }

    [Fact]
    public void My_World_signs_its_parameters_sells_invites_and_posts()
    {
        // Here a product's price is an object, whose id and price turn up in the payment call as
        // service_id and mailiki_price.
        Start(
            price: """{"id":"5","price":20}""",
            () =>
                new ScriptedPage
                {
                    Answers =
                    {
                        ["get_app_params"] = [$"{{'vid':'7','b':2,'sig':'{Secret}','app_id':3}}"],
                        ["get_profile_info"] = ["{'pic_small':'face'}"],
                        ["get_app_friends"] = ["[{'uid':'8'},{'uid':9}]"],
                        ["photos.upload"] = ["{'status':'opened'}", "{'status':'uploadSuccess','pid':'6'}"],
                        ["photos.get ['_myphoto','6']"] = ["[{'src':'copy'}]"],
                        ["stream.post"] = ["{'status':'opened'}", "{'status':'closed'}"],
                    },
                }.Open("Mail")
        );
        // The parameters are sorted by name and joined without a separator, with sig left out:
        // app_id=3, b=2 and vid=7 become app_id=3b=2vid=7, in which each equals sign is then
        // encoded as %3d.
        AssertIdentity($"mailru=7&signature={Secret}&params=app_id%3d3b%3d2vid%3d7", "face 8,9 20 мэйликов");

        // Full screen is switched on first because asking for a payment has to leave it, which is
        // checked below.
        client.Do(() =>
        {
            Screen.IsFullScreen = true;
            Service.ShowPayment(Item);
        });
        Assert.Equal(
            "MMAPIWrapper.payment {'service_id':'5','service_name':'Game account','mailiki_price':20}",
            Calls[^1]
        );
        Assert.False(client.Get(() => Screen.IsFullScreen));
        Assert.Equal(["/player/save"], BackendCallsOf(() => Send("PaymentCallback", "{'status':'success'}")));
        Assert.Equal(
            ["/shop/fuelForInvite"],
            BackendCallsOf(() => Send("FriendInvitationCallback", "{'status':'closed','data':[8]}"))
        );
        Assert.Contains("MMAPIWrapper.engine_show", Calls);

        // The picture's address passes through three answers: the upload yields pid 6, photos.get
        // for 6 yields the src copy, and that becomes img_url.
        PostTwice("mailru.common.stream.post {'title':'Jorvat','text':'Won /apps/3','img_url':'copy'}");
        Assert.Equal(2, Calls.Count(call => call == "CallbackPool.release 42"));
        Assert.Equal("MMAPIWrapper.achievement_report ReachedLevel5 Five /apps/3", Boast()[1]);
    }

    [Fact]
    public void On_a_page_Escape_does_not_quit_and_a_new_level_is_posted()
    {
        // The page answers null to the MMAPIWrapper.get_ calls and the product's price is an empty
        // object. The start must reach the main menu all the same.
        Start(price: "{}", () => new ScriptedPage { Answers = { ["MMAPIWrapper.get_"] = ["null"] } }.Open("Mail"));
        client.Play("hold Escape 0 wait 0.2");
        Assert.Equal((GUIPager.MainMenu, false), client.Get(() => (GUIPager.ActivePageName, MessageBox.IsShown)));

        // Adds as much experience as the player already has, on the backend alone. The client is
        // expected to have announced the new level by the time it is home from the battle.
        bed.Backend.Edit(1, player => player.AddExperience(player.Experience));
        client.Play("battle 701 Team go home");
        Assert.Contains($"MMAPIWrapper.new_level {client.Get(() => ProfileInfo.Level)}", Calls);
    }

    /// <summary>
    /// The price is JSON text, either a number or an object. The recording hook goes in before the
    /// page is opened, so requests caused by the opening are caught as well. The page is created
    /// within client.Do, where Current is also read and changed later.
    /// </summary>
    void Start(string price, Action openPage)
    {
        bed = new(server: settings =>
            settings with
            {
                PracticeNetworks = true,
                EditTuning = tuning =>
                    tuning["options"]!["SocialSettings"]!["prices"] = new JsonObject { [Item] = JsonNode.Parse(price) },
            }
        );
        client = bed.Join();
        client.ExpectedFaults.Add("disabled on development builds");
        // Only takes down the body. It returns null and so forges nothing.
        client.Web.Forges = (_, body) =>
        {
            sent.Add(body);
            return null;
        };
        client.Do(openPage);
        client.Play("until page MainMenu wait 2");
    }

    /// <param name="description">The picture, the friends and the item's price.</param>
    void AssertIdentity(string fields, string description)
    {
        // Bodies without requestNum are not expected to carry the identity and are passed over.
        Assert.All(sent.Where(body => body.Contains("requestNum")), body => Assert.Contains(fields, body));
        Assert.DoesNotContain(Calls, call => call.Contains(Secret));
        Assert.Equal(
            description,
            client.Get(() =>
                $"{Service.AvatarUrl()} {string.Join(',', Service.GetFriendsAppUsersIds())} "
                + PriceLocalizationAgent.GetLocalizedString(Item, Kit.Text("Price"))
            )
        );
    }

    /// <summary>What the page is asked for when a level and an achievement are posted.</summary>
    string[] Boast()
    {
        // The page's log only grows, so cutting it at the earlier length leaves what these two
        // posts added.
        var before = Calls.Length;
        client.Do(() =>
        {
            Service.PostNewLevelToWall();
            Service.PostAchievement(AchievementsIds.Id.ReachedLevel5, "Five");
        });
        return Calls[before..];
    }

    string[] BackendCallsOf(Action action)
    {
        // Emptied first, so that earlier requests are not counted. The half second afterwards lets
        // requests arrive that the action starts with a delay.
        client.Web.Calls.Clear();
        client.Do(action);
        return [.. client.Play("wait 0.5").Web.Calls];
    }

    /// <summary>The second upload is lost, which must end the waiting and post nothing.</summary>
    void PostTwice(string expectedCall)
    {
        // The log is not emptied between the passes, so finding a single matching call after the
        // second proves that the lost upload posted nothing. The last pass leaves the client
        // losing all its requests, so checks that need the backend must come before this method is
        // called.
        foreach (var isLost in (bool[])[false, true])
        {
            client.Web.LosesRequest = _ => isLost;
            BackendCallsOf(() => Service.Post("Won", new(8, 8), Assert.False));
            Assert.Single(Calls, call => call.StartsWith(expectedCall, StringComparison.Ordinal));
            Assert.False(client.Get(() => KorvixSplashScreen.Instance!.waitingIndicator!.IsShowed));
        }
    }
}
