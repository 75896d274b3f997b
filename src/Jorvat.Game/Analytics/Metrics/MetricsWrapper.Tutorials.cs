/*
 * Reports progress through the battle's lessons and the hangar's steps, both as events and as
 * attributes of the player. GetIdTutorialSteps gives a step its number, and ReportStep puts that
 * number before the step's friendly text. Progress in the lessons is kept in SettingsStore under
 * LessonKey, while progress in the hangar is read from ProfileInfo.accomplishedTutorials.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Signals;
using Lessons = Jorvat.Game.Onboarding.BattleTutorial.BattleLessons;

namespace Jorvat.Game.Analytics;

// The reports on the battle's lessons and the hangar's steps.
public sealed partial class MetricsWrapper
{
    /// <summary>The number that puts a lesson or a step in its place in the reports; null for an unknown one.</summary>
    public static int? GetIdTutorialSteps(Enum value) =>
        value switch
        {
            Lessons lesson and >= Lessons.greetings and <= Lessons.killEnemies => 110 + 10 * (int)lesson,
            Tutorials step and >= Tutorials.battleTutorial and <= Tutorials.vehicleUpgrade => 300 + 10 * (int)step,
            Tutorials.buyCamouflage => 350,
            Tutorials.buyVehicle => 360,
            _ => null,
        };

    static void OnNickNameTutorialCompleted(EnterNickNameTutorialCompletedSignal signal) =>
        Event(Events.Completion_V02, ParameterLevel1.EnterName).Add(signal.NickNameEntered).Send();

    static void OnTutorialCompleted(HangarTutorialStepCompletedSignal signal)
    {
        // The cast accepts any number. ReportUserProfileTutorial therefore checks that the step is
        // defined before it sends the attribute.
        var step = (Tutorials)signal.TutorialId;
        ReportStep(ParameterLevel1.Tutorial, step);
        ReportUserProfileTutorial(step);
    }

    static void OnBattleLessonCompleted(BattleTutorialStepCompletedSignal signal)
    {
        var lesson = (Lessons)signal.TutorialId;
        // Must come before the new number is stored, or the lesson would never count as further.
        // With 4 stored, lesson 2 sends no event and lesson 5 does.
        if (signal.TutorialId > LastBattleQuestAccomplished)
            ReportStep(ParameterLevel1.Tutorial, lesson);
        if (!Enum.IsDefined(lesson))
            return;
        // The larger number is kept, so a replayed lesson doesn't take the progress back.
        SettingsStore.SetInt(LessonKey, Math.Max(signal.TutorialId, LastBattleQuestAccomplished));
        ReportUserProfileBattleLessons(lesson);
    }

    static void OnBattleTutorialSkipping()
    {
        ReportStep(ParameterLevel1.SkipBattleLesson, BattleTutorial.CurrentBattleLesson);
        ReportUserProfileSkipBattleLessons();
    }

    /// <summary>
    /// Tutorials.buyVehicle gives "360. " and its friendly text. A step without a number gives a
    /// null label, so Send drops the event with a warning.
    /// </summary>
    static void ReportStep(ParameterLevel1 kind, Enum step) =>
        Event(Events.Completion_V02, kind)
            .Add(GetIdTutorialSteps(step) is { } number ? $"{number}. {step.ToFriendlyString()}" : null)
            .Send();

    /// <summary>The attribute stays at the furthest step.</summary>
    static void ReportUserProfileTutorial(Tutorials step)
    {
        // An accomplished step with a higher value blocks the update, so repeating an early step
        // leaves the attribute alone.
        if (Enum.IsDefined(step) && !ProfileInfo.accomplishedTutorials.Any(other => other.Value && other.Key > step))
            ReportUserProfileEnum(TutorialAttribute, step);
    }

    static void ReportUserProfileBattleLessons(Lessons lesson) => ReportUserProfileEnum(LessonAttribute, lesson);

    static void ReportUserProfileSkipBattleLessons() => ReportUserProfileBoolean(SkipAttribute, true);
}
