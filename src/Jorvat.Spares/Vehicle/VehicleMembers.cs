using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class VehicleMembers
{
    extension(VehicleController controller)
    {
        public void SetContiniousFire() => controller.continuousFire = controller.primaryShellInfo.continuousFire;

        public bool IsSeenByCamera => controller.Renderer is { IsVisible: true };
        public float CurrentSpeedRatio => controller.maxSpeed > 0 ? controller.CurrentSpeed / controller.maxSpeed : 0;
        public bool IsMaster => Multiplayer.IsReady && Multiplayer.Room?.Master.ActorNumber == controller.data.playerId;
    }

    extension(TankControllerKQ tank)
    {
        /// <summary>Where a point of the screen meets the level of the vehicle.</summary>
        public bool FromScreenToWorldCoord(Vector2 flatPos, out Vector3 pos)
        {
            var ray = Camera.Main?.ScreenToRay(flatPos) ?? default;
            var distance = (tank.SceneObject.Position.Y - ray.Origin.Y) / ray.Direction.Y;
            var meets = float.IsFinite(distance) && distance >= 0;
            pos = meets ? ray.At(distance) : default;
            return meets;
        }
    }

    extension(AimPointInfo info)
    {
        public bool IsEmpty => info.target == null;
    }

    extension(TurretController)
    {
        /// <summary>Takes the points in turn, for weapons with several muzzles.</summary>
        public static SceneObject GetNextShootPoint(IReadOnlyList<SceneObject> points, ref int index)
        {
            var point = points[index];
            index = (index + 1) % points.Count;
            return point;
        }
    }

    extension(ShellItem item)
    {
        public AudioClip? ShotSound => item.shotSounds.Length > 0 ? Rng.Pick(item.shotSounds) : item.shotSound;
    }
}
