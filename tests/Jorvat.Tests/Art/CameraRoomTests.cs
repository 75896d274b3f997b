using Jorvat.Game.Hud;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Art;

/// <summary>The camera passes through all that stands on the ground, so only hills may push it up to the own tank.</summary>
public class CameraRoomTests
{
    const float GridStep = 2.5f;
    const int ViewsFromEachStand = 8;
    const float HalfHullWidth = 1.5f;

    /// <summary>From the turret. Any nearer, and the camera looks over most of the own hull.</summary>
    const float LeastReach = 6;

    /// <summary>What is left is the foot of the steepest cliffs.</summary>
    const double ToleratedShare = 0.025;

    static int SolidMask => MiscTools.GetLayerMask(Layer.Key.Default);

    [Fact]
    public void On_every_map_the_camera_has_room_behind_the_own_tank() =>
        Isolated.Run(() =>
        {
            Layer.DefineAll();
            var camera = CameraRig.Build().Require<GroundCamera>();
            SceneObject[] vehicles = [.. BakedModels.VehicleNames.Select(BakedModels.Vehicle)];
            var random = new Random(1);
            foreach (string name in BakedMap.SceneNames)
            {
                var map = new BakedMap(name);
                var root = map.Build().Spawn();
                float[] reaches =
                [
                    .. Stands(map)
                        .SelectMany(stand => Enumerable.Repeat(stand, ViewsFromEachStand))
                        .Select(stand => ReachAt(camera, vehicles[random.Next(vehicles.Length)], stand, random)),
                ];
                int cramped = reaches.Count(reach => reach < LeastReach);
                Assert.True(
                    cramped < reaches.Length * ToleratedShare,
                    $"{name}: {cramped} of {reaches.Length} views are cramped."
                );
                root.DestroyNow();
            }
        });

    /// <summary>Places near something solid where a hull fits, which is nearer to walls than bots drive.</summary>
    static IEnumerable<Vector3> Stands(BakedMap map)
    {
        Vector3[] steps = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];
        for (float x = -120; x < 120; x += GridStep)
        for (float z = -120; z < 120; z += GridStep)
        {
            var stand = map.Ground.Heights.PointAt(x, z);
            if (
                steps.Any(step => map.Navigation.IsOpen(stand + step))
                && Casts.AnyWithin(stand, 14, SolidMask, triggers: false)
                && !Casts.AnyWithin(stand + Vectors.Up * HalfHullWidth, HalfHullWidth, SolidMask, triggers: false)
            )
                yield return stand;
        }
    }

    /// <summary>How far behind its pivot the camera comes to rest at a random heading and tilt.</summary>
    static float ReachAt(GroundCamera camera, SceneObject vehicle, Vector3 stand, Random random)
    {
        var pivot = vehicle.Descendant("CameraEndPoint")!.Position;
        var tilts = camera.clampRangeForVerticalView;
        float tilt = MathF.Asin(float.Lerp(tilts.X, tilts.Y, random.NextSingle())) * Maths.ToDegrees;
        var arm = Rotations.Euler(-tilt, random.Next(360), 0).Turn(vehicle.Descendant("ForCamera")!.Position - pivot);
        foreach (int mask in (int[])[SolidMask, MiscTools.GetLayerMask(Layer.Key.Terrain)])
        {
            if (
                Casts.Sphere(pivot + stand, camera.sphereCastRadius, arm, out var hit, arm.Length(), mask, false)
                && !hit.SceneObject.CompareTag(Tag.Key.IgnoreCameraCollision)
            )
                return hit.Distance;
        }
        return arm.Length();
    }
}
