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

    readonly GroundCamera camera = CameraRig.Build().Require<GroundCamera>();
    readonly SceneObject[] vehicles = [.. BakedModels.VehicleNames.Select(BakedModels.Vehicle)];
    readonly Random random = new(1);

    /// <summary>The share of a map's places and headings at which the ground pushes the camera that close.</summary>
    /// <param name="map">The one that stands in the scene.</param>
    public double CrampedShare(BakedMap map)
    {
        Vector3[] stands = [.. Stands(map).SelectMany(stand => Enumerable.Repeat(stand, Headings))];
        return (double)stands.Count(stand => RoomAt(stand) < LeastShare) / stands.Length;
    }

    /// <summary>Wherever a hull fits, which is nearer to cliffs than bots drive.</summary>
    static IEnumerable<Vector3> Stands(BakedMap map)
    {
        Vector3[] steps = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];
        var (origin, size) = (map.Ground.Heights.Origin, map.Ground.Heights.Size);
        for (float x = 0; x < size.X; x += GridStep)
        for (float z = 0; z < size.Y; z += GridStep)
        {
            var stand = map.Ground.Heights.PointAt(origin.X + x, origin.Y + z);
            if (steps.Any(step => map.Navigation.IsOpen(stand + step)))
                yield return stand;
        }
    }

    /// <summary>The share of its distance that the camera keeps at a random heading and tilt.</summary>
    float RoomAt(Vector3 stand)
    {
        var vehicle = vehicles[random.Next(vehicles.Length)];
        var pivot = vehicle.Descendant("CameraEndPoint")!.Position;
        var tilts = camera.clampRangeForVerticalView;
        float tilt = MathF.Asin(float.Lerp(tilts.X, tilts.Y, random.NextSingle())) * Maths.ToDegrees;
        var arm = Rotations.Euler(-tilt, random.Next(360), 0).Turn(vehicle.Descendant("ForCamera")!.Position - pivot);
        float length = arm.Length();
        int ground = MiscTools.GetLayerMask(Layer.Key.Terrain);
        if (!Casts.Sphere(pivot + stand, camera.sphereCastRadius, arm / length, out var hit, length, ground))
            return 1;
        float reach = Vector3.Dot(hit.Point - pivot - stand, arm / length) - camera.correctCamDistance;
        return MathF.Max(reach, 0) / length;
    }
}
