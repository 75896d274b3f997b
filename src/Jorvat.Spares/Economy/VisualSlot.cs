/*
 * Spins three reels and pulls a handle by tweening the rotation of each part through TurnTo. A
 * click turns the handle, starts the reels and schedules the handle's return. The three fields
 * hold the tweens of the latest spin, so that the next one can end them before it starts.
 */
namespace Jorvat.Spares.Economy;

/// <summary>A slot machine for show: a handle and three reels that always stop on the same symbols.</summary>
public sealed class VisualSlot : Component
{
    const float HandleSeconds = 0.5f;
    const float SettleSeconds = 2;

    /// <summary>The symbol in view at each angle of a reel.</summary>
    public readonly Dictionary<int, string> slotsPosition = new()
    {
        [0] = "grape",
        [40] = "cherry",
        [85] = "bar",
        [120] = "watermelon",
        [166] = "star",
        [200] = "seven",
        [240] = "plum",
        [280] = "lemon",
        [323] = "orange",
    };

    public required SceneObject handle;
    public required SceneObject wheelLeft;
    public required SceneObject wheelCenter;
    public required SceneObject wheelRight;

    Tween? left;
    Tween? center;
    Tween? right;

    public bool InProcces { get; private set; }

    public void OnClick()
    {
        if (InProcces)
            return;
        Log.Error("Клик прошёл");
        TurnTo(handle, 90, HandleSeconds);
        InProcces = true;
        RotateWheels();
        // The delay equals the handle's turning time, so it starts back when it is due to reach 90
        // degrees.
        CallLater(HandleSeconds, ReverseHandle);
    }

    public void ReverseHandle() => TurnTo(handle, 0, HandleSeconds);

    public void RotateWheels()
    {
        Log.Info($"{wheelLeft.LocalRotation}");
        // Old tweens must end before the reset below, or one still running would write its own
        // angle over it.
        StopWheels();
        // Starting from 0 gives each spin the same path, rather than one that begins where the
        // last spin rested.
        wheelLeft.LocalRotation = wheelCenter.LocalRotation = wheelRight.LocalRotation = Quaternion.Identity;
        // Each target is ten full turns plus a rest: 3640 - 3600 = 40 shows "cherry", 3685 leaves
        // 85 for "bar" and 3720 leaves 120 for "watermelon". The reels stop in the order left,
        // right, centre, one second apart.
        left = TurnTo(wheelLeft, 3640, 7);
        right = TurnTo(wheelRight, 3685, 8);
        center = TurnTo(wheelCenter, 3720, 9);
        ResetProgress();
    }

    public void StopWheels()
    {
        left?.Kill();
        right?.Complete();
        center?.Complete();
    }

    public void GoToEndPosition()
    {
        // These are the spin's targets without the ten turns, so the reels settle on the same
        // symbols; a change to one set needs the same change in the other.
        TurnTo(wheelLeft, 40, SettleSeconds);
        TurnTo(wheelRight, 85, SettleSeconds);
        TurnTo(wheelCenter, 120, SettleSeconds);
    }

    public void ResetProgress() => InProcces = false;

    /// <summary>About the part's own x axis; more than a full turn is fine.</summary>
    static Tween TurnTo(SceneObject part, float degrees, float seconds) =>
        Tween
            .To(
                () => float.RadiansToDegrees(2 * MathF.Atan2(part.LocalRotation.X, part.LocalRotation.W)),
                angle => part.LocalRotation = Rotations.About(Vector3.UnitX, angle),
                degrees,
                seconds
            )
            .OwnedBy(part);
}
