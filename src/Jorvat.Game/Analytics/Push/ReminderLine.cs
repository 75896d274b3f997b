using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>Shows what fell due while the game was closed on the main menu, a line for each, and fades again.</summary>
public sealed class ReminderLine : Component
{
    /// <summary>Seconds; only those count in which the line can be seen.</summary>
    const float Duration = 8,
        Fade = 0.5f;

    public required DrawGroup line;
    public required Label text;

    float remaining;

    protected override void OnFrame()
    {
        if (KorvixSplashScreen.IsShowed)
            return;
        var due = LocalPushPlugin.Shared.Due;
        if (due.Count > 0)
        {
            text.Text = string.Join('\n', due);
            remaining = Duration;
            due.Clear();
        }
        remaining -= Time.Delta;
        line.SceneObject.IsActive = remaining > 0;
        line.Alpha = Math.Clamp(MathF.Min(remaining, Duration - remaining) / Fade, 0, 1);
    }
}
