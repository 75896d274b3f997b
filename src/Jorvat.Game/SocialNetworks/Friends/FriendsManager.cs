using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Answers for the player's friends. The game has no friends list: nobody is a friend, and no request is sent.</summary>
public sealed class FriendsManager : Component
{
    /// <summary>Whether requests reach anybody. While they do not, no screen offers to send one.</summary>
    public static bool IsAvailable => false;

    public static bool CheckIfAlreadyFriends(int profileId) => false;

    public static void AddToFriends(Player player, Action? successCallback, Action? failCallback, bool showCursor) =>
        failCallback?.Invoke();

    public static void AddToFriendsFake(string nickName, Action? successCallback, Action? failCallback) =>
        successCallback?.Invoke();
}
