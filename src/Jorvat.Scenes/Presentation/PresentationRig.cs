/*
 * Builds the objects that carry sound, voices and weather, and registers the templates behind
 * them. Hangar and Battle both start from Carrier, which holds the sound and voice dispatchers.
 * Battle adds ambience, dust, snow and water, which depend on the lighting and ground of the baked
 * map. SoundOnAppearing and ScreenExtension stand apart, for callers that need a single sound
 * source or screen extension.
 */
using Jorvat.Game.Presentation;
using Jorvat.Scenes.Battle;

namespace Jorvat.Scenes.Presentation;

/// <summary>The objects that give a scene its sound, its announcer and its weather.</summary>
public static class PresentationRig
{
    /// <summary>
    /// These three hand over factories, and the music and announcer bundles are opened inside
    /// those, not by the registration itself.
    /// </summary>
    public static void Register()
    {
        Soundtrack.Register();
        VoiceTemplates.Register();
        EffectTemplates.Register();
    }

    /// <summary>Goes after the hangar's controller, by which the sound knows where it is.</summary>
    public static SceneObject Hangar() =>
        Carrier().With(new FpsLimitedEditor { hangarLimitFPS_Mobile = App.HighestFrameRate });

    /// <summary>
    /// Entries of the list may be null: the birds on a map with any snow, and the water on a map
    /// without ground below the water level. The listener is searched for among inactive objects
    /// too, so the camera rig need not be switched on yet.
    /// </summary>
    public static SceneObject Battle(BakedMap map, SceneObject cameraRig) =>
        new SceneObject("Effects").With(
            new BattleSoundManager
            {
                buttonClickSound = SoundLibrary.ButtonClick,
                checkBoxSound = SoundLibrary.CheckBox,
                smallArrowSound = SoundLibrary.SmallArrow,
            },
            new PickupEffect { templatePath = EffectPaths.Pickup },
            new SkyboxRotator { rotationSpeed = 0.2f },
            Particles(map),
            // Sounds without a place are played at the dispatcher, so it stays by the ears.
            Carrier()
                .With(
                    new EffectMover { target = cameraRig.GetBelow<AudioListener>(includeInactive: true)?.SceneObject }
                ),
            Ambience(new() { clips = [SoundLibrary.Wind], loop = true }),
            map.Lighting.Snow > 0
                ? null
                : Ambience(
                    new()
                    {
                        clips = [SoundLibrary.Bird, SoundLibrary.OtherBird],
                        minDelay = 5,
                        maxDelay = 16,
                    }
                ),
            Water(map.Ground)
        );

    /// <summary>
    /// The source is fully positional and starts at volume 0, so it is silent until its volume is
    /// raised, even though it plays on being enabled.
    /// </summary>
    public static SceneObject SoundOnAppearing(AudioClip clip) =>
        new SceneObject(clip.Name).With(
            new AudioSource
            {
                Clip = clip,
                PlayOnEnable = true,
                Volume = 0,
                SpatialBlend = 1,
                MaxDistance = 30,
                Spread = AudioDispatcher.Spread,
            },
            new AudioSourceLink()
        );

    /// <summary>Its correction stays off: on a desktop it would blow the player's window up to the whole display.</summary>
    public static Template ScreenExtension<T>()
        where T : ScreenExtensionBase, new() => new(() => new SceneObject(typeof(T).Name).With(new T()));

    /// <summary>
    /// Shared by the hangar and the battle, so a component added here reaches both.
    /// </summary>
    static SceneObject Carrier() =>
        new SceneObject("Sound").With(
            new AudioDispatcher(),
            new ClickSound { clip = SoundLibrary.ButtonClick },
            new VoiceDispatcher(),
            new VoiceSwitcher(),
            new ScreenExtensions { narrowsWideScreens = false }
        );

    /// <summary>
    /// The object is named after the first clip, so the loop must come with at least one.
    /// </summary>
    static SceneObject Ambience(Audio_Random_Loop loop) =>
        new SceneObject(loop.clips[0].Name).With(new AudioSource(), new AudioSourceLink(), loop);

