using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Vehicles;

public sealed partial class VehicleAssembly
{
    void AddPoints()
    {
        var height = design.Deck + design.Turret.Roof;
        turret.Add(new("ShotPoint") { Position = gunPivot });
        turret.Add(new("CannonEnd") { Position = gunPivot + Vector3.UnitZ * design.Gun.Length });
        turret.Add(new("CameraEndPoint") { Position = new(0, design.Turret.Roof + 2.1f, 0) });
        // High enough to look over the own turret at an enemy who stands right before it.
        turret.Add(new("ForCamera") { Position = new(0, design.Turret.Roof + 5.4f, -design.Nose - 11) });
        turret.Add(new("LookPoint") { Position = new(0, design.Turret.Roof - 3, 30) });
        root.Add(new("IndicatorPoint") { Position = new(0, height + 1.2f, 0) });
        root.Add(new("Suspension")).Add(new("SuspensionCenter") { Position = new(0, design.Belly, 0) });
        root.Add(new("SkidLeft") { Position = new(-design.Gauge, 0.1f, -design.Nose * 0.55f) });
        root.Add(new("SkidRight") { Position = new(design.Gauge, 0.1f, -design.Nose * 0.55f) });
        root.Add(new("Exhaust") { Position = new(0, design.Fender, -design.Nose - 0.2f), Rotation = Poses.Turn(180) });
        AddGearPoint();
        AddBoxes();
        AddLookPoints();
        AddShadowPlane();
    }

    /// <summary>The crew's hatch wears the hat: beside the middle, it never comes between the player and his target.</summary>
    void AddGearPoint()
    {
        var (place, radius) = TurretFittings.CrewHatch(design, turretSurface);
        turret.Add(
            new("NewYearGear")
            {
                Position = place.Translation,
                Rotation = Quaternion.CreateFromRotationMatrix(place),
                Scale = new(radius * 2.2f),
            }
        );
    }

    // These nodes stand for boxes: their scale is the size.
    void AddBoxes()
    {
        var length = design.Hull.Length;
        var width = design.Hull.Width;
        var top = design.Turret;
        body.Add(new("Bumper") { Position = new(0, design.Deck / 2, 0), Scale = new(width, design.Deck, length) });
        body.Add(new("HullBox") { Position = new(0, design.Deck / 2, 0), Scale = new(width, design.Deck, length) });
        turret.Add(
            new("TurretBox")
            {
                Position = new(0, top.Roof / 2, 0),
                Scale = new(top.Width * 0.92f, top.Roof, top.Length * 0.95f),
            }
        );
        root.Add(
            new("CritZones")
            {
                Position = new(0, design.Deck - 0.35f, 0.3f - design.Nose),
                Scale = new(width * 0.6f, 0.8f, 0.9f),
            }
        );
    }

    // Each node is where the camera goes to show a module; its "pivot" is what it looks at.
    void AddLookPoints()
    {
        var muzzle = turretPivot + gunPivot + Vector3.UnitZ * design.Gun.Length * 0.4f;
        (string Name, Vector3 Target, Vector3 Offset)[] views =
        [
            ("Cannon", muzzle, new(4.6f, 1.5f, 3.6f)),
            ("Tracks", new(design.Side * 0.6f, 0.8f, design.Nose * 0.6f), new(4.8f, 0.7f, 4.4f)),
            ("Armor", new(0, design.Deck, design.Nose * 0.4f), new(-4.4f, 2.6f, 4.8f)),
            ("Engine", new(0, design.Deck, -design.Nose * 0.7f), new(-2.8f, 3.4f, -4.6f)),
            (
                "Reloader",
                turretPivot + new Vector3(0, design.Turret.Roof * 0.7f, -design.Turret.Front * 0.6f),
                new(3.6f, 2.2f, -4.2f)
            ),
        ];
        var points = root.Add(new("CamLookPoints"));
        foreach (var (name, target, offset) in views)
            points
                .Add(new(name) { Position = target + offset, Rotation = Poses.Facing(-offset) })
                .Add(new("pivot") { Position = Vector3.UnitZ * offset.Length() });
    }

    void AddShadowPlane()
    {
        var outline = Outlines.Round(16, 0.5f);
        Vector3[] Ring(float grownBy) =>
            [.. outline.Select(p => new Vector3(p.X * (design.Side + grownBy), 0.06f, p.Y * (design.Nose + grownBy)))];
        var (core, fringe) = (Ring(-0.2f), Ring(0.8f));
        var mesh = new MeshDraft().Ink(0x0A0E18).Face(core);
        for (var i = 0; i < core.Length; i++)
            mesh.Quad(core[i], fringe[i], fringe[(i + 1) % core.Length], core[(i + 1) % core.Length]);
        mesh.Change(v => v with { Openness = core.Contains(v.Position) ? 0.5f : 0 });
        root.Add(
            new("ShadowPlane")
            {
                Mesh = mesh.ToMesh(),
                Material = new Material(Shading.Transparent),
                Tag = Unpainted,
                Shadows = ShadowCasting.None,
            }
        );
    }
}
