using Jorvat.Game.Ui;
using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Game.Scores;

/// <summary>Names new achievements one after another, on a plate that takes no presses.</summary>
public sealed class AchievementNotice : Component
{
    const float FadeSeconds = 0.25f;
    const float ShownSeconds = 3;

    /// <summary>More at once are no news, but the past of a player who has come to another computer.</summary>
    const int MostNews = 9;

    public required DrawGroup plate;
    public required Label title;

    readonly List<Id> waiting = [];
    bool isRunning;

    public void Add(Id id)
    {
        waiting.Add(id);
        if (!isRunning)
            StartRoutine(ShowAll());
    }

    IEnumerator ShowAll()
    {
        isRunning = true;
        yield return Wait.NextFrame;
        if (waiting.Count > MostNews)
            waiting.Clear();
        yield return Wait.While(() => KorvixSplashScreen.IsShowed);
        while (waiting is [var id, ..])
        {
            waiting.RemoveAt(0);
            // Of several levels only the last is worth naming.
            if (!IsLevel(id) || !waiting.Exists(IsLevel))
                yield return Show(id);
        }
        isRunning = false;
    }

    IEnumerator Show(Id id)
    {
        title.Text = AchievementTile.TitleOf(id);
        plate.Alpha = 0;
        plate.SceneObject.IsActive = true;
        plate.TweenAlpha(1, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds + ShownSeconds);
        plate.TweenAlpha(0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        plate.SceneObject.IsActive = false;
    }
}
