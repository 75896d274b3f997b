/*
 * Works out where the wheels of one side stand, as circles in (z, y), and builds their meshes.
 * Belts chooses the layout by gear style, using Axles for tyres and Bogie or Row for tracks. Wheel
 * then turns a circle into a tyre, sprocket or roller, each of which is finished by Hub. Meshes
 * are centred on the origin with the axle along x and the dressed face towards +x, so the caller
 * has to move them to the wheel's centre.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>Where the wheels of a design are, and the wheels themselves, built for the right side.</summary>
public static class RunningGear
{
    /// <summary>The wheels of one side, grouped by the track that runs round them.</summary>
    public static RoadWheel[][] Belts(VehicleDesign design)
    {
        var (style, count, radius) = design.Gear;
        var nose = design.Nose;
        // Tyres form one group although no track runs round them. Four tracks leave a gap of 0.4
        // at the middle, and any style not listed gets one bogie over the full length.
        return style switch
        {
            GearStyle.Tyres =>
            [
                [.. Axles(design).Select(z => new RoadWheel(new(z, radius), radius))],
            ],
            GearStyle.FourTracks => [Bogie(design, 0.2f, nose), Bogie(design, -nose, -0.2f)],
            GearStyle.TallTracks =>
            [
                [
                    .. Row(count, radius, -nose * 0.62f, nose * 0.5f),
                    new(new(nose - 0.4f, design.Deck - 0.75f), 0.5f, true),
                    new(new(0.4f - nose, design.Deck - 1), 0.45f, true),
                ],
            ],
            _ => [Bogie(design, -nose, nose)],
        };
    }

    /// <summary>How far forward each pair of tyres is, from the rear.</summary>
    public static float[] Axles(VehicleDesign design)
    {
        var (_, count, radius) = design.Gear;
        // Sets the outer axles in by a radius, so that the tyres end at 0.88 of nose.
        var end = design.Nose * 0.88f - radius;
        // A lorry with three axles pairs the rear two 2.2 radii apart, which leaves 0.2 of a
        // radius between the tyres. With nose 3 and radius 0.5 the axles are at -2.14, -1.04 and
        // 2.14. Otherwise they are spread evenly, which needs at least two, as the share divides
        // by count - 1.
        return design.Hull.Style == HullStyle.Lorry && count == 3
            ? [-end, radius * 2.2f - end, end]
            : [.. Enumerable.Range(0, count).Select(i => float.Lerp(-end, end, i / (count - 1f)))];
    }

    /// <summary>
    /// Tyre takes a full width but Sprocket and Roller take half of one, so tracked wheels are 0.8
    /// of the tread wide.
    /// </summary>
    public static MeshDraft Wheel(VehicleDesign design, RoadWheel wheel) =>
        !design.IsTracked ? Tyre(wheel.Radius, design.TreadWidth)
        : wheel.IsSprocket ? Sprocket(wheel.Radius, design.TreadWidth * 0.4f)
        : Roller(wheel.Radius, design.TreadWidth * 0.4f);

    public static MeshDraft FarTyre(float radius, float width) =>
        new MeshDraft()
            .Ink(Pigments.Rubber)
            .Rod(new(-width / 2, 0, 0), new(width / 2, 0, 0), radius, 8)
            .Paint()
            .Rod(default, new(width * 0.52f, 0, 0), radius * 0.5f, 6);

    public static MeshDraft Tyre(float radius, float width)
    {
        var half = width / 2;
        var mesh = new MeshDraft().Ink(Pigments.Rubber);
        // The profile runs from the closed inner face round to the outer one and stops at 0.56 of
        // the radius, where Hub takes over.
        mesh.Sleeve(
            default,
            Vector3.UnitX,
            14,
            (0, -half),
            (radius * 0.8f, -half),
            (radius * 0.95f, -half * 0.6f),
            (radius * 0.95f, half * 0.6f),
            (radius * 0.8f, half),
            (radius * 0.56f, half)
        );
        // The blocks reach 0.995 of the radius, which is why the carcass itself stops at 0.95.
        mesh.Ink(0x45464D)
            .Around(
                Vector3.UnitX,
                12,
                () => mesh.Box(new(0, radius * 0.92f, 0), new(width * 0.88f, radius * 0.15f, radius * 0.24f))
            );
        return Hub(mesh, radius * 0.56f, half);
    }

    static RoadWheel[] Bogie(VehicleDesign design, float back, float front)
    {
        var (_, count, radius) = design.Gear;
        var small = radius * 0.78f;
        var height = design.Fender - small - 0.22f;
        // Keeps the road wheels clear of the raised sprockets at both ends. With radius 0.4, small
        // is 0.312 and the first road wheel stands about 0.88 in from the end.
        var overhang = small * 1.55f + radius;
        return
        [
            .. Row(count, radius, back + overhang, front - overhang),
            new(new(back + small + 0.08f, height), small, true),
            new(new(front - small - 0.08f, height), small, true),
        ];
    }

    static IEnumerable<RoadWheel> Row(int count, float radius, float back, float front)
    {
        // Shrinks the wheels to half their spacing so that they cannot overlap: five over a span
        // of 3 are 0.75 apart, so the radius is at most 0.375. Count must be at least two.
        radius = MathF.Min(radius, (front - back) / (count - 1) * 0.5f);
        return Enumerable
            .Range(0, count)
            .Select(i => new RoadWheel(
                new(float.Lerp(back, front, i / (count - 1f)), radius + TrackBelt.Thickness),
                radius
            ));
    }

    static MeshDraft Roller(float radius, float half) =>
        Hub(
            new MeshDraft()
                .Ink(Pigments.Rubber)
                .Sleeve(default, Vector3.UnitX, 12, (radius, -half), (radius, half), (radius * 0.8f, half)),
            radius * 0.8f,
            half
        );

    static MeshDraft Sprocket(float radius, float half)
    {
        var mesh = new MeshDraft()
            .Metal()
            .Sleeve(default, Vector3.UnitX, 12, (radius * 0.8f, -half), (radius * 0.8f, half), (radius * 0.6f, half));
        // The teeth start at 0.72 of the radius, below the drum's 0.8, so no gap shows at their
        // roots.
        mesh.Around(
            Vector3.UnitX,
            8,
            () =>
                mesh.Triangle(
                    new(half, radius * 0.72f, -radius * 0.25f),
                    new(half, radius * 1.15f, 0),
                    new(half, radius * 0.72f, radius * 0.25f),
                    1.3f
                )
        );
        return Hub(mesh, radius * 0.6f, half);
    }

    // The dark holes in the dish are what shows that a wheel turns.
    static MeshDraft Hub(MeshDraft mesh, float radius, float face)
    {
        var sides = radius > 0.3f ? 14 : 12;
        var dish = face - 0.05f;
        // The ring starts at 1.04 of the radius to overlap the edge of the opening it fills, then
        // falls to a dish 0.05 behind the face.
        mesh.Paint()
            .Sleeve(default, Vector3.UnitX, sides, (radius * 1.04f, face + 0.005f), (radius * 0.86f, dish), (0, dish));
        mesh.Paint(0xFFFFFF).Lathe(default, Vector3.UnitX, 6, (radius * 0.36f, dish), (radius * 0.26f, face + 0.06f));
        // Each hole spans about 0.44 to 0.76 of the radius, between the cap and the rim of the
        // dish. It lies 0.01 in front of the dish, or the two surfaces would coincide.
        Vector3[] hole =
        [
            .. Outlines
                .Round(5)
                .Select(p => new Vector3(dish + 0.01f, radius * (0.6f + p.X * 0.16f), radius * p.Y * 0.16f)),
        ];
        return mesh.Ink(Pigments.Dark).Around(Vector3.UnitX, 5, () => mesh.Face(hole));
    }
}
