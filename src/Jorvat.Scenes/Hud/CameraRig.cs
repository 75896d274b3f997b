using Jorvat.Game.Bots;
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;
using Jorvat.Game.Tools;

namespace Jorvat.Scenes.Hud;

/// <summary>The camera of a battle scene.</summary>
public static class CameraRig
{
    public static SceneObject Build()
    {
        var rig = new SceneObject("CameraRig");
        var crane = rig.AddChild("Crane");
        var eye = crane.AddChild("MainCamera");
        eye.Add(new AudioListener());
        var camera = new GroundCamera
        {
            Cam = eye.Add(
                new Camera
                {
                    AmbientOcclusion = true,
                    ColorCurves = true,
                    SunShafts = true,
                }
            ),
            crane = crane,
            lookPoint = rig.AddChild("LookPoint"),
            DefaultCamFOV = 56,
            ZoomedCamFOV = 16,
            sphereCastRadius = 0.8f,
            correctCamDistance = 0.9f,
            obstaclesAvoidanceSmoothTime = 0.1f,
            cameraZoomInOutSmoothTime = 0.06f,
            zoomVerticalAimSmoothTime = 0.3f,
            treesCullDistance = 0,
            // An eighth of a degree for a pixel.
            mouseSensivityQualifier = 3.75f,
            // The tilt aims nothing, so it ends before the sight or the own vehicle would leave the screen.
            clampRangeForVerticalView = new(-0.09f, 0.12f),
            yShiftAdditionalCoefficient = 0.0022f,
            smoothTimeMotionFreeView = 0.05f,
        };
        eye.Add(new ClearView { Camera = camera.Cam });
        AddProbe(eye, rig.Add(camera));
        return rig.With(new CursorManager(), new InputWrapper());
    }

    /// <summary>A ball round the camera that touches vehicles only.</summary>
    static void AddProbe(SceneObject eye, BattleCamera camera)
    {
        var probe = eye.AddChild("Probe");
        probe.Layer = Layers.Number("Camera");
        CollisionMatrix.Limit(
            probe.Layer,
            MiscTools.GetLayerMask(Layer.Key.Player, Layer.Key.Friend, Layer.Key.Enemy) | BotDispatcher.BotsCommonMask
        );
        probe.With(
            new SphereCollider { Radius = 0.5f, IsTrigger = true },
            new CameraTriggerHandler { battleCamera = camera }
        );
    }
}
