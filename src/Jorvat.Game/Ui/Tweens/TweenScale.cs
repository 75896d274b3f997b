/*
 * Pulses an object's scale from the one found at Init to tweenScale and back. The target is a
 * scale of its own, not a factor on the first.
 */
namespace Jorvat.Game.Ui;

/// <summary>One pulse: the object grows and shrinks back.</summary>
public sealed class TweenScale : TweenBase
{
    public Vector3 tweenScale = new(1.2f, 1.2f, 1);
    public float tweenDuration = 0.5f;

    Vector3 startScale;
    float tweenHalfDuration;

    protected override void OnInit()
    {
        startScale = SceneObject.LocalScale;
        // Taken once, so a later change of tweenDuration does not alter the pulse's length.
        tweenHalfDuration = tweenDuration / 2;
    }

    protected override void OnSetToInitialState() => SceneObject.LocalScale = startScale;

    protected override bool IsParametersValid() => tweenDuration > 0;

    protected override IEnumerator Animate()
    {
        for (float elapsed = 0; elapsed < 2 * tweenHalfDuration; elapsed += Time.Delta)
        {
            // With a duration of 0.5, a start of 1 and a target of 1.2, the scale is 1.1 at 0.125
            // seconds, 1.2 at 0.25 and 1.1 again at 0.375.
            SceneObject.LocalScale = Vectors.Lerp(
                startScale,
                tweenScale,
                Maths.PingPong(elapsed / tweenHalfDuration, 1)
            );
            yield return Wait.NextFrame;
        }
    }
}
