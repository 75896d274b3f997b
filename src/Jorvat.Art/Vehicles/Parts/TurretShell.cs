using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>The bare armour of a turret, which is also its far model. Its origin is on the deck.</summary>
public static class TurretShell
{
    const float Bevel = 0.06f;

    public static MeshDraft Build(TurretDesign turret)
    {
        // Heights are shares of the turret's height, the rest shares of its half width and half length.
        Tier At(float height, float side, float front, float back) =>
            new(
                TurretDesign.Floor + height * (turret.Height - Bevel),
                side * turret.Side,
                front * turret.Front,
                -back * turret.Front
            );

        var ring = MathF.Min(turret.Side, turret.Front) * 0.78f;
        var mesh = new MeshDraft()
            .Metal(Pigments.Dark)
            .Sleeve(default, Vector3.UnitY, 12, (ring, -0.2f), (ring, 0.2f))
            .Paint();
        return turret.Style switch
        {
            TurretStyle.Drum => mesh.Stack(
                    Outlines.Round(14),
                    Bevel,
                    At(0, 1, 1, 1),
                    At(0.8f, 0.96f, 0.94f, 0.96f),
                    At(1, 0.84f, 0.72f, 0.9f)
                )
                .Stack(Outlines.Chamfered(0.3f, 0.2f), Bevel, At(0.3f, 0.6f, 0, 1.3f), At(0.86f, 0.6f, 0, 1.36f)),
            TurretStyle.Dome => mesh.Stack(
                Outlines.Round(16, 0.9f),
                Bevel,
                At(0, 0.92f, 0.94f, 0.94f),
                At(0.2f, 1, 1, 1.1f),
                At(0.55f, 0.94f, 0.92f, 1.06f),
                At(0.84f, 0.76f, 0.72f, 0.9f),
                At(1, 0.58f, 0.5f, 0.7f)
            ),
            TurretStyle.Saucer => mesh.Stack(
                Outlines.Round(16),
                Bevel,
                At(0, 0.82f, 0.82f, 0.82f),
                At(0.18f, 1.06f, 1.08f, 1.08f),
                At(0.66f, 0.88f, 0.84f, 0.94f),
                At(1, 0.62f, 0.54f, 0.72f)
            ),
            TurretStyle.Faceted => mesh.Stack(
                Outlines.Symmetric(new(0.7f, -1), new(1, -0.45f), new(1, 0.35f), new(0.5f, 1)),
                Bevel,
                At(0, 0.9f, 0.92f, 0.95f),
                At(0.25f, 1, 1, 1.12f),
                At(1, 0.8f, 0.8f, 1)
            ),
            TurretStyle.Tower => mesh.Stack(
                Outlines.Chamfered(0.2f, 0.14f),
                Bevel,
                At(0, 1, 1, 1),
                At(0.72f, 0.97f, 0.94f, 1),
                At(1, 0.86f, 0.62f, 0.96f)
            ),
            TurretStyle.Arrowhead => mesh.Stack(
                Outlines.Symmetric(new(0.75f, -1), new(1, -0.4f), new(1, 0.35f), new(0.2f, 1)),
                Bevel,
                At(0, 0.85f, 0.7f, 0.7f),
                At(0.3f, 1, 1.12f, 1.05f),
                At(1, 0.84f, 0.55f, 1.05f)
            ),
            TurretStyle.Rocking => mesh.Paint(Pigments.HullShade)
                .Stack(Outlines.Round(14), Bevel, At(0, 1.05f, 0.8f, 0.7f), At(0.36f, 1, 0.74f, 0.66f))
                .Paint()
                .Stack(
                    Outlines.Symmetric(new(0.8f, -1), new(1, -0.1f), new(0.9f, 0.5f), new(0.45f, 1)),
                    Bevel,
                    At(0.36f, 0.84f, 0.9f, 1.1f),
                    At(0.55f, 0.88f, 1, 1.3f),
                    At(1, 0.74f, 0.5f, 1.25f)
                ),
            TurretStyle.Casemate => mesh.Stack(
                Outlines.Symmetric(new(1, -1), new(1, 0.6f), new(0.68f, 1)),
                Bevel,
                At(0, 1, 1.1f, 0.95f),
                At(0.12f, 1, 1.1f, 1),
                At(1, 0.72f, 0.32f, 0.88f)
            ),
            TurretStyle.Pod => mesh.Stack(
                Outlines.Chamfered(0.35f, 0.3f),
                Bevel,
                At(0, 0.7f, 0.65f, 0.65f),
                At(0.25f, 1, 1, 1),
                At(0.78f, 1, 0.95f, 1),
                At(1, 0.82f, 0.62f, 0.9f)
            ),
            _ => mesh.Stack(
                    Outlines.Symmetric(new(1, -1), new(1, 0.7f), new(0.62f, 1)),
                    Bevel,
                    At(0, 0.96f, 0.92f, 0.7f),
                    At(0.2f, 1, 1, 0.8f),
                    At(1, 0.92f, 0.84f, 0.8f)
                )
                .Stack(Outlines.Square, Bevel, At(0.34f, 0.82f, -0.5f, 1.15f), At(0.94f, 0.8f, -0.5f, 1.22f)),
        };
    }
}
