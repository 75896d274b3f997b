using Jorvat.Engine.Hosting;
using Jorvat.Engine.Interface;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Plays as a stranger would: reads what the screen asks for, the cue, and does that and nothing else.</summary>
/// <remarks>A cue is one of the constants, the text key of a lesson, the name of the button under an arrow, or a page.</remarks>
public static partial class Newcomer
{
    /// <summary>Nothing is asked for just now.</summary>
    public const string Waiting = "Waiting";
    public const string Agreement = "Agreement";

    /// <summary>A real battle is on.</summary>
    public const string Battle = "Battle";

    /// <summary>The table at the end of a battle.</summary>
    public const string Results = "Results";

    /// <summary>The main menu, with no step of a tutorial on it.</summary>
    public const string Free = "Free";

    /// <summary>Seconds after which one and the same cue counts as a dead end.</summary>
    const double Patience = 180;

    /// <summary>A player takes this many seconds to notice something, so what only flashes by is no cue.</summary>
    const double Reaction = 0.6;

    public static string Cue =>
        KorvixSplashScreen.IsShowed ? Waiting
        : HangarController.Instance != null ? HangarCue
        : BattleController.Instance == null ? Waiting
        : BattleController.IsBattleFinished ? Results
        : BattleTutorial.Instance != null ? LessonCue
        : BattleController.MyVehicle != null ? Battle
        : Waiting;

    /// <summary>The cues that were followed, in their order.</summary>
    public static List<string> Trail { get; } = [];

    static string HangarCue =>
        AcceptBox.IsShown ? Agreement
        : PointedButton is { } button ? button.SceneObject.Name
        : GUIPager.ActivePageName is GUIPager.MainMenu ? Free
        : GUIPager.ActivePageName ?? Waiting;

    static UiItem? PointedButton =>
        TutorialsController
            .Instance?.SceneObject.GetAllBelow<TutorialPointer>()
            .Where(pointer => pointer.IsRunning)
            .Select(pointer => pointer.Target)
            .FirstOrDefault(target => target is not null);

    /// <summary>Follows cue after cue until the goal is up, and leaves it undone. "A|B" takes either.</summary>
    public static IEnumerable FollowUntil(string goal)
    {
        while (true)
        {
            var cue = Cue;
            foreach (var frame in While(cue, Steps.Pause(Reaction)))
                yield return frame;
            if (cue != Cue)
                continue;
            if (goal.Split('|').Contains(cue))
                yield break;
            foreach (var frame in Follow(cue))
                yield return frame;
        }
    }

    static IEnumerable Follow(string cue)
    {
        if (cue != Waiting)
        {
            Trail.Add(cue);
            if (Seat.Verbose)
                Seat.Print($"[{Time.Real:0.00}] Following '{cue}'");
        }
        var patience = Patience + (cue == Battle ? GameData.BattleDuration : 0);
        foreach (var frame in Steps.Chain(Answer(cue, patience), While(cue, Steps.Pause(Patience))))
            yield return frame;
        if (Cue == cue)
            throw new PlaytestException($"A dead end at '{cue}', after: {string.Join(", ", Trail)}.");
    }

    static IEnumerable Answer(string cue, double patience) =>
        cue switch
        {
            // In a shop that points at nothing an order is on its way, and hurrying it would cost gold.
            Waiting or Free or ModuleShop.PageName => Steps.Pause(0),
            Battle => Steps.Fight(patience),
            _ when LessonKeys.Contains(cue) => Learn(cue),
            _ when PointedButton is { } button => PressPointed(button),
            _ => Confirm(cue),
        };

    static IEnumerable PressPointed(UiItem button) =>
        ScreenReport.ObstacleTo(button.SceneObject) is { } obstacle
            ? throw new PlaytestException($"The arrow points at '{button.SceneObject.Name}', which is {obstacle}.")
            : Steps.ClickAt(ScreenReport.MiddleOf(button.SceneObject));

    /// <summary>Presses the button that is a window's only or main one, or else its way out, for as long as the window stays.</summary>
    static IEnumerable Confirm(string cue)
    {
        const int MostPresses = 30;
        for (var presses = 0; presses < MostPresses && Cue == cue; presses++)
        {
            var buttons = ScreenReport.Pressables();
            var main = buttons is [var only] ? only : buttons.FindLast(IsMainButton) ?? buttons.FindLast(IsWayOut);
            var press = main is null ? Steps.Pause(0) : Steps.ClickAt(ScreenReport.MiddleOf(main.SceneObject));
            foreach (var frame in Steps.Chain(press, While(cue, Steps.Pause(1))))
                yield return frame;
        }
    }

    static bool IsMainButton(UiItem item) => item.SceneObject.Get<Sprite>()?.SpriteName == "button_main";

    static bool IsWayOut(UiItem item) => item.SceneObject.Name is "btnClose" or "btnBack";

    static IEnumerable While(string cue, IEnumerable frames) => frames.Cast<object>().TakeWhile(_ => Cue == cue);
}
