/*
 * Draws one hangar into the drafts Shell and Furniture. LayFloor works around the middle of the
 * hall, while BuildBay works in the space of a single bay: x runs along the wall, the wall stands
 * at z = 0, and z = Radius is the middle of the hall. A bay gets a Gate or a Wall, then Frame and
 * Furnish, and festive extras last. A colour set on a draft holds until the next one, so the order
 * of calls on a draft matters.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Hangars.Equipment;

namespace Jorvat.Art.Hangars;

/// <summary>The standard hangar: a brick roundhouse in the evening, with three gates open to the hills.</summary>
sealed class Workshop(bool festive) : Hall(festive)
{
    const uint Girder = 0x3A5568;
    const uint Lamplight = 0xFFC878;
    /// <summary>
    /// Top of the brickwork and foot of the walkway beam. The ten bands of a gate post, 0.62 high
    /// each, add up to the same 6.2 and must change with it.
    /// </summary>
    const float Gallery = 6.2f;
    /// <summary>
    /// Posts end and the roof starts here. The lintel hangs from this height, but the window bars
    /// and the roof's upper points are fixed numbers and would have to be moved by hand.
    /// </summary>
    const float Eaves = 13;

    /// <summary>
    /// Copies Lighting.Hall and replaces just the listed values, so the rest follow the base.
    /// </summary>
    public override Lighting Lighting =>
        Lighting.Hall with
        {
            ToSun = new(0.36f, 0.85f, 0.38f),
            SkyLightPower = 0.95f,
            GroundLightPower = 0.9f,
            SunPower = 2.3f,
            Zenith = IsFestive ? 0x1C2C5Cu : 0x5A8FC8u,
            MidSky = IsFestive ? 0x3C5490u : 0xA8C8DCu,
            HazeWarm = IsFestive ? 0x6A78B0u : 0xF2CFA0u,
            HazeCool = IsFestive ? 0x5068A4u : 0xE0CDB4u,
            HazeStart = 34,
            HazeDensity = IsFestive ? 0.009f : 0.004f,
        };

    protected override void LayFloor()
    {
        // The 24 segments close without a seam because they divide by the pattern: i / 3 % 2
        // repeats after 6 of them, i / 2 % 2 after 4.
        Ring(0, 2.6f, TableHeight, 24, i => Shell.Ink(i / 3 % 2 == 0 ? 0x566070u : 0x505A69u));
        Ring(2.6f, 2.7f, TableHeight, 24, _ => Shell.Ink(0x8A7A48));
        Ring(2.7f, 5.1f, TableHeight, 24, i => Shell.Ink(i / 2 % 2 == 0 ? 0x525B69u : 0x4A5361u));
        // Bridges the gap between the deck, which ends at 5.1, and the lip, which starts at 5.5,
        // overlapping each by 0.05. The lift of 0.005 keeps the overlaps from flickering.
        Ring(5.05f, 5.55f, TableHeight + 0.005f, 72, i => Shell.Ink(i % 2 == 0 ? Yellow : Pigments.Dark), skew: 0.7f);
        Shell.Ink(0x3E444E).Sleeve(default, Vector3.UnitY, 72, (5.9f, 0), (5.7f, TableHeight), (5.5f, TableHeight));
        Shell.Ink(0x70788A).Around(Vector3.UnitY, 24, () => Shell.Post(4.8f, TableHeight, 0, 0.07f, 0.02f, 5));
        // The top lies at -0.01, so it shows as joints 0.08 wide between tiles of 2.92 on a pitch
        // of 3.
        Shell.Ink(0x6E6F74).Post(0, -0.1f, 0, Radius + 3, 0.09f, 24);
        // Trims the square grid to a rough disc: (7, 3) gives 58 and is laid, (7, 4) gives 65 and
        // is not.
        for (var x = -7; x <= 7; x++)
        for (var z = -7; z <= 7; z++)
            if (x * x + z * z < 60)
                Shell
                    .Ink(Pigments.Rgb(0x606268) * (0.94f + 0.1f * Fractal.Cell(x, z, 4)))
                    .Patch(x * 3, 0, z * 3, 2.92f, 2.92f);
        Ring(7.3f, 7.5f, 0.01f, 72, _ => Shell.Ink(0x96948E));
        Ring(15, 15.25f, 0.01f, 72, _ => Shell.Ink(Yellow));
        Spotlight(atWall: 0.6f);
    }

    protected override void BuildBay(int bay)
    {
        if (bay % 4 == 3)
            Gate();
        else
            Wall(bay);
        Frame();
        Furnish(bay);
        if (!IsFestive)
            return;
        Garland(Gallery + 0.2f, 1.9f);
        // FirTree draws into the draft it is handed, so Within must be called on that same draft
        // for the pose to apply.
        if (bay % 4 == 3)
            Furniture
                .Within(Poses.Sized(new(3, 0, 2.2f), new(0.72f)), () => Festivities.FirTree(Furniture))
                .At(-3.2f, 0, 2.4f, 20, Festivities.Snowman);
        // Gates have odd numbers, so presents land in walled bays.
        if (bay % 2 == 0)
            Furniture.At(-1.5f, 0, 10, bay * 50, Festivities.Presents);
    }

    void Wall(int bay)
    {
        // Mortar, 0.02 behind the bricks, seen through the joints they leave.
        Shell.Ink(0x4E3E3A).Panel(0, 0, -0.02f, HalfBay * 2, Gallery);
        // Eight courses reach from 1.8, just above the rail, to 6.15, just below Gallery. Courses
        // alternate by half a brick around the middle: centres run from -5.1 to 4.5 in even ones
        // and from -4.5 to 5.1 in odd ones.
        for (var course = 0; course < 8; course++)
        for (var i = 0; i < 9; i++)
        {
            var brick = Vector3.Lerp(Pigments.Rgb(0x68463E), Pigments.Rgb(0x805848), Fractal.Cell(i, course, bay));
            Shell
                .Ink(brick * (1 - course * 0.04f))
                .Panel((i - 4.25f + course % 2 * 0.5f) * 1.2f, 1.8f + course * 0.55f, 0, 1.14f, 0.5f);
        }
        Shell
            .Ink(0x3C585C)
            .Slab(0, 0, 0, HalfBay * 2, 1.6f, 0.2f)
            .Ink(0xC8BCA0)
            .Slab(0, 1.6f, 0, HalfBay * 2, 0.18f, 0.26f);
        Shell.Ink(0x4A5560).Rod(new(-HalfBay, 5.5f, 0.3f), new(HalfBay, 5.5f, 0.3f), 0.14f, 6);
        Shell.BothSides(() =>
            Shell
                .Metal(0x3F7058)
                .Turned(2.6f, 4.7f, 0.8f, 8, (0.55f, 0), (0.15f, 0.35f), (0.04f, 0.4f), (0.04f, 1.4f))
                .Glow(Pigments.Lamp)
                .Ball(new(2.6f, 4.68f, 0.8f), 0.24f, 6)
        );
        Glare.BothSides(() => Halo(new(2.6f, 3.7f, 0.16f), new(2.4f, 2.4f), Lamplight, 0.32f));
        Halo(new(0, 0.03f, 3.4f), new(5, 3.4f), Lamplight, 0.16f, pitch: -90);
    }

    void Gate()
    {
        Shell.BothSides(() =>
        {
            for (var band = 0; band < 10; band++)
                Shell.Ink(band % 2 == 0 ? Yellow : Pigments.Dark).Slab(4.7f, band * 0.62f, 0, 0.6f, 0.62f, 0.7f);
            Shell.Ink(0x70747C).Patch(1.3f, 0.02f, -1.5f, 0.16f, 33);
            // Four arrows, at z = 6, 7.67, 9.33 and 11. The quad is one arm, and its mirror image
            // completes a tip that points out of the gate.
            Shell
                .Ink(Yellow)
                .Spaced(
                    4,
                    6,
                    11,
                    z =>
                        Shell.Quad(
                            new(0, 0.01f, z),
                            new(0, 0.01f, z + 0.45f),
                            new(0.9f, 0.01f, z + 1.05f),
                            new(0.9f, 0.01f, z + 0.6f)
                        )
                );
        });
        // The top is at -0.02, just under the hall floor. The u suffixes make the conditional a
        // uint, since an int result would not convert implicitly.
        Shell.Ink(IsFestive ? 0xC4CEDEu : 0x74716Eu).Slab(0, -3, -10, 14, 2.98f, 19);
        Halo(new(0, 0.04f, 1.5f), new(5.5f, 8), IsFestive ? 0x80A8FF : Lamplight, 0.34f, pitch: -90);
    }

    void Frame()
    {
        // One post, at +HalfBay: the neighbouring bay brings the other. The rib below follows the
        // same rule.
        Shell
            .Metal(Girder)
            .Slab(HalfBay, 0, 0.2f, 0.8f, Eaves, 1)
            .Slab(0, Gallery, 0.8f, HalfBay * 2, 0.45f, 1.8f)
            .Slab(0, Eaves - 1.4f, 0.2f, HalfBay * 2, 1.6f, 0.6f);
        Shell.BothSides(() => Shell.Rod(new(HalfBay, Gallery - 1.4f, 0.5f), new(HalfBay - 1.5f, Gallery, 0.5f), 0.16f));
        // Runs 0.4 below the roof's edge: 18 against 18.4, then 21 against 21.4.
        Shell.Pipe(0.35f, 4, new(HalfBay, Eaves - 1, 0.4f), new(3.5f, 18, 7), new(0, 21, Radius));
        // The half-width of 3.5 at z = 7 is the bay's taper there. It must follow HalfBay and
        // Radius, or adjoining roof panels part.
        Shell
            .Ink(0x2A3848)
            .Quad(new(-HalfBay, Eaves, 0), new(HalfBay, Eaves, 0), new(3.5f, 18.4f, 7), new(-3.5f, 18.4f, 7))
            .Triangle(new(-3.5f, 18.4f, 7), new(3.5f, 18.4f, 7), new(0, 21.4f, Radius));
        Shell
            .Metal(Yellow)
            .Spaced(2, 0.95f, 1.5f, y => Shell.Slab(0, Gallery + y, 1.6f, 9.9f, 0.08f, 0.08f))
            .Spaced(5, -4, 4, x => Shell.Slab(x, Gallery, 1.6f, 0.08f, 1.5f, 0.08f));
        // The clerestory is unglazed: the sky itself shows between its bars.
        Shell
            .Ink(0x4C4448)
            .Slab(0, Gallery, 0, HalfBay * 2, 1.8f, 0.2f)
            .BothSides(() => Shell.Slab(4.6f, Gallery, 0, 1.6f, 6, 0.18f));
        // The opening spans x = -3.8 to 3.8 and ends at the lintel, 11.6 up. Bars reach 12 and
        // crossbars reach x = 4, so their ends are buried.
        Shell
            .Ink(0x26323E)
            .Spaced(5, -2.6f, 2.6f, x => Shell.Slab(x, 8, 0, 0.14f, 4, 0.14f))
            .Spaced(2, 9.2f, 10.4f, y => Shell.Slab(0, y, 0, 8, 0.12f, 0.12f));
        Shell.At(HalfBay - 0.35f, 11.6f, 1.9f, -15, cloth => Banner(cloth, 0x2F5A8C, 4.2f));
    }

    void Furnish(int bay)
    {
        var room = Furniture;
        // A switch expression must yield a value, so the chains return the draft and the discard
        // drops it. Gate bays have no arm of their own and get the cones, as does a number missing
        // from the list.
        _ = bay switch
        {
            0 => room.At(-1, 0, 1.2f, 0, Shelves).At(3.6f, 0, 1.6f, 0, Drums).At(2, 0, 9.5f, 25, AmmoBox),
            1 => room.At(0, 0, 2.4f, 0, EngineHoist).At(-4, 0, 1.2f, 0, GasBottles).At(3.9f, 0, 1.4f, -10, ToolChest),
            2 => room.At(0.6f, 0, 1, 0, Workbench).At(-3.5f, 0, 1.2f, 8, ToolChest).At(0, 0, 9, 10, TrackLinks),
            4 => room.At(-1.8f, 0, 1, 0, ShellRack).At(2.7f, 0, 1.6f, -8, AmmoPile).At(0.6f, 0, 9.4f, 0, Tyre),
            5 => room.At(-1.6f, 0, 2, 80, SpareTurret).At(2.4f, 0, 1.4f, 0, Tyres),
            6 => room.At(-2.2f, 0, 0.7f, 0, Lockers)
                .At(2.5f, 1.9f, 0.2f, 0, Blueprint)
                .At(2.6f, 0, 1.6f, 0, AmmoBox)
                .At(2, 0, 9.5f, -30, AmmoBox),
            8 => room.At(1, 0, 1.2f, 0, Shelves).At(-4, 0, 2.2f, -30, Tyres).At(1, 0, 9, -15, TrackLinks),
            9 => room.At(-1.6f, 0, 1, 0, Workbench).At(2.2f, 0, 1, 0, GasBottles).At(4, 0, 1.8f, 40, Drums),
            10 => room.At(0, 2.4f, 0.2f, 0, Blueprint)
                .At(-2.8f, 0, 1.7f, 10, AmmoPile)
                .At(2.4f, 0, 1.8f, 0, ShellRack)
                .At(1, 0, 9.6f, 0, Tyre),
            _ => room.At(2.3f, 0, 5, 10, Cone).At(-2.3f, 0, 5, 30, Cone).At(2.2f, 0, 8.4f, 50, Cone),
        };
    }
}
