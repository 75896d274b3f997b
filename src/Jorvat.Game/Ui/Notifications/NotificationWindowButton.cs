/*
 * Handles one button of the notification window. Setup binds it to a notification; a press then
 * runs the action if the button's kind is Action, sends the id and the kind to the backend, and
 * calls afterClick without waiting for the answer.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Ui;

/// <summary>A button of the notification window: carries its action out and reports the press to the backend.</summary>
public sealed class NotificationWindowButton : Component
{
    public required NotificationButtonKind button;

    (ActionButton Button, int NotificationId, Action AfterClick)? binding;

    public required UiItem Item
    {
        get;
        init => (field = value).Clicked += ClickedHandler;
    }

    public void Setup(ActionButton actionButton, int notificationId, Action clickedAction) =>
        binding = (actionButton, notificationId, clickedAction);

    public void ClickedHandler()
    {
        // The binding is copied to locals, since afterClick may lead to Setup on this same button
        // for the next notification. Before the first Setup a press does nothing.
        if (binding is not var (pressed, id, afterClick))
            return;
        if (button == NotificationButtonKind.Action)
            pressed.action.Run();
        var request = Manager.Instance.CreateRequest("/player/notification/callback");
        request.Form.Add("id", id).Add("button", button);
        Manager.StartAsyncRequest(request, OnAcknowledged, OnLost);
        afterClick();
    }

    static void OnAcknowledged(Response response)
    {
        NotificationsManager.Trace("Notification acknowledged successfully");
        // The keys are consumable ids. One that is not a number, or whose count in the profile is
        // zero or missing, is skipped.
        foreach (var key in response.Prefs.ValueObjectDict("profileChanges/Consumables").Keys)
            if (int.TryParse(key, out var id) && ProfileInfo.consumableInventory.GetValueOrDefault(id) != 0)
                ConsumableInventory.Add(id);
    }

    void OnLost(Response response)
    {
        Log.Error("Notification acknowledged erroneously");
        if (button == NotificationButtonKind.Acquire)
            ShopRequest.ExplainOutage(response, "GiftUnanswered");
    }
}
