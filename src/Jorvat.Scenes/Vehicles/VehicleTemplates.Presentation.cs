// Provisional: holds only what its callers need so far.

namespace Jorvat.Scenes.Vehicles;

public static partial class VehicleTemplates
{
    /// <summary>
    /// These paths leave out the resources folder. Burst puts it in front when it registers a
    /// template, while hulls and shells carry the bare path.
    /// </summary>
    const string ShotEffect = "Effects/Shot";
    const string HitEffect = "Effects/Hit";
    const string TerrainHitEffect = "Effects/TerrainHit";
    public const string ExplosionEffect = "Effects/Explosion";

    /// <summary>
    /// Registers a template for each of the four paths that hulls, shells and breakable objects
    /// here refer to. A path given to one of them without a matching line here would have no
    /// template from this method.
    /// </summary>
    public static void RegisterEffects()
    {
        Burst(ShotEffect, ParticleStyles.Flash, ParticleStyles.Puff);
        Burst(HitEffect, ParticleStyles.Flash, ParticleStyles.Sparks);
        Burst(TerrainHitEffect, ParticleStyles.Clods);
        Burst(ExplosionEffect, ParticleStyles.Fireball, ParticleStyles.BlastSmoke, ParticleStyles.Sparks);
    }

    /// <summary>
    /// The object is built inside the factory, not at registration. It gets one emitter for each
    /// style, and the ParticleEffect comes last, when the emitters are already in the list.
    /// </summary>
    static void Burst(string path, params ParticleStyle[] styles) =>
        Resources.RegisterTemplate(
            $"{Folder}/{path}",
            () =>
                new SceneObject(path).With([
                    .. styles.Select(style => new ParticleEmitter { Style = style }),
                    new ParticleEffect(),
                ])
        );

    /// <summary>
    /// Sets only the four effect paths and the marker; the hull's sound fields are left as they
    /// were.
    /// </summary>
    static void AddSoundsAndEffects(TankControllerKQ hull)
    {
        (hull.shotTemplatePath, hull.explosionTemplatePath) = (ShotEffect, ExplosionEffect);
        (hull.hitTemplatePath, hull.terrainHitTemplatePath) = (HitEffect, TerrainHitEffect);
        hull.SceneObject.Add(new VehicleMarker());
    }

    static ShellItem UsualShell(float speed, float range) =>
        new()
        {
            speed = speed,
            maxDistance = range,
            hitTemplatePath = HitEffect,
            terrainHitTemplatePath = TerrainHitEffect,
        };

    /// <summary>
    /// Changes the crashable it is given and returns that same object, so a caller can wrap a new
    /// one in place. Particle paths set before are overwritten.
    /// </summary>
    static CrashableObjectBase Voiced(CrashableObjectBase crashable)
    {
        crashable.particleTemplatePaths = [TerrainHitEffect];
        return crashable;
    }
}
