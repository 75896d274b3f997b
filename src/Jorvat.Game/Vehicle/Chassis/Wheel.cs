/*
 * Keeps spin angle, steering value and lift apart and builds the pose of its object from them.
 * Spin and Turn store theirs and call Show, which writes the local rotation at once; Damp only
 * sets up a bounce, which OnFrame plays by moving the local position.
 */
namespace Jorvat.Game.Vehicle;

/// <summary>A tyre that spins, steers and bounces.</summary>
public sealed class Wheel : Component
{
    /// <summary>Full steering, a quarter turn, shows as 35 degrees.</summary>
    const float STEERING_RATIO = 35 / 90f;
    const float LeastTurn = 0.01f;

    [Flags]
    public enum Mode
    {
        Undefined = 0,
        Driven = 1,
        Driving = 2,
        Turning = 4,
        All = Driven | Driving,
    }

    public Collider? collider;
    public Mode mode = Mode.Driven;

    Vector3 startPosition;
    bool isDamping;
    float dampThreshold;
    float dampSpeed;
    float pullSpeed;
    float lift;
    float storedTurnValue;
    float spinAngle;

    /// <summary>Rises by that length and sinks back; the speeds are lengths per second.</summary>
    public void Damp(float length, float dampSpeed, float pullSpeed)
    {
        isDamping = true;
        dampThreshold = length;
        this.dampSpeed = dampSpeed;
        this.pullSpeed = pullSpeed;
    }

    /// <summary>From -1, fully left, to 1.</summary>
    public void Turn(float value)
    {
        // Compared with the last value stored, not the last received, so small changes add up
        // until they reach 0.01.
        if (MathF.Abs(value - storedTurnValue) < LeastTurn)
            return;
        storedTurnValue = value;
        Show();
    }

    public void Spin(float degrees)
    {
        spinAngle = Maths.Wrap(spinAngle + degrees, 360);
        Show();
    }

    protected override void OnStarted() => startPosition = SceneObject.LocalPosition;

    protected override void OnFrame()
    {
        if (!isDamping && lift == 0)
            return;
        var speed = dampThreshold * (isDamping ? dampSpeed : pullSpeed);
        // With length 0.04 and speeds 8 and 4 it rises by 0.32 a second, reaching the top in 0.125
        // s, and sinks in 0.25 s.
        lift = Maths.MoveTowards(lift, isDamping ? dampThreshold : 0, speed * Time.Delta);
        isDamping &= lift < dampThreshold;
        SceneObject.LocalPosition = startPosition + Vectors.Up * lift;
    }

    void Show()
    {
        // An input of 0.5 gives 30 degrees, shown as about 11.7; the clamp keeps Asin within its
        // domain.
        var steering = (mode & Mode.Turning) == 0 ? 0 : MathF.Asin(Maths.Clamp(storedTurnValue, -1, 1));
        SceneObject.LocalRotation = Rotations.Euler(spinAngle, steering * Maths.ToDegrees * STEERING_RATIO, 0);
    }
}
