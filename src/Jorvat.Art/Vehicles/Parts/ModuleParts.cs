/*
 * Builds the visible upgrades of a vehicle as arrays of five meshes, where index 0 is level 1.
 * Each mesh holds only what its own level adds, not the parts of the levels below. Levels runs one
 * action per level on a fresh mesh, and the actions call small helpers that draw a part or find
 * its seat. The cannon is laid out from the gun's measurements, the reloader is seated by the
 * turret probe, and the armour, engine and tracks use the hull's probe or measurements. A part is
 * only right when placed in the frame that its method names.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>What each level of a module adds to a vehicle. Every method gives the parts of levels 1 to 5.</summary>
public sealed class ModuleParts(VehicleDesign design, SurfaceProbe hull, SurfaceProbe turret)
{
    readonly float nose = design.Nose;
    /// <summary>
    /// Half the width between the tracks. Seats on the hull top are given as shares of it.
    /// </summary>
    readonly float inner = design.Side - design.TreadWidth;
    readonly TurretDesign top = design.Turret;

    /// <summary>Behind the turret, even one that stands at the stern.</summary>
    float FanPlace => Math.Clamp((top.Ahead - top.Front - 0.25f) / nose, -0.88f, -0.68f);

    /// <summary>In the gun's frame.</summary>
    public MeshDraft[] Cannon() =>
        Levels(
            mesh => Collars(mesh.Metal(), 1.85f, 0.05f, 0.17f),
            mesh => Collars(mesh.Ink(Pigments.Canvas), 1.36f, 0.2f, 0.26f),
            mesh => Collars(mesh.Metal(Pigments.Dark), 1.6f, 0.015f, 0.29f, 0.35f, 0.41f),
            mesh =>
                mesh.BothSides(() =>
                {
                    // One radius beyond the outermost barrel's axis and two radii above it, so the
                    // rod clears the barrels. BothSides gives the second rod.
                    var root = new Vector3(design.Gun.HalfSpread + design.Gun.Radius, design.Gun.Radius * 2, 0);
                    mesh.Metal(Pigments.Chrome).Rod(root, root + Vector3.UnitZ * design.Gun.Length * 0.24f, 0.06f, 6);
                }),
            mesh => Collars(mesh.Metal(Pigments.Brass), 1.2f, 0.014f, 0.67f, 0.7f, 0.73f)
        );

    /// <summary>In the turret's frame.</summary>
    public MeshDraft[] Reloader() =>
        Levels(
            mesh => OnTurretBack(mesh, 0.3f, () => Locker(mesh, 0.4f)),
            mesh => OnTurretBack(mesh, -0.3f, () => Locker(mesh, 0.4f)),
            mesh => mesh.Within(turret.Top(0.1f, -top.Front * 0.62f), () => ShellRack(mesh)),
            mesh =>
                mesh.BothSides(() =>
                    mesh.Within(turret.Side(top.Roof * 0.55f, -top.Front * 0.66f), () => Magazine(mesh))
                ),
            mesh =>
                mesh.Within(
                    turret.Top(0, top.Front * 0.1f),
                    () =>
                        mesh.Metal(Pigments.Dark)
                            .Box(new(0, 0.12f, 0), new(0.34f, 0.32f, top.Front * 0.7f), 0.04f)
                            .Glow(0xFFB040)
                            .Box(new(0, 0.14f, 0), new(0.37f, 0.1f, top.Front * 0.56f))
                            .Box(new(0, 0.28f, 0), new(0.12f, 0.03f, top.Front * 0.56f))
                )
        );

    /// <summary>In the hull's frame, like the engine and the tracks.</summary>
    public MeshDraft[] Armour() =>
        Levels(
            mesh => Bricks(mesh, hull.Top(inner * 0.2f, nose * 0.72f)),
            mesh => Bricks(mesh, hull.Top(inner * 0.6f, nose * 0.72f)),
            mesh => Bricks(mesh, FlankPlates(0.16f, 0.3f)),
            mesh => Bricks(mesh, FlankPlates(-0.12f, 0.02f)),
            mesh => Bricks(mesh, FlankPlates(-0.54f, -0.4f, -0.26f))
        );

    /// <summary>
    /// Levels 1 and 5 must share the same seat, since the glowing sleeve of radius 0.21 to 0.27
    /// rings the edge of the fan at 0.24. FanPlace is a share of nose held between -0.88 and -0.68:
    /// with the turret at 0, its front at 1 and nose 2, the raw value -0.625 becomes -0.68.
    /// </summary>
    public MeshDraft[] Engine() =>
        Levels(
            mesh => OnEngine(mesh, 0.28f, FanPlace, () => Fan(mesh)),
            mesh =>
                OnEngine(
                    mesh,
                    0.3f,
                    -0.84f,
                    () => mesh.Metal(Pigments.Chrome).Rod(new(-0.22f, 0.08f, 0), new(0.22f, 0.08f, 0), 0.13f, 8)
                ),
            mesh =>
                OnEngine(
                    mesh,
                    0.58f,
                    -0.7f,
                    () =>
                        mesh.Metal(Pigments.Rust)
                            .Pipe(0.06f, 6, new(0, 0, 0.4f), new(0, 0.13f, 0.3f), new(0, 0.13f, -0.6f))
                ),
            mesh =>
                OnEngine(
                    mesh,
                    0.6f,
                    -0.84f,
                    () => mesh.Ink(Pigments.Red).Box(new(0, 0.16f, 0), new(0.18f, 0.4f, 0.3f), 0.04f)
                ),
            mesh =>
                OnEngine(
                    mesh,
                    0.28f,
                    FanPlace,
                    () =>
                        mesh.Glow(0xFF9A40)
                            .Sleeve(default, Vector3.UnitY, 10, (0.27f, 0.06f), (0.25f, 0.13f), (0.21f, 0.13f))
                )
        );

    /// <summary>
    /// Levels 2 to 4 hang one plate each from front to rear, and level 5 runs a rail outside them
    /// that bends inwards at both ends.
    /// </summary>
    public MeshDraft[] Tracks() =>
        Levels(
            mesh =>
            {
                MudFlaps(mesh, 1);
                MudFlaps(mesh, -1);
            },
            mesh => SidePlate(mesh, 0.5f),
            mesh => SidePlate(mesh, 0),
            mesh => SidePlate(mesh, -0.5f),
            mesh =>
                mesh.BothSides(() =>
                    mesh.Metal(Pigments.Brass)
                        .Pipe(0.045f, 6, Rail(-0.7f, -0.5f), Rail(-0.66f, 0.13f), Rail(0.66f, 0.13f), Rail(0.7f, -0.5f))
                )
        );

    /// <summary>
    /// The spread runs the actions at once and in order. Every level gets a new mesh, so no
    /// material carries over and each action has to choose its own.
    /// </summary>
    static MeshDraft[] Levels(params Action<MeshDraft>[] levels) =>
        [
            .. levels.Select(add =>
            {
                var mesh = new MeshDraft();
                add(mesh);
                return mesh;
            }),
        ];

    /// <summary>
    /// Every seat lies on one side and is mirrored, so one seat gives two bricks and three seats
    /// give six.
    /// </summary>
    static void Bricks(MeshDraft mesh, params Matrix4x4[] seats)
    {
        foreach (var seat in seats)
            mesh.BothSides(() =>
                mesh.Within(seat, () => mesh.Paint().Box(new(0, 0.02f, 0), new(0.3f, 0.16f, 0.34f), 0.035f))
            );
    }

    /// <summary>
    /// The brass band is slightly taller and deeper than the locker, so it shows on its faces.
    /// </summary>
    static void Locker(MeshDraft mesh, float width) =>
        mesh.Ink(0x66714A)
            .Box(new(0, 0.05f, 0), new(width, 0.26f, 0.24f), 0.03f)
            .Ink(Pigments.Brass)
            .Box(new(0, 0.06f, 0), new(0.07f, 0.27f, 0.26f));

    static void ShellRack(MeshDraft mesh)
    {
        // Three shells lie 0.15 apart with a diameter of 0.14, which leaves 0.01 between them.
        for (var i = -1; i <= 1; i++)
            mesh.Metal(Pigments.Brass)
                .Lathe(new(-0.3f, 0.07f, i * 0.15f), Vector3.UnitX, 6, (0.07f, 0), (0.07f, 0.4f), (0.01f, 0.6f));
        // The clip is 0.5 long and so covers the outer shells, which reach 0.22 from the middle.
        mesh.Metal(Pigments.Dark).Box(new(-0.1f, 0.06f, 0), new(0.08f, 0.18f, 0.5f));
    }

    /// <summary>
    /// The body starts 0.1 under the seat to sink into the turret's side, and the brass rod ends
    /// 0.04 above the lid.
    /// </summary>
    static void Magazine(MeshDraft mesh) =>
        mesh.Metal()
            .Lathe(default, Vector3.UnitY, 10, (0.22f, -0.1f), (0.22f, 0.14f), (0.16f, 0.18f))
            .Metal(Pigments.Brass)
            .Rod(default, Vector3.UnitY * 0.22f, 0.07f, 6);

    static void Fan(MeshDraft mesh)
    {
        mesh.Metal(Pigments.Dark).Rod(default, Vector3.UnitY * 0.1f, 0.24f, 10);
        // Each bar passes through the axis, so three turned bars read as six blades. At half
        // length 0.21 they stay inside the housing's 0.24.
        mesh.Metal(Pigments.Chrome).Around(Vector3.UnitY, 3, () => mesh.Box(new(0, 0.1f, 0), new(0.42f, 0.02f, 0.06f)));
    }

    /// <summary>
    /// Puts rings on every barrel, in the material the caller has chosen. Radius is a multiple of
    /// the gun's radius, and length and starts are shares of its length: on a gun 4 long, a start
    /// of 0.05 and a length of 0.17 cover 0.2 to 0.88.
    /// </summary>
    void Collars(MeshDraft mesh, float radius, float length, params float[] starts)
    {
        var gun = design.Gun;
        foreach (var breech in gun.Breeches)
        foreach (var start in starts)
            mesh.Lathe(
                breech,
                Vector3.UnitZ,
                10,
                (gun.Radius * radius, gun.Length * start),
                (gun.Radius * radius, gun.Length * (start + length))
            );
    }

    void OnTurretBack(MeshDraft mesh, float across, Action add)
    {
        var seat = turret.Seat(new(across * top.Side, top.Roof * 0.55f, 0), -Vector3.UnitZ);
        var behindBasket = Matrix4x4.CreateTranslation(0, 0, design.Has(Fittings.Basket) ? -0.46f : 0);
        // The translation comes second, so it moves the part straight back in the turret's frame.
        // In the other order it would follow the axes of the seat.
        mesh.Within(seat * behindBasket, add);
    }

    /// <summary>
    /// Across is a share of inner and along a share of nose, with negative values towards the
    /// stern. The part is drawn on both sides.
    /// </summary>
    void OnEngine(MeshDraft mesh, float across, float along, Action add) =>
        mesh.BothSides(() => mesh.Within(hull.Top(across * inner, along * nose), add));

    /// <summary>
    /// Seats lie on the flank half the hull's height above the fender, one for each share of nose.
    /// </summary>
    Matrix4x4[] FlankPlates(params float[] along) =>
        [.. along.Select(share => hull.Side(design.Fender + design.Hull.Height * 0.5f, share * nose))];

    Vector3 Rail(float along, float outward) => new(design.Side + outward, design.Fender + 0.02f, along * nose);

    void MudFlaps(MeshDraft mesh, int end)
    {
        // The outermost tyre reaches 0.88 of nose, because Axles sets it in by its radius, so the
        // flap hangs 0.14 beyond it. Tracks run up to nose and need the larger distance.
        var z = end * (design.IsTracked ? nose + 0.1f : nose * 0.88f + 0.14f);
        mesh.BothSides(() =>
            mesh.Ink(Pigments.Rubber)
                .Box(new(design.Gauge, design.Fender - 0.3f, z), new(design.TreadWidth * 0.95f, 0.36f, 0.05f))
        );
    }

    /// <summary>Hangs from the fender before the upper run of the track, or before the skirt that is there already.</summary>
    void SidePlate(MeshDraft mesh, float along)
    {
        var y = design.Fender - 0.24f;
        // The plate is 0.07 thick, so its inner face lies at 0.13 - 0.035 = 0.095 from the side,
        // just clear of the skirt's outer face at 0.09.
        var x = design.Side + (design.Has(Fittings.Skirts) ? 0.13f : 0.04f);
        // Plates are centred half a nose apart, so this length leaves 0.06 of nose between them.
        var length = nose * 0.44f;
        mesh.BothSides(() =>
        {
            mesh.Metal().Box(new(x, y, along * nose), new(0.07f, 0.38f, length), 0.025f);
            foreach (var end in (float[])[-0.32f, 0.32f])
                mesh.Metal(Pigments.Brass)
                    .Box(new(x + 0.03f, y + 0.12f, along * nose + end * length), new(0.05f, 0.16f, 0.12f));
        });
    }
}
