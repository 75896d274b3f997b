/*
 * Connects the game to VK's page: it reads the session from the page's address, loads the app, the
 * profile and the friends, and then handles prices, payments, invitations and social activity.
 * OnCreated exposes the callbacks and OnStarted runs Init, where GetUrlVars must come first
 * because the requests for the app and the profile use ids from url_vars. Calls to VK's methods go
 * through VKApiCall, a routine that waits for a pooled callback. The friends are loaded again on a
 * change to the hangar scene.
 */
using System.Collections.Specialized;
using System.Web;
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>VK as the service of an edition that runs inside VK's page.</summary>
public sealed partial class VKManager : PageService
{
    /// <summary>The permission that a player grants by adding the game to his menu.</summary>
    const int MenuLink = 256;
    /// <summary>
    /// CheckSocialActivity counts "invited" as done from this many friends in the game: 2 are too
    /// few, 3 are enough.
    /// </summary>
    const int FriendsThatProveInvitations = 3;

    readonly Dictionary<string, SocialPrice> Prices = [];
    NameValueCollection url_vars = [];
    /// <summary>
    /// Read for author_group, the group whose membership counts as "joined"; empty until GetAppInfo
    /// has its answer.
    /// </summary>
    Dictionary<string, object?> app_info = [];
    List<string> friends_app_users = [];

    public static VKManager? Instance => Sole<VKManager>.Instance;

    /// <summary>None until the profile has arrived.</summary>
    public static VKData? MyData { get; private set; }

    public override SocialNetworkInfo SocialNetworkInfo => new(SocialPlatform.Vkontakte, "ВКонтакте", "");
    public string UserId => url_vars["viewer_id"] ?? "";
    public string API_id => url_vars["api_id"] ?? "";
    public string AuthKey => url_vars["auth_key"] ?? "";
    public string AccessToken => url_vars["access_token"] ?? "";

    public override string Uid() => UserId;

    public override string AvatarUrl() =>
        (MyData?.Photo ?? "") is var photo && photo.StartsWith("http://", StringComparison.Ordinal)
            ? photo.Insert("http".Length, "s")
            : photo;

    public override Dictionary<string, string> GetAuthParams() =>
        new()
        {
            ["vkontakte"] = UserId,
            ["api_id"] = API_id,
            ["signature"] = AuthKey,
        };

    public override List<string> GetFriendsAppUsersIds() => friends_app_users;

    public override SocialPrice? GetPriceById(string itemId) => Prices.GetValueOrDefault(itemId);

    /// <summary>
    /// The waiting indicator is not touched here; GiveMoney or OnOrderCancelFail ends it when the
    /// page calls back.
    /// </summary>
    public override void ShowPayment(string itemId) => WebTools.Call("BuyMoney", itemId);

    public override void InviteFriend()
    {
        ShrinkToPage();
        WebTools.Call("ShowInvite");
    }

    public override void UpdateSocialActivity() => StartRoutine(CheckSocialActivity());

    protected override void OnCreated()
    {
        Sole<VKManager>.Instance = this;
        base.OnCreated();
        Expose(GiveMoney);
        Expose(OnOrderCancelFail);
        Expose(FriendInviteCallback);
        Stage.SceneChanged += OnActiveSceneChanged;
    }

    /// <summary>
    /// Init starts here and not in OnCreated, so the callbacks are exposed and the listener for the
    /// server's data is in place before the first request.
    /// </summary>
    protected override void OnStarted() => StartRoutine(Init());

    /// <summary>
    /// Undoes the subscription made in OnCreated; otherwise the event would keep a destroyed
    /// manager alive and go on calling it.
    /// </summary>
    protected override void OnDestroyed() => Stage.SceneChanged -= OnActiveSceneChanged;

    protected override void PopulatePrices()
    {
        foreach (var (id, price) in PricesIn(SocialCurrency.Vote))
            Prices[id] = price;
    }

