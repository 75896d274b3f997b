using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

// A message box closes the chat, which comes back as it was once the last box has gone.
public sealed partial class ChatManager
{
    bool isInterrupted;
    bool isBoxAwaited;
    Player? interruptedTalk;

    public void GiveWayToBox()
    {
        isInterrupted = true;
        interruptedTalk = (chatController?.currentChatPage as FriendChatPage)?.Friend;
        GUIPager.ToMainMenu();
    }

    /// <summary>The answer to a call will bring the next box, before which the chat would only flash up.</summary>
    public void AwaitBox() => isBoxAwaited = true;

    public void OnBoxGone()
    {
        isBoxAwaited = false;
        if (isInterrupted)
            GUIPager.EnqueueAction(Return);
    }

    /// <summary>For what ends on the main menu.</summary>
    public void StayClosed() => isInterrupted = false;

    void Return()
    {
        // The next box may have come already, and will ask for the return again.
        if (!isInterrupted || isBoxAwaited || MessageBox.IsShown || !GUIPager.MayLeadOnFrom(GUIPager.MainMenu))
            return;
        if (interruptedTalk is { } friend && FriendsManager.CheckIfAlreadyFriends(friend.Id))
            OpenChatWith(friend);
        else
            GUIPager.SetActivePage(PageName);
    }

    /// <summary>Whoever has gone on to another page is not called back from it.</summary>
    void OnPageChanged()
    {
        if (GUIPager.ActivePageName == GUIPager.MainMenu)
            hasArrived = true;
        else
            isInterrupted = false;
    }
}
