/*
 * Scrolls the list from its top to the own row, then enlarges that row while its figures count up.
 * Setup rewinds the list and the place before the base class stores what Play needs. Play runs the
 * growth and both counts side by side, and shrinks the row only when RoutineJoin finds none of
 * them running.
 */
namespace Jorvat.Game.Scores;

/// <summary>For an own row with none below it: the list scrolls down to it, and its place and score count up.</summary>
public sealed class NumbersTransition : ScoresAnimation
{
    const float ScaleDownDuration = 0.3f;

    public float scrollDuration = 2;
    public float transitionNumbersAnimationDuration = 5;

    public override bool Setup(ScrollArea area, ScoresPage page, LeaderboardDelta climb, ScoresItem ownRow)
    {
        area.Value = 0;
        ownRow.Place = climb.oldLeaderboardItem.place;
        return base.Setup(area, page, climb, ownRow);
    }

    protected override IEnumerator Play()
    {
        yield return Smoothly(scrollDuration, share => scrollableArea.Value = scoresItemToMove.ScrollPosition * share);
        RoutineJoin join = new(this);
        join.StartSubtask(ScaleUp(transitionNumbersAnimationDuration));
        join.StartSubtask(Smoothly(transitionNumbersAnimationDuration, ShowScore));
        join.StartSubtask(Smoothly(transitionNumbersAnimationDuration, ShowPlace));
        yield return join.WaitForAll();
        yield return ScaleDown(ScaleDownDuration);
    }

    void ShowPlace(float share)
    {
        // Fractions are cut off: from place 50 to 20, a share of 0.5 gives 35, and 1 gives exactly
        // 20.
        var place = (int)(delta.oldLeaderboardItem.place - delta.PlaceDelta * (double)share);
        if (place != scoresItemToMove.Place)
            scoresItemToMove.Place = place;
    }

    /// <summary>Runs routines side by side.</summary>
    sealed class RoutineJoin(Component owningComponent)
    {
        readonly List<Routine> _subTasks = [];

        /// <summary>
        /// The routine starts here and not in WaitForAll, so those added one after another overlap.
        /// </summary>
        public void StartSubtask(IEnumerator routine) => _subTasks.Add(owningComponent.StartRoutine(routine));

        public IEnumerator WaitForAll() => Wait.While(() => _subTasks.Exists(static task => task.IsRunning));
    }
}
