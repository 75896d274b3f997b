/*
 * Service builds the object that holds the push notification components, and AddTo places the
 * reminder line in the main menu. The two do not refer to each other here.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Platform;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Analytics;

/// <summary>The service that sets reminders, and the main menu's line that shows them.</summary>
public static class Reminders
{
    /// <summary>Over the tutor's arrow and what he says.</summary>
    const float AboveTutor = 360;

    public static SceneObject Service()
    {
        // One instance serves as a component and as PushNotifications' RequestManager, so both
        // work on the same requests.
        var requests = new PushServiceRequestManager();
        return new SceneObject("PushNotifications").With(
            requests,
            new PushNotifications { plugin = LocalPushPlugin.Shared, RequestManager = requests }
        );
    }

    public static void AddTo(HangarFrame frame)
    {
        var line = Kit.Row(
                Kit.Icon("icon_bell", 30).Tinted(Theme.Gold),
                Kit.Text("lblReminders").Aligned(Anchor.MiddleLeft).As(out var text)
            )
            .Named("Reminder")
            .Pad(24, 12)
            .Backed("panel")
            .Dock(Anchor.LowerCenter, 0, AboveTutor)
            .Hidden();
        // The component goes on the main menu, not on the row, which starts hidden.
        frame.MainMenu.Holding(line).Add(new ReminderLine { line = line.SceneObject.Add<DrawGroup>(), text = text });
    }
}
