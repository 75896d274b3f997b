/*
 * Plays the part of a social network so that a test decides when start-up ends and when the player
 * logs in. Start and Login set their flag before they raise the event, so a handler that reads the
 * network back sees the new state. The other members give fixed answers or do nothing, apart from
 * a count of activity checks that a test can read.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Tests.SocialNetworks;

/// <summary>A network whose start-up and log-in a test sets off.</summary>
sealed class ScriptedNetwork(SocialPlatform platform) : ISocialService
{
    public event Action<ISocialService, SocialInitializationState> InitializationFinished = delegate { };
    public event Action<ISocialService> LoginSucceed = delegate { };
    public event Action LoginFail = delegate { };
    public event Action LogoutSucceed = delegate { };
    public event Action<string> GroupJoined = delegate { };
    public event Action GroupJoinErrorOccured = delegate { };

    public bool IsLoggedIn { get; private set; }
    public bool IsInitialized { get; private set; }
    public SocialNetworkInfo SocialNetworkInfo => new(platform, "", "");
    public Player? Player => null;
    public SocialPlatform Platform => platform;
    public IEnumerable<SocialNetworkGroup>? AllSocialGroups => null;
    public int ActivityChecks { get; private set; }

    public void Start(SocialInitializationState state)
    {
        // A state other than Success leaves the network uninitialized, yet the event below is
        // raised for it too, so listeners hear of failures as well.
        IsInitialized = state == SocialInitializationState.Success;
        InitializationFinished(this, state);
    }

    public void Login()
    {
        IsLoggedIn = true;
        LoginSucceed(this);
    }

    /// <summary>
    /// IsLoggedIn stays as it was: only the event tells of the log-out.
    /// </summary>
    public void Logout() => LogoutSucceed();

    public string Uid() => "1";

    public string AvatarUrl() => "";

    public void InviteFriend() { }

    public void ShowPayment(string itemId) { }

    public Dictionary<string, string> GetAuthParams() => [];

    public SocialPrice? GetPriceById(string itemId) => null;

    public string GetPriceStringById(string itemId) => "";

    public void PostNewLevelToWall() { }

    public void Post(string text, Texture picture, Action<bool> callback) { }

    public void PostAchievement(AchievementsIds.Id achievement, string text) { }

    public List<string> GetFriendsAppUsersIds() => ["77", "78"];

    public void UpdateSocialActivity() => ActivityChecks++;

    public void JoinGroup(string id) { }
}
