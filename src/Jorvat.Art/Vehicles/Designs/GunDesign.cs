namespace Jorvat.Art.Vehicles;

/// <summary>A gun of one or more barrels side by side.</summary>
public sealed record GunDesign(float Length, float Radius, MuzzleStyle Muzzle, int Barrels = 1)
{
    public float HalfSpread => (Barrels - 1) * Radius * 2.2f;

    public IEnumerable<Vector3> Breeches =>
        Enumerable.Range(0, Barrels).Select(i => new Vector3(i * Radius * 4.4f - HalfSpread, 0, 0));
}
