namespace Jorvat.Game.Ui;

/// <summary>The buttons that a notification can have. The name is reported to the backend.</summary>
public enum NotificationButtonKind
{
    OK,
    Close,
    Acquire,
    Action,
}
