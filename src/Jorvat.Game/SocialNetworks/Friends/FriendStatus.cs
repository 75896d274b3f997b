namespace Jorvat.Game.SocialNetworks;

/// <summary>How the player stands towards somebody in his list. Only an accepted one is a friend.</summary>
public enum FriendStatus
{
    STATUS_PENDING,
    STATUS_ACCEPTED,
    STATUS_DECLINED,
    STATUS_BLOCKED,
}