    static MapParticles Particles(BakedMap map)
    {
        var isSnowy = map.Lighting.Snow > 0;
        // Both dust colours are mixed 35% towards white once, here, so that DustColorAt only has
        // to choose. Snow wins everywhere; otherwise a paving share above 0.5 gives the paving
        // colour, and 0.5 or less gives earth.
        var (ground, earth, paving) = (map.Ground, Dust(map.Lighting.DirtLight), Dust(map.Lighting.Paving));
        // The expression makes a changed copy, so the shared DustTrail style keeps its own values.
        var trail = ParticleStyles.DustTrail with
        {
            YoungColor = Color.White,
            OldColor = Color.White,
            RatePerMetre = 3,
            Radius = (0.45f, 0.65f),
            Scatter = 1.4f,
            Opacity = 0.4f,
        };
        return new()
        {
            GroundDustTemplatePath = EffectPaths.DustPuff,
            GroundDustKQ = new(() => Trail(trail)),
            WaterLevel = ground.WaterLevel,
            DustColorAt = place =>
                isSnowy ? Color.White
                : ground.PaintNear(place).Paving > 0.5f ? paving
                : earth,
            CameraParticles = isSnowy ? [new(Snowfall)] : [],
        };

        static Color Dust(uint ground) => Color.Lerp(Color.Hex(ground), Color.White, 0.35f);
    }

    /// <summary>
    /// The same emitter is given to the DustTrail and put on the object, so the trail refers to the
    /// one that is in the scene.
    /// </summary>
    static SceneObject Trail(ParticleStyle style)
    {
        var emitter = new ParticleEmitter { Style = style };
        return new SceneObject("Trail").With(new DustTrail { dust = emitter }, emitter);
    }

    static SceneObject Snowfall()
    {
        // Rate times Life gives between 130 × 3.5 = 455 and 130 × 4.5 = 585 flakes at once, which
        // stays under MaxParticles. Raising the rate or the life calls for a higher cap.
        var flakes = new ParticleStyle
        {
            Look = ParticleLook.Chip,
            Loop = true,
            Rate = 130,
            MaxParticles = 600,
            Area = new(30, 12, 30),
            Scatter = 0.7f,
            Drag = 1,
            Acceleration = new(0.7f, -1.8f, 0.3f),
            Life = (3.5f, 4.5f),
            Radius = (0.035f, 0.06f),
        };
        return new SceneObject("Snowfall").With(new ParticleEmitter { Style = flakes, PlayWhenEnabled = true });
    }

    /// <summary>All that lies below the water line is one zone, in which the tracks throw up spray.</summary>
    static SceneObject? Water(Ground ground)
    {
        // With water at 2 and the lowest ground at -3, the depth is 5 and the box is centred at 2
        // - 2.5 = -0.5, so it reaches from -3 up to 2. A depth of zero or less means a dry map and
        // no zone.
        var depth = ground.WaterLevel - ground.Heights.Lowest;
        if (depth <= 0)
            return null;
        // The height map is flat, so its Y becomes the Z of the collider, for the centre and the
        // size alike.
        var (size, middle) = (ground.Heights.Size, ground.Heights.Origin + ground.Heights.Size / 2);
        // The trigger settings describe two points, mirrored at X -1 and 1; pointCount and the two
        // arrays have to agree in length.
        return new SceneObject("Water") { Tag = "Trigger", Layer = Layer.NumberOf(Layer.Key.Water) }.With(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(middle.X, ground.WaterLevel - depth / 2, middle.Y),
                Size = new(size.X, depth, size.Y),
            },
            new TriggerSettings
            {
                pointCount = 2,
                effects = [EffectPaths.Wake, EffectPaths.Wake],
                position = [new(-1, 0.5f, 0.6f), new(1, 0.5f, 0.6f)],
            }
        );
    }
}
