/*
 * Moves the target vertically from its remembered local position, at most 10 units to the side
 * that Direction gives.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Lifts an object a little and lets it down again.</summary>
public sealed class Bounce : SwingAnimation
{
    const float Reach = 10;

    Vector3 startPos;

    public override void Reset() => Target.LocalPosition = startPos;

    protected override void Remember() => startPos = Target.LocalPosition;

    protected override void Advance(float share)
    {
        // With Direction -1, an offset of -4 and a share of -0.2 give 6, hence a new offset of -6.
        var way = (Target.LocalPosition.Y - startPos.Y + share * Reach) * Direction;
        Target.LocalPosition = startPos + Vectors.Up * Maths.Clamp(way, 0, Reach) * Direction;
    }
}
