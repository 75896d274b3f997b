using Jorvat.Game.Data;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A social service that runs on the hub's object: its events, and the answers of one that sells nothing.</summary>
public abstract class NetworkService : Component, ISocialService
{
    public event Action<ISocialService, SocialInitializationState> InitializationFinished = delegate { };
    public event Action<ISocialService> LoginSucceed = delegate { };
    public event Action LoginFail = delegate { };
    public event Action LogoutSucceed = delegate { };
    public event Action<string> GroupJoined = delegate { };
    public event Action GroupJoinErrorOccured = delegate { };

    public abstract bool IsLoggedIn { get; }
    public abstract bool IsInitialized { get; }
    public abstract SocialNetworkInfo SocialNetworkInfo { get; }
    public SocialPlatform Platform => SocialNetworkInfo.Platform;
    public Player? Player { get; protected set; }
    public IEnumerable<SocialNetworkGroup> AllSocialGroups { get; protected set; } = [];

    /// <summary>The log-in of an earlier run could not be restored. It does not count now, but the next start tries it again.</summary>
    protected bool IsLoginSetAside { get; set; }

    public abstract void Login();

    public abstract void Logout();

    public abstract string Uid();

    public abstract string AvatarUrl();

    public abstract void InviteFriend();

    public virtual void ShowPayment(string itemId) { }

    public abstract Dictionary<string, string> GetAuthParams();

    public virtual SocialPrice? GetPriceById(string itemId) => null;

    public virtual string GetPriceStringById(string itemId) => Localizer.GetText(itemId);

    public abstract void PostNewLevelToWall();

    public abstract void Post(string text, Texture picture, Action<bool>? callback);

    public abstract void PostAchievement(AchievementsIds.Id achievement, string text);

    public abstract List<string> GetFriendsAppUsersIds();

    public abstract void UpdateSocialActivity();

    public abstract void JoinGroup(string id);

    protected static bool IsReported(SocialAction action) => ProfileInfo.socialActivity.Contains(action);

    protected static void Report(SocialAction action) => SocialSettings.Instance?.ReportSocialActivity(action);

    protected void RaiseInitialized(bool isReady) =>
        InitializationFinished(this, isReady ? SocialInitializationState.Success : SocialInitializationState.Error);

    protected void RaiseLoginSucceed() => LoginSucceed(this);

    protected void RaiseLoginFail() => LoginFail();

    /// <summary>For a log-in that the network granted but could not describe. The player is told only if he asked for it.</summary>
    protected void RaiseProfileUnavailable()
    {
        if (!IsLoginSetAside && GameData.IsHangarScene)
            NetworkTrouble.Tell();
        LoginFail();
    }

    protected void RaiseLogoutSucceed() => LogoutSucceed();

    protected void RaiseGroupJoined(string id) => GroupJoined(id);

    protected void RaiseGroupJoinError() => GroupJoinErrorOccured();
}
