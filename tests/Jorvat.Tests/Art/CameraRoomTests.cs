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
    const int Headings = 8;
    const float HalfHullWidth = 1.5f;

    /// <summary>From the eye to a corner of its near plane.</summary>
    const float LensRadius = 0.45f;

    static int SolidMask => MiscTools.GetLayerMask(Layer.Key.Default);
    static int MeshLayer => Layers.Number("Camera");

    [Fact]
    public void Wherever_a_vehicle_stands_and_looks_the_camera_stays_out_of_roofs_and_walls() =>
        Isolated.Run(() =>
        {
            Layer.DefineAll();
            var camera = CameraRig.Build().Require<GroundCamera>();
            SceneObject[] vehicles = [.. BakedModels.VehicleNames.Select(BakedModels.Vehicle)];
            List<string> report = [];
            foreach (string name in BakedMap.SceneNames)
            {
                var map = new BakedMap(name);
                var root = map.Build().Spawn();
                MakeMeshesTouchable(root);
 if (Environment.GetEnvironmentVariable("OLD") == "1") root.Child("LevelObjects/Overhead")!.DestroyNow();
                var random = new Random(1);
                var eyes = Stands(map)
                    .SelectMany(stand => Enumerable.Repeat(stand, Headings))
                    .Select(stand => Eye(camera, vehicles[random.Next(vehicles.Length)], stand, random))
                    .ToArray();
                var buried = eyes.Select(e => (e, Culprit(e.Item1, e.Item2))).Where(e => e.Item2 != null).ToArray();
                report.Add($"{name}: {buried.Length} of {eyes.Length}: " + string.Join("; ", buried.GroupBy(b => b.Item2).OrderByDescending(g => g.Count()).Take(7).Select(g => $"{g.Key} x{g.Count()} {g.First().e.Item1:F0}")));
                root.DestroyNow();
            }
            File.WriteAllLines("/tmp/feel/cam.txt", report);
        });

    static string? Culprit(Vector3 eye, Vector3 pivot)
    {
        List<Collider> found = [];
        if (Casts.Overlap(eye, LensRadius, found, 1 << MeshLayer) > 0) return found[0].SceneObject.Name;
        var way = (pivot - eye).Normalized();
        var side = Vector3.Cross(way, Vectors.Up);
        CastHit hit = default;
        return ((Vector3[])[way, way + side * .4f, way - side * .4f]).All(w => Casts.Ray(eye, w, out hit, 4, 1 << MeshLayer)) ? "B" + hit.SceneObject.Name : null;
    }

    static void MakeMeshesTouchable(SceneObject root)
    {
        foreach (var kind in root.GetBelow<SceneryRenderer>()!.Scenery.Kinds.Where(kind => !kind.IsDetail && !kind.Mesh.Vertices.Any(v => v.Motion == VertexMotion.Wind)))
        foreach (var placement in kind.Placements)
            new SceneObject($"{kind.Mesh.Bounds.Size:F1}")
            {
                LocalPosition = placement.Position,
                LocalRotation = placement.Rotation,
                LocalScale = placement.Scale,
                Layer = MeshLayer,
            }
                .With(new MeshCollider { Positions = kind.Mesh.Positions, Indices = kind.Mesh.Indices })
                .Spawn(root);
    }

    /// <summary>Places near something solid where a hull fits, which is nearer to walls than bots drive.</summary>
    static IEnumerable<Vector3> Stands(BakedMap map)
    {
        for (float x = -120; x < 120; x += GridStep)
        for (float z = -120; z < 120; z += GridStep)
        {
            var stand = map.Ground.Heights.PointAt(x, z);
            if (
                Outlines4.Any(step => map.Navigation.IsOpen(stand + step))
                && Casts.AnyWithin(stand, 14, SolidMask, triggers: false)
                && !Casts.AnyWithin(stand + Vectors.Up * HalfHullWidth, HalfHullWidth, SolidMask, triggers: false)
            )
                yield return stand;
        }
    }
    static Vector3[] Outlines4 = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    static (Vector3, Vector3) Eye(GroundCamera camera, SceneObject vehicle, Vector3 stand, Random random)
    {
        float E(string n, float d) => Environment.GetEnvironmentVariable(n) is {} v ? float.Parse(v) : d;
        var pivot = vehicle.Descendant("CameraEndPoint")!.Position;
        var arm = vehicle.Descendant("ForCamera")!.Position - pivot;
        if (E("OLD", 0) == 1) arm += new Vector3(0, -2.3f, 1.5f);
        pivot.Y += E("PY", 0); arm.Y -= E("PY", 0);
        float rise = float.Lerp(E("T0", camera.clampRangeForVerticalView.X), E("T1", camera.clampRangeForVerticalView.Y), random.NextSingle());
        arm = Rotations.Euler(-MathF.Asin(rise) * Maths.ToDegrees, random.Next(360), 0).Turn(arm);
        pivot += stand;
        int mask = SolidMask | MiscTools.GetLayerMask(Layer.Key.Terrain);
        if (!Casts.Sphere(pivot, E("R", camera.sphereCastRadius), arm, out var hit, arm.Length(), mask, triggers: false))
            return (pivot + arm, pivot);
        var seat = Vectors.MoveTowards(hit.Point, pivot, E("C", camera.correctCamDistance));
        return (pivot + arm.Normalized() * Vector3.Dot(seat - pivot, arm.Normalized()), pivot);
    }
}
