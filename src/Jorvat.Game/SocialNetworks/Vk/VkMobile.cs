/*
 * Connects the game's social service to the VK library. OnStarted subscribes to the library's
 * events and starts it. A log-in then runs Init, which loads friends, invite candidates and groups
 * one after another, builds Player and only then announces success. A log-out or a new log-in
 * stops that loading and empties the friend lists. An expired token is only marked at first, and
 * is renewed once the hangar scene is showing.
 */
using System.Globalization;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>VK as a social service, over the game's own VK library.</summary>
public sealed partial class VkMobile : NetworkService
{
    const int InviteListLength = 500;

    /// <summary>
    /// Static because the invite window reads it without an instance, so it has to be emptied
    /// explicitly on log-in and log-out.
    /// </summary>
    static readonly List<VKUser> friends_to_invite = [];

    readonly List<VKUser> friends_app_users = [];
    /// <summary>
    /// Kept so that a load still running can be stopped when the session changes.
    /// </summary>
    Routine? loading;
    /// <summary>
    /// Remembers an expired token until a moment when the log-in may be shown.
    /// </summary>
    bool isRenewalDue;

    public static IReadOnlyList<VKUser> FriendsToInvite => friends_to_invite;

    public override bool IsLoggedIn => VK.IsLoggedIn;
    public override bool IsInitialized => VK.IsInitialized;
    public override SocialNetworkInfo SocialNetworkInfo => new(SocialPlatform.Vkontakte, "ВКонтакте", "linkPanelvk");

    public override void Login() =>
        VK.Login(VKScope.WALL, VKScope.GROUPS, VKScope.FRIENDS, VKScope.PHOTOS, VKScope.OFFLINE);

    public override void Logout() => VK.Logout();

    public override string Uid() => Player?.Social?.Uid ?? "";

    public override string AvatarUrl() => Player?.Social?.AvatarURL ?? "";

    public override void InviteFriend() => VK.ShowInviteWindow();

    public override Dictionary<string, string> GetAuthParams() => new() { ["vkontakte"] = Uid() };

    /// <summary>
    /// The list also holds the player, so his own id is among these.
    /// </summary>
    public override List<string> GetFriendsAppUsersIds() => friends_app_users.ConvertAll(friend => $"{friend.ID}");

    public override void UpdateSocialActivity()
    {
        // Once the joining is reported, no further request is made.
        if (!IsLoggedIn || IsReported(SocialAction.joined))
            return;
        var request = new VKRequestGroupsIsMember { GroupID = $"{VKSettings.GroupID}", UserID = VK.Me!.ID };
        request.OnSuccess += isMember =>
        {
            if (isMember)
                Report(SocialAction.joined);
        };
        request.Execute();
    }

    public override void JoinGroup(string id)
    {
        // The id must be a whole number, or the parse throws before anything is sent.
        var request = new VKRequestGroupsJoin { GroupID = int.Parse(id, CultureInfo.InvariantCulture) };
        request.OnSuccess += hasJoined =>
        {
            if (hasJoined)
                RaiseGroupJoined(id);
            else
                RaiseGroupJoinError();
        };
        // A refused answer and a failed request end in the same event, so listeners need to handle
        // just one error.
        request.OnFailed += _ => RaiseGroupJoinError();
        request.Execute();
    }

    protected override void OnStarted()
    {
        // Without a site the service reports that it is not initialized and subscribes to nothing.
        if (VKSettings.Site == "")
        {
            RaiseInitialized(false);
            return;
        }
        // The handlers are attached before VK.Init, so that events raised during it are heard.
        VK.OnLogin += OnLogin;
        VK.OnFailLogin += OnFailLogin;
        VK.OnLogout += OnLogout;
        VK.OnTokenExpired += OnTokenExpired;
        VK.OnInviteWindowShow += ShowInviteList;
        this.Listen(EventId.AfterHangarInit, RenewToken);
        VK.Init();
        RaiseInitialized(true);
    }

