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

    public static bool IsUnderWay => Time.RealPrecise < until && Vector2.Distance(Mouse.Position, place) <= ReachPixels;

    /// <summary>The click of this frame may be the first half of one.</summary>
    public static void Expect()
    {
        until = Time.RealPrecise + Seconds;
        place = Mouse.Position;
    }
}
