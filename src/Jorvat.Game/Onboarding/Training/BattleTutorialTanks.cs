/*
 * Puts the shared lessons in order for tanks and adds the one for the turret. Lessons is the touch
 * chain, in which each step is waited for before the next begins. The turret check is public
 * because the keyboard chain uses it too.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>The battle tutorial for tanks, with its chain of lessons for a touch screen.</summary>
public sealed class BattleTutorialTanks : BattleTutorial
{
    /// <summary>Degrees against the hull, from where the turret stood when the lesson began.</summary>
    public float goalAngleTurretLesson = 35;
    public required SwipeLessonAnimation swipeLessonAnimation;

    public IEnumerator CheckIfTurretLessonIsDone()
    {
        if (BattleController.MyVehicle?.Turret is not { } turret)
            yield break;

        var start = turret.LocalRotation;
        // Measures the angle from the start, not the path: 20 degrees right and 20 back give 0.
        // With a goal of 35, a turn to either side ends the lesson.
        yield return Wait.Until(() => Rotations.Angle(turret.LocalRotation, start) >= goalAngleTurretLesson);
        Accomplish(BattleLessons.turret, withSignal: false);
    }

    protected override IEnumerator Lessons()
    {
        yield return GreetingsCommander();
        yield return MoveLesson();
        yield return RotateTurretLesson();
        yield return PickUpBonusLesson();
        yield return FireLesson();
        yield return KillEnemiesLesson();
        yield return ShowReminder();
    }

    IEnumerator RotateTurretLesson()
    {
        CurrentBattleLesson = BattleLessons.turret;
        yield return ShowTutorMessage(KeyTurret, VoiceEventKey.TurretLessonTouch);
        swipeLessonAnimation.Play();
        yield return CheckIfTurretLessonIsDone();
        swipeLessonAnimation.Stop();
        yield return HideTutorMessage();
    }
}
