namespace Jorvat.Game.Ui;

/// <summary>A button of a notification. Only the kind "Action" carries its action out.</summary>
public sealed record ActionButton(NotificationButtonKind button, NotificationAction action)
{
    public static ActionButton Read(JsonPrefs json) =>
        new(
            NotificationAction.Named<NotificationButtonKind>(json, "button"),
            NotificationAction.Read(new(json.ValueObjectDict("action")))
        );
}
