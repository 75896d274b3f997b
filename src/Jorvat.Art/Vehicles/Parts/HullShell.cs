/*
 * Builds the body of a hull into one mesh: a lower tub, then an upper body picked by the hull
 * style, then skirts if the design has them. Most bodies are stacks of a plan outline, with
 * sections listed from low to high as height, half width, front z and rear z. Nearly all sizes are
 * shares of nose, side and inner or offsets from fender and deck, so a shape follows the
 * proportions of its design. Build draws into the mesh held by the instance and returns that same
 * mesh, so call it once per instance: a second call would add every shape again.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>The bare armour of a hull, which is also its far model.</summary>
public sealed class HullShell(VehicleDesign design)
{
    const float Bevel = 0.06f;

    readonly MeshDraft mesh = new();
    readonly float nose = design.Nose;
    readonly float side = design.Side;
    readonly float fender = design.Fender;
    /// <summary>
    /// One bevel below the design's deck, because the stacks that end here are given the same
    /// bevel. The lorry's roof is lowered in the same way.
    /// </summary>
    readonly float deck = design.Deck - Bevel;
    readonly float inner = design.Side - design.TreadWidth;

    public MeshDraft Build()
    {
        Tub();
        // Tub leaves the darker shade selected, and most styles start stacking without choosing a
        // material, so the plain paint has to be set between them.
        mesh.Paint();
        // A style that is not listed falls through to Buggy.
        Action upperHull = design.Hull.Style switch
        {
            HullStyle.Sloped => Sloped,
            HullStyle.Stepped => Stepped,
            HullStyle.Pike => Pike,
            HullStyle.Wedge => Wedge,
            HullStyle.Cast => Cast,
            HullStyle.Slab => Slab,
            HullStyle.Boat => Boat,
            HullStyle.Lorry => Lorry,
            _ => Buggy,
        };
        upperHull();
        if (design.Has(Fittings.Skirts))
            mesh.BothSides(Skirt);
        return mesh;
    }

    /// <summary>
    /// The top section stands 0.02 above the fender, so the tub reaches into the upper hull and
    /// leaves no slit between them.
    /// </summary>
    void Tub() =>
        mesh.Paint(Pigments.HullShade)
            .Stack(
                Outlines.Square,
                0,
                new(design.Belly, inner - 0.08f, nose * 0.7f, -nose * 0.78f),
                new(fender - 0.22f, inner - 0.03f, nose * 0.95f, -nose * 0.94f),
                new(fender + 0.02f, inner - 0.03f, nose * 0.95f, -nose * 0.94f)
            );

    /// <summary>
    /// The front edge draws back from 1.05 to 0.58 of nose while the rear moves only from 1.02 to
    /// 0.88, which makes the long slope face forward.
    /// </summary>
    void Sloped() =>
        mesh.Stack(
            Outlines.Chamfered(0.1f, 0.06f),
            Bevel,
            new(fender - 0.04f, side, nose * 1.03f, -nose),
            new(fender + 0.1f, side, nose * 1.05f, -nose * 1.02f),
            new(deck, side * 0.84f, nose * 0.58f, -nose * 0.88f)
        );

    void Stepped()
    {
        // The lower box ends 40 percent of the way up: with fender 1 and deck 1.5 the step is at
        // 1.2. It stays between the tracks, and the upper box starts at the fender and spreads
        // over them.
        var step = float.Lerp(fender, deck, 0.4f);
        mesh.Stack(
            Outlines.Square,
            Bevel,
            new(fender - 0.2f, inner, nose * 1.02f, -nose * 0.97f),
            new(step, inner, nose * 0.84f, -nose * 0.97f)
        );
        mesh.Stack(
            Outlines.Chamfered(0.16f, 0.08f),
            Bevel,
            new(fender, side * 0.84f, nose * 0.64f, -nose * 0.94f),
            new(deck, side * 0.81f, nose * 0.58f, -nose * 0.9f)
        );
        mesh.BothSides(Mudguard);
    }

    void Pike()
    {
        // Plan points are shares of half width and of length, from -1 at the rear to 1 at the
        // front, for one half that Symmetric mirrors. The single point at (0, 1) brings the bow to
        // a ridge on the centre line.
        var plan = Outlines.Symmetric(new(0.85f, -1), new(1, -0.85f), new(1, 0.55f), new(0, 1));
        mesh.Stack(
            plan,
            Bevel,
            new(fender - 0.3f, inner, nose * 1.02f, -nose * 0.95f),
            new(fender + 0.1f, side * 0.95f, nose * 1.14f, -nose),
            new(deck, side * 0.8f, nose * 0.74f, -nose * 0.88f)
        );
        mesh.BothSides(Mudguard);
    }

    void Wedge()
    {
        var plan = Outlines.Symmetric(new(1, -1), new(1, 0.8f), new(0.72f, 1));
        // The front retreats from 1.12 to 0.34 of nose between fender and deck, so the slope takes
        // up over a third of the hull.
        mesh.Stack(
            plan,
            Bevel,
            new(fender - 0.05f, side, nose * 1.1f, -nose),
            new(fender + 0.05f, side, nose * 1.12f, -nose * 1.02f),
            new(deck, side * 0.93f, nose * 0.34f, -nose * 1.0f)
        );
    }

    void Cast()
    {
        // The extra section at 68 percent of the height keeps 0.93 of the width, so most of the
        // narrowing falls above it and gives a rounded shoulder.
        mesh.Stack(
            Outlines.Round(20, 0.42f),
            Bevel,
            new(fender - 0.25f, inner, nose * 0.98f, -nose * 0.95f),
            new(fender + 0.08f, side * 0.97f, nose * 1.08f, -nose * 1.02f),
            new(float.Lerp(fender, deck, 0.68f), side * 0.93f, nose * 0.92f, -nose * 0.98f),
            new(deck, side * 0.8f, nose * 0.66f, -nose * 0.9f)
        );
        mesh.BothSides(Mudguard);
    }

    void Slab()
    {
        mesh.Stack(
            Outlines.Square,
            Bevel,
            new(fender, inner, nose * 0.92f, -nose * 0.92f),
            new(deck, inner, nose * 0.62f, -nose * 0.82f)
        );
        // Wraps the wheels of the first belt in one outline. The rims are shrunk by 0.05, which
        // keeps the plate inside the run of the track.
        var plate = Outlines.ConvexHull(RunningGear.Belts(design)[0].SelectMany(wheel => wheel.Rim(10, -0.05f)));
        mesh.BothSides(() =>
        {
            // Outline points are (z, y). Those lower than 1.7 wheel radii are lifted to that
            // height, so with radius 0.4 the plate has a straight lower edge at 0.68 and the
            // wheels show beneath it.
            mesh.Paint()
                .Prism(
                    [.. plate.Select(p => p with { Y = MathF.Max(p.Y, design.Gear.Radius * 1.7f) })],
                    inner,
                    side + 0.03f
                );
            // The pose has height 0, so the heights inside are measured from the ground. They are
            // fixed numbers and do not follow fender or deck.
            mesh.Within(
                Poses.At(new(side, 0, 0.2f)),
                () =>
                    mesh.Paint(Pigments.HullShade)
                        .Stack(
                            Outlines.Chamfered(0.6f, 0.35f),
                            Bevel,
                            new(0.75f, 0.2f, 0.7f, -0.7f),
                            new(0.95f, 0.42f, 0.85f, -0.85f),
                            new(1.5f, 0.38f, 0.8f, -0.8f)
                        )
                        .Metal()
                        .Rod(new(0.22f, 1.22f, 0.6f), new(0.3f, 1.26f, 1.5f), 0.07f, 6)
            );
        });
    }

    void Boat()
    {
        var plan = Outlines.Symmetric(new(0.85f, -1), new(1, -0.9f), new(1, 0.74f), new(0.55f, 1));
        // Between the second and third sections the half width grows from inner * 1.1 to side
        // within 0.06 of height, which forms the ledge over the tracks.
        mesh.Stack(
            plan,
            Bevel,
            new(fender - 0.55f, inner * 0.9f, nose * 0.85f, -nose * 0.9f),
            new(fender - 0.04f, inner * 1.1f, nose * 1.06f, -nose * 0.98f),
            new(fender + 0.02f, side, nose * 1.09f, -nose),
            new(fender + 0.12f, side, nose * 1.09f, -nose),
            new(deck, side * 0.78f, nose * 0.6f, -nose * 0.92f)
        );
    }

    void Lorry()
    {
        // Sill and roof bound the cab windows and are measured from the fender, so the cab keeps
        // its height whatever the deck is.
        var sill = fender + 0.36f;
        var roof = fender + 0.74f;
        var plan = Outlines.Chamfered(0.22f, 0.14f);
        mesh.Stack(
            Outlines.Square,
            Bevel,
            new(fender, side, nose * 0.16f, -nose),
            new(deck, side, nose * 0.16f, -nose)
        );
        mesh.Stack(
            plan,
            Bevel,
            new(fender - 0.4f, inner * 0.95f, nose * 1.06f, nose * 0.5f),
            new(sill - 0.14f, inner * 0.88f, nose * 1.04f, nose * 0.5f)
        );
        mesh.Stack(
            plan,
            0,
            new(fender, side * 0.86f, nose * 0.68f, nose * 0.18f),
            new(sill, side * 0.86f, nose * 0.68f, nose * 0.18f)
        );
        // The glass is slightly narrower than the cab below it and ends at roof - 0.1, exactly
        // where the roof stack begins.
        mesh.Metal(Pigments.Glass)
            .Stack(
                plan,
                0,
                new(sill, side * 0.84f, nose * 0.66f, nose * 0.19f),
                new(roof - 0.1f, side * 0.76f, nose * 0.57f, nose * 0.2f)
            );
        mesh.Paint()
            .Stack(
                plan,
                Bevel,
                new(roof - 0.1f, side * 0.8f, nose * 0.61f, nose * 0.18f),
                new(roof - Bevel, side * 0.8f, nose * 0.6f, nose * 0.18f)
            );
        mesh.BothSides(() =>
        {
            // The post at 0.04 and its mirrored twin stand as a pair about the centre line, and
            // the other is the corner post. Both lean with the glass.
            foreach (var x in (float[])[0.04f, side * 0.64f])
                mesh.Paint().Rod(new(x, sill, nose * 0.66f), new(x * 0.9f, roof - 0.08f, nose * 0.57f), 0.06f);
            // The largest z is the front axle, so only the front wheels get arches.
            WheelArch(RunningGear.Axles(design).Max());
        });
    }

    void Buggy()
    {
        var plan = Outlines.Symmetric(new(0.7f, -1), new(1, -0.45f), new(1, 0.3f), new(0.5f, 1));
        mesh.Stack(
            plan,
            Bevel,
            new(fender - 0.6f, inner * 0.85f, nose * 0.9f, -nose * 0.9f),
            new(fender - 0.05f, inner * 1.12f, nose * 1.08f, -nose * 1.02f),
            new(deck, inner * 0.95f, nose * 0.46f, -nose * 0.86f)
        );
        foreach (var axle in RunningGear.Axles(design))
            mesh.BothSides(() => WheelArch(axle));
    }

    /// <summary>
    /// Draws a solid trapezoid over one axle on one side. With radius 0.5 the reach is 0.59, so the
    /// foot is 1.18 long and the top about 0.65.
    /// </summary>
    void WheelArch(float axle)
    {
        var reach = design.Gear.Radius * 1.18f;
        Vector2[] arch =
        [
            new(axle - reach, fender - 0.24f),
            new(axle + reach, fender - 0.24f),
            new(axle + reach * 0.55f, fender + 0.1f),
            new(axle - reach * 0.55f, fender + 0.1f),
        ];
        mesh.Paint().Prism(arch, inner - 0.2f, side + 0.05f, 0.04f);
    }

    void Mudguard()
    {
        // Half this plate is 0.9 of nose and the end flaps start at 0.89, so they overlap. The
        // flaps reuse the paint chosen here.
        mesh.Paint()
            .Box(new(design.Gauge, fender + 0.02f, 0), new(design.TreadWidth + 0.06f, 0.08f, nose * 1.8f), 0.02f);
        // The sign flips position, pitch and offset together, so the rear flap mirrors the front
        // one.
        foreach (var end in (int[])[1, -1])
            mesh.Within(
                Poses.At(new(design.Gauge, fender + 0.02f, end * nose * 0.89f), pitch: end * 24),
                () => mesh.Box(new(0, 0, end * 0.22f), new(design.TreadWidth + 0.06f, 0.08f, 0.46f), 0.02f)
            );
    }

    void Skirt()
    {
        // One panel fewer than there are wheels: five wheels give four panels, each 0.45 of nose
        // long. With a single wheel the loop does not run and no skirt is drawn.
        var panels = design.Gear.Wheels - 1;
        var length = nose * 1.8f / panels;
        var hem = design.Gear.Radius + 0.22f;
        for (var i = 0; i < panels; i++)
        {
            // Each panel is cut back 0.02 at both ends, which leaves a gap of 0.04 between
            // neighbours.
            var back = -nose * 0.9f + i * length + 0.02f;
            var front = back + length - 0.04f;
            // Only the outer lower corners of the first and last panels are cut away, so the skirt
            // rises towards the ends of the track.
            Vector2[] panel =
            [
                new(back + (i == 0 ? 0.35f : 0), hem),
                new(front - (i == panels - 1 ? 0.4f : 0), hem),
                new(front, fender + 0.06f),
                new(back, fender + 0.06f),
            ];
            mesh.Paint(i % 2 == 0 ? Pigments.Hull : 0xD6D6D6).Prism(panel, side - 0.02f, side + 0.09f, 0.03f);
        }
    }
}
