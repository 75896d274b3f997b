using Jorvat.Art.Modelling;

namespace Jorvat.Art.Props;

/// <summary>The parts that houses are made of.</summary>
public static class Masonry
{
    public const uint Plaster = 0xE9DFC8;
    public const uint Stone = 0x9C9184;

    /// <summary>Walls on a stone footing that reaches well into the ground.</summary>
    public static MeshDraft Walls(this MeshDraft mesh, Vector3 size, uint ink) =>
        mesh.Ink(Stone)
            .Box(new(0, -0.7f, 0), new(size.X + 0.24f, 2.6f, size.Z + 0.24f))
            .Ink(ink)
            .Box(new(0, size.Y / 2 + 0.3f, 0), size with { Y = size.Y - 0.6f });

    /// <summary>Gables and a tiled roof, with its ridge along z, on walls of that size.</summary>
    public static MeshDraft GabledRoof(this MeshDraft mesh, Vector3 size, float rise, uint gableInk, uint tileInk)
    {
        const int Courses = 5;
        var half = size.X / 2;
        Vector3[] Gable(float z) => [new(-half, size.Y, z), new(half, size.Y, z), new(0, size.Y + rise, z)];

        mesh.Ink(gableInk).Loft([Gable(-size.Z / 2), Gable(size.Z / 2)]);
        var course = (MathF.Sqrt(half * half + rise * rise) + 0.6f) / Courses;
        var slope = Poses.At(new(0, size.Y + rise, 0), roll: -float.RadiansToDegrees(MathF.Atan2(rise, half)));
        for (var i = 0; i < Courses; i++)
        {
            var tiles = Poses.At(new((i + 0.5f) * course, 0.1f, 0), roll: 5) * slope;
            mesh.Ink(Pigments.Rgb(tileInk) * (i % 2 == 0 ? 1 : 0.92f));
            mesh.BothSides(() =>
                mesh.Within(tiles, () => mesh.Box(default, new(course * 1.04f, 0.16f, size.Z + 0.9f)))
            );
        }
        return mesh.Ink(Pigments.Rgb(tileInk) * 0.8f)
            .Box(new(0, size.Y + rise + 0.12f, 0), new(0.4f, 0.24f, size.Z + 1));
    }

    /// <summary>A window with shutters in a wall that looks the way of the yaw.</summary>
    public static MeshDraft Window(this MeshDraft mesh, Vector3 centre, float yaw, uint shutterInk) =>
        mesh.Within(
            Poses.At(centre, yaw),
            () =>
            {
                mesh.Metal(Pigments.Glass).Box(default, new(0.8f, 1, 0.08f));
                mesh.Ink(Pigments.Cream)
                    .Box(default, new(0.07f, 1, 0.12f))
                    .Box(new(0, -0.55f, 0), new(1.05f, 0.1f, 0.3f));
                mesh.Ink(shutterInk).BothSides(() => mesh.Box(new(0.6f, 0, 0), new(0.38f, 1.06f, 0.14f)));
            }
        );

    /// <summary>Adds the same parts to all four walls of a building, given the width of each and its distance.</summary>
    public static MeshDraft OnEachWall(this MeshDraft mesh, Vector3 size, Action<float, float> add) =>
        mesh.Around(
            Vector3.UnitY,
            2,
            () =>
            {
                add(size.X, size.Z / 2 + 0.04f);
                mesh.At(0, 0, 0, 90, _ => add(size.Z, size.X / 2 + 0.04f));
            }
        );

    /// <summary>The stonework over a round opening that is passed along x, from its springing up to a level top.</summary>
    public static MeshDraft Arch(this MeshDraft mesh, float span, float springing, float top, float thickness)
    {
        const int Stones = 8;
        Vector2 Soffit(int i) => Outlines.Direction(i * MathF.PI / Stones) * span / 2 + new Vector2(0, springing);
        for (var i = 0; i < Stones; i++)
            mesh.Prism(
                [Soffit(i + 1), Soffit(i), Soffit(i) with { Y = top }, Soffit(i + 1) with { Y = top }],
                -thickness / 2,
                thickness / 2
            );
        return mesh;
    }

    /// <summary>A tapering tower of four steel legs with cross braces.</summary>
    public static MeshDraft Lattice(
        this MeshDraft mesh,
        float footHalf,
        float topHalf,
        float height,
        int storeys,
        float bar
    )
    {
        Vector3 Joint(int storey, int side)
        {
            var half = float.Lerp(footHalf, topHalf, storey / (float)storeys);
            return new(side * half, float.Lerp(-1, height, storey / (float)storeys), half);
        }

        return mesh.Around(
            Vector3.UnitY,
            4,
            () =>
            {
                mesh.Rod(Joint(0, 1), Joint(storeys, 1), bar);
                for (var i = 0; i < storeys; i++)
                    mesh.Pipe(bar * 0.6f, 3, Joint(i, 1), Joint(i + 1, -1), Joint(i + 1, 1));
            }
        );
    }

    public static MeshDraft Door(this MeshDraft mesh, Vector3 foot, float yaw, Vector2 size, uint ink) =>
        mesh.Within(
            Poses.At(foot, yaw),
            () =>
                mesh.Ink(Pigments.Cream)
                    .Box(new(0, size.Y / 2, 0), new(size.X + 0.3f, size.Y + 0.3f, 0.3f))
                    .Ink(ink)
                    .Box(new(0, size.Y / 2, 0), new(size, 0.36f))
        );
}
