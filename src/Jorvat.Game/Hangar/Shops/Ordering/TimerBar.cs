/*
 * Draws progress as the width of a sprite and the time left as text.
 */
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hangar;

/// <summary>A bar with the time that is left.</summary>
public sealed class TimerBar(Sprite filler, Label lblTimeRemain, float minFillerLength)
{
    /// <summary>
    /// Read once, before Progress starts to overwrite the sprite's width.
    /// </summary>
    readonly float fullProgressWidth = filler.Width;

    public float Progress
    {
        get;
        set
        {
            // NaN, as from 0/0, counts as empty.
            field = float.IsNaN(value) ? 0 : Maths.Clamp01(value);
            filler.Size = new(MathF.Max(field * fullProgressWidth, minFillerLength), filler.Height);
        }
    }

    public void SetTimeRemainText(long seconds)
    {
        if (seconds >= 0)
            lblTimeRemain.Text = Clock.GetTimerString(seconds);
    }
}
