/*
 * Holds the list, page, row and climb of a replay, and supplies the timed movements from which
 * subclasses build their Play. Setup must run before Show, since the helpers read the fields that
 * it fills. Show keeps isAnimating raised until Play has ended; if the component is disabled
 * first, OnDisabled lowers it instead. The movements all run through Over, which turns elapsed
 * time into a share.
 */
namespace Jorvat.Game.Scores;

/// <summary>A replay of a climb, in which the own row grows, changes and shrinks again.</summary>
public abstract class ScoresAnimation : Component
{
    const int OwnRowOrder = 10;

    public float scaleMultiplier = 1.2f;

    protected ScrollArea scrollableArea = null!;
    protected ScoresPage scoresPage = null!;
    protected LeaderboardDelta delta = null!;
    protected ScoresItem scoresItemToMove = null!;

    public bool isAnimating { get; private set; }

    protected SceneObject OwnRow => scoresItemToMove.SceneObject;

    /// <summary>Puts the page into its state before the climb.</summary>
    public virtual bool Setup(ScrollArea area, ScoresPage page, LeaderboardDelta climb, ScoresItem ownRow)
    {
        scrollableArea = area;
        scoresPage = page;
        delta = climb;
        scoresItemToMove = ownRow;
        ownRow.deltaParent?.IsActive = true;
        ownRow.lblDelta?.Text = $"+{climb.PlaceDelta}";
        OwnRow.AddToSortingOrderRecursively(OwnRowOrder);
        return true;
    }

    public IEnumerator Show()
    {
        isAnimating = true;
        yield return Play();
        isAnimating = false;
    }

    /// <summary>Gives the action a share that goes smoothly from 0 to 1, once a frame.</summary>
    protected static IEnumerator Smoothly(float duration, Action<float> show) =>
        Over(duration, share => show(Maths.SmoothStep(0, 1, share)));

    protected static IEnumerator coTweenTransformTo(SceneObject row, float time, Vector3 toPos, Vector3 toScale)
    {
        // Read at the call, not at the first frame, so the tween starts from wherever the row
        // stands now.
        var (position, scale) = (row.LocalPosition, row.LocalScale);
        return Over(
            time,
            share =>
            {
                var eased = MathF.Sin(share * MathF.PI / 2);
                row.LocalPosition = Vector3.Lerp(position, toPos, eased);
                row.LocalScale = Vector3.Lerp(scale, toScale, eased);
            }
        );
    }

    protected abstract IEnumerator Play();

    /// <summary>The page grows with the row, and keeps it in view.</summary>
    protected IEnumerator ScaleUp(float duration)
    {
        var start = scrollableArea.ContentLength;
        var growth = scoresPage.itemHeight * (scaleMultiplier - 1);
        // Runs beside the growth of the page. Both take the same time, but the last line still
        // waits for it, so that the caller finds the row at its full scale.
        var scaling = StartRoutine(ScaleOwnRow(scaleMultiplier, duration));
        yield return Smoothly(
            duration,
            share =>
            {
                scrollableArea.ContentLength = (int)(start + growth * share);
                scrollableArea.Value = scoresItemToMove.ScrollPosition;
            }
        );
        yield return scaling;
    }

    protected IEnumerator ScaleDown(float duration) => ScaleOwnRow(1 / scaleMultiplier, duration);

    /// <summary>
    /// Counting in double keeps large scores exact, where float loses whole numbers above
    /// 16,777,216. From 1000 to 1500, a share of 0.5 shows 1250.
    /// </summary>
    protected void ShowScore(float share) =>
        scoresItemToMove.Score = (int)(delta.oldLeaderboardItem.score + delta.ScoreDelta * (double)share);

    /// <summary>Leaving the page ends the routines.</summary>
    protected override void OnDisabled() => isAnimating = false;

    static IEnumerator Over(float duration, Action<float> show)
    {
        // With a duration of 1 and frames of 0.4, the shares are 0, 0.4, 0.8 and then exactly 1. A
        // duration of 0 skips the loop, and so the division.
        for (float time = 0; time < duration; time += Time.Delta)
        {
            show(time / duration);
            yield return Wait.NextFrame;
        }
        show(1);
    }

    /// <summary>
    /// The present position is also the target and is written each frame, so the row must not be
    /// slid meanwhile.
    /// </summary>
    IEnumerator ScaleOwnRow(float factor, float duration) =>
        coTweenTransformTo(OwnRow, duration, OwnRow.LocalPosition, OwnRow.LocalScale * new Vector3(factor, factor, 1));
}
