using Jorvat.Game.Battle;
using Jorvat.Game.Onboarding;

namespace Jorvat.Scenes.Onboarding;

/// <summary>
/// Shows the way from the own vehicle to the lesson's target on a dial tilted towards the viewer.
/// The lesson's arrow itself hangs over the vehicle, where it would turn round before a near target is reached, and
/// seen end-on, straight ahead and straight behind would look alike. The dial is small and fixed close to the eye,
/// where no wall can hide it, between the tutor's panel and the sight.
/// </summary>
public sealed class CompassTilt : Component
{
    const float DegreesOfTilt = 70;

    /// <summary>Shares of half the screen's height.</summary>
    const float Elevation = 0.56f,
        Size = 0.11f;

    /// <summary>The share of a turn that is made good in a second, about.</summary>
    const float Haste = 6;

    Vector3 way;

    public required SceneObject Needle { get; init; }

    protected override void OnEnabled()
    {
        Needle.IsActive = true;
        way = default;
    }

    protected override void OnDisabled() => Needle.IsActive = false;

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { SceneObject: var eye } camera)
            return;
        if (Needle.Parent != eye)
            Needle.SetParent(eye);
        FollowTarget();
        var halfHeight = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        var heading = Vectors.SignedAngle(eye.Forward with { Y = 0 }, way, Vectors.Up);
        Needle.LocalPosition = new(0, halfHeight * Elevation, 1);
        Needle.LocalScale = new(halfHeight * Size);
        Needle.LocalRotation = Rotations.About(Vectors.Right, -DegreesOfTilt) * Rotations.About(Vectors.Up, heading);
    }

    void FollowTarget()
    {
        if (BattleTutorial.Instance?.ArrowTarget is not { } target || BattleController.MyVehicle is not { } own)
            return;
        var straight = (target.Position - own.SceneObject.Position) with { Y = 0 };
        if (straight.LengthSquared() < 1)
            return;
        straight = Vector3.Normalize(straight);
        way = way == default ? straight : Vector3.Lerp(way, straight, Maths.Clamp01(Time.Delta * Haste));
    }
}
