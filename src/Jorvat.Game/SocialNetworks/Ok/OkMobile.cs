/*
 * Logs the player in to OK through the SDK and holds his profile, permissions, friends and group
 * for the game. A log-in kept from an earlier run and a newly granted one both pass through
 * BeginLogin, which clears the old state and starts Init. That routine renews an expired token,
 * loads the data step by step and raises the events last. From then on OnFrame looks after the
 * token; the renewal's callbacks clear isTokenRefreshing, on which Init waits, and set the pause
 * and the refusals that IsRefreshDue reads.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>OK as a social service.</summary>
public sealed partial class OkMobile(IOkSdk sdk) : NetworkService
{
    /// <summary>Seconds from a failed renewal of the token to the next try.</summary>
    const float RefreshPause = 60;

    /// <summary>A player who has declined to log in again so often is left in peace.</summary>
    const int MaxRefusals = 2;

    OkUser? me;
    List<string> friendsAppUsers = [];
    /// <summary>
    /// Init sets it from the network's answer. Without it friends and groups are not loaded,
    /// InviteFriend does nothing and Post reports failure.
    /// </summary>
    bool hasValuableAccessPermission;
    bool isTokenRefreshing;
    /// <summary>
    /// Measured on the clock of Time.Real; 0 allows a renewal at once.
    /// </summary>
    float nextRefreshTime;
    int refusals;
    Routine? loading;

    /// <summary>
    /// A log-in that is set aside counts as none here, although the SDK still holds it for the next
    /// start.
    /// </summary>
    public override bool IsLoggedIn => sdk.IsLoggedIn && !IsLoginSetAside;
    public override bool IsInitialized => sdk.IsInitialized;
    public override SocialNetworkInfo SocialNetworkInfo =>
        new(SocialPlatform.Odnoklassniki, "Одноклассники", "linkPanelok");
    public bool hasPhotoContentPermission { get; private set; }

    /// <summary>
    /// One renewal runs at a time, and only for a token that has expired. The last two conditions
    /// stop a failing renewal from being repeated in every frame, and a declined log-in from being
    /// offered again and again.
    /// </summary>
    bool IsRefreshDue =>
        !isTokenRefreshing
        && sdk.IsInitialized
        && sdk.AccessTokenExpiresAt < Time.LocalNow
        && Time.Real >= nextRefreshTime
        && refusals < MaxRefusals;

    public override void Login() =>
        sdk.Authorize(isGranted =>
        {
            if (isGranted)
                BeginLogin(isKept: false);
            else
                RaiseLoginFail();
        });

    public override void Logout()
    {
        sdk.Logout();
        ForgetLogin();
        RaiseLogoutSucceed();
    }

    /// <summary>
    /// Empty until a profile has been loaded; GetAuthParams then sends the empty id too.
    /// </summary>
    public override string Uid() => me?.uid ?? "";

    public override string AvatarUrl() => me?.pic1 ?? "";

    public override Dictionary<string, string> GetAuthParams() => new() { ["odnoklassniki"] = Uid() };

    public override List<string> GetFriendsAppUsersIds() => friendsAppUsers;

    /// <summary>The player joins in his browser, and the next check finds out.</summary>
    public override void JoinGroup(string id) => sdk.OpenPage($"group/{OdnoklassnikiSettings.GameGroupId}");

    public override void UpdateSocialActivity()
    {
        // The server's group is asked about here, not the one in the settings, and a player
        // already reported costs no call.
        if (IsReported(SocialAction.joined) || OkGroups.Rewarded is not { } group)
            return;
        sdk.Api(
            OkGroups.MembershipMethod,
            [("group_id", group), ("uids", Uid())],
            body =>
            {
                Log.Info($"group.getUserGroupsByIds response: {body}");
                // The answer is a list with one entry for the one player asked about, hence index
                // 0. Without a readable status the player counts as no member, and the next call
                // asks again.
                if (OkGroups.IsMember(new(Json.Parse(body)), "/0/status"))
                    Report(SocialAction.joined);
            }
        );
    }

    protected override void OnCreated() => Stage.SceneChanged += OnActiveSceneChanged;

    protected override void OnStarted()
    {
        if (sdk.Site == "")
        {
            RaiseInitialized(false);
            return;
        }
        sdk.Init(isReady =>
        {
            // With a kept log-in the end of start-up is announced by Init, once the profile has
            // been loaded or has failed to load.
            if (isReady && sdk.IsLoggedIn)
                BeginLogin(isKept: true);
            else
                RaiseInitialized(isReady);
        });
    }

    // A battle must not be covered by a new log-in, for which the player is asked when the token cannot be refreshed.
    protected override void OnFrame()
    {
        // Until the first profile is there, Init itself starts the renewal that its calls need.
        if (me is not null && IsRefreshDue && IsLoggedIn && (GameData.IsHangarScene || sdk.IsRefreshTokenValid))
            RefreshToken();
    }

    protected override void OnDestroyed()
    {
        Stage.SceneChanged -= OnActiveSceneChanged;
        IapManager.OnPurchased -= HandlePurchase;
    }

    void BeginLogin(bool isKept)
    {
        // Has to come before the new routine starts: it stops the one in loading, so that two
        // log-ins never fill the same fields.
        ForgetLogin();
        loading = StartRoutine(Init(isKept));
    }

    void ForgetLogin()
    {
        loading?.Stop();
        IsLoginSetAside = false;
        friendsAppUsers = [];
        AllSocialGroups = [];
        // Clearing the refusals and the pause lets Init renew an expired token at once, whatever
        // happened under the log-in before.
        refusals = 0;
        nextRefreshTime = 0;
        IapManager.OnPurchased -= HandlePurchase;
    }

    IEnumerator Init(bool isKept)
    {
        if (IsRefreshDue)
            RefreshToken();
        // Waits also for a renewal begun before this log-in. A failed one ends the wait as well,
        // and the calls below then show whether the log-in is usable.
        yield return Wait.While(() => isTokenRefreshing);
        yield return LoadMyInfo();
        bool? hasAccess = null;
        if (me is not null)
            yield return CheckPermission("VALUABLE_ACCESS", isGranted => hasAccess = isGranted);
        // No answer about the permission (null) fails the log-in, while a refusal (false) only
        // leaves out friends and groups.
        if (me is null || hasAccess is null)
        {
            // A kept log-in stays in the SDK for the next start, while a new one is given up. The
            // mark must be set before RaiseProfileUnavailable, which reads it to decide whether to
            // tell the player.
            IsLoginSetAside = isKept;
            if (!isKept)
                sdk.Logout();
            RaiseInitialized(true);
            RaiseProfileUnavailable();
            yield break;
        }

        hasValuableAccessPermission = hasAccess.Value;
        yield return CheckPermission("PHOTO_CONTENT", isGranted => hasPhotoContentPermission = isGranted == true);
        if (hasValuableAccessPermission)
        {
            yield return GetFriends();
            yield return GetGroupsInfo();
        }
        // Must precede the events, whose listeners may rely on Player, Uid and the lists.
        Player = new(Platform, me.uid, me.firstName, me.lastName, me.pic1);
        RaiseInitialized(true);
        RaiseLoginSucceed();
        ReportLaunch();
        WatchPurchases();
    }

    void RefreshToken()
    {
        // Set before the SDK is called: if the callback came at once, a later assignment would
        // leave the flag standing and Init waiting for good.
        isTokenRefreshing = true;
        if (sdk.IsRefreshTokenValid)
            sdk.RefreshAccessToken(OnAccessTokenRefreshed);
        else
            sdk.RefreshOAuth(OnAuthorizedAgain);
    }

    void OnAccessTokenRefreshed(bool success) => EndRefresh($"RefreshAccessToken success:{success}");

    void OnAuthorizedAgain(bool success)
    {
        // Only a log-in asked of the player counts. Two failures in a row bring this to
        // MaxRefusals, and renewals stop until the next log-in or log-out resets it.
        refusals = success ? 0 : refusals + 1;
        EndRefresh($"RefreshOAuth success:{success}");
    }

    void EndRefresh(string outcome)
    {
        Log.Info(outcome);
        isTokenRefreshing = false;
        // The pause follows success and failure alike: a renewal that ends at 100 seconds bars the
        // next until 160.
        nextRefreshTime = Time.Real + RefreshPause;
    }

    IEnumerator LoadMyInfo() => Replies.Await<OkUser?>(sdk.GetCurrentUser, user => me = user);

    /// <summary>Passes none when the network gives no answer.</summary>
    IEnumerator CheckPermission(string permission, Action<bool?> callback) =>
        Replies.Await<string?>(
            done => sdk.Api("users.hasAppPermission", [("ext_perm", permission)], done),
            body => callback(body is null ? null : new JsonPrefs(Json.Parse(body)).ValueBool("/"))
        );

    IEnumerator GetFriends()
    {
        yield return Ask("friends.get", [], _ => { });
        yield return Ask(
            "friends.getAppUsers",
            [],
            answer => friendsAppUsers = answer.ValueObjectList("uids").ConvertAll(JsonValues.Text)
        );
    }

    IEnumerator GetGroupsInfo()
    {
        var groupId = OdnoklassnikiSettings.GameGroupId;
        SocialNetworkGroupInfo info = null!;
        yield return Ask(
            "group.getInfo",
            [("uids", groupId), ("fields", "uid,name,shortname")],
            groups =>
                info = new(
                    groups.ValueString("/0/uid"),
                    groups.ValueString("/0/name"),
                    "linkPanelok",
                    $"{sdk.Site}/group/{groups.ValueString("/0/shortname")}"
                )
        );
        // The reader above runs for a failed call too, so info is set by now. An empty id means
        // that the group was not found, and AllSocialGroups stays empty.
        if (info.Id != "")
            yield return Ask(
                OkGroups.MembershipMethod,
                [("uids", Uid()), ("group_id", groupId)],
                answer => AllSocialGroups = [new(info, OkGroups.IsMember(answer, "/0/status"), this)]
            );
    }

    /// <summary>A call that fails reads as an empty answer.</summary>
    IEnumerator Ask(string method, (string, string)[] arguments, Action<JsonPrefs> read) =>
        Replies.Await<string?>(done => sdk.Api(method, arguments, done), body => read(new(Json.Parse(body))));
}
