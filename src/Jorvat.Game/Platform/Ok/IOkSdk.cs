namespace Jorvat.Game.Platform;

/// <summary>What the game needs of OK. Every call is answered exactly once, later, on the main thread.</summary>
public interface IOkSdk
{
    /// <summary>The address below which the network's pages lie; empty where there is no OK.</summary>
    string Site { get; }
    string AppId { get; }
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>In local time.</summary>
    DateTime AccessTokenExpiresAt { get; }
    bool IsRefreshTokenValid { get; }

    void Init(Action<bool> done);

    void Authorize(Action<bool> done);

    void Logout();

    void RefreshAccessToken(Action<bool> done);

    /// <summary>Asks the player to log in again.</summary>
    void RefreshOAuth(Action<bool> done);

    /// <summary>Answers with none when the call fails.</summary>
    void GetCurrentUser(Action<OkUser?> done);

    /// <summary>Calls a method in the player's name. Answers with the JSON body, or with none when the call fails.</summary>
    void Api(string method, (string Name, string Value)[] arguments, Action<string?> done);

    /// <summary>Opens a page of the site in the browser, as the player who is logged in.</summary>
    void OpenPage(string path);

    void OpenInviteDialog(Action onResult, Action onClosed, string message);

    void OpenPublishDialog(Action onResult, Action onClosed, OkMedia[] media);
}
