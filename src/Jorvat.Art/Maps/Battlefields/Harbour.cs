/*
 * Builds a quay between a hillside town and the sea, with a dock cut into it. Foreshore marks dock
 * and shore for both Height, which lowers them, and Paint, which turns them from paving to mud.
 * The map is mirrored across the dock's long axis, not by a half turn, so Furnish calls BuildYard
 * with side -1 and 1 in place of ForBothTeams. BuildTown adds the town once, shared by both.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;
using static Jorvat.Art.Maps.Landforms;

namespace Jorvat.Art.Maps;

/// <summary>A maze of containers, cut in two by a dock in which the ebb has left a freighter aground; the old town overlooks it.</summary>
public sealed class Harbour() : MapDesign(4)
{
    const float QuayEdge = 70;

    /// <summary>
    /// Centre of the dock, which spans x from 6 to 94 and z from -18 to 18 before its sloping
    /// edges.
    /// </summary>
    static readonly Vector2 Dock = new(50, 0);
    static readonly Vector2 Mole = new(118, 52);

    public override Lighting Lighting { get; } =
        Fair with
        {
            ToSun = new(0.75f, 0.55f, -0.25f),
            Sun = 0xFFF0D8,
            Zenith = 0x3878C8,
            Clouds = 0.45f,
            HazeCool = 0xBCD8E8,
            Paving = 0x8C9094,
            DirtDark = 0x9C9078,
            DirtLight = 0xB4A88C,
            ShallowWater = 0x48A8B0,
            DeepWater = 0x20608C,
        };

    public override Vector2 Reach => new(76, 102);
    public override float WaterLevel => -2.4f;
    public override (Vector3 From, Vector3 At) View => (new(112, 24, 22), new(36, 7, -8));
    public override Road[] Roads { get; } =
    [new(8, new(-56, -150), new(-52, -60), new(-58, 0), new(-52, 60), new(-56, 150)) { IsPaved = true }];

    public override float Height(Vector2 point)
    {
        // The town's hill: full height west of -50 and within 40 of the middle, gone east of -30
        // or from 80 outwards.
        var land = 4.5f * Fractal.Ramp(-30, -50, point.X) * Fractal.Ramp(80, 40, MathF.Abs(point.Y));
        // Fades the mountains out towards the water, leaving the sea side open.
        land += Mountains(point, Reach, 130, seed: 53) * Fractal.Ramp(QuayEdge, -40, point.X);
        // The sea begins beyond the border: a tank that forded it would seem to stand on it.
        land -= 1.9f * Foreshore(point) + 7 * Fractal.Ramp(Reach.X + 1, Reach.X + 15, point.X);
        // Last, because it has to lift the lighthouse's islet to 2 out of a sea bed already
        // lowered.
        return float.Lerp(land, 2, Table(Warp(point, 3, 10), Mole, 6, 10));
    }

    public override GroundPaint Paint(GroundPaint usual, Vector3 place)
    {
        // The paved box runs from -32 to 76 in x and 112 either way in z, fading over 2 on both
        // sides of its edge.
        var quay = Fractal.Ramp(2, -2, Beyond(new(place.X - 22, place.Z), new(54, 112)));
        var mud = Fractal.Ramp(0.7f, 1, Foreshore(new(place.X, place.Z)));
        // Mud multiplies paving away, so the dock bed stays bare although it lies inside the paved
        // box.
        return usual with { Paving = MathF.Max(usual.Paving, quay) * (1 - mud), Dirt = MathF.Max(usual.Dirt, mud) };
    }

    public override void Furnish(MapSite site)
    {
        // Put, with a small lift, sets this ship on the dry dock bed; the ones at sea use Float.
        site.Put(Docks.Ship, 48, 0, 262, 0.62f, lift: 0.8f);
        site.Float(Docks.Ship, 90, -48, 0, 1.2f);
        site.Float(Docks.Ship, 140, 110, 150);
        site.Float(Docks.Buoy, 96, 14);
        site.Float(Docks.Buoy, 112, -8);
        site.Put(Docks.Lighthouse, Mole.X, Mole.Y, 0, 1.3f);
        site.PutAll(Docks.Crane, (59, -56, 90), (59, 56, 90), (38, -29, 0), (26, 29, 180));
        foreach (var side in (int[])[-1, 1])
            BuildYard(site, side);
        site.Put(Docks.Containers[2], -8, 0, 90);
        BuildTown(site);
    }

    /// <summary>1 on the bed of the dock and below the quay, 0 on the quay.</summary>
    static float Foreshore(Vector2 point) =>
        MathF.Max(
            Fractal.Ramp(4, -3, Beyond(point - Dock, new(44, 18))),
            Fractal.Ramp(QuayEdge - 3, QuayEdge + 4, point.X)
        );

    /// <summary>
    /// Lays one team's half. Positions are written for side 1 and z is multiplied by side, while
    /// yaws are left as they are.
    /// </summary>
    static void BuildYard(MapSite site, int side)
    {
        (float X, float Z, float Yaw)[] stacks =
        [
            (-22, 16, 0),
            (-6, 24, 90),
            (10, 32, 0),
            (-20, 38, 90),
            (-4, 44, 0),
            (16, 50, 90),
            (36, 48, 0),
            (52, 36, 90),
            (-24, 58, 0),
            (40, 68, 90),
            (34, 86, 0),
            (56, 82, 0),
        ];
        foreach (var (i, (x, z, yaw)) in stacks.Index())
            site.Put(Docks.Containers[(i * 2 + side + 1) % Docks.Containers.Length], x, z * side, yaw);
        site.Put(Industry.Warehouse, -34, 86 * side);
        site.PutAll(
            Clutter.Crates,
            (4, 34 * side, 20),
            (26, 58 * side, 60),
            (-12, 54 * side, 0),
            (48, 26 * side, 30),
            (-14, 10 * side, 10),
            (8, 58 * side, 0)
        );
        site.PutAll(Clutter.Drums, (24, 40 * side, 0), (-28, 27 * side, 0), (62, 40 * side, 0), (2, 14 * side, 0));
        site.Put(Timber.Boat, 60, 25 * side, 70);
        // Runs along the lip: 22 is the dock's 18 plus the 4 at which Foreshore starts to fall,
        // and 66 is just short of the shore's slope at 67.
        site.Row(Docks.Bollard, 7, new(4, 22 * side), new(66, 22 * side), new(66, 100 * side));
        site.Row(Industry.Lamp, 22, new(-30, 4 * side), new(-30, 70 * side));
        site.Row(Industry.Lamp, 24, new(26, 36 * side), new(26, 100 * side));
        site.Row(Industry.Hoarding, 4, new(-33, 24 * side), new(-33, 48 * side));
    }

    static void BuildTown(MapSite site)
    {
        Prop[] houses =
        [
            Village.House("Townhouse", new(7, 8.4f, 9), 0xD8A060, 0xA64A38, Pigments.Cream),
            Village.House("Townhouse", new(7, 5.8f, 9), 0x80A8C0, 0x66707E, Pigments.Cream),
            Village.House("Townhouse", new(7.5f, 8.4f, 9), 0xC87868, 0x66707E, 0x4F7F6A),
        ];
        // A street of nine from -48 to 48, 12 apart, taking the three houses in turn.
        for (var i = 0; i < 9; i++)
            site.Put(houses[i % houses.Length], -69, i * 12 - 48, 90);
        site.PutAll(houses[1], (-44, -12, 270), (-44, 12, 270));
        site.PutAll(houses[0], (-90, -30, 80), (-94, 24, 100), (-20, 122, 170), (-14, -122, 10));
        site.Put(Village.ClockTower, -86, 0, 0, 1.3f);
        site.PutAll(Industry.StorageTank, (12, 114, 0), (28, 116, 0), (16, -114, 0), (32, -116, 0));
        // Grass starts at -34, exactly where the quay's paving has faded out, and past 116 at the
        // two ends, 2 beyond it.
        bool IsGreen(Vector2 point) => point.X < -34 || MathF.Abs(point.Y) > 116 && point.X < 55;
        site.Scatter(Plants.Oaks, 22, (1, 1.5f), point => site.IsInField(point) && IsGreen(point));
        site.Scatter(
            [.. Plants.Oaks, .. Plants.Poplars],
            200,
            (1.2f, 2),
            point => !site.IsInField(point, -2) && IsGreen(point) && Swell(point, 40, 3) > 0
        );
        site.Scatter(Plants.Grass, 1400, (1, 1.8f), point => site.IsInField(point) && IsGreen(point));
    }
}
