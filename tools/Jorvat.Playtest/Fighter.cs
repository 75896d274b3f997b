using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Navigation;
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Playtest;

/// <summary>Plays a battle as a player would: it looks at the world, but touches only keys and mouse.</summary>
public sealed class Fighter : IDisposable
{
    /// <summary>With an enemy in the sight this near, it stands and shoots.</summary>
    const float DuelRange = 45;
    const float CornerReach = 2.5f;
    const float ReplanInterval = 1;
    const float StuckAfter = 4;
    const float BackingTime = 1.3f;

    /// <summary>Whoever gets stuck twice within this distance backs away further, and to the side.</summary>
    const float SnagSize = 8;

    readonly NavigationPath path = new();
    readonly HashSet<Key> held = [];
    int corner;
    float replanAt;
    float backUntil;
    (Vector3 Place, float Time) lastProgress;
    (Vector3 Place, int Times) snag;
    bool isTriggerDown;

    /// <summary>Decides what to press in the coming frame. Without a destination it seeks an enemy.</summary>
    public void Act(Vector3? destination = null)
    {
        var own = BattleController.MyVehicle;
        if (own == null || !own.IsAvailable || BattleGUI.IsWindowOnScreen)
        {
            Dispose();
            lastProgress.Time = Time.Now;
            return;
        }
        // With nobody to fight it roams the middle of the map, or it would be thrown out for idling.
        var goal = destination ?? ChooseEnemy(own)?.SceneObject.Position ?? Map.MapCenterPos;
        Aim(own, goal);
        SetTrigger(!isTriggerDown && own.Target != null && own.GetWeapon(ShellType.Usual).IsReady);
        Drive(own, goal);
    }

    /// <summary>Lets go of everything.</summary>
    public void Dispose()
    {
        foreach (var key in held)
            InputQueue.SetKey(key, false);
        held.Clear();
        SetTrigger(false);
    }

    static VehicleController? ChooseEnemy(VehicleController own) =>
        own.Target is { IsAvailable: true } aimed
            ? aimed
            : BattleController
                .allVehicles.Values.Where(other => other.IsAvailable && other != own)
                .Where(other => !StaticContainer.AreFriends(own, other))
                .MinBy(other => Vector3.DistanceSquared(other.SceneObject.Position, own.SceneObject.Position));

    /// <summary>The degrees by which something must turn right to face a point.</summary>
    static float Bearing(Vector3 forward, Vector3 way) =>
        Vectors.SignedAngle(forward with { Y = 0 }, way with { Y = 0 }, Vectors.Up);

    void Aim(VehicleController own, Vector3 point)
    {
        const float MostDegreesInAFrame = 6;
        var way = point - own.Turret.Position;
        if (BattleCamera.Instance is { IsMouseControlled: true, IsZoomed: false } camera)
        {
            var degrees = Math.Clamp(
                Bearing(camera.SceneObject.Forward, way),
                -MostDegreesInAFrame,
                MostDegreesInAFrame
            );
            InputQueue.MoveMouse(Mouse.Position, new(degrees / camera.DegreesPerAxis / BattleCamera.AxisPerPixel, 0));
        }
        else
            Steer(BindingActions.Default_Turret_Rotation, Bearing(own.Turret.Forward, way), slack: 1);
    }

    void SetTrigger(bool down)
    {
        if (down == isTriggerDown)
            return;
        isTriggerDown = down;
        if (BattleCamera.Instance is { IsMouseControlled: true })
            InputQueue.SetButton(MouseButton.Left, down);
        else
            InputQueue.SetKey(KeyOf(BindingActions.Default_Fire_Primary, AxisDirection.Positive), down);
    }

    void Drive(VehicleController own, Vector3 goal)
    {
        var place = own.SceneObject.Position;
        var duels = own.Target != null && Vector3.Distance(place, goal) < DuelRange;
        if (duels || Vector3.Distance(place, lastProgress.Place) > 2)
            lastProgress = (place, Time.Now);
        else if (Time.Now - lastProgress.Time > StuckAfter)
        {
            snag = (place, Vector3.Distance(place, snag.Place) < SnagSize ? snag.Times + 1 : 1);
            lastProgress.Time = backUntil = Time.Now + BackingTime * Math.Min(snag.Times, 4);
        }

        var bearing = duels ? 0 : Bearing(own.SceneObject.Forward, NextCorner(place, goal) - place);
        var throttle =
            Time.Now < backUntil ? -1
            : duels || MathF.Abs(bearing) > 30 ? 0
            : 1;
        Steer(BindingActions.Default_Move_Forward_Backward, throttle, slack: 0);
        float sideways =
            snag.Times < 2 ? 0
            : snag.Times % 2 == 0 ? 90
            : -90;
        Steer(BindingActions.Default_Turn_Left_Right, throttle < 0 ? sideways : bearing, slack: 8);
    }

    Vector3 NextCorner(Vector3 place, Vector3 goal)
    {
        if (Time.Now >= replanAt)
        {
            replanAt = Time.Now + ReplanInterval;
            corner = 0;
            Navigator.TryFindNearest(goal, 60, Navigator.AllAreas, out var end);
            Navigator.FindPath(place, end, Navigator.AllAreas, path);
        }
        while (corner < path.Corners.Count && Vector2.Distance(path.Corners[corner].XZ(), place.XZ()) < CornerReach)
            corner++;
        return corner < path.Corners.Count ? path.Corners[corner] : goal;
    }

    /// <summary>Holds the key that pushes an axis the way of the value, or none within the slack.</summary>
    void Steer(int action, float value, float slack)
    {
        Set(KeyOf(action, AxisDirection.Positive), value > slack);
        Set(KeyOf(action, AxisDirection.Negative), value < -slack);
    }

    void Set(Key key, bool down)
    {
        if (down ? held.Add(key) : held.Remove(key))
            InputQueue.SetKey(key, down);
    }

    static Key KeyOf(int action, AxisDirection direction) =>
        StoredBindings.TankKeys!.BindingsOf(action, direction).FirstOrDefault(binding => binding.Key != Key.None)?.Key
        ?? Key.None;
}
