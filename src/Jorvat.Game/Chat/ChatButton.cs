using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The main menu's chat button. It also keeps the badges on itself and on the chat's tabs.</summary>
public sealed class ChatButton : Component
{
    public required UiItem cachedChatButton;
    public required NumericIndicator requestsIndicator;

    int friendsNumber;
    int teamNumber;

    static ChatController? Panel => ChatManager.Instance?.chatController;

    public static void Clicked() => ChatManager.Instance?.OnChatButtonClicked();

    public void OnRequestsFriendsNumberUpdated(int number)
    {
        Panel?.indicatorOnFriendsTab.Value = number;
        Show(number, teamNumber);
    }

    public void OnRequestsTeamNumberUpdated(int number)
    {
        Panel?.indicatorOnTeamTab?.Value = number;
        Show(friendsNumber, number);
    }

    protected override void OnCreated()
    {
        cachedChatButton.Clicked += Clicked;
        ChatManager.RequestsFriendsNumberUpdated += OnRequestsFriendsNumberUpdated;
        ChatManager.RequestsTeamNumberUpdated += OnRequestsTeamNumberUpdated;
        Show(ChatManager.CachedRequestsFriendsNumber, ChatManager.CachedRequestsTeamNumber);
    }

    protected override void OnDestroyed()
    {
        ChatManager.RequestsFriendsNumberUpdated -= OnRequestsFriendsNumberUpdated;
        ChatManager.RequestsTeamNumberUpdated -= OnRequestsTeamNumberUpdated;
    }

    /// <summary>Friend requests come first, then applications to the clan, then the mark of unread messages.</summary>
    void Show(int friends, int team)
    {
        (friendsNumber, teamNumber) = (friends, team);
        requestsIndicator.Value = friends <= 0 && team > 0 ? team : friends;
    }
}
