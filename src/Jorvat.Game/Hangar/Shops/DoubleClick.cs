namespace Jorvat.Game.Hangar;

/// <summary>
/// Keeps the second half of a double click from spending money. A near backend answers between the two halves, and by
/// then the same button, or another one with a price, lies ready under the pointer.
/// </summary>
public static class DoubleClick
{
    const double Seconds = 0.4;
    const float ReachPixels = 6;

    static double until;
    static Vector2 place;

    static DoubleClick() => UiInput.Updated += Watch;

    /// <summary>The last press came soon after another on the same spot, whatever lay there, or after a change of page.</summary>
    public static bool IsUnderWay { get; private set; }

    /// <summary>The next press may be the second half of one.</summary>
    public static void Expect()
    {
        until = Time.RealPrecise + Seconds;
        place = Mouse.Position;
    }

    static void Watch()
    {
        if (Touches.All is not [.., { Phase: TouchPhase.Began }])
            return;
        // A slow frame hears of a press late.
        var pressedAt = Time.RealPrecise - Time.UnscaledDelta;
        IsUnderWay = pressedAt < until && Vector2.Distance(Mouse.Position, place) <= ReachPixels;
        Expect();
    }
}
