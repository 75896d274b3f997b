namespace Jorvat.Game.Platform;

/// <summary>Hears from an <see cref="IVKBridge"/>, always on the main thread.</summary>
public interface IVKSDKListener
{
    void OnLoginCallback(VKBridgeToken token);

    void OnLoginFailedCallback(int code);

    void OnLogoutCallback();

    void OnTokenExpiredCallback();

    void DebugCallback(string text);
}
