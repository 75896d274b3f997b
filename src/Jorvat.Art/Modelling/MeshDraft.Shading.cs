namespace Jorvat.Art.Modelling;

public sealed partial class MeshDraft
{
    const float ShadeStrength = 0.62f;

    /// <summary>What a corner gets whose whole face lies buried. Cut away, the neighbour lays it open.</summary>
    const float BuriedOpenness = 0.75f;

    /// <summary>How far into its face the light of a corner is measured: the first place that is not buried counts.</summary>
    static readonly float[] WaysIn = [0.35f, 0.7f, 0.1f];

    static readonly Vector3[] SkyRays =
    [
        .. Enumerable
            .Range(0, 32)
            .Select(i => (Y: 1 - (i + 0.5f) / 16, Round: Outlines.Direction(i * 2.399963f)))
            .Select(ray =>
                new Vector3(ray.Round.X, 0, ray.Round.Y) * MathF.Sqrt(1 - ray.Y * ray.Y) + Vector3.UnitY * ray.Y
            ),
    ];

    /// <summary>Darkens the corners that the mesh itself, or the ground at height 0, hides from the sky.</summary>
    public MeshDraft Shade(float reach = 1.6f) => Shade(new SurfaceProbe(this), Vector3.Zero, reach);

    /// <summary>Shades what can be knocked over. Its underside, dark while it stands, then lies in the open.</summary>
    public MeshDraft ShadeToppling(float reach)
    {
        const float LeastBelow = 0.9f;
        return Shade(reach).Change(v => v.Normal.Y < 0 ? v with { Openness = MathF.Max(v.Openness, LeastBelow) } : v);
    }

    /// <summary>Shades a part that stands at an offset within a larger whole.</summary>
    public MeshDraft Shade(SurfaceProbe whole, Vector3 offset, float reach)
    {
        // A corner often lies buried in a neighbouring solid, so the light is measured a little way into its face.
        var middles = FaceMiddles();
        for (var i = 0; i < middles.Length; i++)
        {
            ref var vertex = ref Vertices[i];
            vertex.Openness = BuriedOpenness;
            foreach (var way in WaysIn)
            {
                var origin = Vector3.Lerp(vertex.Position, middles[i], way) + offset + vertex.Normal * 0.05f;
                if (Openness(whole, origin, vertex.Normal, reach) is not { } openness)
                    continue;
                vertex.Openness = openness;
                break;
            }
        }
        return this;
    }

    /// <summary>Lets the foliage above a height bend in the wind, the more the higher it is.</summary>
    public MeshDraft Sway(float amount, float above = 0)
    {
        var span = Max.Y - above;
        float Bend(float y) => amount * MathF.Pow(MathF.Max(0, y - above) / span, 2);
        return Change(v =>
            v.Coat == Coat.Foliage ? v with { Motion = new Vector3(1, 0, 0.6f) * Bend(v.Position.Y) } : v
        );
    }

    Vector3[] FaceMiddles()
    {
        var middles = new Vector3[vertices.Count];
        foreach (var triangle in indices.Chunk(3))
        {
            var middle =
                (vertices[triangle[0]].Position + vertices[triangle[1]].Position + vertices[triangle[2]].Position) / 3;
            foreach (var corner in triangle)
                middles[corner] = middle;
        }
        return middles;
    }

    /// <summary>On a slope, footings show that would be underground on a plain. They are taken to stand this far above it.</summary>
    const float LeastHeight = 0.25f;

    /// <summary>Null at a place inside a solid, from where most rays strike the backs of faces.</summary>
    static float? Openness(SurfaceProbe whole, Vector3 origin, Vector3 normal, float reach)
    {
        float all = 0;
        float hidden = 0;
        float buried = 0;
        foreach (var ray in SkyRays)
        {
            var weight = Vector3.Dot(ray, normal);
            if (weight <= 0.05f)
                continue;
            var toGround = ray.Y < 0 ? MathF.Max(LeastHeight, origin.Y) / -ray.Y : reach;
            all += weight;
            hidden += weight * (1 - whole.Distance(origin, ray, MathF.Min(toGround, reach), out var struck) / reach);
            if (Vector3.Dot(struck, ray) > 0)
                buried += weight;
        }
        return buried > all / 2 ? null : 1 - ShadeStrength * hidden / all;
    }
}
