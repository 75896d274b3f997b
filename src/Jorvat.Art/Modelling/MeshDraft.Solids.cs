/*
 * Builds solids by joining rings of points with quads and capping the ends. Box, Prism and Stack
 * work out their rings and hand them to Loft; Rod, Pipe and Ball describe a turned profile for
 * Lathe or Sleeve. Both routes meet in Skin, which adds the sides. Loft and Lathe also run inside
 * Solid, which records the range of vertices that Cut needs to close a sliced part. Points are
 * given in local space, while vertices already added are in the space of the current pose.
 */
namespace Jorvat.Art.Modelling;

public sealed partial class MeshDraft
{
    // Bevels are painted lighter than faces, which reads as crisp, worn edges.
    const float EdgeLight = 1.28f;

    /// <summary>A closed skin through rings of equally many points, which may run either way round.</summary>
    public MeshDraft Loft(Vector3[][] rings, Func<int, float>? lightOfBand = null)
    {
        // The rings must run counter-clockwise seen from the last one, or the skin would face
        // inward. Both end areas are summed, so the test still works when one end has shrunk to a
        // point.
        var along = Middle(rings[^1]) - Middle(rings[0]);
        if (Vector3.Dot(AreaVector(rings[0]) + AreaVector(rings[^1]), along) < 0)
            rings = [.. rings.Select(ring => Enumerable.Reverse(ring).ToArray())];
        // The first ring is reversed so that its cap looks backward, away from the last.
        return Solid(() => Skin(rings, lightOfBand).Face([.. Enumerable.Reverse(rings[0])]).Face(rings[^1]));
    }

    public MeshDraft Box(Vector3 centre, Vector3 size, float bevel = 0)
    {
        var half = size / 2;
        Vector2[] profile =
        [
            .. Outlines.Square.Select(p => new Vector2(centre.Z + p.X * half.Z, centre.Y + p.Y * half.Y)),
        ];
        // The profile is in (z, y) because Prism stretches it along x.
        if (bevel <= 0)
            return Prism(profile, centre.X - half.X, centre.X + half.X);

        // The upper tier stops a bevel short of the top, since Stack adds the bevel above it. Only
        // the top edges are bevelled, and the bevel must be less than the height.
        Tier[] tiers = [new(-half.Y, half.X, half.Z, -half.Z), new(half.Y - bevel, half.X, half.Z, -half.Z)];
        return Within(Poses.At(centre), () => Stack(Outlines.Square, bevel, tiers));
    }

    /// <summary>A counter-clockwise side profile of (z, y), stretched from left to right.</summary>
    public MeshDraft Prism(Vector2[] profile, float left, float right, float bevel = 0)
    {
        static Vector3[] Ring(Vector2[] outline, float x) => [.. outline.Select(p => new Vector3(x, p.Y, p.X))];

        if (bevel <= 0)
            return Loft([Ring(profile, left), Ring(profile, right)]);
        // From 0 to 1 with a bevel of 0.1 the rings lie at 0, 0.1, 0.9 and 1, so band 1 is the
        // full-size middle and bands 0 and 2 are the bevels. A bevel over half the length would
        // make the middle rings cross.
        var inner = Outlines.Inset(profile, bevel);
        return Loft(
            [Ring(inner, left), Ring(profile, left + bevel), Ring(profile, right - bevel), Ring(inner, right)],
            band => band == 1 ? 1 : EdgeLight
        );
    }

    /// <summary>A plan that fills -1..1, raised through tiers; the bevel is added above the last one.</summary>
    public MeshDraft Stack(Vector2[] plan, float bevel, params Tier[] tiers)
    {
        // With two tiers and a bevel there are three rings, and band 1 is the bevel. Without one
        // the last band is tiers.Length - 2, so none is lightened.
        Tier[] all = bevel > 0 ? [.. tiers, tiers[^1].Shrunk(bevel * 1.3f, bevel)] : tiers;
        return Loft(
            [.. all.Select(tier => plan.Select(tier.Place).ToArray())],
            band => band == tiers.Length - 1 ? EdgeLight : 1
        );
    }

    /// <summary>A turned part with rounded sides: radii at distances along an axis, closed at both ends.</summary>
    public MeshDraft Lathe(Vector3 origin, Vector3 axis, int sides, params (float Radius, float Along)[] profile)
    {
        // Unlike in Loft, the winding is not corrected here, so the profile must advance along the
        // axis from first to last for the skin to face outward.
        var rings = Rings(origin, axis, sides, profile);
        return Solid(() =>
            Face([.. Enumerable.Reverse(rings[0])]).Sleeve(origin, axis, sides, profile).Face(rings[^1])
        );
    }

