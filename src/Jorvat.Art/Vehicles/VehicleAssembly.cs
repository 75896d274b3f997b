using Jorvat.Art.Liveries;
using Jorvat.Art.Modelling;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Vehicles;

/// <summary>Puts the parts of a design together into the tree of nodes that the hangar and the battle both use.</summary>
public sealed partial class VehicleAssembly
{
    /// <summary>The family of materials that a camouflage paints.</summary>
    const string PaintShader = "Mobile/Bumped Specular - 3 Color RGBMask";
    const string Unpainted = "IgnoreMaterial";
    const float FarFrom = 50;
    const float ShadeReach = 1.2f;

    readonly VehicleDesign design;
    readonly Material paint;
    readonly MeshDraft hullShell;
    readonly MeshDraft turretShell;
    readonly SurfaceProbe hullSurface;
    readonly SurfaceProbe turretSurface;
    readonly Vector3 turretPivot;
    readonly Vector3 gunPivot;
    readonly ModelNode root;
    readonly ModelNode body;
    readonly ModelNode turret;
    readonly ModelNode gun;

    VehicleAssembly(VehicleDesign design)
    {
        this.design = design;
        var colour = Pigments.Rgb(design.Colour);
        paint = new Material
        {
            Name = design.ObjectName,
            Shader = PaintShader,
            Color = new Color(colour.X, colour.Y, colour.Z),
        };
        (hullShell, turretShell) = (new HullShell(design).Build(), TurretShell.Build(design.Turret));
        (hullSurface, turretSurface) = (new SurfaceProbe(hullShell), new SurfaceProbe(turretShell));
        turretPivot = new(0, design.Deck, design.Turret.Ahead);
        gunPivot = turretSurface.Seat(new(0, design.Turret.GunHeight, 0), Vector3.UnitZ).Translation;

        root = new ModelNode(design.ObjectName);
        body = root.Add(new("Body"));
        turret = new("Turret") { Position = turretPivot };
        gun = new("Gun") { Position = gunPivot };
    }

    public static Model Build(VehicleDesign design)
    {
        var assembly = new VehicleAssembly(design);
        assembly.AddArmour();
        assembly.AddRunningGear(-1, "Left");
        assembly.AddRunningGear(1, "Right");
        assembly.AddWreck();
        assembly.AddModules();
        assembly.AddSticker();
        assembly.AddPoints();
        return new Model(assembly.root);
    }

    void AddArmour()
    {
        var hull = new MeshDraft().Add(hullShell);
        new HullFittings(design, hullSurface, hull).Add();
        var top = new MeshDraft().Add(turretShell).Add(Barrels.Mantlet(design), Poses.At(gunPivot));
        new TurretFittings(design, turretSurface, top).Add();

        // Every part is shaded by the bare shapes of the whole vehicle: small fittings would only cast smudges.
        var whole = new SurfaceProbe(new MeshDraft().Add(hullShell).Add(turretShell, Poses.At(turretPivot)));
        ModelNode Part(string name, MeshDraft near, MeshDraft far, Vector3 offset) =>
            new(name)
            {
                Mesh = near.Shade(whole, offset, ShadeReach).ToMesh(far.Shade(whole, offset, ShadeReach), FarFrom),
                Material = paint,
            };

        body.Add(Part("Mesh_Body", hull, hullShell, default));
        body.Add(turret).Add(Part("Mesh_Turret", top, turretShell, turretPivot));
        turret.Add(gun).Add(Part("Mesh_Gun", Barrels.Near(design), Barrels.Far(design.Gun), turretPivot + gunPivot));
    }

