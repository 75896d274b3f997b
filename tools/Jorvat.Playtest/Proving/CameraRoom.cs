using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Foundation;
using Jorvat.Game.Hud;
using Jorvat.Game.Tools;
using Jorvat.Scenes.Battle;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Playtest.Proving;

/// <summary>Tells where the ground leaves the battle's camera too little room behind the own tank.</summary>
public sealed class CameraRoom
{
    const float GridStep = 2.5f;
    const int Headings = 8;

    /// <summary>Of its distance. Any nearer, and the camera looks over the own tank.</summary>
    const float LeastShare = 0.5f;

    /// <summary>The height of the ground's normal where hulls begin to tip over, at 45 degrees.</summary>
    const float SteepestNormal = 0.707f;

    static readonly Vector3[] Steps = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    readonly GroundCamera camera = CameraRig.Build().Require<GroundCamera>();
    readonly SceneObject[] vehicles = [.. BakedModels.VehicleNames.Select(BakedModels.Vehicle)];
    readonly Random random = new(1);

    /// <summary>The share of a map's places and headings at which the ground pushes the camera that close.</summary>
    /// <param name="map">The one that stands in the scene.</param>
    public double CrampedShare(BakedMap map)
    {
        var heights = map.Ground.Heights;
        Vector3[] stands = [.. Stands(map).SelectMany(stand => Enumerable.Repeat(stand, Headings))];
        return (double)stands.Count(stand => RoomAt(stand, heights.NormalAt(stand.X, stand.Z)) < LeastShare)
            / stands.Length;
    }

    /// <summary>Wherever a hull fits, which is nearer to cliffs than bots drive, and from there as far up as it can drive.</summary>
    static HashSet<Vector3> Stands(BakedMap map)
    {
        var heights = map.Ground.Heights;
        HashSet<Vector3> stands = [];
        for (float x = 0; x < heights.Size.X; x += GridStep)
        for (float z = 0; z < heights.Size.Y; z += GridStep)
        {
            var stand = heights.PointAt(heights.Origin.X + x, heights.Origin.Y + z);
            if (Steps.Any(step => map.Navigation.IsOpen(stand + step)))
                stands.Add(stand);
        }
        var frontier = new Queue<Vector3>(stands);
        while (frontier.TryDequeue(out var stand))
        {
            foreach (var step in Steps)
            {
                var next = stand + step * GridStep;
                next.Y = heights.HeightAt(next.X, next.Z);
                var isClimbed = next.Y > stand.Y && heights.NormalAt(next.X, next.Z).Y > SteepestNormal;
                if (isClimbed && map.Navigation.Ground.Covers(next.X, next.Z) && stands.Add(next))
                    frontier.Enqueue(next);
            }
        }
        return stands;
    }

    /// <summary>The share of its distance that the camera keeps at a random heading and tilt of the view.</summary>
    float RoomAt(Vector3 stand, Vector3 up)
    {
        var vehicle = vehicles[random.Next(vehicles.Length)];
        var pivot = vehicle.Descendant("CameraEndPoint")!.Position;
        var tilts = camera.clampRangeForVerticalView;
        var tilt = MathF.Asin(float.Lerp(tilts.X, tilts.Y, random.NextSingle())) * Maths.ToDegrees;
        var view = Rotations.Euler(-tilt, random.Next(360), 0);
        var lean = GroundCamera.LeanOn(up, view.Turn(Vectors.Forward));
        var arm = (view * Rotations.Euler(-lean, 0, 0)).Turn(vehicle.Descendant("ForCamera")!.Position - pivot);
        var length = arm.Length();
        var ground = MiscTools.GetLayerMask(Layer.Key.Terrain);
        pivot = stand + Rotations.Between(Vectors.Up, up).Turn(pivot);
        if (!Casts.Sphere(pivot, camera.sphereCastRadius, arm / length, out var hit, length, ground))
            return 1;
        var reach = Vector3.Dot(hit.Point - pivot, arm / length) - camera.correctCamDistance;
        return MathF.Max(reach, 0) / length;
    }
}
