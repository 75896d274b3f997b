using Jorvat.Game.Scores;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hangar;

// The orbit, and how the player turns and zooms it.
public sealed partial class HangarCameraController
{
    public int minXAngle;
    public int maxXAndle = 87;
    public int zoomSpeed = 1;
    public int swipeSpeedQualifier = 3;

    /// <summary>Degrees a second: x is pitch, y is yaw.</summary>
    public Vector2 defaultRotationSpeed = new(0, 10);

    Vector2 rotationSpeed;
    Vector2 idleRotationSpeed;
    float camBeforeZoomZPos;
    float initialZoomFingersDist;
    bool isDragged;
    bool isDragOurs;

    /// <summary>Spins the orbit as a drag at that speed would, and lets it idle on in the same direction.</summary>
    public void SetRotationSpeed(Vector2 delta)
    {
        rotationSpeed = new(-delta.Y, delta.X);
        idleRotationSpeed.Y = Maths.Sign(delta.X) * defaultRotationSpeed.Y;
    }

    internal void Rotate()
    {
        var angles = SceneObject.Angles;
        var turned = angles.XY() + rotationSpeed * Time.Delta;
        SceneObject.Angles = new(HelpTools.ClampAngle(turned.X, minXAngle, maxXAndle), turned.Y, 0);
    }

    internal void ApproximateToDefaultRotationSpeed() =>
        rotationSpeed = Vector2.Lerp(rotationSpeed, idleRotationSpeed, Maths.Clamp01(Time.Delta));

    internal void ManualControl()
    {
        ApproximateToDefaultRotationSpeed();
        NoteDrag();
        if (ScoresPage.IsScrolling)
            return;

        if (Touches.Count == 2)
            Pinch(Touches.All[0], Touches.All[1]);
        else if (Touches.Count == 1 && Touches.All[0] is { Phase: TouchPhase.Moved or TouchPhase.Stationary } finger)
            Swipe(finger.Position, finger.Movement);
        else if (Touches.Count == 0 && Mouse.IsHeld(MouseButton.Left))
            Swipe(Mouse.Position, Mouse.Movement);

        if (Mouse.Wheel != 0 && IsFree(Mouse.Position))
            ZoomTo(Depth + Mouse.Wheel * zoomSpeed);
    }

    /// <summary>A list's row or a slider that is dragged off its panel does not turn the hall.</summary>
    void NoteDrag()
    {
        var wasDragged = isDragged;
        isDragged = Touches.Count > 0 || Mouse.IsHeld(MouseButton.Left);
        if (isDragged && !wasDragged)
            isDragOurs = IsFree(Touches.Count > 0 ? Touches.All[0].Position : Mouse.Position);
    }

    void Swipe(Vector2 position, Vector2 movement)
    {
        if (isDragOurs && IsFree(position))
            SetRotationSpeed(InNativeUnits(movement) * swipeSpeedQualifier);
    }

    void Pinch(Touch first, Touch second)
    {
        SetRotationSpeed(default);
        var spread = InNativeUnits(first.Position - second.Position).Length();
        if (first.Phase == TouchPhase.Began || second.Phase == TouchPhase.Began)
        {
            camBeforeZoomZPos = Depth;
            initialZoomFingersDist = spread;
        }
        else if (
            !first.IsOver
            && !second.IsOver
            && (first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved)
        )
            ZoomTo(camBeforeZoomZPos - 2 * maxCameraZoomZ * (spread - initialZoomFingersDist) / UiCamera.NativeSize.X);
    }

    void ZoomTo(float depth) => Depth = Maths.Clamp(depth, minCameraZoomZ, maxCameraZoomZ);

    // Panels come and go with the pages, and all of them take presses: what is left belongs to the camera.
    static bool IsFree(Vector2 pixel) => UiTree.ItemAt(pixel) == null;

    static Vector2 InNativeUnits(Vector2 pixels) => pixels * UiCamera.NativeSize / Screen.Size;
}
