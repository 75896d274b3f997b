namespace Jorvat.Game.Vehicle;

/// <summary>A height on a vehicle's hull.</summary>
public enum BoundsVertZone
{
    None,
    Bottom,
    Center,
    Top,
}