    static void ShowInviteList()
    {
        FriendInviteListController.Instance!.Fill();
        GUIPager.SetActivePage(FriendInviteListController.PageName, showBlackAlphaLayer: true);
    }

    void OnLogin()
    {
        // Runs first, so that a second log-in neither adds to the old lists nor leaves two loads
        // running.
        ForgetFriends();
        loading = StartRoutine(Init(VK.Me!));
    }

    void OnFailLogin(int code)
    {
        // The profile case is tested before IsLoggedIn, so an unavailable profile is reported as
        // such and does not cause a log-out.
        if (code == VK.ProfileUnavailable)
            RaiseProfileUnavailable();
        else if (IsLoggedIn)
            Logout(); // A renewal was refused, and the old token is of no use.
        else
            RaiseLogoutSucceed();
    }

    void OnLogout()
    {
        ForgetFriends();
        // A renewal still pending must not bring up the log-in after the player has left.
        isRenewalDue = false;
        RaiseLogoutSucceed();
    }

    void OnTokenExpired()
    {
        Log.Error("OnTokenExpired. Try login");
        // Set before the call, which does nothing without it. Outside the hangar the flag stays
        // set, and AfterHangarInit tries again.
        isRenewalDue = true;
        RenewToken();
    }

    /// <summary>Never in a battle, which the log-in would cover and then end.</summary>
    void RenewToken()
    {
        if (!isRenewalDue || !GameData.IsHangarScene)
            return;
        // Cleared before the log-in, so that the next hangar event does not start another one for
        // the same expiry.
        isRenewalDue = false;
        Login();
    }

    void ForgetFriends()
    {
        // Loading stops before the lists are cleared, or the routine could still add the former
        // session's friends.
        loading?.Stop();
        friends_app_users.Clear();
        friends_to_invite.Clear();
    }

    /// <summary>A step that fails leaves its list empty, and the log-in goes on.</summary>
    IEnumerator Init(VKUser me)
    {
        yield return GetFriendsAppUsers(me);
        yield return GetFriendForInviteList();
        yield return GetGroupsInfo();
        // Player is set before success is raised, so listeners already find Uid and AvatarUrl
        // filled.
        Player = new(Platform, $"{me.ID}", me.FirstName, me.LastName, me.AvatarURL ?? "");
        RaiseLoginSucceed();
    }

    IEnumerator GetFriendsAppUsers(VKUser me)
    {
        List<VKUser>? friends = null;
        // A failure yields an empty list and not null, because the wait below ends only when
        // friends is set.
        VK.GetInGameFriends(found => friends = found, _ => friends = []);
        yield return Wait.While(() => friends is null);
        // The player comes last: three friends found make four entries, and a failed request
        // leaves him alone in the list.
        friends_app_users.AddRange([.. friends!, me]);
    }

    static IEnumerator GetFriendForInviteList()
    {
        var request = new VKRequestGetFriends
        {
            Count = InviteListLength,
            RequestType = VKRequestGetFriends.Type.invite,
        };
        request.AddField(VKUserField.photo_50);
        yield return request.Yield;
        // Result is null when the request did not succeed, and nothing is added then.
        friends_to_invite.AddRange(request.Result ?? []);
    }

    IEnumerator GetGroupsInfo()
    {
        var request = new VKRequestGroupsGetByID()
            .AddGroupID($"{VKSettings.GroupID}")
            .AddGroupID(VKSettings.VK_OFFICIAL_MOBILE_GAMES_GROUP_ID);
        yield return request.Yield;
        // The list is replaced as a whole, so a failed request leaves it empty and not with the
        // previous groups.
        AllSocialGroups = (request.Result ?? []).ConvertAll(group => new SocialNetworkGroup(
            new($"{group.ID}", group.Name, "vk", $"{VKSettings.Site}/{group.ScreenName}"),
            group.IsMember,
            this
        ));
    }
}
