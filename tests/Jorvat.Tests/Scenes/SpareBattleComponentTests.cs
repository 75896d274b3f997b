/*
 * Tries components that need a vehicle or a camera, one after another in the same battle. For each
 * entry of Cases the test creates an object called Spare, lets the case set it up and hand back a
 * condition, passes one second, asks the condition and destroys the object. The cases share the
 * battle, so whatever one changes outside its own object stays changed for those after it. The
 * condition travels from setup to check in the static field holds.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;
using Jorvat.Spares.Controls;
using Jorvat.Spares.Hud;
using Jorvat.Spares.Presentation;
using Jorvat.Spares.Ui;
using Jorvat.Tests.Battle;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Scenes;

/// <summary>Components that no scene holds and that need a vehicle or a camera, tried one after another in one battle.</summary>
public class SpareBattleComponentTests
{
    /// <summary>Each case puts its component on the given object and answers what must hold a second later.</summary>
    static readonly Dictionary<string, Func<SceneObject, Func<bool>>> Cases = new()
    {
        [nameof(LensScale)] = node =>
        {
            // So high up the object is far from the camera, and the flare has to settle at
            // farSize.
            node.Position = 500 * Vectors.Up;
            var flare = node.Add(new LensFlare());
            var scale = node.Add(new LensScale());
            return () => MathF.Abs(flare.Brightness - scale.farSize) < 0.001f;
        },
        [nameof(Particles_LOD)] = node =>
        {
            node.Position = 500 * Vectors.Up;
            // The smoke is set to play from the start, so the condition needs something to stop it
            // at this distance.
            var smoke = node.Add(new ParticleEmitter { Style = ParticleStyles.BlastSmoke, PlayWhenEnabled = true });
            node.Add(new Particles_LOD());
            return () => !smoke.Emitting;
        },
        [nameof(ParticlesLODEmissionAffector)] = node =>
        {
            node.Position = Own.SceneObject.Position;
            node.Add(new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One), SharedMaterial = new() });
            var smoke = node.Add(new ParticleEmitter { Style = ParticleStyles.BlastSmoke });
            node.Add(new ParticlesLODEmissionAffector());
            // The object starts at the player's vehicle and rises each frame, so it passes from
            // near to far while the component watches.
            node.Add(new EachFrame(() => node.Position += Vectors.Up));
            return () => !smoke.Emitting;
        },
        [nameof(SoundVehicleBlender)] = node =>
        {
            var idle = new VehicleSoundItem
            {
                clip = SoundLibrary.CheckBox,
                min = -1,
                max = 1,
            };
            // In a range from -1 to 1 the value 0.5 lies halfway between the middle and the upper
            // end, and half the sound volume is expected. The condition also asks for a volume
            // above zero, as a muted setting would satisfy 0 == 0 / 2.
            node.Add(new SoundVehicleBlender { idleSound = idle }).SetRpmQualifier(0.5f);
            return () =>
                node.Get<AudioSource>() is { IsPlaying: true, Volume: > 0 and var volume }
                && volume == Settings.SoundVolume / 2;
        },
        [nameof(VehicleCameraCollision)] = node =>
        {
            node.Layer = Layers.Number("Camera");
            node.Position = Own.Turret.Position;
            node.With(new SphereCollider { Radius = 2, IsTrigger = true }, new VehicleCameraCollision());
            // Sent after the component is in place, so that it can hear the message.
            Dispatcher.Send(EventId.MainTankAppeared, new EventInfo_I(BattleController.MyPlayerId));
            var wasHidden = false;
            // The trigger stays at the turret until the vehicle has been seen hidden, then climbs
            // away. The |= keeps that memory, so the condition proves both halves: the vehicle was
            // hidden and came back.
            node.Add(new EachFrame(() => node.Position += (wasHidden |= !Own.IsVisible) ? Vectors.Up : default));
            return () => wasHidden && Own.IsVisible;
        },
        [nameof(VerticalExpander)] = node =>
        {
            // Starts at 100 by 100, so its bottom edge has to be moved to reach the bottom of the
            // view.
            var layout = node.Add(new UiLayout { Size = new(100) });
            node.Add(new VerticalExpander { mainLayout = layout });
            return () => MathF.Abs(layout.WorldRect.Bottom - View.Bottom) < 1;
        },
        [nameof(ScrollResizer)] = node =>
        {
            var layout = node.Add(new UiLayout { Size = new(100) });
            var list = Kit.ScrollList("List", 100, 100);
            list.SceneObject.Spawn(node);
            var master = node.AddChild("Master");
            node.Add(
                new ScrollResizer
                {
                    mainLayout = layout,
                    ScrollableArea = list,
                    scrollbar = Kit.Icon("dot"),
                    master = master,
                }
            );
            // The layout must fill the height of the view and the master must end 75 below its
            // top: with a top at 384, that is y = 309, give or take 1.
            return () =>
                MathF.Abs(layout.WorldRect.Height - View.Height) < 1
                && MathF.Abs(master.Position.Y - (View.Top - 75)) < 1;
        },
        [nameof(FireButtonHVQ)] = node =>
        {
            var face = Kit.Icon("dot");
            node.Add(
                new FireButtonHVQ
                {
                    fireButton = face.Pressable(),
                    sprFireButton = face,
                    normalColor = Color.Red,
                    inactiveColor = Color.Black,
                }
            );
            Dispatcher.Send(EventId.SACLOSAimed, new EventInfo_IB(BattleController.MyPlayerId, true));
            var hasLit = false;
            // Looks at each frame and remembers, because the button may be red for just a part of
            // the second and have changed again by the time the condition is asked.
            node.Add(new EachFrame(() => hasLit |= face.Color == Color.Red));
            return () => hasLit;
        },
        [nameof(GunSightTVX)] = node =>
        {
            var mark = Kit.Icon("dot");
            node.Add(
                new GunSightTVX
                {
                    sprMissileAimed = mark,
                    missileAimedActiveColor = Color.Red,
                    missileAimedInactiveColor = Color.Black,
                }
            );
            Dispatcher.Send(EventId.SACLOSLaunchRequired, new EventInfo_B(true));
            // The expected colour follows the weapon's state at the moment of asking; having no
            // weapon counts as not ready.
            return () => mark.Color == (GunSightTVX.Weapon is { IsReady: true } ? Color.Red : Color.Black);
        },
        [nameof(SelfHelicopterProgressBars)] = node =>
        {
            var bars = node.Add(
                new SelfHelicopterProgressBars
                {
                    armorProgressBar = Bar(node),
                    weaponReloadProgressBar = Bar(node),
                    ircmReloadProgressBar = Bar(node),
                }
            );
            // An odd value that neither bar should keep, so a changed bar shows that Refresh wrote
            // to it. Armour must then be full, while the other bar just has to differ.
            bars.ircmReloadProgressBar.Percentage = bars.armorProgressBar.Percentage = 0.123f;
            bars.Refresh();
            return () => bars.armorProgressBar.Percentage == 1 && bars.ircmReloadProgressBar.Percentage != 0.123f;
        },
        [nameof(HumanCamera)] = node =>
        {
            // The ground camera stays off for the rest of the battle, so this case stands last;
            // one added after it would run without that camera.
            Stage.Find<GroundCamera>()!.SceneObject.IsActive = false;
            var crane = node.AddChild("Crane");
            node.Add(
                new HumanCamera
                {
                    Cam = crane.AddChild("Eye").Add(new Camera()),
                    crane = crane,
                    lookPoint = node.AddChild("LookPoint"),
                }
            );
            Dispatcher.Send(EventId.MainTankAppeared, new EventInfo_I(BattleController.MyPlayerId));
            // The object itself has to travel to the vehicle's camera point, to within 1.
            return () => Vector3.Distance(node.Position, Own.cameraEndPoint!.Position) < 1;
        },
    };

    /// <summary>
    /// Read anew at each use, so it follows the camera of the current scene.
    /// </summary>
    static Rect View => GameData.CurSceneGuiCamera!.ScreenExtents;

    /// <summary>
    /// Set in one call into the player and read in another, a second later.
    /// </summary>
    static Func<bool>? holds;

    [Fact]
    public void Each_does_its_work_and_goes_without_an_error()
    {
        using var rig = new BattleRig();
        var player = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar())[0];
        Assert.All(
            Cases.Keys,
            name =>
            {
                player.Do(() => holds = Cases[name](SceneObject.Create("Spare")));
                rig.Bed.Pass(1);
                Assert.True(player.Get(() => holds!()));
                player.Do(() => Stage.Find("Spare")!.Destroy());
                // Gives the destruction a frame to finish before the next case creates an object
                // with the same name.
                rig.Bed.Tick();
            }
        );
    }

    /// <summary>
    /// Spawned beneath the case's object, so it goes when that is destroyed.
    /// </summary>
    static ProgressBar Bar(SceneObject parent)
    {
        var bar = Kit.Progress("Bar", 100, Color.White);
        bar.SceneObject.Spawn(parent);
        return bar;
    }

    /// <summary>
    /// Lets a case move its object or watch a value on each frame between setup and check.
    /// </summary>
    sealed class EachFrame(Action look) : Component
    {
        protected override void OnFrame() => look();
    }
}
