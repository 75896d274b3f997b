/*
 * Passes log-in and log-out to a native bridge and turns the bridge's callbacks into the events
 * that VK listens to. Init binds the bridge and has to come first; until then Login and Logout log
 * an error and stop. Their results arrive later through AndroidCallbackBridge, which updates the
 * cached token and then raises the matching event.
 */
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Runs the VK library over a bridge to the platform's own half.</summary>
public sealed class AndroidVkWrapper : BaseVKWrapper
{
    /// <summary>
    /// Null until Init, and thereby also the mark of whether the wrapper is initialized.
    /// </summary>
    IVKBridge? _nativeWrapper;
    VKAccessToken? _token;

    public override event Action OnTokenExpired = delegate { };
    public override event Action OnInitialize = delegate { };
    public override event Action OnLogin = delegate { };
    public override event Action<int> OnLoginFailed = delegate { };
    public override event Action OnLogout = delegate { };

    /// <summary>The bridge that <see cref="Init"/> binds.</summary>
    public static IVKBridge PlatformSide { get; set; } = new PracticeVkBridge();

    public override bool IsInitialized => _nativeWrapper is not null;
    public override bool IsLoggedIn => _nativeWrapper?.IsLoggedIn == true;
    /// <summary>
    /// Caches a token once the bridge has one. A null result is not kept, so the next read asks the
    /// bridge again.
    /// </summary>
    public override VKAccessToken? Token => _token ??= RestoreToken();

    public override void Init(int appID)
    {
        if (IsInitialized)
        {
            Log.Error("VKSDK уже инициализирован!");
            return;
        }
        // Read here once, so a bridge that is assigned to PlatformSide after this has no effect on
        // the wrapper.
        _nativeWrapper = PlatformSide;
        _nativeWrapper.Init(appID, new AndroidCallbackBridge(this));
        Log.Info($"AndroidVKSDK initialized. API Version = {VKSettings.APIVersion}");
        // Raised last, because VK's handler at once asks whether a log-in was kept and may load
        // the profile with its token.
        OnInitialize();
    }

    public override void Login(VKScope[] scopes)
    {
        if (CheckInitialized())
            _nativeWrapper!.Login(scopes);
    }

    public override void Logout()
    {
        if (!CheckInitialized())
            return;
        // The token stays cached until OnLogoutCallback reports that the log-out is done.
        _nativeWrapper!.Logout();
        Log.Info("User logout");
    }

    AndroidVKAccessToken? RestoreToken()
    {
        if (_nativeWrapper is null)
            return null;
        var stored = _nativeWrapper.GetAccessToken();
        Log.Info($"Попытка востановить токен. status {stored is not null}");
        return stored is null ? null : new(stored);
    }

    sealed class AndroidCallbackBridge(AndroidVkWrapper _wrapper) : IVKSDKListener
    {
        public void OnLoginCallback(VKBridgeToken token)
        {
            // Set before the event, since VK's log-in handler reads Token to request the profile.
            _wrapper._token = new AndroidVKAccessToken(token);
            _wrapper.OnLogin();
        }

        public void OnLoginFailedCallback(int code) => _wrapper.OnLoginFailed(code);

        public void OnLogoutCallback()
        {
            _wrapper._token = null;
            _wrapper.OnLogout();
        }

        public void OnTokenExpiredCallback() => _wrapper.OnTokenExpired();

        public void DebugCallback(string text) => Log.Info(text);
    }
}
