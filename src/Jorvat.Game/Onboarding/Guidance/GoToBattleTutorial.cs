/*
 * Shows the tutor and an arrow at the battle button on the main menu, with the scores and the
 * right panel hidden. WentToBattle closes the lesson.
 */
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>The tutor sends the player into the first real battle.</summary>
public sealed class GoToBattleTutorial() : Tutorial(Tutorials.goToBattle, TutorialPages.MainMenu)
{
    protected override Type[] HiddenPanels => [typeof(ScoresController), typeof(RightPanel)];
    protected override VoiceEventKey? Voice => VoiceEventKey.GoToBattleLesson;

    protected override void Subscribe()
    {
        base.Subscribe();
        this.Listen(EventId.WentToBattle, CloseTutorial);
    }

    protected override void InstantiateTutorialParts()
    {
        AddTutor("tutorialMessage_1");
        AddBattleArrow();
    }
}
