namespace Jorvat.Game.Platform;

/// <summary>What the game needs of Facebook. Every call is answered exactly once, later, on the main thread.</summary>
public interface IFacebookSdk
{
    /// <summary>The address below which pages and pictures lie; empty where there is no Facebook.</summary>
    string Site { get; }
    string AppId { get; }
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>None while nobody is logged in.</summary>
    FacebookToken? AccessToken { get; }

    void Init(Action done);

    /// <summary><see cref="IsLoggedIn"/> tells how it ended.</summary>
    void LogInWithReadPermissions(IReadOnlyList<string> permissions, Action done);

    void LogOut();

    /// <summary>Reads a path of the graph, such as "/me/friends".</summary>
    void Get(string path, Action<FacebookResult> done);

    /// <summary>Opens the page of that id in the browser, as the player who is logged in.</summary>
    void OpenPage(string id);

    /// <summary>The result lists the invited under "to".</summary>
    void AppRequest(string message, Action<FacebookResult> done);

    void FeedShare(string link, Action<FacebookResult> done);

    /// <summary>Answers with the link by which the game was launched, which is empty if there was none.</summary>
    void GetAppLink(Action<string> done);
}
