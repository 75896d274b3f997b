namespace Jorvat.Art.Vehicles;

/// <summary>All that tells one vehicle from another. Metres; the origin is on the ground under the hull's middle.</summary>
public sealed record VehicleDesign(int Id, string Name, uint Colour, uint Accent)
{
    public required (HullStyle Style, float Length, float Width, float Height) Hull { get; init; }
    public required (GearStyle Style, int Wheels, float Radius) Gear { get; init; }
    public required TurretDesign Turret { get; init; }
    public required GunDesign Gun { get; init; }
    public Fittings Fittings { get; init; }

    public string ObjectName => $"{Id}_Tank_{Name}";
    public bool IsTracked => Gear.Style != GearStyle.Tyres;
    public float Nose => Hull.Length / 2;
    public float Side => Hull.Width / 2;
    public float TreadWidth => Hull.Width * (IsTracked ? 0.21f : 0.17f);

    /// <summary>How far the middle of a track or tyre is from the middle of the hull.</summary>
    public float Gauge => Side - TreadWidth / 2;

    public float Belly => Gear.Radius * 0.9f;
    public float Fender => Gear.Radius * 2 + (IsTracked ? 0.42f : 0.1f);
    public float Deck => Fender + Hull.Height;

    public bool Has(Fittings fitting) => Fittings.HasFlag(fitting);
}
