using Jorvat.Game.Backend;
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The front of the game's VK library: the log-in, the player's profile, and the token of all requests.</summary>
public static class VK
{
    /// <summary>The code of <see cref="OnFailLogin"/> when the log-in itself went through, but gave no profile.</summary>
    public const int ProfileUnavailable = -1;

    static readonly BaseVKWrapper _vkWrapper = CreateWrapper();
    static bool _haveValidProfile;

    public static event Action? OnInviteWindowShow;

    /// <summary>Also for a log-in kept from an earlier run. <see cref="Me"/> is set by then.</summary>
    public static event Action? OnLogin;
    public static event Action<int>? OnFailLogin;
    public static event Action? OnLogout;
    public static event Action<VKUser>? OnProfileInfoChange;
    public static event Action? OnTokenExpired;

    public static bool IsInitialized => _vkWrapper.IsInitialized;
    public static bool IsLoggedIn => _haveValidProfile && _vkWrapper.IsLoggedIn;
    public static VKAccessToken? Token => _vkWrapper.Token;

    /// <summary>The profile that was loaded last. It stays after a log-out.</summary>
    public static VKUser? Me { get; private set; }

    public static void Init()
    {
        if (IsInitialized)
            return;
        _haveValidProfile = false;
        _vkWrapper.Init(VKSettings.AppID);
    }

    public static void Login(params VKScope[] scopes)
    {
        if (_vkWrapper.CheckInitialized())
            _vkWrapper.Login(scopes);
    }

    public static void Logout()
    {
        if (_vkWrapper.CheckInitialized())
            _vkWrapper.Logout();
    }

    public static void GetProfileInfo(Action<VKUser>? successCallback, Action? failCallback = null)
    {
        if (!_vkWrapper.CheckInitialized())
            return;
        if (Token is not { } token)
        {
            Fail("There is no token.");
            return;
        }
        var request = new VKRequestUsersByID().AddUserID(token.UserID).AddField(VKUserField.photo_50);
        request.OnSuccess += Take;
        request.OnFailed += Fail;
        request.Execute();

        void Take(List<VKUser> users)
        {
            if (Token is null || users is not [var me, ..])
            {
                Fail("The answer names nobody who is logged in.");
                return;
            }
            Me = me;
            OnProfileInfoChange?.Invoke(me);
            _haveValidProfile = true;
            successCallback?.Invoke(me);
        }

        void Fail(string failure)
        {
            Log.Error($"Can't load profile info. {Secrets.Mask(failure)}");
            failCallback?.Invoke();
        }
    }

    public static void GetInGameFriends(Action<List<VKUser>> callback, Action<string>? failCallback = null)
    {
        if (!_vkWrapper.CheckInitialized())
            return;
        var request = new VKRequestGetFriendsInGame();
        request.OnSuccess += callback;
        request.OnFailed += failCallback;
        request.Execute();
    }

    /// <exception cref="InvalidOperationException">Nobody listens to <see cref="OnInviteWindowShow"/>.</exception>
    public static void ShowInviteWindow() => _vkWrapper.ShowInviteWindow(OnInviteWindowShow);

    /// <param name="callback">Gets whether the invitation was sent, and the failure's text.</param>
    public static void SendUserRequest(int userID, Action<bool, string> callback)
    {
        var request = new VKRequestSendInvite { InviteUserID = userID, OnSuccess = () => callback(true, "") };
        request.OnFailed += failure => callback(false, failure);
        request.Execute();
    }

    static BaseVKWrapper CreateWrapper()
    {
        BaseVKWrapper wrapper = VKSettings.Site == "" ? new UnsupportedVKWrapper() : new AndroidVkWrapper();
        wrapper.OnLogin += () => FinishLogin(() => OnFailLogin?.Invoke(ProfileUnavailable));
        wrapper.OnLoginFailed += code => OnFailLogin?.Invoke(code);
        wrapper.OnLogout += () =>
        {
            _haveValidProfile = false;
            OnLogout?.Invoke();
        };
        wrapper.OnTokenExpired += () => OnTokenExpired?.Invoke();
        wrapper.OnInitialize += () =>
        {
            // Nobody waits for the log-in of an earlier run. If it fails, the next start tries it again.
            if (wrapper.IsLoggedIn)
                FinishLogin(failed: null);
        };
        return wrapper;
    }

    static void FinishLogin(Action? failed) => GetProfileInfo(_ => OnLogin?.Invoke(), failed);
}
