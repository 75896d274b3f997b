namespace Jorvat.Game.Controls;

/// <summary>The areas of the screen on which no control may rest.</summary>
public sealed class InterfaceAreaController : Component
{
    public List<Widget> redzone = [];

    /// <summary>True when the area overlaps no zone but itself. Zones of controls that are switched off do not count.</summary>
    public bool CheckBounds(Widget area) =>
        !redzone.Exists(zone => zone != area && zone.IsRunning && zone.WorldRect.Overlaps(area.WorldRect));
}
