using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>Dresses a bare turret with hatches, sights and the fittings of its design.</summary>
public sealed class TurretFittings(VehicleDesign design, SurfaceProbe shell, MeshDraft mesh)
{
    readonly float side = design.Turret.Side;
    readonly float front = design.Turret.Front;
    readonly float roof = design.Turret.Roof;

    Vector3 Cupola => Roof(-0.3f, -0.22f);

    /// <summary>Where the smaller of the two hatches lies, and its radius.</summary>
    public static (Matrix4x4 Place, float Radius) CrewHatch(VehicleDesign design, SurfaceProbe shell) =>
        (shell.Top(0.36f * design.Turret.Side, -0.25f * design.Turret.Front), CupolaRadius(design) * 0.8f);

    public void Add()
    {
        Band();
        Hatches();
        Sight();
        Aerial();
        mesh.BothSides(SmokePots).BothSides(GrabRail);
        (Fittings Fitting, Action Add)[] extras =
        [
            (Fittings.Rockets, () => mesh.BothSides(RocketPod)),
            (Fittings.Rangefinder, () => mesh.BothSides(Rangefinder)),
            (Fittings.Radar, Radar),
            (Fittings.Searchlight, Searchlight),
            (Fittings.MachineGun, MachineGun),
            (Fittings.Basket, Basket),
            (Fittings.Mast, Mast),
        ];
        foreach (var extra in extras.Where(extra => design.Has(extra.Fitting)))
            extra.Add();
    }

    static float CupolaRadius(VehicleDesign design) => Math.Clamp(design.Turret.Side * 0.32f, 0.24f, 0.4f);

    Vector3 Roof(float across, float along) => shell.Top(across * side, along * front).Translation;

    // Painted over the rear of the turret from side to side, where the player behind it sees it.
    void Band()
    {
        const int Steps = 16;
        var back = -front * 0.62f;
        Vector3 At(int step, float z)
        {
            var outward = new Vector3(Outlines.Direction(step * MathF.PI / 2 / Steps), 0);
            return shell.Seat(new(0, roof * 0.55f, z), outward).Translation + outward * 0.025f;
        }

        mesh.Ink(design.Accent);
        for (var i = -3; i < Steps; i++)
            mesh.BothSides(() => mesh.Quad(At(i, back), At(i + 1, back), At(i + 1, back + 0.16f), At(i, back + 0.16f)));
    }

    void GrabRail()
    {
        var (from, to) = (
            shell.Side(roof * 0.33f, front * 0.26f).Translation,
            shell.Side(roof * 0.33f, front * 0.52f).Translation
        );
        var standOff = Vector3.UnitX * 0.09f;
        mesh.Metal().Pipe(0.028f, 4, from, from + standOff, to + standOff, to);
    }

    void Hatches()
    {
        var radius = CupolaRadius(design);
        mesh.Paint().Lathe(Cupola, Vector3.UnitY, 10, (radius * 1.1f, -0.1f), (radius * 1.05f, 0.08f));
        mesh.Metal(Pigments.Glass).Sleeve(Cupola, Vector3.UnitY, 10, (radius * 0.95f, 0.08f), (radius * 0.95f, 0.17f));
        mesh.Paint().Lathe(Cupola, Vector3.UnitY, 10, (radius * 1.05f, 0.17f), (radius, 0.22f), (radius * 0.6f, 0.27f));
        var (place, lid) = CrewHatch(design, shell);
        mesh.Paint(Pigments.HullShade)
            .Lathe(place.Translation, Vector3.UnitY, 10, (lid, -0.1f), (lid, 0.04f), (lid * 0.75f, 0.07f));
    }

    void Sight()
    {
        var centre = Roof(0.34f, 0.24f) + new Vector3(0, 0.08f, 0);
        mesh.Metal().Box(centre, new(0.28f, 0.3f, 0.32f), 0.03f);
        mesh.Glow(Pigments.Lens).Box(centre + new Vector3(0, 0.03f, 0.16f), new(0.19f, 0.11f, 0.02f));
    }

    void Aerial()
    {
        var foot = Roof(0.5f, -0.62f);
        var tip = foot + new Vector3(0, 1.25f, -0.14f);
        // Any thinner or darker, and in the shop's small pictures the pennant would hang in the air.
        var (rod, ink) = design.Has(Fittings.Pennant) ? (0.028f, Pigments.Chrome) : (0.012f, Pigments.Dark);
        mesh.Metal(ink).Lathe(foot, tip - foot, 4, (0.06f, -0.1f), (0.05f, 0.14f), (rod + 0.008f, 0.18f), (rod, 1.25f));
        if (design.Has(Fittings.Pennant))
            mesh.Ink(Pigments.Red)
                .Prism(
                    [new(tip.Z, tip.Y - 0.3f), new(tip.Z, tip.Y), new(tip.Z - 0.55f, tip.Y - 0.2f)],
                    tip.X - 0.01f,
                    tip.X + 0.01f
                );
    }

    void SmokePots()
    {
        for (var i = 0; i < 3; i++)
        {
            var foot = shell.Side(roof * 0.66f, front * 0.5f - i * 0.15f).Translation;
            mesh.Metal(Pigments.Dark).Lathe(foot, new(0.6f, 0.65f, 0.5f), 6, (0.06f, -0.05f), (0.06f, 0.24f));
        }
    }

