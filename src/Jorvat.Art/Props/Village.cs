/*
 * Builds houses, a barn, a clock tower and a windmill as props when the class is initialized;
 * House can also be called for further ones. Each is drawn facing z, and Around repeats what is
 * drawn in its callback on the other sides, so whatever must appear once, such as a house door, is
 * drawn outside it. Houses also get a plainer mesh for the distance. The windmill's sails are a
 * separate TurningPart with boxes of their own.
 */
using Jorvat.Art.Modelling;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Props;

/// <summary>Country buildings. Their doors look along z.</summary>
public static class Village
{
    public static Prop Cottage { get; } = House("Cottage", new(6, 3.4f, 8), Masonry.Plaster, 0xA55E48, 0x4F7F6A);
    public static Prop Farmhouse { get; } = House("Farmhouse", new(7, 5.8f, 10), 0xE3C48E, 0x66707E, 0x8A4A38);
    public static Prop Inn { get; } = House("Inn", new(7.5f, 5.8f, 9), Masonry.Plaster, 0xA64A38, 0x4A6F94);
    public static Prop Barn { get; } = RedBarn();
    public static Prop ClockTower { get; } =
        new("ClockTower", Tower().Shade(2.5f).ToMesh()) { Blocks = [Prop.Block(5, 16, 5)] };
    /// <summary>
    /// The default radius would measure the body alone, since the sails are not in its mesh. They
    /// reach 7.2 from the hub, so it is set by hand.
    /// </summary>
    public static Prop Windmill { get; } =
        new("Windmill", Mill().Shade(2.5f).ToMesh())
        {
            Blocks = [Prop.Block(5.4f, 11, 5.4f)],
            Turning = Sails(),
            Radius = 7,
        };

    /// <summary>A house of one or two floors; the size is that of its walls.</summary>
    public static Prop House(string name, Vector3 size, uint wall, uint roof, uint shutters)
    {
        var rise = size.X * 0.42f;
        var mesh = new MeshDraft().Walls(size, wall).GabledRoof(size, rise, wall, roof);
        // The box is centred, so the chimney runs from 0.45 to 1.35 of the rise above the walls.
        // The roof is at about 0.6 there, which hides the lower end, and the top clears the ridge.
        mesh.Ink(Masonry.Stone)
            .Box(new(size.X * 0.2f, size.Y + rise * 0.9f, -size.Z * 0.2f), new(0.8f, rise * 0.9f, 0.8f), 0.08f);
        // This copy has to be taken now, while the mesh holds only walls, roof and chimney. The
        // door and the facade drawn later stay out of it, and flat windows take their place.
        var far = new MeshDraft().Add(mesh);
        far.Around(
            Vector3.UnitY,
            2,
            () =>
            {
                foreach (var (centre, yaw) in Windows(size))
                    FlatWindow(far, centre, yaw, shutters);
            }
        );

        mesh.Door(new(-size.X * 0.2f, 0.2f, size.Z / 2), 0, new(1.1f, 2.1f), Pigments.DarkWood);
        // Facade covers the front and the right side; the half turn adds the back and the left.
        mesh.Around(Vector3.UnitY, 2, () => Facade(mesh, size, shutters));
        return new(name, mesh.Shade(2.2f).ToMesh(far.Shade(2.2f), 130)) { Blocks = WithRoof(size, rise) };
    }

    static Footprint[] WithRoof(Vector3 size, float rise) =>
        [Prop.Block(size.X + 0.2f, size.Y + 0.3f, size.Z + 0.2f), .. Prop.Gable(size, rise)];

    /// <summary>How high the windows of each floor are.</summary>
    static IEnumerable<float> Floors(Vector3 size)
    {
        // Walls 3.4 high give one floor, at 1.9, since the limit is 2.6. Walls 5.8 high give two,
        // at 1.9 and 4.5. At 2.7 or less there are none, and only the gable window is left.
        for (var y = 1.9f; y < size.Y - 0.8f; y += 2.6f)
            yield return y;
    }

