using Jorvat.Game.Controls;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Onboarding;

/// <summary>Fades the button that skips the lessons in and out. The tutorial itself handles its click.</summary>
public sealed class SkipLessonButton : AbstractClassForButtons
{
    // Alpha per second.
    const float APPEARANCE_SPEED = 1.33f;
    const float DISAPPEARING_SPEED = 2;

    const float SHOW_DELAY = 2;
    const float HIDE_DELAY = 0.33f;

    public required SceneObject btnSkipLesson;
    public required Sprite sprButtonUp;
    public required Label lblSkipLesson;

    /// <summary>Says how to free the cursor, for a player whose mouse steers the camera.</summary>
    public required Label lblCursorHint;

    // They run on the persistent runner, since the standings switch this object off.
    Routine? showingRoutine;
    Routine? hidingRoutine;

    public override Rect Coord() => sprButtonUp.ScreenRect;

    public override bool NeedDeadzone() => true;

    protected override void OnCreated()
    {
        this.Listen<BattleTutorial.BattleLessons>(EventId.BattleLessonStarted, OnLessonStarted);
        this.Listen(EventId.BattleTutorialSkipping, () => hidingRoutine = RoutineHelper.Start(Hiding()));
    }

    protected override void OnDestroyed()
    {
        RoutineHelper.Stop(showingRoutine);
        RoutineHelper.Stop(hidingRoutine);
    }

    void OnLessonStarted(BattleTutorial.BattleLessons lesson)
    {
        if (lesson == BattleTutorial.BattleLessons.move)
            showingRoutine = RoutineHelper.Start(Showing());
    }

    IEnumerator Showing()
    {
        yield return Wait.Seconds(SHOW_DELAY);
        btnSkipLesson.IsActive = true;
        lblCursorHint.SceneObject.IsActive = BattleCamera.Instance is { IsMouseControlled: true };
        JoystickManager.Instance?.AddDeadZone(this);
        for (float level = 0; level < 1; level += Time.Delta * APPEARANCE_SPEED)
        {
            SetAlpha(level);
            yield return null;
        }
    }

    IEnumerator Hiding()
    {
        yield return Wait.Seconds(HIDE_DELAY);
        for (var level = sprButtonUp.Alpha; level > 0; level -= Time.Delta * DISAPPEARING_SPEED)
        {
            SetAlpha(level);
            yield return null;
        }
        btnSkipLesson.IsActive = false;
    }

    void SetAlpha(float level) => sprButtonUp.Alpha = lblSkipLesson.Alpha = lblCursorHint.Alpha = level;
}