    void RocketPod()
    {
        var size = 0.3f + side * 0.17f;
        var arm = shell.Side(roof * 0.75f, -front * 0.4f).Translation;
        var centre = arm + new Vector3(size * 0.6f, size * 0.75f, 0);
        mesh.Metal().Rod(arm - new Vector3(0.1f, 0.1f, 0), centre, 0.1f);
        mesh.Within(
            Poses.At(centre, pitch: -10),
            () =>
            {
                mesh.Paint(Pigments.HullShade).Box(default, new(size, size, size * 2.6f), 0.04f);
                mesh.Ink(design.Accent).Box(new(0, 0, size * 0.8f), new(size * 1.04f, size * 1.04f, 0.12f));
                mesh.Ink(Pigments.Red)
                    .Around(
                        Vector3.UnitZ,
                        4,
                        () =>
                            mesh.Sleeve(
                                new Vector3(0.22f, 0.22f, 1.3f) * size,
                                Vector3.UnitZ,
                                6,
                                (size * 0.18f, 0),
                                (0, 0.22f)
                            )
                    );
            }
        );
    }

    void Rangefinder()
    {
        var root = shell.Side(roof * 0.82f, -front * 0.45f).Translation;
        mesh.Paint(Pigments.HullShade)
            .Lathe(root, Vector3.UnitX, 8, (0.12f, -0.2f), (0.12f, 0.2f), (0.18f, 0.22f), (0.18f, 0.5f), (0.1f, 0.55f));
        mesh.Glow(Pigments.Lens).Box(root + new Vector3(0.36f, 0, 0.16f), new(0.14f, 0.12f, 0.04f));
    }

    void Radar()
    {
        var foot = Roof(0, -0.7f);
        var hub = foot + new Vector3(0, 0.7f, 0);
        var aim = new Vector3(0, 0.3f, 1);
        mesh.Metal().Rod(foot, hub, 0.08f, 6).Lathe(hub, aim, 4, (0.03f, 0), (0.03f, 0.45f), (0.07f, 0.5f));
        mesh.Ink(Pigments.Cream)
            .Sleeve(
                hub,
                aim,
                12,
                (0, -0.05f),
                (0.32f, 0.04f),
                (0.56f, 0.24f),
                (0.52f, 0.25f),
                (0.3f, 0.1f),
                (0, 0.04f)
            );
    }

    void Searchlight()
    {
        var centre = Roof(-0.42f, 0.42f) + new Vector3(0, 0.26f, 0);
        mesh.Metal().Rod(centre, centre - new Vector3(0, 0.4f, 0), 0.06f);
        mesh.Metal(Pigments.Dark).Lathe(centre, Vector3.UnitZ, 10, (0.12f, -0.2f), (0.24f, -0.08f), (0.25f, 0.18f));
        mesh.Glow(Pigments.Lamp).Lathe(centre, Vector3.UnitZ, 10, (0.2f, 0.18f), (0.15f, 0.21f));
    }

    void MachineGun() =>
        mesh.Within(
            Poses.At(Cupola + new Vector3(0, 0.5f, 0.15f), yaw: -12, pitch: -8),
            () =>
            {
                mesh.Metal(Pigments.Dark).Rod(new(0, -0.3f, 0), default, 0.05f).Box(default, new(0.13f, 0.15f, 0.5f));
                mesh.Lathe(default, Vector3.UnitZ, 6, (0.055f, 0.2f), (0.055f, 0.55f), (0.03f, 0.56f), (0.03f, 0.95f));
                mesh.Ink(design.Accent).Box(new(-0.16f, -0.03f, 0), new(0.18f, 0.16f, 0.2f));
                mesh.Paint().Box(new(0, 0, 0.28f), new(0.5f, 0.32f, 0.04f));
            }
        );

    void Basket()
    {
        var back = shell.Seat(new(0, roof * 0.6f, 0), -Vector3.UnitZ).Translation;
        var half = side * 0.62f;
        mesh.Within(
            Poses.At(back),
            () =>
            {
                foreach (var y in (float[])[-0.14f, 0.1f])
                    mesh.Metal()
                        .Pipe(
                            0.03f,
                            4,
                            new(-half, y, 0.4f),
                            new(-half, y, -0.42f),
                            new(half, y, -0.42f),
                            new(half, y, 0.4f)
                        );
                mesh.Box(new(0, -0.16f, -0.05f), new(half * 2, 0.04f, 0.74f));
                mesh.Ink(Pigments.Canvas)
                    .Rod(new(-half * 0.9f, 0.05f, -0.2f), new(half * 0.2f, 0.05f, -0.2f), 0.19f, 7);
                mesh.Ink(Pigments.Wood).Box(new(half * 0.6f, 0.04f, -0.18f), new(half * 0.6f, 0.36f, 0.36f), 0.03f);
            }
        );
    }

    void Mast()
    {
        var foot = Roof(-0.15f, -0.66f);
        var head = foot + new Vector3(0, 0.62f, 0);
        mesh.Metal().Lathe(foot, Vector3.UnitY, 6, (0.14f, -0.1f), (0.08f, 0.2f), (0.06f, 0.6f));
        mesh.Paint().Ball(head, 0.22f);
        mesh.Glow(Pigments.Lens).Lathe(head, Vector3.UnitZ, 8, (0.1f, 0.1f), (0.1f, 0.22f));
    }
}
