using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The hub of the social networks. There is no social log-in: it always hands out <see cref="SocialService"/>.</summary>
public sealed class SocialSettings : Component
{
    public static bool IsBonusForInviteAvailable => GameData.IsHangarScene && ProfileInfo.isFuelForInviteAvailable;

    static readonly SocialService NobodySignedIn = new();

    public static Action? OnLastInviteChanged { get; set; }
    public static bool IsWebPlatform => false;
    public static bool PlatformOdnoklassniki => false;
    public static bool PlatformVkontakte => false;

    public static ISocialService GetSocialService() => NobodySignedIn;

    // The server chooser starts on this event, so it must not come before the chooser exists.
    protected override void OnStarted() => Dispatcher.Send(EventId.AfterWebPlatformDefined);
}
