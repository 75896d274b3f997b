/*
 * Plays a looping lesson in which two arrows, a hand and a circle fade in, the hand slides right,
 * and circle and hand fade out. Play shows the wrapper and starts the Swiping routine, which runs
 * Fade and MoveHand one after another until Stop ends it. A new Play stops the running routine
 * first, so two loops never move the same sprites.
 */
namespace Jorvat.Game.Onboarding;

/// <summary>A hand that swipes to the right, again and again. All its speeds are per frame.</summary>
public sealed class SwipeLessonAnimation : Component
{
    /// <summary>The share of a fade after which it counts as done.</summary>
    const float THRESHOLD = 0.99f;
    const float HAND_MOVE_LENGTH = 400;
    const float Pause = 0.5f;

    public required Sprite sprArrowLeft;
    public required Sprite sprArrowRight;
    public required Sprite sprHand;
    public required Sprite sprCircle;
    public required SceneObject handWrapper;
    public required SceneObject wrapper;
    public float fadingSpeed = 0.1f;
    public float handFadingRatio = 0.5f;
    public float circleFadingRatio = 2;
    public float moveSpeed = 1.25f;

    Routine? animationRoutine;

    public void Play()
    {
        wrapper.IsActive = true;
        animationRoutine?.Stop();
        animationRoutine = StartRoutine(Swiping());
    }

    public void Stop()
    {
        animationRoutine?.Stop();
        wrapper.IsActive = false;
    }

    protected override void OnCreated() => this.Listen(EventId.BattleTutorialSkipping, Stop);

    IEnumerator Swiping()
    {
        while (true)
        {
            yield return Fade(to: 1, ratio: 1, sprArrowLeft, sprArrowRight);
            yield return Wait.Seconds(Pause);
            yield return Fade(to: 1, handFadingRatio, sprHand);
            yield return Wait.Seconds(Pause);
            yield return Fade(to: 1, circleFadingRatio, sprCircle);
            yield return Wait.Seconds(Pause);
            yield return MoveHand();
            yield return Wait.Seconds(Pause);
            yield return Fade(to: 0, circleFadingRatio, sprCircle);
            yield return Fade(to: 0, handFadingRatio, sprHand);
            // The hand has faded out by now, so its jump back is not seen, and the next MoveHand
            // measures its end from here.
            handWrapper.LocalPosition = default;
        }
    }

    IEnumerator Fade(float to, float ratio, params Sprite[] sprites)
    {
        // Each frame covers a fixed share of the remaining way, so alpha nears the target without
        // reaching it, and the loop ends within 0.01. From 0 to 1 at speed 0.1 and ratio 1, 0.9^44
        // is below 0.01, hence 44 frames. Only the first sprite is tested.
        while (MathF.Abs(sprites[0].Alpha - to) > 1 - THRESHOLD)
        {
            foreach (var sprite in sprites)
                sprite.Alpha = float.Lerp(sprite.Alpha, to, Math.Clamp(fadingSpeed * ratio, 0, 1));
            yield return Wait.EndOfFrame;
        }
    }

    IEnumerator MoveHand()
    {
        // The end is fixed once, before the first step: 400 units at 1.25 a frame take 320 frames.
        for (var end = handWrapper.LocalPosition.X + HAND_MOVE_LENGTH; handWrapper.LocalPosition.X < end; )
        {
            handWrapper.LocalPosition += Vectors.Right * moveSpeed;
            yield return Wait.EndOfFrame;
        }
    }
}