    void AddRunningGear(int side, string sideName)
    {
        var belts = RunningGear.Belts(design);
        var offset = new Vector3(side * design.Gauge, 0, 0);
        if (design.IsTracked)
            root.Add(
                new($"Track{sideName}")
                {
                    Position = offset,
                    Mesh = Tracks(belts),
                    Material = new Material { Name = "Track" },
                    Tag = Unpainted,
                }
            );

        var wheels = root.Add(new($"Wheels{sideName}") { Position = offset });
        Dictionary<RoadWheel, Mesh> meshes = [];
        foreach (var (i, wheel) in belts.SelectMany(belt => belt).Index())
        {
            var kind = wheel with { Centre = default };
            if (!meshes.TryGetValue(kind, out var mesh))
                meshes[kind] = mesh = Wheel(kind, side);
            var steers = !design.IsTracked && wheel.Centre.X > 0.2f;
            wheels.Add(
                new(steers ? $"SteeredWheel_{i}" : $"Wheel_{i}")
                {
                    Position = new(0, wheel.Centre.Y, wheel.Centre.X),
                    Mesh = mesh,
                    Material = paint,
                    Shadows = design.IsTracked ? ShadowCasting.None : ShadowCasting.Moving,
                }
            );
        }
    }

    Mesh Tracks(RoadWheel[][] belts)
    {
        var (near, far) = (new MeshDraft(), new MeshDraft());
        foreach (var belt in belts.Select(wheels => new TrackBelt(wheels, design.TreadWidth)))
        {
            near.Add(belt.Near());
            far.Add(belt.Far());
        }
        return near.Change(v => v with { Openness = 0.85f }).ToMesh(far, FarFrom);
    }

    Mesh Wheel(RoadWheel wheel, int side)
    {
        MeshDraft Fitted(MeshDraft part) =>
            new MeshDraft().Add(part, Matrix4x4.CreateScale(side, 1, 1)).Change(v => v with { Openness = 0.85f });

        var near = Fitted(RunningGear.Wheel(design, wheel));
        return design.IsTracked
            ? near.ToMesh(hiddenFrom: FarFrom + 4)
            : near.ToMesh(Fitted(RunningGear.FarTyre(wheel.Radius, design.TreadWidth)), FarFrom);
    }

    void AddModules()
    {
        var parts = new ModuleParts(design, hullSurface, turretSurface);
        (string Word, ModelNode Parent, MeshDraft[] Levels)[] modules =
        [
            ("gun", gun, parts.Cannon()),
            ("recharge", turret, parts.Reloader()),
            ("armor", body, parts.Armour()),
            ("engine", body, parts.Engine()),
            ("shield", body, parts.Tracks()),
        ];
        foreach (var (word, parent, levels) in modules)
        foreach (var (level, part) in levels.Index())
            parent.Add(
                new($"Module_{word}_level_{(char)('A' + level)}")
                {
                    Mesh = part.Change(v => v with { Openness = 0.9f }).ToMesh(hiddenFrom: FarFrom),
                    Material = paint,
                    Shadows = ShadowCasting.None,
                    Active = false,
                }
            );
    }

    // Laid onto both sides of the turret point by point, so that it follows any shape.
    void AddSticker()
    {
        const int Cells = 4;
        var size = MathF.Min(design.Turret.Height * 0.72f, 0.85f);
        var mesh = new MeshDraft();
        foreach (var side in (int[])[1, -1])
        {
            var middle = TurretDesign.Floor + design.Turret.Height * 0.52f;
            Vector3 At(int column, int row)
            {
                var place = new Vector3(
                    0,
                    middle + (row / (float)Cells - 0.5f) * size,
                    side * (column / (float)Cells - 0.5f) * size - 0.1f
                );
                var seat = turretSurface.Seat(place, Vector3.UnitX * side);
                return seat.Translation + seat.Y.AsVector3() * 0.025f;
            }

            for (var cell = 0; cell < Cells * Cells; cell++)
            {
                var (row, column) = Math.DivRem(cell, Cells);
                mesh.Quad(At(column, row), At(column, row + 1), At(column + 1, row + 1), At(column + 1, row));
                foreach (var (corner, step) in ((Vector2[])[new(0, 0), new(0, 1), new(1, 1), new(1, 0)]).Index())
                    mesh.Vertices[^(4 - corner)].Uv = (new Vector2(column, row) + step) / (Cells * Decals.Columns);
            }
        }
        turret.Add(
            new("Sticker")
            {
                Mesh = mesh.ToMesh(hiddenFrom: FarFrom),
                Material = new Material(Shading.Overlay),
                Tag = Unpainted,
                Shadows = ShadowCasting.None,
                Active = false,
            }
        );
    }
}
