/*
 * Dresses a finished hull by asking the surface probe for seats on it and drawing every fitting
 * into the one mesh it was given. Add is the entry point: it draws the lamps, exhausts, stowage,
 * hatch and grille for all designs, the radiator for lorries, and the rest where the design
 * carries the matching flag. Methods that draw one side only are handed to BothSides, while those
 * that sit on the centre line or on a single side are called directly. Paint, Metal, Ink and Glow
 * set the material for the shapes that follow, so a method must choose one before it draws.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>Dresses a bare hull with lamps, hatches, stowage and the fittings of its design.</summary>
public sealed class HullFittings(VehicleDesign design, SurfaceProbe hull, MeshDraft mesh)
{
    /// <summary>
    /// Half the length of the hull: z runs from -nose at the stern to +nose at the bow.
    /// </summary>
    readonly float nose = design.Nose;
    readonly float side = design.Side;
    /// <summary>
    /// Half the width between the tracks, where side is half the full width.
    /// </summary>
    readonly float inner = design.Side - design.TreadWidth;

    /// <summary>
    /// Bow and Stern probe the hull on the centre line at each use, and give only the position of
    /// the seat, not its tilt.
    /// </summary>
    Vector3 Bow => hull.Seat(new(0, design.Fender - 0.2f, 0), Vector3.UnitZ).Translation;
    Vector3 Stern => hull.Seat(new(0, design.Fender + 0.1f, 0), -Vector3.UnitZ).Translation;

    public void Add()
    {
        mesh.BothSides(Lamps).BothSides(Exhaust).BothSides(Stowage);
        DriverHatch();
        EngineGrille();
        if (design.Hull.Style == HullStyle.Lorry)
            Radiator();
        (Fittings Fitting, Action Add)[] extras =
        [
            (Fittings.FuelDrums, () => mesh.BothSides(FuelDrum)),
            (Fittings.Stacks, () => mesh.BothSides(Stack)),
            (Fittings.Cage, () => mesh.BothSides(Cage)),
            (Fittings.Spades, () => mesh.BothSides(Spade)),
            (Fittings.Log, Log),
            (Fittings.Blade, Blade),
            (Fittings.SpareTyre, SpareTyre),
        ];
        // Flags are independent, so a design may get several extras. A new fitting needs a row in
        // the table above, or its flag draws nothing here.
        foreach (var extra in extras.Where(extra => design.Has(extra.Fitting)))
            extra.Add();
    }

    void Lamps()
    {
        var seat = hull.Top(inner * 0.72f, nose * 0.84f).Translation + new Vector3(0, 0.11f, -0.08f);
        // Each pair is a radius and a distance along the axis, so this barrel ends 0.18 ahead of
        // the seat, and the glass below starts there with a smaller radius.
        mesh.Metal(Pigments.Dark).Lathe(seat, Vector3.UnitZ, 8, (0.08f, -0.08f), (0.15f, 0.02f), (0.15f, 0.18f));
        mesh.Glow(Pigments.Lamp).Lathe(seat, Vector3.UnitZ, 8, (0.12f, 0.18f), (0.09f, 0.21f));
        mesh.Glow(0xE8402C).Box(Stern + new Vector3(inner * 0.75f, 0, 0.04f), new(0.24f, 0.1f, 0.2f));
        mesh.Metal().Box(Bow + new Vector3(inner * 0.5f, -0.06f, -0.08f), new(0.1f, 0.18f, 0.3f));
    }

    void Exhaust()
    {
        var root = Stern + new Vector3(inner * 0.42f, -0.28f, 0.3f);
        mesh.Metal().Lathe(root, new(0, 0.2f, -1), 8, (0.13f, 0), (0.13f, 0.5f));
        // Reaches 0.01 past the end of the pipe, so that the dark mouth is not hidden by the metal
        // at 0.5.
        mesh.Ink(Pigments.Black).Lathe(root, new(0, 0.2f, -1), 8, (0.09f, 0.5f), (0.09f, 0.51f));
    }

    void Stowage()
    {
        // Slab and Buggy decks are hardly wider than inner, so a share of side could miss them.
        // With side 1.5 and treads of 0.5, inner is 1: side * 0.68 gives 1.02, off a slab's deck,
        // while inner * 0.76 gives 0.76.
        var edge = design.Hull.Style is HullStyle.Buggy or HullStyle.Slab ? inner * 0.76f : side * 0.68f;
        mesh.Within(
            hull.Top(edge, -nose * 0.56f),
            () =>
            {
                mesh.Paint(Pigments.HullShade).Box(new(0, 0.04f, 0), new(0.34f, 0.22f, nose * 0.36f), 0.03f);
                // The strap is 0.02 larger than the box in width and height, so it stands out 0.01
                // on each face.
                mesh.Metal(Pigments.Dark).Box(new(0, 0.04f, 0), new(0.36f, 0.24f, 0.07f));
            }
        );
        mesh.Within(
            hull.Top(inner * 0.28f, nose * 0.84f),
            () => mesh.Ink(design.Accent).Box(default, new(0.16f, 0.03f, nose * 0.14f))
        );
    }

    /// <summary>
    /// Sits at negative x only, so it must not be passed to BothSides.
    /// </summary>
    void DriverHatch() =>
        mesh.Within(
            hull.Top(-inner * 0.42f, nose * 0.5f),
            () =>
            {
                mesh.Paint(Pigments.HullShade)
                    .Lathe(default, Vector3.UnitY, 10, (0.28f, -0.1f), (0.28f, 0.05f), (0.22f, 0.09f));
                mesh.Metal(Pigments.Glass).Box(new(0, 0.05f, 0.28f), new(0.3f, 0.1f, 0.1f));
            }
        );

    void EngineGrille() =>
        mesh.Within(
            hull.Top(0, -nose * 0.68f),
            () =>
            {
                mesh.Metal(Pigments.Dark).Box(default, new(inner * 1.05f, 0.05f, nose * 0.26f));
                // Five slats, whose outer centres lie at 0.11 of nose, inside the grille's half
                // length of 0.13.
                for (var i = -2; i <= 2; i++)
                    mesh.Paint(Pigments.HullShade)
                        .Box(new(0, 0.03f, i * nose * 0.055f), new(inner * 1.1f, 0.05f, 0.07f));
            }
        );

    void Radiator()
    {
        var middle = Bow + Vector3.UnitY * 0.12f;
        mesh.Metal(Pigments.Dark).Box(middle, new(inner * 1.1f, 0.44f, 0.08f));
        // Seven bars, the outer ones at 0.45 of inner, within the plate's half width of 0.55.
        for (var bar = -3; bar <= 3; bar++)
            mesh.Metal(Pigments.Chrome).Box(middle + Vector3.UnitX * bar * inner * 0.15f, new(0.05f, 0.44f, 0.12f));
        mesh.Metal().Box(middle - Vector3.UnitY * 0.38f, new(side * 1.7f, 0.18f, 0.26f), 0.04f);
    }

    void FuelDrum()
    {
        // The drum runs from x 0.1 to 1.1, so its mirrored twin leaves a gap of 0.2 on the centre
        // line.
        var end = Stern + new Vector3(0.1f, 0.42f, -0.12f);
        mesh.Ink(Pigments.Rust).Lathe(end, Vector3.UnitX, 10, (0.26f, 0), (0.3f, 0.04f), (0.3f, 0.96f), (0.26f, 1));
        foreach (var band in (float[])[0.22f, 0.7f])
            mesh.Metal(Pigments.Dark).Lathe(end, Vector3.UnitX, 10, (0.32f, band), (0.32f, band + 0.08f));
    }

    void Stack()
    {
        var foot = hull.Top(inner * 0.8f, -nose * 0.8f).Translation;
        var lean = new Vector3(0, 1, -0.25f);
        // Starts 0.2 below the deck, so that the leaning foot shows no gap.
        mesh.Metal().Lathe(foot, lean, 8, (0.2f, -0.2f), (0.2f, 0.6f), (0.13f, 0.66f), (0.13f, 1.0f), (0.17f, 1.05f));
        mesh.Ink(design.Accent).Sleeve(foot, lean, 8, (0.21f, 0.35f), (0.21f, 0.48f));
        mesh.Ink(Pigments.Black).Lathe(foot, lean, 8, (0.12f, 1.05f), (0.12f, 1.06f));
    }

    void Cage()
    {
        var x = side + 0.2f;
        // Sets the material once for all the rails and posts below.
        mesh.Metal();
        for (var bar = 0; bar < 4; bar++)
        {
            var y = design.Fender + 0.02f + bar * 0.16f;
            // The rail ends at x 0, where its mirrored half meets it to close the cage across the
            // stern.
            mesh.Pipe(0.035f, 4, new(x, y, -nose * 0.1f), new(x, y, -nose - 0.25f), new(0, y, -nose - 0.25f));
        }
        for (var post = 0; post < 4; post++)
        {
            // Dividing by 3f keeps the share fractional, which spreads the four posts from first
            // to last.
            var z = float.Lerp(-nose * 0.1f, -nose - 0.2f, post / 3f);
            mesh.Pipe(
                0.045f,
                4,
                new(x - 0.4f, design.Fender, z + 0.1f),
                new(x, design.Fender, z),
                new(x, design.Fender + 0.54f, z)
            );
        }
    }

    void Spade()
    {
        var hinge = Stern + new Vector3(inner * 0.85f, -0.3f, 0.1f);
        var tip = hinge + new Vector3(0.1f, 0.55f, -0.6f);
        mesh.Metal().Rod(hinge, tip, 0.11f);
        mesh.Within(
            Poses.At(tip, pitch: -25),
            () => mesh.Ink(design.Accent).Box(default, new(0.62f, 0.7f, 0.1f), 0.03f)
        );
    }

    void Log()
    {
        // The seat is taken under the middle of the log, and the start is half a length behind it:
        // from -0.6 to 0.4 of nose, with -0.1 at the centre. Only one side carries a log.
        var from = hull.Top(side * 0.88f, -nose * 0.1f).Translation + new Vector3(0.06f, 0.13f, -nose * 0.5f);
        mesh.Ink(Pigments.DarkWood).Sleeve(from, Vector3.UnitZ, 7, (0.15f, 0), (0.14f, nose));
        // The pale core fills the open bark sleeve and shows as cut wood at the ends.
        mesh.Ink(0xD8B98A).Lathe(from, Vector3.UnitZ, 7, (0.135f, 0), (0.135f, nose + 0.01f));
        foreach (var strap in (float[])[0.2f, 0.75f])
            mesh.Metal().Sleeve(from, Vector3.UnitZ, 7, (0.16f, nose * strap), (0.16f, nose * strap + 0.08f));
    }

    void Blade()
    {
        const int Stripes = 9;
        var z = nose + 0.22f;
        // Nine stripes fill exactly the blade's width. With side 1.5 each is 0.34 wide, and the
        // outermost ends at 4.5 * 0.34 = 1.53, which is side * 1.02.
        var width = side * 2.04f / Stripes;
        mesh.Metal()
            .Prism(
                [new(z + 0.1f, 0.42f), new(z + 0.4f, 0.34f), new(z + 0.16f, 0.9f), new(z, 0.9f)],
                -side * 1.02f,
                side * 1.02f
            );
        // Stripes / 2 is a whole-number 4, so i runs from -4 to 4 about the centre. An even count
        // would shift the row by half a stripe.
        for (var i = 0; i < Stripes; i++)
            mesh.Ink(i % 2 == 0 ? 0xE8B83E : Pigments.Dark)
                .Box(new((i - Stripes / 2) * width, 1, z + 0.09f), new(width, 0.22f, 0.18f));
        mesh.BothSides(() =>
            mesh.Metal(Pigments.Chrome)
                .Rod(new(inner * 0.6f, 0.7f, nose * 0.7f), new(inner * 0.6f, 0.7f, z + 0.1f), 0.08f, 6)
        );
    }

    /// <summary>
    /// A tyre is built with its axle along x, so the yaw of 90 turns it flat against the stern.
    /// </summary>
    void SpareTyre() =>
        mesh.Add(
            RunningGear.Tyre(design.Gear.Radius * 0.8f, 0.32f),
            Poses.At(Stern + new Vector3(0, 0.2f, -0.12f), yaw: 90)
        );
}
