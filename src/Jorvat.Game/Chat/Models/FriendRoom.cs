namespace Jorvat.Game.Chat;

/// <summary>The conversation with the first friend that an answer names.</summary>
public sealed class FriendRoom : Room
{
    public const int Nobody = -1;

    public readonly int friendId = Nobody;

    public FriendRoom(JsonPrefs reader)
        : base(reader)
    {
        if (new FriendsChat(reader).Friends is not [var friend, ..])
            return;
        friendId = friend.Id;
        Messages.AddRange(friend.Messages);
    }
}
