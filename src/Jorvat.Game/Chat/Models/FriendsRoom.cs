using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The list of friends. Each has one message, which stands under his name whoever wrote it.</summary>
public sealed class FriendsRoom : Room
{
    public const string DEFAULT_FRIEND_MESSAGE = "lblDefaultFriendMessage";

    public FriendsRoom(JsonPrefs reader)
        : base(reader)
    {
        var talks = new FriendsChat(reader).Friends;
        foreach (var friend in AcceptedFriends)
            Messages.Add(
                talks.Find(talk => talk.Id == friend.Id)?.Messages is [.., var newest]
                    ? Message.Create(friend, newest.Content, newest.CreateTime)
                    : Message.Create(friend, Localizer.GetText(DEFAULT_FRIEND_MESSAGE), 0)
            );
        AddAsFriendRequests = [.. Entries(reader, "requests").Select(entry => new RequestToAddAsFriend(entry))];
        IsTableCurrent = talks
            .Select(talk => talk.Id)
            .ToHashSet()
            .SetEquals(AcceptedFriends.Select(friend => friend.Id));
    }

    public static IEnumerable<Player> AcceptedFriends =>
        FriendsManager.Friends.Values.Where(friend =>
            friend.Status == FriendStatus.STATUS_ACCEPTED && friend.Id != ProfileInfo.profileId
        );

    public List<RequestToAddAsFriend> AddAsFriendRequests { get; }

    /// <summary>False when somebody has accepted or ended a friendship since the friends table was loaded.</summary>
    public bool IsTableCurrent { get; }
}