    /// <summary>A turned part whose ends are left open.</summary>
    public MeshDraft Sleeve(Vector3 origin, Vector3 axis, int sides, params (float Radius, float Along)[] profile)
    {
        var first = vertices.Count;
        Skin(Rings(origin, axis, sides, profile), null);
        // Up to 5 sides stay faceted. The new vertices are already posed, so the origin and the
        // axis must be posed as well.
        if (sides > 5)
            RoundNormals(
                first,
                Vector3.Transform(origin, pose),
                Vector3.Normalize(Vector3.TransformNormal(axis, pose))
            );
        return this;
    }

    /// <summary>A straight bar or pipe between two points.</summary>
    public MeshDraft Rod(Vector3 from, Vector3 to, float radius, int sides = 4) =>
        Lathe(from, to - from, sides, (radius, 0), (radius, Vector3.Distance(from, to)));

    /// <summary>A bent bar through several points.</summary>
    public MeshDraft Pipe(float radius, int sides, params Vector3[] points)
    {
        // Each stretch is a closed solid of its own with square ends. Neighbouring points must
        // differ, as Rod takes its direction from the step between them.
        for (var i = 1; i < points.Length; i++)
            Rod(points[i - 1], points[i], radius, sides);
        return this;
    }

    /// <summary>
    /// The profile runs from pole to pole: 8 sides give five rings, with radii of 0, 0.71, 1, 0.71
    /// and 0 times the radius. It is a sleeve and not recorded as a solid, so Cut leaves it open
    /// where it slices.
    /// </summary>
    public MeshDraft Ball(Vector3 centre, float radius, int sides = 8) =>
        Sleeve(
            centre,
            Vector3.UnitY,
            sides,
            [
                .. Enumerable
                    .Range(0, sides / 2 + 1)
                    .Select(i => Outlines.Direction(i * MathF.PI / (sides / 2)) * radius)
                    .Select(p => (MathF.Abs(p.Y), -p.X)),
            ]
        );

    static Vector3 Middle(Vector3[] ring) => ring.Aggregate(Vector3.Add) / ring.Length;

    static Vector3[][] Rings(Vector3 origin, Vector3 axis, int sides, (float Radius, float Along)[] profile)
    {
        axis = Vector3.Normalize(axis);
        // The helper direction changes when the axis is nearly upright, because the cross product
        // of parallel vectors is zero and cannot be normalised.
        var u = Vector3.Normalize(Vector3.Cross(MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY, axis));
        var v = Vector3.Cross(axis, u);
        var circle = Outlines.Round(sides);
        return
        [
            .. profile.Select(step =>
                circle.Select(p => origin + axis * step.Along + (u * p.X + v * p.Y) * step.Radius).ToArray()
            ),
        ];
    }

    /// <summary>Remembers that what is added is closed, so that it can be cut.</summary>
    MeshDraft Solid(Action add)
    {
        // Everything added between the two counts belongs to the solid; the end is exclusive.
        var first = vertices.Count;
        add();
        solids.Add((first, vertices.Count));
        return this;
    }

    MeshDraft Skin(Vector3[][] rings, Func<int, float>? lightOfBand)
    {
        for (var band = 0; band + 1 < rings.Length; band++)
        {
            var (near, far) = (rings[band], rings[band + 1]);
            for (var i = 0; i < near.Length; i++)
            {
                // The last point joins the first, so a ring must not repeat its starting point.
                var next = (i + 1) % near.Length;
                Quad(near[i], near[next], far[next], far[i], lightOfBand?.Invoke(band) ?? 1);
            }
        }
        return this;
    }

    /// <summary>
    /// Turns flat normals to point straight out from the axis but keeps their slope along it. The
    /// axis must have length 1.
    /// </summary>
    void RoundNormals(int first, Vector3 origin, Vector3 axis)
    {
        foreach (ref var vertex in Vertices[first..])
        {
            var along = Vector3.Dot(vertex.Normal, axis);
            var radial = vertex.Position - origin;
            radial -= axis * Vector3.Dot(radial, axis);
            // Faces square to the axis stay flat, and a corner on the axis has no outward
            // direction.
            if (MathF.Abs(along) > 0.97f || radial.LengthSquared() < 1e-8f)
                continue;
            // The share across the axis restores length 1: 0.6 along leaves 0.8 across. Its sign
            // keeps the inner wall of a hollow part looking inward.
            var across = MathF.CopySign(MathF.Sqrt(1 - along * along), Vector3.Dot(radial, vertex.Normal));
            vertex.Normal = Vector3.Normalize(radial) * across + axis * along;
        }
    }
}