    /// <summary>Those of the front and the right side.</summary>
    static IEnumerable<(Vector3 Centre, float Yaw)> Windows(Vector3 size)
    {
        foreach (var y in Floors(size))
        {
            yield return (new(size.X / 2, y, size.Z * 0.24f), 90);
            yield return (new(size.X / 2, y, -size.Z * 0.24f), 90);
            yield return (new(size.X * 0.22f, y, size.Z / 2), 0);
        }
        // This one sits above the walls, in the gable, so it does not depend on the number of
        // floors.
        yield return (new(0, size.Y + 0.9f, size.Z / 2), 0);
    }

    /// <summary>What is left of a window from afar.</summary>
    static void FlatWindow(MeshDraft mesh, Vector3 centre, float yaw, uint shutters) =>
        mesh.Within(
            Poses.At(centre, yaw),
            () =>
                mesh.Metal(Pigments.Glass)
                    .Panel(0, -0.5f, 0.08f, 0.8f, 1)
                    .Ink(shutters)
                    .BothSides(() => mesh.Panel(0.6f, -0.5f, 0.08f, 0.4f, 1))
        );

    static void Facade(MeshDraft mesh, Vector3 size, uint shutters)
    {
        foreach (var (centre, yaw) in Windows(size))
            mesh.Window(centre, yaw, shutters);
        mesh.Ink(Pigments.DarkWood);
        // The beams lie 1.3 above the window centres, half of the 2.6 between floors. With walls
        // 5.8 high the second one falls on their top edge.
        foreach (var y in Floors(size))
            mesh.Box(new(0, y + 1.3f, size.Z / 2), new(size.X, 0.2f, 0.14f))
                .Box(new(size.X / 2, y + 1.3f, 0), new(0.14f, 0.2f, size.Z));
        // One mirrored pair makes the front corners, and the half turn in House makes the rear
        // ones.
        mesh.Ink(Pigments.DarkWood)
            .BothSides(() => mesh.Box(new(size.X / 2, size.Y / 2, size.Z / 2), new(0.28f, size.Y, 0.28f)));
    }

    static Prop RedBarn()
    {
        const uint Boards = 0x94503F;
        // The 6.5 and 4.5 below are half of this length and width, and the rise of 3.8 appears
        // again in the blocks. All of them have to follow a change of size.
        var size = new Vector3(9, 4.4f, 13);
        var mesh = new MeshDraft().Walls(size, Boards).GabledRoof(size, 3.8f, Boards, 0x7A7066);
        mesh.Around(
            Vector3.UnitY,
            2,
            () =>
            {
                mesh.Door(new(0, 0.1f, 6.5f), 0, new(4, 3.5f), 0x843C30).Window(new(0, 5.6f, 6.5f), 0, Pigments.Cream);
                // One diagonal and its mirror image form the cross on the door.
                mesh.Ink(Pigments.Cream)
                    .BothSides(() => mesh.Rod(new(-1.9f, 0.2f, 6.68f), new(1.9f, 3.5f, 6.68f), 0.13f));
                // Five posts at steps of 3.25 run from -6.5 to 6.5, so the outer two stand on the
                // corners.
                for (var post = -2; post <= 2; post++)
                    mesh.Box(new(4.5f, 2.4f, post * 3.25f), new(0.26f, 3.8f, 0.26f));
            }
        );
        return new("Barn", mesh.Shade(2.2f).ToMesh()) { Blocks = WithRoof(size, 3.8f) };
    }

