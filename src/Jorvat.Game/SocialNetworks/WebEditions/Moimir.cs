/*
 * Connects the game to My World's page: it gathers the player's parameters, profile and friends,
 * then sells goods and sends invitations through the page's wrapper functions. OnCreated exposes
 * the two callbacks before Init asks the page for anything. Init waits until both answers have set
 * their flags, fetches the friends and raises the login last. The outcomes of payments and
 * invitations arrive later, through listeners that Init installs.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>My World as the service of an edition that runs inside its page.</summary>
public sealed partial class Moimir : PageService
{
    /// <summary>
    /// Keyed as in GameData.socialPrices, which is the itemId that callers pass. The id inside
    /// SocialGoods is a different one, read from the entry itself and sent to the page as
    /// service_id.
    /// </summary>
    Dictionary<string, SocialGoods> itemPriceLabels = [];
    Dictionary<string, object?> app_params = [];
    Dictionary<string, object?> profile_info = [];
    List<object?> friends = [];
    /// <summary>
    /// Set once the answer has arrived, even if ParseObject gave null and the dictionary is empty,
    /// for Init waits on the flag and not on the contents.
    /// </summary>
    bool app_parameters_loaded;
    bool profile_loaded;

    public override SocialNetworkInfo SocialNetworkInfo => new(SocialPlatform.Mail, "Mail", "");
    public string UserId => TextIn(app_params, "vid");
    public string AuthSig => TextIn(app_params, "sig");

    public override void Login() => throw new NotSupportedException("The page logs the player in.");

    public override void Logout() => throw new NotSupportedException("The page logs the player out.");

    public override void JoinGroup(string id) => throw new NotSupportedException("My World offers no groups.");

    public override string Uid() => UserId;

    public override string AvatarUrl() => TextIn(profile_info, "pic_small");

    /// <summary>"params" is the text that the network has signed.</summary>
    public override Dictionary<string, string> GetAuthParams() =>
        new()
        {
            ["mailru"] = UserId,
            ["signature"] = AuthSig,
            ["params"] = string.Concat(
                app_params
                    .Where(entry => entry.Key != "sig")
                    .OrderBy(entry => entry.Key, StringComparer.Ordinal)
                    .Select(entry => $"{entry.Key}={JsonValues.Text(entry.Value)}")
            ),
        };

    /// <summary>
    /// The friends come as objects here, so the uid is picked out of each.
    /// </summary>
    public override List<string> GetFriendsAppUsersIds() =>
        friends.ConvertAll(friend => new JsonPrefs(friend).ValueString("uid"));

    public override SocialPrice? GetPriceById(string itemId) => itemPriceLabels.GetValueOrDefault(itemId)?.price;

    public override void ShowPayment(string itemId)
    {
        // Without a price no dialog opens, so no "closed" event would come to end the waiting
        // indicator; it is ended here instead.
        if (!itemPriceLabels.TryGetValue(itemId, out var item))
        {
            Log.Error($"My World has no price for {itemId}");
            KorvixSplashScreen.SetActiveWaitingIndicator(false);
            return;
        }
        MakeRoomForDialog();
        LogToConsole($"ShowPayment {item}");
        WebTools.Call(
            "MMAPIWrapper.payment",
            JsonOf(("service_id", item.id), ("service_name", item.name), ("mailiki_price", item.price.Value))
        );
    }

    public override void InviteFriend()
    {
        LogToConsole("InviteFriend");
        MakeRoomForDialog();
        WebTools.Call("MMAPIWrapper.invite", """{"text": "Поиграй со мной в эту игру!!"}""");
    }

    public override void UpdateSocialActivity() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        Expose(GetAppParametersCallback);
        Expose(GetProfileInfoCallback);
        StartRoutine(Init());
    }

    /// <summary>
    /// A fresh dictionary is built, so an item that the server no longer lists loses its price and
    /// ShowPayment turns it down.
    /// </summary>
    protected override void PopulatePrices() =>
        itemPriceLabels = GameData.socialPrices.ToDictionary(
            entry => entry.Key,
            entry => GoodsOf(entry.Key, new(entry.Value))
        );

    /// <summary>
    /// An entry is an object with "id" and "price", not a plain number as PricesIn expects. The key
    /// serves only to look up the localized name.
    /// </summary>
    static SocialGoods GoodsOf(string key, JsonPrefs item) =>
        new(item.ValueString("id"), Localizer.GetText(key), new(item.ValueInt("price"), SocialCurrency.Mailik));

    static string StatusOf(object? pageEvent) => CallbackPool.Read(pageEvent).ValueString("status");

    /// <summary>
    /// engine_hide is undone by ShowGameAgain, which the payment and invitation callbacks call when
    /// their status is "closed".
    /// </summary>
    static void MakeRoomForDialog()
    {
        LeaveFullScreen();
        WebTools.Call("MMAPIWrapper.engine_hide");
    }

    static void ShowGameAgain() => WebTools.Call("MMAPIWrapper.engine_show");

    static void PaymentCallback(string result)
    {
        LogToConsole($"PaymentCallback {result}");
        // Only the profile is saved here; showing the game again and ending the indicator are left
        // to PaymentDialogStatus, which hears the dialog close.
        if (StatusOf(result) == "success")
            ProfileInfo.SaveToServer();
    }

    static void PaymentDialogStatus(string ev)
    {
        if (StatusOf(ev) != "closed")
            return;
        ShowGameAgain();
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
    }

    static void FriendInvitationCallback(string result)
    {
        LogToConsole(result);
        if (StatusOf(result) == "closed")
            ShowGameAgain();
        // Tested apart from the status, so one event that is "closed" and carries "data" both
        // shows the game again and claims the reward.
        if (CallbackPool.Read(result).Contains("data"))
            RewardInvitation(AnalyticsEnums.Action.GotViaMoimirInvitation);
    }

    /// <summary>
    /// The parameters go out as one JSON array in their order: "_myphoto" and a pid of 5 become
    /// ["_myphoto",5], and none at all become []. The answer is parsed before action sees it.
    /// </summary>
    static void callByCallbackAndParams(string functionName, Action<JsonPrefs> action, params object?[] parameters) =>
        callbackPool.Call(functionName, Json.Write(parameters), (answer, _) => action(CallbackPool.Read(answer)));

    IEnumerator Init()
    {
        WebTools.Call("MMAPIWrapper.get_app_params", ObjectName, nameof(GetAppParametersCallback));
        WebTools.Call("MMAPIWrapper.get_profile_info", ObjectName, nameof(GetProfileInfoCallback));
        // The listeners are installed before the login is raised, so that a payment or invitation
        // made after it is heard.
        InstallListener("app.incomingPayment", PaymentCallback);
        InstallListener("app.friendsInvitation", FriendInvitationCallback);
        InstallListener("app.paymentDialogStatus", PaymentDialogStatus);
        yield return Wait.Until(() => app_parameters_loaded && profile_loaded);
        yield return GetFriendsAppUsers();
        RaiseLoginSucceed();
    }

    /// <summary>
    /// Lets Init wait for a callback: the routine goes on once the answer has filled friends. The
    /// path "/" takes the answer itself as the list, with no member around it.
    /// </summary>
    IEnumerator GetFriendsAppUsers() =>
        Replies.Await<JsonPrefs>(
            answered => callByCallbackAndParams("MMAPIWrapper.get_app_friends", answered),
            answer => friends = answer.ValueObjectList("/")
        );

    /// <summary>
    /// The page learns the listener by listener.Method.Name, so pass a named method and not a
    /// lambda. Exposing it comes first, so that the name can be called as soon as the page knows
    /// it.
    /// </summary>
    void InstallListener(string eventName, Action<string> listener)
    {
        LogToConsole($"Installing event listener for {eventName}");
        Expose(listener);
        WebTools.Call("MMAPIWrapper.install_event_listener", ObjectName, listener.Method.Name, eventName);
    }

    void GetAppParametersCallback(string result)
    {
        LogToConsole(result);
        app_params = Json.ParseObject(result) ?? [];
        // Set after the dictionary, because Init may go on as soon as both flags are true.
        app_parameters_loaded = true;
    }

    void GetProfileInfoCallback(string result)
    {
        LogToConsole(result);
        profile_info = Json.ParseObject(result) ?? [];
        profile_loaded = true;
    }
}
