/*
 * Replays a climb on a page that already stands in its final order. Setup puts the own row back
 * into its old slot and moves the overtaken rows up by one; Play slides it up again, and each row
 * steps down once it is reached. Slots are indices into initTransforms, which stays fixed, while
 * pageItemsList keeps the old order during the slide.
 */
namespace Jorvat.Game.Scores;

/// <summary>The own row slides up, and each row that it overtakes steps down.</summary>
public sealed class PlaceChange : ScoresAnimation
{
    const float StepDownDuration = 0.3f;

    public float placeChangeAnimationDuration = 3;
    public float scaleUpDuration = 1;
    public float scaleDownDuration = 0.3f;

    /// <summary>The rows in their order before the climb, and the slots of the page.</summary>
    List<ScoresItem> pageItemsList = [];
    List<InitTransform> initTransforms = [];

    /// <summary>The own row's slot after the climb.</summary>
    int scoresItemToMovePosition;

    public override bool Setup(ScrollArea area, ScoresPage page, LeaderboardDelta climb, ScoresItem ownRow)
    {
        base.Setup(area, page, climb, ownRow);
        // Play uses collisionHandler without a test of its own, and so relies on this one.
        if (ownRow.collisionHandler is null)
        {
            Log.Error("The template of the leaderboard's rows has no collision area.");
            return false;
        }
        pageItemsList = [.. page.PageItems.Values];
        initTransforms = pageItemsList.ConvertAll(row => new InitTransform(
            row.SceneObject.LocalPosition,
            row.ScrollPosition
        ));
        scoresItemToMovePosition = pageItemsList.IndexOf(ownRow);
        // An old place beyond the page starts from the last slot: slot 4 with a PlaceDelta of 200
        // among 50 rows gives 49, not 204.
        MoveBackTo(Math.Min(scoresItemToMovePosition + climb.PlaceDelta, pageItemsList.Count - 1));
        // Must follow MoveBackTo, which lowers the own row's place along with the others.
        ownRow.Place = climb.oldLeaderboardItem.place;
        ownRow.Score = climb.oldLeaderboardItem.score;
        area.Value = ownRow.ScrollPosition;
        return true;
    }

    protected override IEnumerator Play()
    {
        yield return ScaleUp(scaleUpDuration);
        scoresItemToMove.collisionHandler!.SceneObject.LocalScale /= scaleMultiplier;
        yield return ChangePlace(placeChangeAnimationDuration);
        yield return ScaleDown(scaleDownDuration);
        scoresItemToMove.Place = delta.newLeaderboardItem.place;
    }

    void MoveBackTo(int slot)
    {
        pageItemsList.Remove(scoresItemToMove);
        pageItemsList.Insert(slot, scoresItemToMove);
        scoresItemToMove.ScrollPosition = initTransforms[slot].scrollPosition;
        // From slot 2 back to 4, the rows at places 4 and 5 go to slots 2 and 3 with places 3 and
        // 4.
        for (var i = scoresItemToMovePosition; i <= slot; i++)
        {
            pageItemsList[i].Place--;
            pageItemsList[i].SceneObject.LocalPosition = initTransforms[i].pos;
        }
    }

    IEnumerator ChangePlace(float duration)
    {
        var ahead = pageItemsList.IndexOf(scoresItemToMove) - 1;
        var (from, to) = (initTransforms[ahead + 1], initTransforms[scoresItemToMovePosition]);
        var own = scoresItemToMove.collisionHandler!;
        return Smoothly(
            duration,
            share =>
            {
                OwnRow.LocalPosition = Vector3.Lerp(from.pos, to.pos, share);
                scrollableArea.Value = float.Lerp(from.scrollPosition, to.scrollPosition, share);
                ShowScore(share);
                // A loop, because one long frame can carry the row past several others. It ends at
                // the final slot, so rows above the climb stay put.
                while (ahead >= scoresItemToMovePosition && own.HasReached(pageItemsList[ahead].collisionHandler!))
                    Overtake(ahead--);
            }
        );
    }

    void Overtake(int slot)
    {
        var row = pageItemsList[slot];
        StartRoutine(coTweenTransformTo(row.SceneObject, StepDownDuration, initTransforms[slot + 1].pos, Vector3.One));
        // The own row takes the other's place before that is raised: a row at 3 hands over 3 and
        // becomes 4.
        scoresItemToMove.Place = row.Place++;
    }

    readonly record struct InitTransform(Vector3 pos, float scrollPosition);
}
