/*
 * Runs the tank chain for keyboard and mouse, borrowing from the touch tutorial the lessons that
 * need no pictures and the checks of the others. Its own lessons show a message, then the
 * pictures, wait for the shared check, and hide both.
 */
using Jorvat.Game.Signals;
using static Jorvat.Game.Onboarding.BattleTutorial;

namespace Jorvat.Game.Onboarding;

/// <summary>The tank lessons for keyboard and mouse.</summary>
public sealed class BattleTutorialTanks_PC : BattleTutorial_PC_Part
{
    public const string KeyMove = "tutorialMessageKey_86";
    public const string KeyTurret = "tutorialMessageKey_87";

    /// <summary>
    /// The cast fails for a tutorial of another kind, so this part belongs only with
    /// BattleTutorialTanks.
    /// </summary>
    BattleTutorialTanks Tanks => (BattleTutorialTanks)battleTutorial;

    public override IEnumerator Lessons()
    {
        yield return Tanks.GreetingsCommander();
        yield return MoveLesson();
        yield return RotateTurretLesson();
        yield return Tanks.PickUpBonusLesson();
        yield return FireLesson();
        yield return Tanks.KillEnemiesLesson();
        yield return Tanks.ShowReminder();
    }

    protected override IEnumerator MoveLesson()
    {
        CurrentBattleLesson = BattleLessons.move;
        yield return Tanks.ShowTutorMessage(KeyMove, VoiceEventKey.TankMoveLessonButtons);
        // Comes after the message, because the picture is placed by the width of the text already
        // shown.
        SetBtnsSprite(spr, "arrowBtns");
        SetBtnsSprite(sprAlt, "wasdBtns");
        yield return Tanks.CheckIfMoveLessonIsDone();
        yield return HideTutorMessage();
    }

    IEnumerator RotateTurretLesson()
    {
        CurrentBattleLesson = BattleLessons.turret;
        yield return Tanks.ShowTutorMessage(KeyTurret, VoiceEventKey.TurretLessonButtons);
        SetBtnsSprite(spr, "qeBtns");
        SetBtnsSprite(sprAlt, "zxBtns");
        SetBtnsSprite(sprMouse, "mouse");
        yield return Tanks.CheckIfTurretLessonIsDone();
        yield return HideTutorMessage();
    }

    IEnumerator FireLesson()
    {
        yield return Tanks.BeginFireLesson(KeyFire, VoiceEventKey.FireLessonButtons);
        SetBtnsSprite(sprAlt, "spaceBtn");
        // The main picture stays hidden here. This second call turns on the "or" before the space
        // bar, which needs the mouse picture to be active.
        SetBtnsSprite(sprMouse, "mouse_left");
        yield return Tanks.CheckIfFireLessonIsDone();
        Accomplish(BattleLessons.fire, withSignal: false);
        yield return HideTutorMessage();
    }
}
