using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Rendering;
using Jorvat.Game.Battle;
using Jorvat.Game.Foundation;
using Jorvat.Game.Hud;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Bench;

/// <summary>Tells how well a player sees his own tank: whether it is in the picture, and whether the camera jumps.</summary>
sealed class CameraTally
{
    const int FramesBetweenLooks = 5;

    /// <summary>Along each edge of the tank's box.</summary>
    const int Points = 3;

    /// <summary>In a single frame. Neither driving nor turning moves the camera nearly as fast.</summary>
    const float JumpMetres = 0.75f;

    int frames;
    int hiddenLooks;
    bool isJumping;
    float? lastDistance;

    /// <summary>The share of the looks in which less than half of the tank was visible.</summary>
    public double HiddenPercent => 100.0 * hiddenLooks * FramesBetweenLooks / frames;
    public int Jumps { get; private set; }

    /// <summary>Counts one frame, if the camera follows the living own tank.</summary>
    public void Add()
    {
        if (
            BattleController.MyVehicle is not { IsAvailable: true } own
            || BattleCamera.Instance is not { IsZoomed: false } camera
            || camera.VehicleInView != own
        )
        {
            lastDistance = null;
            return;
        }
        CountJump(Vector3.Distance(camera.Cam.SceneObject.Position, camera.SceneObject.Position));
        if (frames++ % FramesBetweenLooks == 0 && !(own.IsVisible && ShowsHalfOf(own, camera)))
            hiddenLooks++;
    }

    static bool ShowsHalfOf(VehicleController own, BattleCamera camera)
    {
        var eye = camera.Cam.SceneObject.Position;
        var ground = MiscTools.GetLayerMask(Layer.Key.Terrain);
        if (Casts.Ray(eye, Vectors.Up, out _, mask: ground))
            return false;

        var seen = 0;
        for (var i = 0; i < Points * Points * Points; i++)
        {
            var share = new Vector3(i % Points, i / Points % Points, i / Points / Points) / (Points - 1);
            var box = own.BodyMeshBounds.Grown(-0.2f);
            var point = own.SceneObject.ToWorldPoint(box.Min + box.Size * share);
            var isInPicture = camera.Cam.WorldToViewport(point) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
            seen += isInPicture && IsInSight(eye, point, own.OthersLayerMask | ground) ? 1 : 0;
        }
        return seen * 2 >= Points * Points * Points;
    }

    /// <summary>Of the scenery only what is drawn counts, which is not all that is solid.</summary>
    static bool IsInSight(Vector3 eye, Vector3 point, int mask) =>
        !Casts.Line(eye, point, out _, mask, triggers: false) && ClearView.All[0].IsClear(eye, point);

    void CountJump(float distance)
    {
        var jumped = MathF.Abs(distance - (lastDistance ?? distance)) > JumpMetres;
        Jumps += jumped && !isJumping ? 1 : 0;
        isJumping = jumped;
        lastDistance = distance;
    }
}
