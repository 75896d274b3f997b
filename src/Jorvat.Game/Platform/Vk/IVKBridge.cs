namespace Jorvat.Game.Platform;

/// <summary>The platform's half of the VK library: it shows the log-in and keeps it from one run to the next.</summary>
public interface IVKBridge
{
    bool IsLoggedIn { get; }

    void Init(int appId, IVKSDKListener listener);

    /// <summary>The listener later hears of exactly one of a log-in and a failure.</summary>
    void Login(VKScope[] scopes);

    void Logout();

    /// <summary>That of the stored log-in, if there is one.</summary>
    VKBridgeToken? GetAccessToken();
}
