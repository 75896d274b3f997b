/*
 * Carries notifications from the profile to the window. ProcessNotifications runs on the hangar
 * and profile events, starts the downloads and leaves it to AddWhenLoaded to fill the list.
 * Changes to the list raise OnNotificationsChanged, whose handler here queues the page, refills
 * the open window or closes it. BeforeActivation shows the first entry, and pressing one of its
 * buttons removes it, which raises the event again.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Takes the notifications out of the profile and shows them one at a time, through the window queue.</summary>
public sealed class NotificationsManager : Component, IQueueablePage
{
    public const string PageName = "NotificationWindow";

    public required Template<NotificationWindow> notificationWindowTemplate;
    public required SceneObject notificationWindowParentWrapper;
    public bool debug;

    readonly List<Notification> notifications = [];

    public event Action? OnNotificationsChanged;

    public static NotificationsManager? Instance => Sole<NotificationsManager>.Instance;

    /// <summary>Those that are not answered yet, in the order of their arrival.</summary>
    public IReadOnlyList<Notification> Notifications => notifications;

    public static void Trace(string line)
    {
        if (Instance is { debug: true })
            Log.Error(line);
    }

    public void ProcessNotifications()
    {
        if (ProfileInfo.notificationsList is not [_, ..] raw)
            return;
        Trace($"ProcessNotifications(), ProfileInfo.notificationsList: {raw.ToJsonString()}");
        // Emptied before the routines start, so that the other event does not take in the same
        // batch again.
        ProfileInfo.notificationsList = [];
        var arrived = raw.ConvertAll(json => Notification.Read(new(json)));
        // The downloads all start here, but AddWhenLoaded waits for them in order, so a slow
        // picture holds back the messages behind it and the event for the batch.
        arrived.ForEach(notification => StartRoutine(notification.DownloadPicture()));
        StartRoutine(AddWhenLoaded(arrived));
    }

    public void BeforeActivation()
    {
        if (notifications is not [var first, ..])
            return;
        Trace($"Showing notification: {first}");
        var window =
            NotificationWindow.Instance
            ?? NotificationWindow.Instantiate(notificationWindowTemplate, notificationWindowParentWrapper);
        window.FillData(
            first,
            () =>
            {
                // The callback captures first, so it removes the message that was shown, even if
                // the list has grown since.
                notifications.Remove(first);
                OnNotificationsChanged?.Invoke();
            }
        );
    }

    public void Activated() { }

    protected override void OnCreated()
    {
        Sole<NotificationsManager>.Instance = this;
        OnNotificationsChanged += NotificationsChangedHandler;
        this.Listen(EventId.AfterHangarInit, ProcessNotifications);
        this.Listen(EventId.ProfileInfoLoadedFromServer, ProcessNotifications);
    }

    IEnumerator AddWhenLoaded(List<Notification> arrived)
    {
        var added = false;
        foreach (var notification in arrived)
        {
            Trace($"Got notification: {notification}");
            while (!notification.loaded || GUIPager.Instance == null)
                yield return Wait.NextFrame;
            // Equality goes by id, so a message that is sent again while its first copy is
            // unanswered is dropped.
            if (notifications.Contains(notification))
                continue;
            notifications.Add(notification);
            added = true;
            Trace($"Notification added: {notification}");
        }
        if (added)
            OnNotificationsChanged?.Invoke();
    }

    void NotificationsChangedHandler()
    {
        // If the page is not active, it is queued. If it is active and messages remain, the next
        // one fills the same window; if none remain, the player returns to the main menu and the
        // window is destroyed.
        if (GUIPager.ActivePageName != PageName)
        {
            // A second entry in the queue would open the page again with nothing left to show.
            if (notifications.Count > 0 && !GUIPager.QueueContainsPage(PageName))
                GUIPager.EnqueuePage(PageName, addToHistory: false, showBlackAlphaLayer: true);
        }
        else if (notifications.Count > 0)
        {
            BeforeActivation();
            GUIPager.Surprise();
        }
        else
        {
            GUIPager.ToMainMenu();
            NotificationWindow.Instance?.SceneObject.Destroy();
        }
    }
}
