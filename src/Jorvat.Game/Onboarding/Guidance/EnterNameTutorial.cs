/*
 * Keeps the nickname lesson up until the name is chosen or put off. Both outcomes reach it as the
 * same EnterNickName event, which closes it.
 */
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>The tutor asks for a nickname.</summary>
public sealed class EnterNameTutorial() : Tutorial(Tutorials.enterName, TutorialPages.EnterName)
{
    public override bool IsActive => base.IsActive && !EnterNickName.IsSettled;

    protected override Type[] HiddenPanels => [typeof(ScoresController)];
    protected override VoiceEventKey? Voice => VoiceEventKey.EnterNameLesson;

    protected override void Subscribe()
    {
        base.Subscribe();
        this.Listen(EventId.EnterNickName, CloseTutorial);
    }

    protected override void Init()
    {
        base.Init();
        // The name may have been settled before this lesson subscribed, and then no event would
        // come to close it.
        if (EnterNickName.IsSettled)
            CloseTutorial();
    }

    protected override void InstantiateTutorialParts() => AddTutor("tutorialMessage_0");
}
