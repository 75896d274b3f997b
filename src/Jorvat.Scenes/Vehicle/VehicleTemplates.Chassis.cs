/*
 * Gives a hull its suspension, its gun recoil and its running gear. AddSuspension and
 * AddRunningGear each take a hull already added to its model, find the parts by node name and add
 * components that point back to the hull. The presence of a TrackLeft node decides between
 * caterpillar tracks and driven wheels.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Scenes.Vehicle;

public static partial class VehicleTemplates
{
    /// <summary>How far the barrel is thrown back by a shot.</summary>
    const float BarrelRecoil = 0.55f;

    static void AddSuspension(TankControllerKQ hull)
    {
        var model = hull.SceneObject;
        model.Add(
            new SuspensionController
            {
                vehicleController = hull,
                suspension = model.Child("Suspension")!,
                suspensionCenter = model.Child("Suspension/SuspensionCenter")!,
                suspensionAngle = 2,
                suspensionSpeed = 5,
                angularVelocityThreshold = 1,
                accelerationToAngleRatio = 0.02f,
                accerationTimeRatio = 8,
                recoilTime = 0.09f,
                recoilMaxAngle = 2.4f,
            }
        );

        // The clip starts and ends at the position the gun has in the model, so a shot leaves no
        // offset behind. With rest at Z 1.2 the barrel is at 0.65 by time 0.05, stays there until
        // 0.12 and is home again at 0.55.
        const string Gun = "Body/Turret/Gun";
        var rest = model.Child(Gun)!.LocalPosition;
        var back = rest - Vectors.Forward * BarrelRecoil;
        var shot = new MotionClip("Shot").Position(Gun, (0, rest), (0.05f, back), (0.12f, back), (0.55f, rest));
        hull.shootAnimation = model.Add(new ClipPlayer { Clip = shot });
    }

    static void AddRunningGear(TankControllerKQ hull)
    {
        var model = hull.SceneObject;
        var (left, right) = (model.Child("WheelsLeft")!, model.Child("WheelsRight")!);
        model.Child("SkidLeft")!.Add(new SkidmarksPoint { vehicleController = hull });
        model.Child("SkidRight")!.Add(new SkidmarksPoint { vehicleController = hull });
        if (model.Child("TrackLeft") is { } track)
        {
            // A point on a wheel's rim covers one radius per radian, hence degrees divided by
            // radius: a radius of 0.5 gives about 114.6 degrees for each unit travelled. The
            // middle wheel of the left side sets the speed for both sides, so that side must have
            // at least one.
            model.Add(
                new CaterpillarMotion
                {
                    vehicleController = hull,
                    caterpillarLeft = track,
                    caterpillarRight = model.Child("TrackRight"),
                    wheelsLeft = left,
                    wheelsRight = right,
                    trackSpinSpeed = 0.25f,
                    turningGain = right.LocalPosition.X,
                    wheelSpinSpeed = Maths.ToDegrees / RadiusOf(left.Children[left.Children.Count / 2]),
                }
            );
            return;
        }

        foreach (var tyre in left.Children.Concat(right.Children))
        {
            // Only wheels whose names start with "Steered" turn as well as drive; for the others
            // the zero adds nothing to Driving.
            var steering = tyre.Name.StartsWith("Steered", StringComparison.Ordinal) ? Wheel.Mode.Turning : 0;
            // Its touch with the ground makes it bounce.
            var collider = tyre.Add(new SphereCollider { Radius = RadiusOf(tyre) });
            tyre.Add(new Wheel { mode = Wheel.Mode.Driving | steering, collider = collider });
        }
        model.Add(new TransmissionControllerKQ { tankController = hull });
    }

    /// <summary>
    /// Half the height of the mesh's own bounds, so a scale on the node is not counted.
    /// </summary>
    static float RadiusOf(SceneObject wheel) => wheel.Require<MeshRenderer>().LocalBounds.HalfSize.Y;
}
