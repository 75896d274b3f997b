/*
 * Fills in the premium hall. The base class calls LayFloor once and then BuildBay for each of the
 * twelve bays, with the drafts already moved into that bay's frame, so that z = 0 is the wall and
 * z = 20 the middle. Every bay gets a colonnade, then a niche or a balcony, and for the New Year a
 * garland and perhaps a prop. Fixed parts go to Shell, which casts no shadow, movable ones to
 * Furniture, and soft light to Glare through Halo.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Hangars;

/// <summary>The premium hangar: a colonnade of marble and gold, open all round to the mountains at sunset.</summary>
sealed class Pavilion(bool festive) : Hall(festive)
{
    const uint Marble = 0xD2C9BC;
    const uint Gold = 0xE8B648;
    const uint Midnight = 0x2E3850;
    const uint Crimson = 0x862834;
    const uint Firelight = 0xFFB050;
    /// <summary>
    /// The niche wall ends at this height, inside the beam that spans 9.6 to 11.6.
    /// </summary>
    const float Cornice = 10;

    /// <summary>
    /// Starts from the shared hall lighting and replaces only what is named here. The festive
    /// values turn the sunset into a blue night with haze twice as dense.
    /// </summary>
    public override Lighting Lighting =>
        Lighting.Hall with
        {
            ToSun = new(0.45f, 0.78f, 0.42f),
            SkyLightPower = 0.95f,
            GroundLightPower = 0.9f,
            Sun = 0xFFE0B8,
            SkyLight = 0xAAAEE0,
            Zenith = IsFestive ? 0x141C48u : 0x40509Cu,
            MidSky = IsFestive ? 0x2C3C80u : 0xB888B0u,
            HazeWarm = IsFestive ? 0x5868B0u : 0xFFC080u,
            HazeCool = IsFestive ? 0x405898u : 0xE8A490u,
            HazeStart = 34,
            HazeDensity = IsFestive ? 0.009f : 0.0045f,
        };

    /// <summary>
    /// Spotlight dims only what is already in Shell, so it has to follow the last ring; the bays
    /// are built later and keep their full colour.
    /// </summary>
    protected override void LayFloor()
    {
        Ring(0, 4.9f, TableHeight, 48, _ => Shell.Ink(0x48526A));
        // The star lies 0.005 above the table, since in the same plane the two would flicker.
        Shell
            .Metal(0xB89448)
            .Within(
                Poses.At(new(0, TableHeight + 0.005f, 0), pitch: -90),
                () => Shell.Emblem(default, Outlines.Star(8, 0.42f), 4.8f)
            );
        Ring(4.9f, 5.05f, TableHeight, 48, _ => Shell.Metal(Gold));
        Ring(5.05f, 5.6f, TableHeight, 48, _ => Shell.Ink(Marble));
        Shell.Glow(0xFFC870).Sleeve(default, Vector3.UnitY, 48, (5.68f, 0), (5.56f, TableHeight));
        // Starts at 5.4, under the table's rim at 5.6, so no gap shows at the foot of the glowing
        // edge.
        Ring(5.4f, 7.6f, 0, 48, _ => Shell.Ink(Midnight));
        Ring(7.6f, 7.75f, 0, 48, _ => Shell.Metal(Gold));
        // Five rings of 1.5 run from 7.75 to 15.25, where the gold band begins. The even count of
        // 48 tiles lets the chequer close without two like tiles side by side.
        for (var ring = 0; ring < 5; ring++)
            Ring(
                7.75f + ring * 1.5f,
                9.25f + ring * 1.5f,
                0,
                48,
                i =>
                    Shell.Ink(
                        Pigments.Rgb((i + ring) % 2 == 0 ? 0x9C9692u : 0x84828Au)
                            * (0.96f + 0.06f * Fractal.Cell(i, ring, 2))
                    )
            );
        Ring(15.25f, 15.45f, 0, 48, _ => Shell.Metal(Gold));
        Ring(15.45f, Radius + 2, 0, 48, i => Shell.Ink(i % 2 == 0 ? 0x46526Eu : 0x404B66u));
        Spotlight(atWall: 0.75f);
        Halo(new(0, 0.02f, 0), new(7.6f), Firelight, 1, pitch: -90);
    }

    protected override void BuildBay(int bay)
    {
        Colonnade();
        // Bays 0, 3, 6 and 9 are niches, and the other eight are balconies.
        if (bay % 3 == 0)
            Niche();
        else
            Balcony();
        if (!IsFestive)
            return;
        Garland(7.6f, 1);
        // Firs stand in bays 1, 4, 7 and 10 and snowmen in 2, 5, 8 and 11. Niches get only the
        // garland, as the trophy already fills that place.
        if (bay % 3 == 1)
            Furniture.At(0, 0, 1.9f, 0, Festivities.FirTree).At(0, 0, 10, bay * 40, Festivities.Presents);
        else if (bay % 3 == 2)
            Furniture.At(0, 0, 2, 0, Festivities.Snowman);
    }

    static void Trophy(MeshDraft mesh)
    {
        mesh.Ink(Marble)
            .Slab(0, 0, 0, 2.2f, 0.4f, 2.2f, 0.08f)
            .Slab(0, 0.4f, 0, 1.6f, 1.3f, 1.6f)
            .Slab(0, 1.7f, 0, 1.9f, 0.2f, 1.9f, 0.05f);
        mesh.Metal(Gold)
            .Panel(0, 0.85f, 0.81f, 1, 0.45f)
            .Turned(
                0,
                1.9f,
                0,
                12,
                (0.6f, 0),
                (0.5f, 0.2f),
                (0.14f, 0.35f),
                (0.16f, 0.8f),
                (0.65f, 1.2f),
                (0.85f, 2.1f),
                (0.98f, 2.25f)
            );
        mesh.BothSides(() =>
            mesh.Pipe(0.08f, 5, new(0.6f, 3.1f, 0), new(1.3f, 3.4f, 0), new(1.4f, 4, 0), new(0.8f, 3.9f, 0))
        );
    }

    static void Cypress(MeshDraft mesh) =>
        mesh.Ink(Marble)
            .Turned(0, 0, 0, 8, (0.5f, 0), (0.4f, 0.2f), (0.7f, 0.9f), (0.75f, 1.05f))
            .Add(Blobs.Make(3, 2, 0.12f, 0x2C5A3C, 0x6C9A50), Poses.Sized(new(0, 2.7f, 0), new(0.72f, 1.8f, 0.72f)));

    /// <summary>
    /// A bay builds only the column on its +x side; its neighbour supplies the other, so twelve
    /// bays make twelve columns and none is doubled.
    /// </summary>
    void Colonnade()
    {
        Shell
            .Ink(Marble)
            .Slab(HalfBay, 0, 0, 1.9f, 1.3f, 1.9f, 0.1f)
            .Turned(HalfBay, 1.3f, 0, 12, (0.68f, 0), (0.56f, 7.8f));
        // The extra 0.4 makes the beams of neighbouring bays overlap at the corners.
        Shell.Slab(0, Cornice - 0.4f, 0, HalfBay * 2 + 0.4f, 2, 1.6f);
        Shell
            .Metal(Gold)
            .Turned(HalfBay, 1.3f, 0, 12, (0.86f, 0), (0.7f, 0.35f))
            .Turned(HalfBay, 8.7f, 0, 12, (0.6f, 0), (1, 0.9f));
        Shell.Spaced(9, -4.4f, 4.4f, x => Shell.Emblem(new(x, Cornice + 0.6f, 0.84f), Outlines.Star(4, 0.45f), 0.36f));
        // The rib climbs from the top of the beam to the point over the middle of the hall, where
        // all twelve meet.
        Shell.Pipe(0.25f, 4, new(HalfBay, 11.6f, 0), new(3.8f, 18, 6), new(0, 22, Radius));
        Shell.Ink(Midnight).Panel(0, Cornice + 0.1f, 0.82f, HalfBay * 2, 1);
        // Fifteen degrees is half the angle between two bays, which turns the banner on the corner
        // column towards the middle.
        Shell.At(HalfBay - 0.22f, 8.6f, 0.85f, -15, cloth => Equipment.Banner(cloth, Crimson, 4));
    }

    void Niche()
    {
        Shell.Ink(Midnight).Slab(0, 0, -0.3f, HalfBay * 2, Cornice, 0.4f);
        Shell
            .Metal(Gold)
            .BothSides(() => Shell.Panel(3.9f, 0.8f, -0.08f, 0.1f, 8))
            .Spaced(2, 0.8f, 8.8f, y => Shell.Panel(0, y, -0.08f, 7.9f, 0.1f));
        Shell.Emblem(new(0, 6.4f, 0), Outlines.Star(8, 0.45f), 1.5f);
        // Seven leaves a side, 0.35 radians apart, curve round the star's centre at 6.4. They lie
        // 1.8 to 2.2 out, clear of the star's radius of 1.5, and keep its gold.
        Shell.BothSides(() =>
            Shell.Spaced(
                7,
                -1.2f,
                0.9f,
                angle =>
                    Shell.Within(
                        Poses.At(new(0, 6.4f, 0), roll: float.RadiansToDegrees(angle)),
                        () =>
                            Shell.Quad(new(1.9f, -0.35f, 0), new(2.2f, 0, 0), new(2.15f, 0.45f, 0), new(1.8f, 0.1f, 0))
                    )
            )
        );
        Shell
            .Ink(Crimson)
            .Patch(0, 0.015f, 6.3f, 3, 12)
            .Metal(Gold)
            .BothSides(() => Shell.Patch(1.3f, 0.02f, 6.3f, 0.1f, 12));
        Halo(new(0, 4, 0.05f), new(4.4f, 4.4f), Firelight, 0.4f);
        Furniture.At(0, 0, 1.6f, 0, Trophy).BothSides(() => Furniture.At(3, 0, 1.4f, 0, Cypress));
        // The rope's high points at z 4.5, 7 and 9.5 are where the three posts stand, and it sags
        // to 0.5 between them. Move posts and rope together.
        Furniture.BothSides(() =>
            Furniture
                .Metal(Gold)
                .Spaced(
                    3,
                    4.5f,
                    9.5f,
                    z =>
                        Furniture.Turned(
                            1.9f,
                            0,
                            z,
                            6,
                            (0.2f, 0),
                            (0.05f, 0.1f),
                            (0.05f, 0.75f),
                            (0.11f, 0.82f),
                            (0, 0.92f)
                        )
                )
                .Ink(Crimson)
                .Pipe(
                    0.04f,
                    4,
                    new(1.9f, 0.75f, 4.5f),
                    new(1.9f, 0.5f, 5.7f),
                    new(1.9f, 0.75f, 7),
                    new(1.9f, 0.5f, 8.3f),
                    new(1.9f, 0.75f, 9.5f)
                )
        );
    }

    void Balcony()
    {
        Furniture.Ink(Marble).Slab(0, 0, 0, 9, 0.25f, 0.7f).Slab(0, 1.25f, 0, 9, 0.22f, 0.7f, 0.05f);
        // The balusters are 1 high and start at 0.25, so they just fill the gap between the lower
        // slab and the rail at 1.25.
        Furniture.Spaced(
            12,
            -4,
            4,
            x => Furniture.Sleeve(new(x, 0.25f, 0), Vector3.UnitY, 6, (0.1f, 0), (0.22f, 0.3f), (0.09f, 1))
        );
        Furniture.BothSides(() =>
        {
            Furniture.Metal(Gold).Turned(3.3f, 0, 1.5f, 8, (0.45f, 0), (0.12f, 0.3f), (0.1f, 1.7f), (0.55f, 2.1f));
            Furniture.Glow(0xFFB848).Turned(3.3f, 2.1f, 1.5f, 5, (0.3f, 0), (0.36f, 0.25f), (0, 1));
        });
        // Halo writes to Glare, so the mirroring has to be that of Glare; inside the Furniture
        // block above, both halos would land on one side.
        Glare.BothSides(() =>
        {
            Halo(new(3.3f, 2.5f, 2.1f), new(1.4f), Firelight, 0.55f);
            Halo(new(3.3f, 0.03f, 2), new(2.6f), Firelight, 0.3f, pitch: -90);
        });
    }
}
