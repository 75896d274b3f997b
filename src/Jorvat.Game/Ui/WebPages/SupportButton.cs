/*
 * Opens the support page on a click and copies the profile's count of unread messages to a badge.
 * The count is read again after the hangar's start and whenever the profile arrives from the
 * server.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Opens the support page, and counts the answers there that the player has not read.</summary>
public sealed class SupportButton : Component
{
    public required UiItem cachedFeedbackButton;
    public required AnimatedNumericIndicator unreadCounter;

    public int UnreadMessages
    {
        get => unreadCounter.Value;
        // A negative count is shown as 0.
        set => unreadCounter.Value = Math.Max(value, 0);
    }

    /// <summary>
    /// Without a living page manager the click does nothing.
    /// </summary>
    public static void Clicked() => WebPageManager.Instance?.OpenPage(PageRoute.Support);

    public void ApplyUnreadMessages() => UnreadMessages = ProfileInfo.unreadMessages;

    protected override void OnCreated()
    {
        this.Listen(EventId.AfterHangarInit, ApplyUnreadMessages);
        this.Listen(EventId.ProfileInfoLoadedFromServer, ApplyUnreadMessages);
        cachedFeedbackButton.Clicked += Clicked;
    }
}
