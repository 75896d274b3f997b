using Jorvat.Game.Data;
using Jorvat.Game.Scores;

namespace Jorvat.Game.SocialNetworks;

/// <summary>
/// One social network, as the game sees it. Its failures never reach a caller as exceptions, and its events are raised
/// on the main thread.
/// </summary>
public interface ISocialService
{
    /// <summary>Raised once, when the service's start-up ends.</summary>
    event Action<ISocialService, SocialInitializationState> InitializationFinished;

    /// <summary><see cref="Player"/> and <see cref="Uid"/> are ready by then.</summary>
    event Action<ISocialService> LoginSucceed;
    event Action LoginFail;
    event Action LogoutSucceed;

    /// <summary>Passes the group's id.</summary>
    event Action<string> GroupJoined;
    event Action GroupJoinErrorOccured;

    bool IsLoggedIn { get; }
    bool IsInitialized { get; }
    SocialNetworkInfo? SocialNetworkInfo { get; }

    /// <summary>None before the log-in.</summary>
    Player? Player { get; }
    SocialPlatform Platform { get; }

    /// <summary>None until the service has loaded them.</summary>
    IEnumerable<SocialNetworkGroup>? AllSocialGroups { get; }

    void Login();

    void Logout();

    /// <summary>The player's id on this network.</summary>
    string Uid();

    string AvatarUrl();

    void InviteFriend();

    /// <summary>Starts a purchase in a web platform's own payment system.</summary>
    void ShowPayment(string itemId);

    /// <summary>The fields that identify the account to the backend. Every request asks, so it answers at once.</summary>
    Dictionary<string, string> GetAuthParams();

    SocialPrice? GetPriceById(string itemId);

    string GetPriceStringById(string itemId);

    void PostNewLevelToWall();

    void Post(string text, Texture picture, Action<bool> callback);

    void PostAchievement(AchievementsIds.Id achievement, string text);

    /// <summary>The player's friends on this network who also play the game.</summary>
    List<string> GetFriendsAppUsersIds();

    /// <summary>Reports to the hub what the player has done for the social bonus and was not yet paid for.</summary>
    void UpdateSocialActivity();

    void JoinGroup(string id);
}
