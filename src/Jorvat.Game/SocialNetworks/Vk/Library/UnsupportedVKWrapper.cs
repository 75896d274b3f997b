/*
 * Takes the wrapper's place on a platform without VK and answers Init, Login and Logout with a
 * logged error. IsInitialized stays false, so VK's own checks stop its log-in, log-out and profile
 * calls before they get here.
 */
using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Stands where there is no way to VK. It never starts, and says so.</summary>
public sealed class UnsupportedVKWrapper : BaseVKWrapper
{
    /// <summary>
    /// The events are declared because the base class demands them; nothing in this class raises
    /// them.
    /// </summary>
    public override event Action OnTokenExpired = delegate { };
    public override event Action OnInitialize = delegate { };
    public override event Action OnLogin = delegate { };
    public override event Action<int> OnLoginFailed = delegate { };
    public override event Action OnLogout = delegate { };

    public override bool IsInitialized => false;
    public override bool IsLoggedIn => false;
    public override VKAccessToken? Token => null;

    public override void Init(int appID) => Refuse();

    public override void Login(VKScope[] scopes) => Refuse();

    public override void Logout() => Refuse();

    static void Refuse() => Log.Error($"[VKSDK] Platform ({App.Device.Kind}) not supported");
}
