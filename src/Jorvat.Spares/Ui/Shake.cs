/*
 * Adds a turn about the forward axis with each share, 0.1 being one degree; Reset returns to the
 * remembered rotation.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Tilts an object and brings it back.</summary>
public sealed class Shake : SwingAnimation
{
    const float Degrees = 10;

    Quaternion startRot;

    public override void Reset() => Target.Rotation = startRot;

    protected override void Remember() => startRot = Target.Rotation;

    protected override void Advance(float share) => Target.Turn(Vectors.Forward, share * Degrees);
}
