/*
 * Starts from an octahedron, splits each face in four per level of detail, then pushes the corners
 * in or out by noise and colours whole faces by height. Sphere and Quarter supply triangles of the
 * smooth ball, and Make dents them into one draft. The noise is seeded, so equal arguments give
 * the same blob.
 */
namespace Jorvat.Art.Modelling;

/// <summary>Lumpy balls of radius 1, the stuff of rocks, bushes and tree crowns.</summary>
public static class Blobs
{
    /// <summary>A ball of 8, 32 or 128 faces that lightens upward; foliage gets half-rounded normals.</summary>
    public static MeshDraft Make(int seed, int detail, float roughness, uint low, uint high, Coat coat = Coat.Matte)
    {
        // Depends only on the corner's place and the seed, so faces that share a corner move it
        // alike and no cracks open.
        Vector3 Dent(Vector3 p)
        {
            var coarse = Fractal.At(new(p.X * 1.7f + seed * 7.1f, p.Y * 1.7f + p.Z * 2.3f), seed);
            var fine = Fractal.At(new(p.X * 3.9f + p.Z * 2.9f, p.Y * 3.7f + seed), seed + 5);
            return p * (1 + roughness * (coarse + fine / 2));
        }

        var blob = new MeshDraft();
        foreach (var (a, b, c) in Sphere(detail))
        {
            // Heights are those of the smooth ball: corners that sum to 0 give 0.45, while a sum
            // near -3 falls below 0 and is clamped.
            var height = Math.Clamp((a.Y + b.Y + c.Y) * 0.2f + 0.45f, 0, 1);
            blob.Ink(Vector3.Lerp(Pigments.Rgb(low), Pigments.Rgb(high), height), coat)
                .Triangle(Dent(a), Dent(b), Dent(c));
        }
        // The ball is centred on the origin, so a corner's position also serves as its outward
        // direction.
        return coat == Coat.Foliage
            ? blob.Change(v => v with { Normal = Vector3.Normalize(v.Normal * 0.6f + v.Position) })
            : blob;
    }

    static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Sphere(int detail)
    {
        if (detail > 0)
            return Sphere(detail - 1).SelectMany(Quarter);
        Vector3[] equator = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitZ];
        // The lower half swaps the two equator corners so that its faces look outward too.
        return equator
            .Zip(equator.Skip(1))
            .SelectMany(e => new[] { (Vector3.UnitY, e.First, e.Second), (-Vector3.UnitY, e.Second, e.First) });
    }

    static IEnumerable<(Vector3, Vector3, Vector3)> Quarter((Vector3 A, Vector3 B, Vector3 C) face)
    {
        var (a, b, c) = face;
        // Normalising lifts the midpoints back onto the sphere; the four parts below keep the
        // winding of the face.
        var (ab, bc, ca) = (Vector3.Normalize(a + b), Vector3.Normalize(b + c), Vector3.Normalize(c + a));
        return [(a, ab, ca), (ab, b, bc), (ca, bc, c), (ab, bc, ca)];
    }
}
