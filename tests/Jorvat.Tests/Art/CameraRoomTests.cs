using Jorvat.Game.Hud;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Tests.Art;

/// <summary>The camera is held off by colliders, but the player sees meshes: these must not stick out of those.</summary>
public class CameraRoomTests
{
    const float GridStep = 2.5f;
    const int ViewsFromEachStand = 8;
    const float HalfHullWidth = 1.5f;

    /// <summary>From the eye to a corner of its near plane.</summary>
    const float LensRadius = 0.45f;

    /// <summary>What is left are hulls half way up a boulder and turrets that touch an awning.</summary>
    const double ToleratedShare = 0.002;

    static int SolidMask => MiscTools.GetLayerMask(Layer.Key.Default);
    static int MeshLayer => Layers.Number("Camera");

    [Fact]
    public void On_every_map_the_camera_stays_out_of_roofs_and_walls() =>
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
                MakeMeshesTouchable(root);
                Ray[] views =
                [
                    .. Stands(map)
                        .SelectMany(stand => Enumerable.Repeat(stand, ViewsFromEachStand))
                        .Select(stand => AnyView(camera, vehicles[random.Next(vehicles.Length)], stand, random)),
                ];
                Vector3[] buried = [.. views.Where(IsBuried).Select(view => view.Origin)];
                Assert.True(
                    buried.Length < views.Length * ToleratedShare,
                    $"{name}: {buried.Length} of {views.Length} views are buried, as at {buried.FirstOrDefault()}."
                );
                root.DestroyNow();
            }
        });

    static bool IsBuried(Ray view)
    {
        var aside = Vector3.Cross(view.Direction, Vectors.Up) * 0.4f;
        Vector3[] looks = [view.Direction, view.Direction + aside, view.Direction - aside];
        return Casts.AnyWithin(view.Origin, LensRadius, 1 << MeshLayer)
            || looks.All(look => Casts.Ray(view.Origin, look, out _, 4, 1 << MeshLayer));
    }

    /// <summary>Plants are left out: they draw their foliage in as the camera nears.</summary>
    static void MakeMeshesTouchable(SceneObject root)
    {
        var kinds = root.GetBelow<SceneryRenderer>()!.Scenery.Kinds;
        foreach (var (mesh, placements, _) in kinds.Where(kind => !kind.IsDetail && !Sways(kind.Mesh)))
        foreach (var placement in placements)
            new SceneObject("Mesh")
            {
                LocalPosition = placement.Position,
                LocalRotation = placement.Rotation,
                LocalScale = placement.Scale,
                Layer = MeshLayer,
            }
                .With(new MeshCollider { Positions = mesh.Positions, Indices = mesh.Indices })
                .Spawn(root);

        static bool Sways(Mesh mesh) => mesh.Vertices.Any(vertex => vertex.Motion == VertexMotion.Wind);
    }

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

    /// <summary>Where the camera comes to rest at a random heading and tilt, and the way from there to its pivot.</summary>
    static Ray AnyView(GroundCamera camera, SceneObject vehicle, Vector3 stand, Random random)
    {
        var pivot = vehicle.Descendant("CameraEndPoint")!.Position;
        var tilts = camera.clampRangeForVerticalView;
        float tilt = MathF.Asin(float.Lerp(tilts.X, tilts.Y, random.NextSingle())) * Maths.ToDegrees;
        var arm = Rotations.Euler(-tilt, random.Next(360), 0).Turn(vehicle.Descendant("ForCamera")!.Position - pivot);
        pivot += stand;

        var back = arm.Normalized();
        var reach = arm.Length();
        int mask = SolidMask | MiscTools.GetLayerMask(Layer.Key.Terrain);
        if (Casts.Sphere(pivot, camera.sphereCastRadius, back, out var hit, reach, mask, triggers: false))
            reach = Vector3.Dot(Vectors.MoveTowards(hit.Point, pivot, camera.correctCamDistance) - pivot, back);
        return new(pivot + back * reach, -back);
    }
}