    static void GiveMoney(string item_name)
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        ProfileInfo.SaveToServer();
    }

    static void OnOrderCancelFail() => KorvixSplashScreen.SetActiveWaitingIndicator(false);

    static void FriendInviteCallback() =>
        InvitationReward.Claim(
            AnalyticsEnums.Action.GotViaVKWebGLInvitation,
            isGranted =>
            {
                // The current screen is left only if the reward was granted; otherwise the player
                // stays where he is.
                if (isGranted)
                    GUIPager.Back();
            }
        );

    /// <summary>Calls a method of VK through the page, and waits for as long as that takes.</summary>
    static IEnumerator VKApiCall(string functionName, string parameters, Action<JsonPrefs> action) =>
        Replies.Await(
            answered => callbackPool.Call(functionName, parameters, (answer, _) => answered(CallbackPool.Read(answer))),
            action
        );

    /// <summary>
    /// Gives the friends without the player himself, whom only GetFriendsList adds, so
    /// GetFriendsAppUsersCount counts friends alone.
    /// </summary>
    static IEnumerator GetAppUsers(Action<List<object?>> take) =>
        VKApiCall("friends.getAppUsers", JsonOf(), answer => take(answer.ValueObjectList("response")));

    static IEnumerator GetFriendsAppUsersCount(Action<int> take) => GetAppUsers(friends => take(friends.Count));

    /// <summary>
    /// All the bits asked for must be set. For 256, an answer of 260 passes because 260 &amp; 256
    /// is 256, while 255 fails because the result is 0.
    /// </summary>
    static IEnumerator CheckPermissions(int bits, Action<bool> take) =>
        VKApiCall("account.getAppPermissions", JsonOf(), answer => take((answer.ValueInt("response") & bits) == bits));

    IEnumerator Init()
    {
        GetUrlVars();
        yield return GetAppInfo();
        yield return GetUserInfo(UserId, user => MyData = user);
        yield return GetFriendsList();
        // Raised last, so that whoever hears it finds the session values, MyData and the friends
        // already filled by the answers.
        RaiseLoginSucceed();
    }

    /// <summary>
    /// The collection gives null for a variable that the address lacks, which the properties above
    /// turn into an empty string.
    /// </summary>
    void GetUrlVars() => url_vars = HttpUtility.ParseQueryString(WebTools.GetUrlVars());

    IEnumerator GetAppInfo() =>
        VKApiCall(
            "apps.get",
            JsonOf(("app_id", API_id)),
            answer => app_info = answer.ValueObjectDict("response/items/0")
        );

    /// <summary>
    /// VK answers with a list of users even for one uid, so the paths read its first entry.
    /// </summary>
    static IEnumerator GetUserInfo(string uid, Action<VKData> take) =>
        VKApiCall(
            "users.get",
            JsonOf(("user_ids", uid), ("fields", "first_name, photo, last_name")),
            answer =>
                take(
                    new(
                        answer.ValueString("response/0/uid"),
                        answer.ValueString("response/0/first_name"),
                        answer.ValueString("response/0/last_name"),
                        answer.ValueString("response/0/photo")
                    )
                )
        );

    /// <summary>
    /// The player's own id is put at the end. A new list is assigned on each load, so repeated
    /// loads neither add him twice nor change a list handed out earlier.
    /// </summary>
    IEnumerator GetFriendsList() =>
        GetAppUsers(friends => friends_app_users = [.. friends.Select(JsonValues.Text), UserId]);

    /// <summary>
    /// The group is the app's author_group, so GetAppInfo must have answered first; without it,
    /// group_id goes out as null.
    /// </summary>
    IEnumerator CheckGroupMembership(Action<bool> take) =>
        VKApiCall(
            "groups.isMember",
            JsonOf(("user_id", UserId), ("group_id", app_info.GetValueOrDefault("author_group"))),
            answer => take(answer.ValueBool("response"))
        );

    void OnActiveSceneChanged(string previous, string current)
    {
        // Without this the list would stay as Init loaded it, and friends who began to play since
        // would be missing.
        if (GameData.IsHangarScene)
            StartRoutine(GetFriendsList());
    }

    IEnumerator CheckSocialActivity()
    {
        // A copy of what the profile holds. A known action spares a request to VK, and Note can
        // add to the set without changing the profile.
        HashSet<SocialAction> done = [.. ProfileInfo.socialActivity];
        if (!done.Contains(SocialAction.joined))
            yield return CheckGroupMembership(isMember => Note(SocialAction.joined, isMember));
        if (!done.Contains(SocialAction.bookmarked))
            yield return CheckPermissions(MenuLink, isGranted => Note(SocialAction.bookmarked, isGranted));
        if (!done.Contains(SocialAction.invited))
            yield return GetFriendsAppUsersCount(count =>
                Note(SocialAction.invited, count >= FriendsThatProveInvitations)
            );
        // Read from done and not from the profile, so that the findings of the checks above are
        // included. "shared" has no check here and depends on the profile alone.
        TellPageOfActivity(
            ("shared", done.Contains(SocialAction.shared)),
            ("invited", done.Contains(SocialAction.invited)),
            ("joined", done.Contains(SocialAction.joined)),
            ("bookmarked", done.Contains(SocialAction.bookmarked))
        );

        // The order of the tests matters: done.Add runs before IsReported, so the page hears of
        // the action even if another check has already reported it, while Report is not called a
        // second time. A negative answer changes nothing.
        void Note(SocialAction action, bool isDone)
        {
            // Another check may have reported it while this one waited for the page.
            if (isDone && done.Add(action) && !IsReported(action))
                Report(action);
        }
    }
}
