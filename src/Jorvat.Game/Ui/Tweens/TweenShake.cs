/*
 * Moves an object about the place it had at Init, in x and y alone. Each frame Swing gives a
 * direction by the chosen type, which is scaled by magnitude and by a damper that falls to 0.
 */
namespace Jorvat.Game.Ui;

/// <summary>Shakes the object about its place, and lets the shaking die away.</summary>
public sealed class TweenShake : TweenBase
{
    public enum AnimationType
    {
        Perlin,
        Random,
        Periodic,
    }

    public AnimationType animationType;
    public float duration = 0.5f;
    public float speed = 5;
    public float magnitude = 10;

    Vector3 startPosition;

    protected override void OnInit() => startPosition = SceneObject.LocalPosition;

    protected override void OnSetToInitialState() => SceneObject.LocalPosition = startPosition;

    protected override bool IsParametersValid() => duration > 0;

    protected override IEnumerator Animate()
    {
        // Random starting phases keep two shakes from following the same path.
        Vector3 phases = new(Phase(), Phase(), Phase());
        for (float elapsed = 0; elapsed < duration; )
        {
            // Time is added before it is used, so the last step reaches a share of at least 1,
            // where the damper is 0 and the object is back in place.
            elapsed += Time.Delta;
            var share = elapsed / duration;
            // Perlin fades over the second half, the others over the last quarter: at a share of
            // 0.75 the damper is 0.5 for Perlin and still 1 for the rest.
            var damper = 1 - Maths.Clamp01(animationType == AnimationType.Perlin ? 2 * share - 1 : 4 * share - 3);
            // Speed is the phase covered in the whole duration, not per second.
            SceneObject.LocalPosition =
                startPosition + new Vector3(Swing(phases + new Vector3(share * speed)) * magnitude * damper, 0);
            yield return Wait.NextFrame;
        }

        static float Phase() => Rng.Range(-1000f, 1000f);
    }

    Vector2 Swing(Vector3 phases) =>
        animationType switch
        {
            AnimationType.Perlin => 2 * new Vector2(Maths.PerlinNoise(phases.Z, 0), Maths.PerlinNoise(0, phases.Z))
                - Vector2.One,
            AnimationType.Random => 2 * new Vector2(Rng.Value, Rng.Value) - Vector2.One,
            AnimationType.Periodic => new(MathF.Sin(phases.X), MathF.Cos(phases.Y)),
            _ => default,
        };
}
