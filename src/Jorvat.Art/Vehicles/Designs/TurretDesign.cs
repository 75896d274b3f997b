namespace Jorvat.Art.Vehicles;

/// <summary>A turret's build and size, and how far ahead of the hull's middle it turns.</summary>
public sealed record TurretDesign(TurretStyle Style, float Width, float Length, float Height, float Ahead)
{
    /// <summary>The gap over the deck in which the ring shows.</summary>
    public const float Floor = 0.12f;

    public float Side => Width / 2;
    public float Front => Length / 2;
    public float Roof => Floor + Height;
    public float GunHeight => Floor + Height * (Style == TurretStyle.Rocking ? 0.62f : 0.48f);
}
