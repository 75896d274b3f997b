/*
 * Turns a finger's path into the axes and draws the single-axis track under it. Begin fixes the
 * start point and the size of the work zone, Move sets the axes from the drag or its speed, and
 * FadeOut starts the disappearance that Fade carries on each frame. Points are in interface units,
 * so the caller divides screen positions by PixelsPerUnit first.
 */
namespace Jorvat.Game.Controls;

public sealed partial class FloatSpeedXYJoystick
{
    const float ZoneHeightShare = 0.7f;

    /// <summary>The track and the knob that appear under the finger.</summary>
    public required DrawGroup oneAxis;
    public required Sprite backCircleOneAxis;
    public required Sprite frontButtonOneAxis;

    /// <summary>The drag, in interface units, for full deflection at the lowest sensitivity.</summary>
    public float workZoneInPixX = 120;

    /// <summary>Change of opacity per second.</summary>
    public float transparencySpeed = 5;

    readonly RunningMedian speeds = new();
    Vector2 axisXY,
        workZone,
        startPos,
        lastPos;
    /// <summary>
    /// 1 fades in, -1 fades out, 0 rests.
    /// </summary>
    int fadeDirection;

    public float AxisX
    {
        get => UsedTurretJoystickType == TypeJoystick.floatingY ? 0 : axisXY.X;
        set => axisXY.X = Math.Clamp(value, -1, 1);
    }

    public float AxisY
    {
        get => UsedTurretJoystickType == TypeJoystick.floatingY ? 0 : axisXY.Y;
        set => axisXY.Y = Math.Clamp(value, -1, 1);
    }

    void Begin(Vector2 point)
    {
        // The speed is that of this finger: the leap from where the last one lifted must not jerk the turret.
        startPos = lastPos = point;
        speeds.Clear();
        // The lower bound keeps the zone above zero, since Move divides by it. At 0.25 and the
        // default width the zone is 120 by 84 units.
        var sensitivity = Math.Clamp(BattleSettings.Instance?.TurretRotationSensitivity ?? 0.5f, 0.25f, 1);
        workZone = workZoneInPixX * 4 * sensitivity * new Vector2(1, ZoneHeightShare);
        HideVisuals();
        if (UsedTurretJoystickType is not (TypeJoystick.floatingX or TypeJoystick.floatingY))
            return;
        oneAxis.SceneObject.IsActive = true;
        oneAxis.SceneObject.Position = SceneObject.GetAbove<UiCamera>()!.ScreenToWorld(point * UiCamera.PixelsPerUnit);
        var reach =
            UsedTurretJoystickType == TypeJoystick.floatingX ? workZone with { Y = 0 } : workZone with { X = 0 };
        // Along the axis in use, the knob's centre can travel the full reach to both sides, with
        // room for the knob itself.
        backCircleOneAxis.Size = 2 * reach + frontButtonOneAxis.Size;
        frontButtonOneAxis.SceneObject.LocalPosition = default;
        fadeDirection = 1;
    }

    void Move(Vector2 point)
    {
        var reach = (point - startPos) / workZone;
        switch (UsedTurretJoystickType)
        {
            // A frame of zero length matches no case, so the axis keeps its value and nothing is
            // divided by zero. With a zone 240 wide, 2.4 units in 0.02 s are 120 units per second,
            // a sample of 0.5.
            case TypeJoystick.speed when Time.Delta > 0:
                AxisX = speeds.Add((point.X - lastPos.X) / Time.Delta / workZone.X);
                break;
            case TypeJoystick.floatingX:
                AxisX = reach.X;
                break;
            case TypeJoystick.floatingY:
                AxisY = reach.Y;
                break;
            case TypeJoystick.floating:
                AxisX = reach.X;
                AxisY = reach.Y;
                break;
        }
        lastPos = point;
        // The axes are clamped, so the knob stops at the end of the track when the finger goes
        // further.
        frontButtonOneAxis.SceneObject.LocalPosition = new(axisXY * workZone, 0);
    }

    void HideVisuals()
    {
        oneAxis.SceneObject.IsActive = false;
        oneAxis.Alpha = 0;
        fadeDirection = 0;
    }

    void FadeOut()
    {
        oneAxis.Alpha = 1;
        fadeDirection = -1;
    }

    void Fade()
    {
        if (fadeDirection == 0)
            return;
        oneAxis.Alpha = Maths.Clamp01(oneAxis.Alpha + Time.Delta * transparencySpeed * fadeDirection);
        if (oneAxis.Alpha is 0 or 1)
            fadeDirection = 0;
    }
}
