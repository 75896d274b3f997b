/*
 * Gives a hull its effect paths, sounds and particle emitters, and supplies the usual shell data
 * and tracer for the shell template. AddSoundsAndEffects is the way in for a hull: it sets the
 * paths, lets AddClips choose the sounds and adds the components, among them the one that
 * DamageEffects builds. It has to run after MakeSolid, whose crit zone collider DamageEffects
 * measures.
 */
using Jorvat.Game.Presentation;
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Vehicle;

public static partial class VehicleTemplates
{
    static void AddSoundsAndEffects(TankControllerKQ hull)
    {
        var model = hull.SceneObject;
        (hull.shotTemplatePath, hull.explosionTemplatePath) = (EffectPaths.Shot, EffectPaths.Explosion);
        (hull.hitTemplatePath, hull.terrainHitTemplatePath) = (EffectPaths.Hit, EffectPaths.TerrainHit);
        AddClips(hull);
        model.With(new SoundControllerTankKQ(), new VehicleMarker(), new DustController(), DamageEffects(model));
    }

    /// <summary>
    /// The gun's length is the muzzle's Z in hull space, so it is measured with the turret as the
    /// model has it at this moment. The bounds belong to the deeper sound: exactly 3.4 gives Shot
    /// and exactly 4.8 gives ShotHeavy.
    /// </summary>
    static void AddClips(TankControllerKQ hull)
    {
        // The longer the gun, the deeper its voice.
        hull.shotSound = hull.SceneObject.ToLocalPoint(hull.CannonEnd.Position).Z switch
        {
            < 3.4f => SoundLibrary.ShotLight,
            < 4.8f => SoundLibrary.Shot,
            _ => SoundLibrary.ShotHeavy,
        };
        (hull.idleSound, hull.accelerationSound) = (SoundLibrary.Idle, SoundLibrary.Acceleration);
        hull.trackSound = hull.rotationSound = SoundLibrary.Tracks;
        hull.reverseSound = SoundLibrary.Reverse;
        (hull.turretRotationSound, hull.reloadingSound) = (SoundLibrary.TurretMotor, SoundLibrary.Reloading);
        (hull.blowSound, hull.collisionSound) = (SoundLibrary.ArmourHit, SoundLibrary.Collision);
        (hull.explosionSound, hull.respawnSound) = (SoundLibrary.Explosion, SoundLibrary.Respawn);
    }

    static VehicleEffectsControllerKQ DamageEffects(SceneObject model)
    {
        var engineBay = model.Child("CritZones")!;
        // The middle of the crit zone plus half its height is its top. MakeSolid stretches the
        // zone downwards but keeps the top: a top at 1.4 gives a centre of 0.775 and a height of
        // 1.25, and 0.775 + 0.625 is 1.4 again.
        var deck = engineBay.LocalPosition + Vectors.Up * engineBay.Require<BoxCollider>().Size.Y / 2;
        var soot = new Color(0.3f, 0.3f, 0.33f);
        var exhaust = ParticleStyles.Puff with
        {
            Burst = 3,
            Rate = 14,
            Duration = 0.5f,
            Direction = new(0, 0.6f, -0.8f),
            Speed = (2, 4),
            Scatter = 0.6f,
            Life = (0.6f, 1),
            Radius = (0.16f, 0.26f),
            YoungColor = soot,
            Opacity = 0.45f,
        };
        // The dust points keep the sign of their skid's X, so the factor moves each outwards on
        // its own side: 1.2 becomes 1.62 and -1.2 becomes -1.62.
        return new()
        {
            // Thin and short-lived: the player's camera looks over the own engine deck.
            smokeEffect = Burning(
                "Smoke",
                ParticleStyles.SmokeColumn with
                {
                    Life = (1.5f, 2.3f),
                    Radius = (0.3f, 0.45f),
                    Growth = 0.5f,
                    Opacity = 0.55f,
                }
            ),
            fireEffect = Burning(
                "Fire",
                ParticleStyles.Flames with
                {
                    YoungColor = Color.White,
                    OldColor = new(1, 0.5f, 0.3f),
                }
            ),
            startEffect = model.Child("Exhaust")!.Add(new ParticleEmitter { Style = exhaust }),
            dustEffectPoints = [DustPoint("SkidLeft"), DustPoint("SkidRight")],
        };

        // At the track's outer front corner: what rises behind the hull is out of the player's view.
        SceneObject DustPoint(string skid) =>
            model.AddChild($"Dust{skid}", new(model.Child(skid)!.LocalPosition.X * 1.35f, 0.3f, 1.5f));

        // Makes a child at the deck that burns for as long as it is active, and returns the
        // wrapper through which the effects controller holds it.
        ParticleSystemWrapper Burning(string name, ParticleStyle style)
        {
            var place = model.AddChild(name, deck);
            // Put away before the emitter is added: it plays when enabled, so on an active node a
            // new vehicle would already smoke and burn.
            place.IsActive = false;
            return place
                .With(new ParticleEmitter { Style = style, PlayWhenEnabled = true })
                .Add<ParticleSystemWrapper>();
        }
    }

    /// <summary>
    /// Speed and range are left to the caller; the burst sound and hit effects are the same for
    /// each shell made here.
    /// </summary>
    static ShellItem UsualShell(float speed, float range) =>
        new()
        {
            speed = speed,
            maxDistance = range,
            blowSound = SoundLibrary.ShellBurst,
            hitTemplatePath = EffectPaths.Hit,
            terrainHitTemplatePath = EffectPaths.TerrainHit,
        };

    /// <summary>
    /// Particles are laid by distance, so the streak is equally dense at any speed. At the shell's
    /// speed of 280 a life of 0.13 leaves a trail of 36.4 metres, which at 5 a metre is 182
    /// particles, under the limit of 220. From a speed of about 338 the limit would cut the trail.
    /// </summary>
    static ParticleEmitter Tracer() =>
        new()
        {
            PlayWhenEnabled = true,
            Style = new()
            {
                Look = ParticleLook.Fire,
                Loop = true,
                RatePerMetre = 5,
                MaxParticles = 220,
                Life = (0.13f, 0.13f),
                Radius = (0.2f, 0.22f),
                Growth = -0.8f,
                YoungColor = new(1, 0.88f, 0.55f),
                OldColor = new(1, 0.4f, 0.1f),
            },
        };
}
