using Jorvat.Art.Modelling;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Props;

/// <summary>A piece of scenery, with its origin on the ground. Its painted and leafy faces take a placement's tint.</summary>
public sealed record Prop(string Name, Mesh Mesh, PropRole Role = PropRole.Fixed)
{
    /// <summary>The boxes that stop vehicles or, for what breaks, the box that has to be touched.</summary>
    public Footprint[] Blocks { get; init; } = [];

    public Mesh? Remains { get; init; }

    /// <summary>What makes way for the camera by itself. Of most props that is the whole.</summary>
    public Mesh[] Parts { get; init; } = [Mesh];

    /// <summary>Whether it lies on a slope rather than standing upright on it.</summary>
    public bool Leans { get; init; }

    /// <summary>How far it keeps scattered things away.</summary>
    public float Radius { get; init; } = MathF.Max(Mesh.Bounds.Size.X, Mesh.Bounds.Size.Z) / 2;

    /// <summary>What moves on something that stands for good.</summary>
    public TurningPart? Turning { get; init; }

    /// <summary>The outermost corners of what rests on the ground or in it. What stands clear of even ground, such as a wheel, counts as resting.</summary>
    public Vector3[] Foot { get; } = FootOf(Mesh);

    public bool Breaks => Role is PropRole.Topples or PropRole.Shatters;

    static Vector3[] FootOf(Mesh mesh)
    {
        const float Depth = 0.3f;
        const float Thickness = 0.2f;
        var top = MathF.Max(mesh.Bounds.Min.Y, -Depth) + 0.25f;
        Vector3[] low = [.. mesh.Vertices.Select(vertex => vertex.Position).Where(corner => corner.Y <= top)];
        return
        [
            .. Outlines
                .Round(8)
                .Select(way => low.MaxBy(corner => corner.X * way.X + corner.Z * way.Y))
                .Distinct()
                .Select(corner => corner with { Y = MathF.Min(LowestBeside(corner), 0) }),
        ];

        float LowestBeside(Vector3 corner) =>
            low.Where(other => Vector2.Distance(new(other.X, other.Z), new(corner.X, corner.Z)) < Thickness)
                .Min(other => other.Y);
    }

    /// <summary>A box that stands on the ground and reaches a metre into it, so that slopes leave no gap.</summary>
    public static Footprint Block(float width, float height, float depth, float x = 0, float z = 0) =>
        new(new Vector3(x, (height - 1) / 2, z), new Vector3(width, height + 1, depth));

    /// <summary>A box overhead, between two heights: vehicles pass under it, shells do not pass through.</summary>
    public static Footprint Beam(float width, float bottom, float top, float depth, float x = 0, float z = 0) =>
        new(new Vector3(x, (bottom + top) / 2, z), new Vector3(width, top - bottom, depth));

    /// <summary>Steps that enclose a <see cref="Masonry.GabledRoof"/>, so that shells do not pass through it.</summary>
    public static Footprint[] Gable(Vector3 walls, float rise)
    {
        const int Steps = 4;
        Footprint Step(int i) =>
            Beam(walls.X * (Steps - i) / Steps, walls.Y, walls.Y + rise * (i + 1) / Steps, walls.Z + 0.2f);
        return [.. Enumerable.Range(0, Steps).Select(Step)];
    }

    /// <summary>Beams that stand in for the stonework of <see cref="Masonry.Arch"/>.</summary>
    public static Footprint[] Vault(float span, float springing, float top, float thickness)
    {
        const int Slices = 5;
        float Soffit(float z) => springing + MathF.Sqrt(span * span / 4 - z * z);
        var middles = Enumerable.Range(0, Slices).Select(i => span * ((i + 0.5f) / Slices - 0.5f));
        return [.. middles.Select(z => Beam(thickness, Soffit(z), top, span / Slices, z: z))];
    }

    /// <summary>Something that stands for good and stops vehicles with the given blocks.</summary>
    public static Prop Solid(string name, MeshDraft draft, params Footprint[] blocks) =>
        new(name, draft.Shade(2.2f).ToMesh()) { Blocks = blocks };

    /// <summary>The same, but large, so it makes way for the camera in the parts that the draft is cut into.</summary>
    public static Prop InParts(
        string name,
        MeshDraft draft,
        Func<MeshDraft, MeshDraft[]> cut,
        params Footprint[] blocks
    ) => Solid(name, draft, blocks) with { Parts = [.. cut(draft).Select(part => part.ToMesh())] };

    /// <summary>Three boxes that stand in for a round tower.</summary>
    public static Footprint[] Drum(float radius, float height) =>
        [
            .. Enumerable
                .Range(0, 3)
                .Select(i => new Footprint(
                    new(0, height / 2 - 1, 0),
                    new(radius * 1.8f, height + 2, radius * 1.04f),
                    i * 60
                )),
        ];

    /// <summary>Something to crash through, which leaves splinters of the given colour.</summary>
    public static Prop Fragile(string name, MeshDraft draft, uint splinterInk)
    {
        var (min, max) = (draft.Min, draft.Max);
        var splinters = new MeshDraft();
        for (var i = 0; i < 9; i++)
        {
            float Roll(int what) => Fractal.Cell(i, what, name.Length);
            var place = new Vector3(
                float.Lerp(min.X - 0.5f, max.X + 0.5f, Roll(0)),
                0.05f,
                float.Lerp(min.Z - 0.7f, max.Z + 0.7f, Roll(1))
            );
            splinters.Ink(Pigments.Rgb(splinterInk) * (0.7f + 0.3f * Roll(2)));
            splinters.Within(
                Poses.At(place, Roll(3) * 180, Roll(4) * 14),
                () => splinters.Box(default, new(0.22f, 0.08f, 0.5f + Roll(5) * 0.7f))
            );
        }
        return new(name, draft.Shade(1).ToMesh(hiddenFrom: 170), PropRole.Shatters)
        {
            Blocks = [new((min + max) / 2, max - min)],
            Remains = splinters.ToMesh(hiddenFrom: 70),
            Leans = true,
        };
    }
}
