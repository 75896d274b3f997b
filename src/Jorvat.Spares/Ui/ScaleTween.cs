/*
 * ButtonDown resets the scale and schedules StartAnimation, whose routine moves the scale to
 * onDownScale and back within twice tweenDuration. With no duration, the object simply takes
 * onDownScale.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Makes the object look pressed for a moment when it appears, and on request.</summary>
public sealed class ScaleTween : Component
{
    public Vector3 onDownScale = new(0.9f);
    public float tweenDuration = 0.1f;
    public float startDelay;

    Vector3 onUpScale;
    Routine? pulse;

    public void ButtonDown()
    {
        pulse?.Stop();
        SceneObject.LocalScale = tweenDuration <= 0 ? onDownScale : onUpScale;
        // Only the first pulse after an enabling waits for startDelay; later requests find a
        // routine in the field and start without it.
        if (tweenDuration > 0)
            CallLater(pulse is null ? startDelay : 0, StartAnimation);
    }

    public void StartAnimation()
    {
        // Several scheduled starts may arrive; this leaves a single routine writing the scale.
        pulse?.Stop();
        if (IsRunning)
            pulse = StartRoutine(Pulse());
    }

    protected override void OnCreated() => onUpScale = SceneObject.LocalScale;

    protected override void OnEnabled()
    {
        pulse = null;
        ButtonDown();
    }

    IEnumerator Pulse()
    {
        for (float elapsed = 0; elapsed < 2 * tweenDuration; elapsed += Time.UnscaledDelta)
        {
            SceneObject.LocalScale = Vectors.Lerp(onUpScale, onDownScale, Maths.PingPong(elapsed / tweenDuration, 1));
            yield return Wait.NextFrame;
        }
        // The last frame seldom falls exactly on the end.
        SceneObject.LocalScale = onUpScale;
    }
}
