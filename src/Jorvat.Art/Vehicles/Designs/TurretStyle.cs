namespace Jorvat.Art.Vehicles.Designs;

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
