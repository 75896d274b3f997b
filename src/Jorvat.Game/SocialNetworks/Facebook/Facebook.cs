/*
 * Logs the player in to Facebook and reads his profile, his friends and whether he likes the
 * game's page. OnStarted initializes the shared SDK; OnInitComplete then resumes a kept token,
 * asks for a new log-in if permissions are lacking, or leaves the player logged out. Each log-in
 * passes through LoginCallback to OnProfile, and success is raised only after Player has been
 * filled there. IsLoginSetAside is held apart from the SDK's own state, so a token may exist while
 * IsLoggedIn is false.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Facebook as a social service.</summary>
public sealed partial class Facebook : NetworkService
{
    public static readonly IReadOnlyList<string> requiredPermissions = ["public_profile", "email"];

    public FbLoginButton? _loginButton;

    readonly Dictionary<string, SocialPrice> prices = [];
    bool isAppPageOpened;
    bool followsServerData;

    /// <summary>There is one for the whole process. Others ask it for the app link.</summary>
    public static IFacebookSdk Sdk { get; set; } = new PracticeFacebookSdk();

    public override bool IsLoggedIn => Sdk.IsLoggedIn && !IsLoginSetAside;
    public override bool IsInitialized => Sdk.IsInitialized;
    public override SocialNetworkInfo SocialNetworkInfo { get; } =
        new(SocialPlatform.Facebook, "Facebook", "linkPanelfb");

    /// <summary>
    /// Read afresh at each use, as it can be null until the server's options bring the id.
    /// </summary>
    static string? AppPageId => SocialNetworkGroup.GameGroupOf("fb");

    public override void Login()
    {
        // With the old token in place, a dialog that the player cancels would count as a log-in.
        if (IsLoginSetAside)
            Sdk.LogOut();
        IsLoginSetAside = false;
        Sdk.LogInWithReadPermissions(requiredPermissions, () => LoginCallback(isKept: false));
    }

    public override void Logout()
    {
        Sdk.LogOut();
        RaiseLogoutSucceed();
    }

    public void OnFacebookButtonClicked()
    {
        if (!IsLoggedIn)
            Login();
    }

    public override string Uid() => Sdk.AccessToken?.UserId ?? "";

    public override string AvatarUrl() => Uid() is { Length: > 0 } uid ? $"{Sdk.Site}/{uid}/picture?type=square" : "";

    public override Dictionary<string, string> GetAuthParams() => new() { ["facebook"] = Uid(), ["fbApp"] = Sdk.AppId };

    public override SocialPrice? GetPriceById(string itemId)
    {
        // Filled on first use; while the table is empty, each call tries again. A price that does
        // not convert to a number is left out, so its item gets null.
        if (prices.Count == 0)
            foreach (var (id, price) in GameData.socialPrices)
                if (JsonValues.TryConvert(price, out float dollars))
                    prices[id] = new(dollars, SocialCurrency.Dollar);
        return prices.GetValueOrDefault(itemId);
    }

    public override string GetPriceStringById(string itemId) => prices.GetValueOrDefault(itemId)?.PriceString ?? "";

    /// <summary>The list is empty until the network has answered.</summary>
    public override List<string> GetFriendsAppUsersIds()
    {
        // The callback adds to this same list, possibly long after it was returned, so callers
        // must keep the reference; a copy taken before the answer stays empty.
        List<string> ids = [];
        Sdk.Get(
            "/me/friends",
            result =>
            {
                if (result.Error is not null)
                    Log.Error($"Facebook: getting friends failed: {result.Error}");
                else
                    ids.AddRange(DataOf(result).Select(friend => new JsonPrefs(friend).ValueString("id")));
            }
        );
        return ids;
    }

    public override void JoinGroup(string id)
    {
        isAppPageOpened = true;
        Sdk.OpenPage(id);
    }

    public override void UpdateSocialActivity() =>
        CheckAppPage(isLiked =>
        {
            if (!isLiked)
                return;
            RaiseGroupJoined(AppPageId!);
            if (!IsReported(SocialAction.joined))
                Report(SocialAction.joined);
        });

    /// <summary>Passes whether the player likes the game's page.</summary>
    public void CheckAppPage(Action<bool>? onComplete)
    {
        if (!IsLoggedIn || AppPageId is not { } page)
        {
            onComplete?.Invoke(false);
            return;
        }
        Sdk.Get(
            $"/me/likes/{page}",
            result =>
            {
                var isLiked = DataOf(result).Count > 0;
                SocialNetworkGroupInfo info = new(
                    page,
                    $"{App.ProductName} App Page",
                    "Facebook",
                    $"{Sdk.Site}/{page}"
                );
                AllSocialGroups = [new(info, isLiked, this)];
                onComplete?.Invoke(isLiked);
            }
        );
    }

    protected override void OnStarted()
    {
        _loginButton?.ShowReward(GameData.socialActivationReward);
        _loginButton?.SceneObject.IsActive = false;
        // The SDK is static, so it may have been initialized before this component started; then
        // the callback is run directly. Without a site, false is reported and Init is not called.
        if (Sdk.Site == "")
            RaiseInitialized(false);
        else if (Sdk.IsInitialized)
            OnInitComplete();
        else
            Sdk.Init(OnInitComplete);
    }

    // The player can have liked the page only once he is back from the browser.
    protected override void OnFocusChanged(bool focused)
    {
        if (!focused || !isAppPageOpened || !GameData.IsHangarScene)
            return;
        // Cleared before the check, so that one visit to the page leads to one check. Focus
        // regained outside the hangar keeps the flag, and the check waits for the next focus in
        // the hangar.
        isAppPageOpened = false;
        UpdateSocialActivity();
    }

    static List<object?> DataOf(FacebookResult result) => new JsonPrefs(result.Values).ValueObjectList("data");

    void OnInitComplete()
    {
        RaiseInitialized(true);
        if (Sdk.AccessToken is not { } kept)
            return;
        // A kept token that lacks a required permission is not enough; the player is sent through
        // the log-in dialog again.
        if (requiredPermissions.All(kept.Permissions.Contains))
            LoginCallback(isKept: true);
        else
            Login();
    }

    void LoginCallback(bool isKept)
    {
        if (IsLoggedIn)
        {
            Sdk.Get("/me?fields=first_name,last_name", result => OnProfile(result, isKept));
            return;
        }
        RaiseLoginFail();
        Log.Warning("Not logged in Facebook!!!");
    }

    void OnProfile(FacebookResult result, bool isKept)
    {
        JsonPrefs profile = new(result.Values);
        if (result.Error is not null || !profile.Contains("first_name"))
        {
            // A kept token is only set aside, which makes IsLoggedIn false until the next Login; a
            // token from a fresh dialog is dropped at once.
            IsLoginSetAside = isKept;
            if (!isKept)
                Sdk.LogOut();
            // A start that waits for this log-in must learn that it is off.
            RaiseInitialized(true);
            RaiseProfileUnavailable();
            return;
        }
        Player = new(Platform, Uid(), profile.ValueString("first_name"), profile.ValueString("last_name"), AvatarUrl());
        if (GameData.IsHangarScene)
        {
            // In the hangar, success is raised only after the page check, so that listeners run
            // with the like already settled. The check calls back at once if no page id is known.
            CheckAppPage(_ => RaiseLoginSucceed());
            return;
        }
        FollowServerData();
        RaiseLoginSucceed();
    }

    /// <summary>The page's id comes with the server's options.</summary>
    void FollowServerData()
    {
        // The flag keeps a second log-in from adding a second listener. Data that arrived before
        // the listener was added would go unnoticed, hence the direct check below.
        if (!followsServerData)
            this.Listen(EventId.ServerDataReceived, () => CheckAppPage(null));
        followsServerData = true;
        if (GameData.ServerDataReceived)
            CheckAppPage(null);
    }
}
