/*
 * Connects the game to OK's page: it takes the player's session and profile from the page, lists
 * the friends who play, keeps prices, rewards invitations and reports social activity. Most
 * requests go through CallClient and are answered to pooled callbacks; the parameters and the
 * profile are answered to methods exposed by name. Init waits for both of these, then loads the
 * friends and raises the login last. Until the parameters arrive, the user id and the session
 * values are empty.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>OK as the service of an edition that runs inside OK's page.</summary>
public sealed partial class Odnoklassniki : OdnoklassnikiWebplayerAPI
{
    List<SocialGoods> items = [];
    Dictionary<string, object?> app_params = [];
    Dictionary<string, object?> profile_info = [];
    List<string> friends = [];
    /// <summary>
    /// Both flags tell that an answer came, not that it was usable: text that ParseObject turns
    /// into null leaves an empty dictionary and still lets Init go on.
    /// </summary>
    bool app_parameters_loaded;
    bool profile_loaded;

    public override SocialNetworkInfo SocialNetworkInfo =>
        new(SocialPlatform.Odnoklassniki, "Одноклассники", "linkPanelok");
    public string UserId => TextIn(app_params, "logged_user_id");
    public string SessionKey => TextIn(app_params, "session_key");
    public string AuthSig => TextIn(app_params, "auth_sig");

    public override string Uid() => UserId;

    public override string AvatarUrl() => TextIn(profile_info, "pic_1");

    public override Dictionary<string, string> GetAuthParams() =>
        new()
        {
            ["odnoklassniki"] = UserId,
            ["session_key"] = SessionKey,
            ["signature"] = AuthSig,
        };

    /// <summary>
    /// Returns a copy, so a caller that changes the list leaves friends as it was.
    /// </summary>
    public override List<string> GetFriendsAppUsersIds() => [.. friends];

    /// <summary>
    /// The id in SocialGoods is the server's own price key here, so itemId is compared with it
    /// directly; an unknown item gives null.
    /// </summary>
    public override SocialPrice? GetPriceById(string itemId) => items.Find(item => item.id == itemId)?.price;

    /// <summary>The game opens no payment dialog here.</summary>
    public override void ShowPayment(string itemId) => KorvixSplashScreen.SetActiveWaitingIndicator(false);

    /// <summary>
    /// The page answers by object and method name, which works because OnCreated has exposed
    /// FriendInviteCallback.
    /// </summary>
    public override void InviteFriend() =>
        OpenDialog("inviteFriend", ObjectName, nameof(FriendInviteCallback), Localizer.GetText("textVkInvitation"));

    public override void UpdateSocialActivity() => StartRoutine(updateSocialActivity());

    public override void APIMethodCallback(string param) => LogToConsole($"OKAPIExample APICALLBACK: {param}");

    public override void JSMethodCallback(string param)
    {
        LogToConsole(param);
        var answer = CallbackPool.Read(param);
        // Answers of different page methods arrive here and are told apart by "method"; only a
        // showPayment with the result "ok" leads to a save.
        if (answer.ValueString("method") != "showPayment")
            return;
        LogToConsole("Payment response received");
        if (answer.ValueString("result") == "ok")
            ProfileInfo.SaveToServer();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Expose(GetAppParametersCallback);
        Expose(GetProfileInfoCallback);
        Expose(FriendInviteCallback);
        StartRoutine(Init());
    }

    /// <summary>
    /// The server's key serves both as the id and as the localization key. The list is built anew,
    /// so goods that the server has dropped disappear.
    /// </summary>
    protected override void PopulatePrices() =>
        items = [
            .. PricesIn(SocialCurrency.Ok)
                .Select(item => new SocialGoods(item.Id, Localizer.GetText(item.Id), item.Price)),
        ];

    static void FriendInviteCallback(string parameters)
    {
        LogToConsole(parameters);
        // An empty result counts as a failure just like "cancel". Any other value claims the
        // reward, so no particular word for success is required.
        if (CallbackPool.Read(parameters).ValueString("result") is "" or "cancel")
            Log.Info("Error while friends invite");
        else
            RewardInvitation(AnalyticsEnums.Action.GotViaOdnoklassnikiInvitation);
    }

    /// <summary>Calls a method of OK through the page. Its result lies under "data".</summary>
    static void CallClient(string request, Action<JsonPrefs> answered) =>
        callbackPool.Call("FAPI.Client.call", request, (answer, _) => answered(CallbackPool.Read(Unquoted(answer))));

    /// <summary>
    /// Lets a routine wait for one call to OK: it goes on after read has taken the answer, so
    /// variables set in read can be used on the next line.
    /// </summary>
    static IEnumerator Ask(string request, Action<JsonPrefs> read) =>
        Replies.Await(answered => CallClient(request, answered), read);

    /// <summary>The page may quote an object inside its answer without escaping it.</summary>
    static object? Unquoted(object? answer) =>
        answer is string text ? Json.Parse(text.Replace("\"{", "{").Replace("}\"", "}")) : answer;

    IEnumerator Init()
    {
        WebTools.Call("OKAPIWrapper.engine_get_app_params", ObjectName, nameof(GetAppParametersCallback));
        // Sent through the wrapper and not through CallClient, so the profile's members arrive at
        // the root, where AvatarUrl reads pic_1, and not under "data".
        CallApiMethod(new() { ["method"] = "users.getCurrentUser" }, ObjectName, nameof(GetProfileInfoCallback));
        // Looks once a second, so the login may lag behind the later answer by about that long.
        // The two answers may come in either order.
        while (!app_parameters_loaded || !profile_loaded)
            yield return Wait.Seconds(1);
        yield return GetFriendsAppUsers();
        RaiseLoginSucceed();
    }

    /// <summary>
    /// The uids may be parsed as numbers, so JsonValues.Text turns them into the strings that
    /// GetFriendsAppUsersIds returns.
    /// </summary>
    IEnumerator GetFriendsAppUsers() =>
        Ask(
            JsonOf(("method", "friends.getAppUsers")),
            answer => friends = answer.ValueObjectList("data/uids").ConvertAll(JsonValues.Text)
        );

    void GetAppParametersCallback(string parameters)
    {
        LogToConsole($"App parameters string: {parameters}");
        app_params = Json.ParseObject(parameters) ?? [];
        LogToConsole("App parameters dictionary: ");
        // Each value is masked with its key at hand, since session_key and auth_sig are among
        // them; LogToConsole masks only the finished line and is given no key.
        foreach (var (key, value) in app_params)
            LogToConsole($"{key}: {Secrets.Mask(key, JsonValues.Text(value))}");
        app_parameters_loaded = true;
    }

    void GetProfileInfoCallback(string param)
    {
        LogToConsole(param);
        profile_info = Json.ParseObject(param) ?? [];
        profile_loaded = true;
    }

    IEnumerator updateSocialActivity()
    {
        var joined = IsReported(SocialAction.joined);
        // OK is asked only if joining is not yet reported and a rewarded group is set. Otherwise
        // the known state goes to the page without a request.
        if (!joined && OkGroups.Rewarded is { } group)
        {
            // One uid is sent, so its status is read from the first entry of "data".
            yield return Ask(
                JsonOf(("method", OkGroups.MembershipMethod), ("uids", UserId), ("group_id", group)),
                answer => joined = OkGroups.IsMember(answer, "data/0/status")
            );
            // An action reported earlier skips this whole block, so Report runs only for a
            // membership that OK has just confirmed.
            if (joined)
                Report(SocialAction.joined);
        }
        TellPageOfActivity(
            ("shared", IsReported(SocialAction.shared)),
            ("invited", IsReported(SocialAction.invited)),
            ("joined", joined)
        );
    }
}
