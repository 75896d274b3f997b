namespace Jorvat.Art.Vehicles;

/// <summary>The build of a turret.</summary>
public enum TurretStyle
{
    Drum,
    Dome,
    Saucer,
    Faceted,
    Tower,
    Arrowhead,
    Rocking,
    Casemate,
    Pod,
    Block,
}
