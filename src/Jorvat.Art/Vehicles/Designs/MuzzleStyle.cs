namespace Jorvat.Art.Vehicles;

/// <summary>How a barrel ends.</summary>
public enum MuzzleStyle
{
    Plain,
    Baffles,
    Pepperpot,
    Bell,
    Hammer,
    Rails,
}
