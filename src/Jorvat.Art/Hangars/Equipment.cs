/*
 * Builds workshop props from simple solids in the caller's MeshDraft, around an origin of their
 * own so that a hall can place them. The draft carries state: the ink or metal last chosen colours
 * what follows, which is why calls come in runs of one colour. Small props are reused in larger
 * ones, as AmmoBox is in AmmoPile, Tyre in Tyres, and Drawers in both Workbench and ToolChest.
 * Painted details stand slightly proud of the face behind them, since surfaces in one plane would
 * flicker.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Hangars;

/// <summary>The furniture of a tank workshop. Its fronts look along z.</summary>
static class Equipment
{
    public const uint Yellow = 0xE8B030;
    const uint Olive = 0x6E7F4C;

    static readonly uint[] Wares = [0xB98A55, Olive, Pigments.Red, 0x4F7F9E, 0xC9A870, Pigments.Canvas];

    /// <summary>
    /// The worktop spans 1.25 to 1.43 in height, so the drawers below are 1.25 high and the things
    /// on top start at 1.43. Change these together.
    /// </summary>
    public static void Workbench(MeshDraft mesh)
    {
        mesh.Ink(0xC09560)
            .Slab(0, 1.25f, 0, 5.4f, 0.18f, 1.5f, 0.03f)
            .Ink(0x8F7350)
            .Slab(0, 1.7f, -0.7f, 5.2f, 2, 0.1f);
        mesh.BothSides(() => mesh.At(1.8f, 0, 0, 0, side => Drawers(side, 0x4F7F9E, 1.25f)));
        mesh.Metal(Pigments.Chrome)
            .Spaced(
                9,
                -2.2f,
                2.2f,
                x =>
                {
                    // The length varies by place, but the base is 3.3 less the length, so the tops
                    // line up. A length of 0.95 runs from 2.35 to 3.3.
                    var length = 0.6f + 0.7f * Fractal.Cell((int)(x * 9), 0, 2);
                    mesh.Slab(x, 3.3f - length, -0.6f, 0.09f, length, 0.06f).Slab(x, 3.25f, -0.6f, 0.3f, 0.2f, 0.08f);
                }
            );
        mesh.Metal(Pigments.Red)
            .Slab(-1.6f, 1.43f, 0.1f, 1, 0.45f, 0.5f, 0.06f)
            .Metal()
            .Slab(2, 1.43f, 0.5f, 0.4f, 0.4f, 0.7f, 0.08f);
        mesh.Metal(Pigments.Brass).Turned(0.4f, 1.43f, 0, 6, (0.2f, 0), (0.2f, 0.3f), (0.04f, 0.45f), (0.02f, 0.8f));
    }

    public static void ToolChest(MeshDraft mesh) => Drawers(mesh, Pigments.Red, 1.9f);

    public static void Shelves(MeshDraft mesh)
    {
        mesh.Metal(0x3F6E94)
            .Spaced(3, -3, 3, x => mesh.Slab(x, 0, 0.65f, 0.16f, 4.4f, 0.16f).Slab(x, 0, -0.65f, 0.16f, 4.4f, 0.16f));
        for (var shelf = 0; shelf < 3; shelf++)
        {
            // Boards lie at 0.2, 1.65 and 3.1, which leaves 1.29 clear above a board 0.16 thick.
            var y = 0.2f + shelf * 1.45f;
            mesh.Metal(0xE0853A).Slab(0, y, 0, 6.1f, 0.16f, 1.4f);
            for (var i = 0; i < 6; i++)
            {
                // One roll picks both the shape and the height: 0.5 gives a box 0.675 high, while
                // 0.35 or less gives a round tin of 0.85.
                var roll = Fractal.Cell(i, shelf, 8);
                // Stepping by 5 through six wares uses each once per shelf, in the order 0, 5, 4,
                // 3, 2, 1 on the lowest. The next shelf starts at 2, so colours do not stack in
                // columns.
                mesh.Ink(Wares[(i * 5 + shelf * 2) % Wares.Length]);
                if (roll > 0.35f)
                    mesh.Slab(i * 0.96f - 2.4f, y + 0.16f, 0.1f, 0.84f, 0.3f + roll * 0.75f, 1, 0.04f);
                else
                    mesh.Post(i * 0.96f - 2.4f, y + 0.16f, 0.1f, 0.36f, 0.85f);
            }
        }
    }

    /// <summary>
    /// Seven shells stand 0.6 apart. The colour changes at 0.3, midway between the shells at 0 and
    /// 0.6, so rounding in x cannot move it: four tips are steel and three red. A tip starts at
    /// 1.7, where its case, 1.3 high from 0.4, ends.
    /// </summary>
    public static void ShellRack(MeshDraft mesh)
    {
        mesh.Ink(Olive).Slab(0, 0, 0, 4.4f, 0.4f, 1, 0.05f).Slab(0, 1.1f, 0, 4.4f, 0.14f, 0.7f);
        mesh.Spaced(
            7,
            -1.8f,
            1.8f,
            x =>
                mesh.Metal(Pigments.Brass)
                    .Post(x, 0.4f, 0, 0.22f, 1.3f)
                    .Metal(x > 0.3f ? Pigments.Red : Pigments.Steel)
                    .Turned(x, 1.7f, 0, 8, (0.2f, 0), (0.17f, 0.35f), (0, 0.8f))
        );
    }

    /// <summary>
    /// The straps are 0.03 higher and 0.05 deeper than the box, and the label 0.02 deeper, so that
    /// they show on its faces.
    /// </summary>
    public static void AmmoBox(MeshDraft mesh) =>
        mesh.Ink(Olive)
            .Slab(0, 0, 0, 1.8f, 0.65f, 0.9f, 0.05f)
            .Ink(0x4C5A36)
            .BothSides(() => mesh.Slab(0.6f, 0, 0, 0.14f, 0.68f, 0.95f))
            .Ink(Yellow)
            .Slab(0, 0.25f, 0, 0.6f, 0.16f, 0.92f);

    /// <summary>
    /// Layers rise by 0.66, a little more than the 0.65 of a box, so the straps, 0.68 high, sink
    /// into the layer above.
    /// </summary>
    public static void AmmoPile(MeshDraft mesh) =>
        mesh.At(-0.95f, 0, 0, 3, AmmoBox)
            .At(0.95f, 0, 0.1f, -4, AmmoBox)
            .At(-0.3f, 0.66f, 0, 8, AmmoBox)
            .At(-0.1f, 1.32f, 0, -14, AmmoBox);

    /// <summary>
    /// The fourth drum starts at 1.5, the full height of the ones it stands on. The cream band has
    /// a radius of 0.56 against the drum's 0.55.
    /// </summary>
    public static void Drums(MeshDraft mesh)
    {
        foreach (
            var (x, y, z, ink) in ((float, float, float, uint)[])
                [
                    (-0.6f, 0, 0, Pigments.Red),
                    (0.6f, 0, 0, 0x4F7F9E),
                    (0.1f, 0, 1.05f, Yellow),
                    (0, 1.5f, 0.1f, Pigments.Red),
                ]
        )
            mesh.Metal(ink)
                .Turned(x, y, z, 10, (0.55f, 0), (0.55f, 1.44f), (0.48f, 1.5f))
                .Ink(Pigments.Cream)
                .Sleeve(new(x, y, z), Vector3.UnitY, 10, (0.56f, 0.6f), (0.56f, 0.9f));
    }

    public static void Tyre(MeshDraft mesh) =>
        mesh.Ink(Pigments.Rubber)
            .Turned(0, 0, 0, 12, (0.66f, 0), (0.8f, 0.1f), (0.8f, 0.38f), (0.66f, 0.48f))
            .Metal(Olive)
            .Turned(0, 0.48f, 0, 10, (0.46f, 0), (0.4f, 0.03f), (0.16f, 0.03f), (0.12f, 0.12f));

    /// <summary>
    /// The stack rises by 0.49 for a tyre 0.48 high. The sine shifts each tyre by at most 0.1, so
    /// the pile looks untidy but bakes the same way each time; at 0.49 the shift is about 0.06.
    /// </summary>
    public static void Tyres(MeshDraft mesh) =>
        mesh.Spaced(4, 0, 1.47f, y => mesh.At(MathF.Sin(y * 5) * 0.1f, y, 0, 0, Tyre))
            .At(1.6f, 0, 0.4f, 0, Tyre)
            .At(1.55f, 0.49f, 0.5f, 0, Tyre);

    public static void EngineHoist(MeshDraft mesh)
    {
        mesh.Metal(Yellow).Slab(0, 4.5f, 0, 6, 0.45f, 0.35f);
        // One bent pipe makes both legs of a side, with its peak at 4.6 inside the beam, which
        // starts at 4.5.
        mesh.BothSides(() =>
            mesh.Pipe(0.16f, 4, new(2.7f, 0, -1.1f), new(2.7f, 4.6f, 0), new(2.7f, 0, 1.1f))
                .Slab(2.7f, 1.2f, 0, 0.16f, 0.16f, 1.6f)
        );
        mesh.Metal(Pigments.Dark)
            .Slab(0, 4, 0, 0.6f, 0.5f, 0.5f)
            .Pipe(0.05f, 4, new(-0.8f, 2.4f, 0), new(0, 4, 0), new(0.8f, 2.4f, 0));
        mesh.Metal(0x7C868E)
            .Slab(0, 1.2f, 0, 2.4f, 1, 1.1f, 0.15f)
            .Rod(new(-1.5f, 1.6f, 0), new(1.4f, 1.6f, 0), 0.45f, 10);
        mesh.Metal(Pigments.Red)
            .Slab(0, 2.1f, 0.4f, 2.1f, 0.4f, 0.45f, 0.1f)
            .Slab(0, 2.1f, -0.4f, 2.1f, 0.4f, 0.45f, 0.1f);
        mesh.Metal(Pigments.Chrome)
            .Spaced(
                4,
                -0.75f,
                0.75f,
                x => mesh.Pipe(0.1f, 5, new(x, 2.1f, 0.5f), new(x, 1.9f, 0.8f), new(x + 0.2f, 1.2f, 0.75f))
            );
    }

    /// <summary>
    /// The stands are 0.9 high, and the turret's lowest ring begins there. The barrel's axis rises
    /// 0.22 for 1 forward, about 12 degrees, and its profile widens again at the end for the
    /// muzzle.
    /// </summary>
    public static void SpareTurret(MeshDraft mesh)
    {
        mesh.Metal(Yellow).BothSides(() => mesh.Slab(1, 0, 0, 0.3f, 0.9f, 2.2f));
        mesh.Metal(0xA85C44)
            .Stack(
                Outlines.Chamfered(0.4f, 0.35f),
                0.1f,
                new(0.9f, 1.2f, 1.4f, -1.4f),
                new(1.3f, 1.35f, 1.6f, -1.6f),
                new(2.1f, 1, 1, -1.3f)
            );
        mesh.Post(0.3f, 2.2f, -0.4f, 0.45f, 0.25f)
            .Metal()
            .Lathe(
                new(0, 1.6f, 1.2f),
                new(0, 0.22f, 1),
                8,
                (0.36f, 0),
                (0.3f, 0.7f),
                (0.17f, 0.8f),
                (0.15f, 3.2f),
                (0.25f, 3.25f),
                (0.25f, 3.7f)
            );
    }

    /// <summary>
    /// The body's metal is chosen anew for each locker because the dark ink of the vents would
    /// otherwise carry over. Of five lockers the middle one falls on 0 and is yellow.
    /// </summary>
    public static void Lockers(MeshDraft mesh) =>
        mesh.Spaced(
            5,
            -1.8f,
            1.8f,
            x =>
                mesh.Metal(x == 0 ? Yellow : 0x5C8C84)
                    .Slab(x, 0, 0, 0.85f, 2.8f, 0.8f, 0.04f)
                    .Ink(Pigments.Dark)
                    .Spaced(3, 2.1f, 2.4f, y => mesh.Panel(x, y, 0.41f, 0.5f, 0.07f))
                    .Panel(x + 0.26f, 1.2f, 0.41f, 0.07f, 0.3f)
        );

    public static void GasBottles(MeshDraft mesh) =>
        mesh.Spaced(
            3,
            -0.6f,
            0.6f,
            x =>
                mesh.Metal(x < 0 ? Pigments.Red : 0x4F8FC0)
                    .Turned(x, 0, 0, 8, (0.26f, 0), (0.26f, 1.7f), (0.08f, 1.95f))
                    .Metal(Pigments.Brass)
                    .Post(x, 1.95f, 0, 0.09f, 0.18f, 5)
        );

    /// <summary>
    /// The layers step forward from the board's face at 0.05 to the blue sheet at 0.06 and the
    /// drawing at 0.08.
    /// </summary>
    public static void Blueprint(MeshDraft mesh)
    {
        mesh.Ink(Pigments.Cream).Slab(0, 0, 0, 4.2f, 2.4f, 0.1f).Ink(0x2F62A8).Panel(0, 0.1f, 0.06f, 4, 2.2f);
        mesh.Ink(0xDDEBFA)
            .Panel(-0.2f, 0.9f, 0.08f, 2.8f, 0.36f)
            .Panel(-0.4f, 1.32f, 0.08f, 1.2f, 0.46f)
            .Panel(0.9f, 1.5f, 0.08f, 1.6f, 0.1f);
        mesh.Spaced(5, -1.3f, 0.9f, x => mesh.Emblem(new(x, 0.6f, 0.08f), Outlines.Round(10), 0.24f));
    }

    /// <summary>
    /// The stripe follows the cone's slope just outside it: at 0.3 the cone's radius is about 0.131
    /// and the stripe's 0.14.
    /// </summary>
    public static void Cone(MeshDraft mesh) =>
        mesh.Ink(0xF07830)
            .Slab(0, 0, 0, 0.5f, 0.06f, 0.5f)
            .Turned(0, 0, 0, 8, (0.2f, 0), (0.04f, 0.7f))
            .Ink(Pigments.Cream)
            .Sleeve(default, Vector3.UnitY, 8, (0.14f, 0.3f), (0.105f, 0.45f));

    public static void TrackLinks(MeshDraft mesh) =>
        mesh.Spaced(
            9,
            -1.6f,
            1.6f,
            x =>
                mesh.Metal(Pigments.Track)
                    .Slab(x, 0, 0, 0.34f, 0.12f, 0.8f, 0.03f)
                    .Slab(x, 0.12f, 0, 0.14f, 0.14f, 0.1f)
        );

    /// <summary>A swallow-tailed cloth that hangs from its origin and bears a chevron under a diamond.</summary>
    public static void Banner(MeshDraft mesh, uint cloth, float length)
    {
        mesh.Ink(cloth).Panel(0, -length, 0, 1.7f, length);
        mesh.BothSides(() =>
        {
            // The two mirrored triangles reach 0.7 below the cloth at its outer edges and leave
            // the notch between them, so a banner of length 4 hangs down to -4.7.
            mesh.Ink(cloth).Triangle(new(0, -length, 0), new(0.85f, -length - 0.7f, 0), new(0.85f, -length, 0));
            mesh.Metal(0xF0C050).Panel(0.72f, -length, 0.02f, 0.07f, length);
            // Heights count from the lower edge, so a longer cloth gains room at the top. With
            // length 4 the two stripes start at -3.7 and -3.25.
            mesh.Spaced(
                2,
                0.3f - length,
                0.75f - length,
                y =>
                    mesh.Quad(
                        new(0, y + 0.35f, 0.02f),
                        new(0.55f, y, 0.02f),
                        new(0.55f, y + 0.25f, 0.02f),
                        new(0, y + 0.6f, 0.02f)
                    )
            );
        });
        // The diamond's upper tip is 2.65 above the lower edge, so a shorter cloth would not hold
        // it.
        mesh.Emblem(new(0, 2.1f - length, 0.02f), Outlines.Star(4, 0.45f), 0.55f)
            .Rod(new(-1, 0, 0), new(1, 0, 0), 0.08f);
    }

    /// <summary>
    /// There are four drawers whatever the height; only their spacing grows, from about 0.23 at a
    /// height of 1.25 to 0.45 at 1.9.
    /// </summary>
    static void Drawers(MeshDraft mesh, uint ink, float height)
    {
        mesh.Metal(ink).Slab(0, 0, 0, 1.6f, height, 1.1f, 0.05f);
        mesh.Spaced(
            4,
            0.2f,
            height - 0.35f,
            y =>
                mesh.Ink(Pigments.Dark)
                    .Panel(0, y - 0.08f, 0.56f, 1.45f, 0.03f)
                    .Metal(Pigments.Chrome)
                    .Slab(0, y + 0.06f, 0.57f, 0.8f, 0.06f, 0.06f)
        );
    }
}
