using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The tab of the friends' list. During a conversation it bears the friend's name.</summary>
public sealed class FriendsTab : Tab
{
    string? friendName;

    public FriendsTab() => room = ChatRoom.Friends;

    protected override string Caption =>
        string.IsNullOrEmpty(friendName) ? Localizer.GetText("lblStatsFriends") : friendName;

    public void ChangeLabelToFriendName(string? name)
    {
        friendName = name;
        UpdateLabels();
    }
}