    static MeshDraft Tower()
    {
        var mesh = new MeshDraft()
            .Walls(new(4.8f, 14, 4.8f), 0xD9CDB4)
            .Door(new(0, 0.2f, 2.4f), 0, new(1.6f, 2.8f), Pigments.DarkWood);
        foreach (var y in (float[])[4.4f, 10.6f, 14])
            mesh.Ink(Masonry.Stone).Box(new(0, y, 0), new(5.3f, 0.4f, 5.3f), 0.1f);
        mesh.Ink(0x4F8A7C).Lathe(default, Vector3.UnitY, 4, (4.1f, 14.2f), (2, 15.8f), (0, 21));
        mesh.Metal(Pigments.Brass).Ball(new(0, 21.1f, 0), 0.35f, 6);
        return mesh.Around(
            Vector3.UnitY,
            4,
            () =>
            {
                var dial = new Vector3(0, 8.4f, 2.4f);
                // The cream disc is smaller but 0.04 further out than the brass one, which leaves
                // a brass ring 0.2 wide. The dial spans 7.05 to 9.75, between the bands at 4.4 and
                // 10.6.
                mesh.Metal(Pigments.Brass)
                    .Rod(dial, dial + Vector3.UnitZ * 0.08f, 1.35f, 12)
                    .Ink(Pigments.Cream)
                    .Rod(dial, dial + Vector3.UnitZ * 0.12f, 1.15f, 12);
                // A single pipe bent at the centre makes both hands: 0.95 straight up and about
                // 0.63 to the lower right, which shows about four o'clock.
                mesh.Ink(Pigments.Dark)
                    .Pipe(
                        0.09f,
                        4,
                        dial + new Vector3(0, 0.95f, 0.16f),
                        dial + new Vector3(0, 0, 0.16f),
                        dial + new Vector3(0.55f, -0.3f, 0.16f)
                    );
                mesh.BothSides(() => mesh.Box(new(0.85f, 12.2f, 2.4f), new(0.95f, 2.1f, 0.1f)));
            }
        );
    }

    static MeshDraft Mill()
    {
        var mesh = new MeshDraft().Ink(Masonry.Stone).Lathe(default, Vector3.UnitY, 10, (3.4f, -2), (3.1f, 2));
        mesh.Ink(Masonry.Plaster).Sleeve(default, Vector3.UnitY, 10, (3, 2), (2.1f, 10));
        // The cap starts at 9.9, a little below the end of the plaster at 10, so no gap opens
        // between them.
        mesh.Ink(0xA64A38).Lathe(default, Vector3.UnitY, 10, (2.6f, 9.9f), (2.1f, 11.5f), (0, 13));
        mesh.Door(new(0, 0.2f, 3.15f), 0, new(1.2f, 2.2f), Pigments.DarkWood).Window(new(0, 6, 2.5f), 0, 0x4A6F94);
        // The shaft ends at z 3.5, past the hub of the sails at 3.2, so the two stay joined while
        // they turn.
        return mesh.Ink(Pigments.DarkWood).Rod(new(0, 10.8f, 1), new(0, 11, 3.5f), 0.35f, 6);
    }

    static TurningPart Sails()
    {
        var mesh = new MeshDraft();
        mesh.Around(Vector3.UnitY, 4, () => Sail(mesh));
        // The sails are modelled lying flat around y, the axis a TurningPart turns about. The
        // pitch of 84 degrees stands them up, 6 short of vertical. At their lowest the tips are
        // about 3.8 above the ground.
        var hub = new Placement(new(0, 11, 3.2f), Poses.Turn(0, pitch: 84));
        return new("Sails", mesh.ToMesh(), hub, [.. Enumerable.Range(0, 4).Select(i => SailBlock(i * 90))]);
    }

    /// <summary>
    /// The centre is turned as well as the box, so each one follows its sail: at yaw 90 it moves
    /// from (-0.75, 0, 4.4) to (4.4, 0, 0.75). A box takes in the cloth and the pole from 1.7 to
    /// 7.1 out; the bare pole nearer the hub has none.
    /// </summary>
    static Footprint SailBlock(float yaw) =>
        new(Vector3.Transform(new(-0.75f, 0, 4.4f), Poses.Turn(yaw)), new(1.8f, 0.2f, 5.4f), yaw);

    /// <summary>The cloth trails behind the pole.</summary>
    static void Sail(MeshDraft mesh)
    {
        mesh.Ink(Pigments.Cream).Box(new(-0.85f, 0, 4.4f), new(1.5f, 0.06f, 5.2f));
        mesh.Ink(Pigments.DarkWood).Box(new(0, 0, 3.6f), new(0.24f, 0.24f, 7.2f));
        // The rungs lie at 1.8, 3.1, 4.4, 5.7 and 7, so the first and the last edge the cloth,
        // which is 5.2 long around 4.4.
        for (var rung = 0; rung < 5; rung++)
            mesh.Box(new(-0.8f, 0, 1.8f + rung * 1.3f), new(1.7f, 0.14f, 0.1f));
    }
}
