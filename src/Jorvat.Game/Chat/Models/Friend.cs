/*
 * Builds a friend from a backend answer, with the messages of the conversation tied to one of two
 * players. The base constructor runs first and reads the friend himself, so his Id is there for
 * the lookup in the friends table.
 */
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Chat;

/// <summary>A friend with the private conversation.</summary>
public sealed class Friend : Player
{
    public Friend(JsonPrefs reader)
        : base(reader)
    {
        // Records in the friends table are preferred. Without them the player is built from his
        // profile, and the friend is this object.
        var (self, other) = (Listed(ProfileInfo.profileId) ?? FromProfile(), Listed(Id) ?? this);
        // The answer holds the newest first, hence the reversal. A senderId other than the
        // player's own counts as the friend's.
        Messages =
        [
            .. Room.Entries(reader, "messages")
                .Reverse()
                .Select(entry => Message.Create(entry.ValueInt("senderId") == self.Id ? self : other, entry)),
        ];
    }

    /// <summary>The oldest first.</summary>
    public List<Message> Messages { get; }

    static Player? Listed(int id) => FriendsManager.Friends.GetValueOrDefault(id);

    static Player FromProfile() =>
        Create(
            ProfileInfo.profileId,
            ProfileInfo.PlayerName,
            ProfileInfo.Experience,
            SocialSettings.Platform,
            SocialSettings.GetSocialService().Uid(),
            lastActivityTimestamp: 0,
            ProfileInfo.IsPlayerVip,
            ProfileInfo.Clan
        );
}
