/*
 * Models a vehicle's gun in separate meshes: the mantlet, and the barrels in a plain form and a
 * detailed one. Both forms start a barrel at each of the gun's Breeches and run along Z for its
 * Length, so either fits the same mantlet. Near builds a barrel from sleeve, band and metal tube,
 * then has Muzzle shape the end in a space scaled to the barrel's radius. A colour is set on the
 * mesh before the shapes that are to wear it, so the order of calls matters.
 */
using Jorvat.Art.Modelling;

namespace Jorvat.Art.Vehicles;

/// <summary>Guns, pointing forward from the turret's face. The mantlet stays put while the barrels recoil.</summary>
public static class Barrels
{
    public static MeshDraft Mantlet(VehicleDesign design)
    {
        // The height follows the gun but is held to a share of the turret: for Plover_1 the gun
        // asks for 0.1 * 1.4 + 0.14 = 0.28 and the turret allows 0.8 * 0.34 = 0.272.
        var height = MathF.Min(design.Turret.Height * 0.34f, design.Gun.Radius * 1.4f + 0.14f);
        // Near starts its sleeve at 1.7 radii, so the mantlet reaches 0.12 past the outermost
        // barrel on each side. Change the two factors together.
        var side = design.Gun.HalfSpread + design.Gun.Radius * 1.7f + 0.12f;
        Vector2[] profile =
        [
            new(-0.6f, -height),
            new(0.12f, -height),
            new(0.26f, -height * 0.55f),
            new(0.26f, height * 0.55f),
            new(0.05f, height),
            new(-0.6f, height),
        ];
        return new MeshDraft().Paint(Pigments.HullShade).Prism(profile, -side, side, 0.04f);
    }

    /// <summary>
    /// A single cone with five sides for each barrel, without band or muzzle. It is somewhat
    /// thicker than the tube in Near, 1.2 radii against about 1 at the mouth.
    /// </summary>
    public static MeshDraft Far(GunDesign gun)
    {
        var mesh = new MeshDraft().Paint(Pigments.HullShade);
        foreach (var breech in gun.Breeches)
            mesh.Lathe(breech, Vector3.UnitZ, 5, (gun.Radius * 1.6f, 0), (gun.Radius * 1.2f, gun.Length));
        return mesh;
    }

    public static MeshDraft Near(VehicleDesign design)
    {
        var mesh = new MeshDraft();
        var (length, r, muzzle, _) = design.Gun;
        foreach (var breech in design.Gun.Breeches)
        {
            // Pairs of radius and distance from the breech. The sleeve narrows, swells to 1.5
            // radii between 0.52 and 0.62 of the length, and ends at the radius and distance where
            // the metal tube takes over, so no gap opens between them.
            mesh.Paint()
                .Sleeve(
                    breech,
                    Vector3.UnitZ,
                    10,
                    (r * 1.7f, 0),
                    (r * 1.6f, length * 0.2f),
                    (r * 1.2f, length * 0.22f),
                    (r * 1.1f, length * 0.5f),
                    (r * 1.5f, length * 0.52f),
                    (r * 1.5f, length * 0.62f),
                    (r, length * 0.64f)
                );
            // The band lies on the swell and is slightly wider, 1.54 radii against 1.5, or the
            // sleeve would hide it.
            mesh.Ink(design.Accent)
                .Sleeve(breech, Vector3.UnitZ, 10, (r * 1.54f, length * 0.555f), (r * 1.54f, length * 0.585f));
            mesh.Metal().Lathe(breech, Vector3.UnitZ, 10, (r, length * 0.64f), (r * 0.94f, length));
            // Scales first and moves to the mouth afterwards; the other way round, the distance to
            // the mouth would be scaled too. A muzzle's size thus follows the calibre and not the
            // length: with a radius of 0.1, a depth of -4.4 is 0.44 behind the mouth.
            mesh.Within(
                Matrix4x4.CreateScale(r) * Poses.At(breech + Vector3.UnitZ * length),
                () => Muzzle(mesh, muzzle)
            );
        }
        return mesh;
    }

    // Measured in barrel radii, back from the mouth.
    static void Muzzle(MeshDraft mesh, MuzzleStyle style)
    {
        // Uses ten sides, like the tube beneath, and the profiles start at radius 1 so that they
        // close around it.
        void Turn(params (float, float)[] profile) => mesh.Lathe(default, Vector3.UnitZ, 10, profile);

        switch (style)
        {
            case MuzzleStyle.Plain:
                Turn((1, -1.6f), (1.25f, -1.3f), (1.25f, 0.05f));
                break;
            case MuzzleStyle.Baffles:
                Turn(
                    (1, -4.4f),
                    (1.7f, -3.6f),
                    (1.7f, -2.4f),
                    (1.1f, -2.3f),
                    (1.1f, -1.6f),
                    (1.7f, -1.5f),
                    (1.6f, 0.05f)
                );
                break;
            case MuzzleStyle.Bell:
                Turn((1, -3.2f), (1.7f, 0.05f));
                break;
            case MuzzleStyle.Pepperpot:
                Turn((1, -5.6f), (1.45f, -5), (1.45f, 0.05f));
                // Each row has three bars through the axis. A bar is as long as the muzzle is
                // wide, 2 * 1.45 = 2.9, so both ends show and make six dark holes around the
                // barrel.
                for (var row = 1; row <= 4; row++)
                    mesh.Ink(Pigments.Black)
                        .Around(Vector3.UnitZ, 3, () => mesh.Box(new(0, 0, -row), new(2.9f, 0.5f, 0.45f)));
                break;
            case MuzzleStyle.Hammer:
                mesh.Stack(
                    Outlines.Symmetric(new(1, -1), new(0.6f, 1)),
                    0.25f,
                    new(-1.25f, 2.6f, 0.05f, -3.6f),
                    new(1, 2.6f, 0.05f, -3.6f)
                );
                mesh.Ink(Pigments.Black)
                    .Box(new(0, 0, -2.4f), new(4.7f, 1.4f, 0.7f))
                    .Box(new(0, 0, -1.1f), new(4, 1.4f, 0.7f));
                break;
            case MuzzleStyle.Rails:
                // The rails run from -10.1 to 0.9, a little past the mouth, and the glowing strip
                // between them from -9.05 to -0.55, so it ends short of them at both ends.
                mesh.BothSides(() => mesh.Metal(Pigments.Dark).Box(new(1.25f, 0, -4.6f), new(0.8f, 2, 11), 0.2f));
                mesh.Glow(Pigments.Lens).Box(new(0, 0, -4.8f), new(3.4f, 0.4f, 8.5f));
                break;
        }
        // Every style gets this dark bore. It ends at 0.1, in front of the 0.05 where the turned
        // profiles stop, or it would be buried in them.
        mesh.Ink(Pigments.Black).Lathe(default, Vector3.UnitZ, 8, (0.8f, 0), (0.8f, 0.1f));
    }
}
