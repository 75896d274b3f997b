/*
 * Fills the place of a real service so that callers need no null check: queries give empty or
 * fixed values, and log-in, log-out and group calls do nothing. `SocialSettings` starts with one,
 * returns to a new one after a log-out, and hands one out when there is no hub. It holds no state
 * of its own, so a new instance serves as well as an old one.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Scores;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The service in use while nobody is logged in. Asked to post or invite, it shows where to log in.</summary>
public sealed class SocialService : ISocialService
{
    /// <summary>
    /// The events exist for the interface alone. Nothing here raises them, so a subscriber hears
    /// nothing until it subscribes to a real service.
    /// </summary>
    public event Action<ISocialService, SocialInitializationState> InitializationFinished = delegate { };
    public event Action<ISocialService> LoginSucceed = delegate { };
    public event Action LoginFail = delegate { };
    public event Action LogoutSucceed = delegate { };
    public event Action<string> GroupJoined = delegate { };
    public event Action GroupJoinErrorOccured = delegate { };

    public bool IsLoggedIn => false;
    /// <summary>
    /// The hub keeps this object out of its list of services, where a false value would hold back
    /// `AfterWebPlatformDefined`.
    /// </summary>
    public bool IsInitialized => false;
    public SocialNetworkInfo? SocialNetworkInfo => null;
    public Player? Player => null;
    public SocialPlatform Platform => SocialPlatform.Undefined;
    public IEnumerable<SocialNetworkGroup>? AllSocialGroups => null;

    public void Login() { }

    public void Logout() { }

    public string Uid() => "";

    public string AvatarUrl() => "";

    public void InviteFriend() => OfferNetworks();

    public void ShowPayment(string itemId) { }

    public Dictionary<string, string> GetAuthParams() => [];

    /// <summary>
    /// The same price for any id, known or not.
    /// </summary>
    public SocialPrice GetPriceById(string itemId) => new(1, SocialCurrency.Dollar);

    public string GetPriceStringById(string itemId) => "";

    public void PostNewLevelToWall() => OfferNetworks();

    public void Post(string text, Texture picture, Action<bool> callback) => OfferNetworks();

    public void PostAchievement(AchievementsIds.Id achievement, string text) => OfferNetworks();

    public List<string> GetFriendsAppUsersIds() => [];

    public void UpdateSocialActivity() { }

    public void JoinGroup(string id) { }

    static void OfferNetworks() => ProfileSettingsTab.OpenPage();
}
