using Jorvat.Game.Platform;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Logs in to the practice network in place of VK. It grants every scope, and its tokens do not expire.</summary>
public sealed class PracticeVkBridge : IVKBridge
{
    const int NotLoggedIn = 1;

    IVKSDKListener listener = null!;

    public bool IsLoggedIn => PracticeNetwork.Vk.Login is not null;

    public void Init(int appId, IVKSDKListener listener) => this.listener = listener;

    public void Login(VKScope[] scopes) =>
        PracticeNetwork.Vk.LogIn(granted =>
        {
            if (granted)
                listener.OnLoginCallback(GetAccessToken()!);
            else
                listener.OnLoginFailedCallback(NotLoggedIn);
        });

    public void Logout()
    {
        PracticeNetwork.Vk.LogOut();
        Timers.After(0, listener.OnLogoutCallback);
    }

    public VKBridgeToken? GetAccessToken() =>
        PracticeNetwork.Vk.Login is { } login ? new(login.Uid, login.AccessToken, long.MaxValue) : null;
}
