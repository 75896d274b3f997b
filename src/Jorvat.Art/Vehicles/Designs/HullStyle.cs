namespace Jorvat.Art.Vehicles;

/// <summary>The build of a hull above its running gear.</summary>
public enum HullStyle
{
    Sloped,
    Stepped,
    Pike,
    Wedge,
    Cast,
    Slab,
    Boat,
    Lorry,
    Buggy,
}
