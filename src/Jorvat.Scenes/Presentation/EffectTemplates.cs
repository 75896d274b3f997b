/*
 * Registers a template for each effect path, with a factory that builds a tree of particle
 * emitters from the styles in EffectLooks. Effects that look the same everywhere come from Stack,
 * which gives the first style to the root and the rest to children. Those that depend on what was
 * struck come from Impact, which groups its layers under a SurfaceSwitch. The private Register
 * wraps either result, naming the root and adding its ParticleEffect.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Ui;
using static Jorvat.Scenes.Presentation.EffectLooks;

namespace Jorvat.Scenes.Presentation;

/// <summary>Builds and registers the pooled effects.</summary>
public static class EffectTemplates
{
    public static void Register()
    {
        Register(EffectPaths.Shot, () => Stack(MuzzleFlash));
        Register(EffectPaths.Hit, () => Impact(SteelBurst, EarthBurst));
        Register(EffectPaths.TerrainHit, () => Impact(EarthBurst, EarthBurst));
        Register(EffectPaths.Explosion, () => Impact(BlownDust, BlownDust, Explosion));
        Register(EffectPaths.MineBlast, () => Impact(MineEarth, MineEarth, MineBlast));
        Register(EffectPaths.DustPuff, () => Impact(Jolt, Jolt));
        Register(EffectPaths.Splinters, () => Stack(Splinters));
        Register(EffectPaths.Leaves, () => Stack(Leaves));
        Register(EffectPaths.Wake, () => Stack(Wake));
        Register(EffectPaths.Pickup, () => Stack(Glitter));
    }

    /// <summary>The first style is on the root, which plays the others with it.</summary>
    public static SceneObject Stack(params ParticleStyle[] styles) =>
        new SceneObject("Particles").With([Emitter(styles[0]), .. styles[1..].Select(Layer)]);

    static ParticleEmitter Emitter(ParticleStyle style) => new() { Style = style };

    static SceneObject Layer(ParticleStyle style) => new SceneObject($"{style.Look}").With(Emitter(style));

    static SceneObject Impact(
        ParticleStyle[] onSolid,
        ParticleStyle[] onGround,
        params ReadOnlySpan<ParticleStyle> everywhere
    )
    {
        var root = new SceneObject("Particles");
        var surface = new SurfaceSwitch
        {
            onSolid = Layers(onSolid),
            onGround = Layers(onGround),
            inWater = Layers(WaterBurst),
        };
        // The root needs an emitter of its own to play the layers below it, so it gets one with a
        // default style.
        root.With(surface, Emitter(new()));
        foreach (var style in everywhere)
            root.AddChild(Layer(style));
        return root;

        // Hangs a child on the root for each style and returns the emitters, so the switch refers
        // to the same layers that are in the tree.
        ParticleEmitter[] Layers(ParticleStyle[] styles) =>
            Array.ConvertAll(styles, style => root.AddChild(Layer(style)).Require<ParticleEmitter>());
    }

    /// <summary>
    /// The folder is read at registration, the object built by the factory; "Effects/Hit" gives an
    /// object named "Hit".
    /// </summary>
    static void Register(string path, Func<SceneObject> build) =>
        Resources.RegisterTemplate(
            $"{GameManager.CurrentResourcesFolder}/{path}",
            () => build().Named(path["Effects/".Length..]).With(new ParticleEffect())
        );
}
