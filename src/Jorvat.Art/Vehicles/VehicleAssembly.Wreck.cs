using Jorvat.Art.Modelling;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Vehicles;

public sealed partial class VehicleAssembly
{
    void AddWreck()
    {
        var hull = new MeshDraft().Add(hullShell, Poses.At(new(0, -0.16f, 0), pitch: 2, roll: 3));
        foreach (var belt in RunningGear.Belts(design))
            hull.BothSides(() => AddBrokenGear(hull, belt));
        hull.Within(hullSurface.Top(0.2f, -design.Nose * 0.66f), () => Embers(hull));

        var top = new MeshDraft()
            .Add(turretShell)
            .Add(Barrels.Near(design), Poses.At(gunPivot - Vector3.UnitZ * 0.2f, yaw: 5, pitch: 9));
        top.Within(turretSurface.Top(-0.2f, -0.2f), () => Embers(top));

        var yard = root.Add(new("GraveYard"));
        var wreck = yard.Add(
            new("Wreck")
            {
                Mesh = Burnt(hull),
                Tag = Unpainted,
                Active = false,
            }
        );
        var askew = new MeshDraft().Add(top, Poses.At(new(0.12f, -0.08f, 0), pitch: -4, roll: -7));
        wreck.Add(
            new("WreckTurret")
            {
                Position = turretPivot,
                Mesh = Burnt(askew),
                Tag = Unpainted,
            }
        );
        yard.Add(
            new("Grave")
            {
                Mesh = Scorch(),
                Tag = Unpainted,
                Active = false,
                Shadows = ShadowCasting.None,
            }
        );
    }

    static void Embers(MeshDraft mesh)
    {
        mesh.Ink(Pigments.Black).Lathe(default, Vector3.UnitY, 7, (0.5f, -0.3f), (0.42f, 0.05f));
        mesh.Glow(0xE8621C).Lathe(default, Vector3.UnitY, 5, (0.26f, 0), (0.12f, 0.09f));
        mesh.Paint()
            .Within(Poses.At(new(0, 0.26f, -0.46f), pitch: -20), () => mesh.Box(default, new(0.6f, 0.6f, 0.06f)));
    }

    static Mesh Burnt(MeshDraft mesh)
    {
        static DraftVertex Char(DraftVertex vertex)
        {
            var rust = Fractal.Ramp(
                0.1f,
                0.7f,
                Fractal.At(new(vertex.Position.X + vertex.Position.Y, vertex.Position.Z), 4)
            );
            var soot =
                Vector3.Lerp(Pigments.Rgb(0x48474A), Pigments.Rgb(0x6A4E3E), rust) * (0.45f + 0.65f * vertex.Colour.Y);
            return vertex.Coat == Coat.Glow
                ? vertex
                : vertex with
                {
                    Colour = soot,
                    Coat = Coat.Matte,
                    Openness = 0.85f,
                };
        }

        return mesh.Change(Char).ToMesh();
    }

    void AddBrokenGear(MeshDraft hull, RoadWheel[] belt)
    {
        if (design.IsTracked)
            hull.Add(new TrackBelt(belt, design.TreadWidth * 0.9f).Far(), Poses.At(new(design.Gauge, -0.12f, 0)));
        foreach (var (i, wheel) in belt.Index())
            hull.Add(
                RunningGear.FarTyre(wheel.Radius * 0.9f, design.TreadWidth),
                Poses.At(
                    new(design.Gauge, wheel.Centre.Y - 0.12f, wheel.Centre.X),
                    yaw: i % 3 * 9 - 9,
                    roll: i % 2 * 14
                )
            );
    }

    // Scraps round the hole into which the wreck sinks.
    Mesh Scorch()
    {
        var mesh = new MeshDraft();
        foreach (var (i, way) in Outlines.Round(14, 0.6f).Index())
        {
            var size = 0.3f + 0.5f * Fractal.Cell(i, 0, design.Id);
            var place = new Vector3(way.X * (design.Side + size), 0, way.Y * (design.Nose + size));
            mesh.Add(
                Blobs.Make(i, 0, 0.3f, 0x201E1E, 0x4A403A),
                Poses.Sized(place, new(size, size * 0.5f, size * 1.2f), i * 50)
            );
        }
        return mesh.ToMesh(hiddenFrom: 90);
    }
}
