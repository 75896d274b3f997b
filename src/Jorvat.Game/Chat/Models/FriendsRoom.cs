using System.Globalization;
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
        IsTableCurrent =
            talks.Select(talk => talk.Id).ToHashSet().SetEquals(AcceptedFriends.Select(friend => friend.Id))
            && AskedPlayers(reader).SetEquals(With(FriendStatus.STATUS_PENDING).Select(asked => asked.Id));
    }

    public static IEnumerable<Player> AcceptedFriends =>
        With(FriendStatus.STATUS_ACCEPTED).Where(friend => friend.Id != ProfileInfo.profileId);

    public List<RequestToAddAsFriend> AddAsFriendRequests { get; }

    /// <summary>False when somebody has accepted, declined or ended a friendship since the friends table was loaded.</summary>
    public bool IsTableCurrent { get; }

    static IEnumerable<Player> With(FriendStatus status) =>
        FriendsManager.Friends.Values.Where(friend => friend.Status == status);

    /// <summary>Those who have not answered the player's request yet.</summary>
    static HashSet<int> AskedPlayers(JsonPrefs reader) =>
        [.. reader.ValueObjectList("asked").Select(id => Convert.ToInt32(id, CultureInfo.InvariantCulture))];
}
