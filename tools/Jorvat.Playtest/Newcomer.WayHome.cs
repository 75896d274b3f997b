using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Running;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

// The way back to the main menu, from wherever the game is.
public static partial class Newcomer
{
    const int MostMovesHome = 300;

    /// <summary>The buttons that lead out of something, the most wanted first.</summary>
    static readonly string[] Exits =
    [
        "btnOk",
        "btnNo",
        "btnAccept",
        "chkAgree",
        "btnEnd",
        "btnExitToHangar",
        "btnLeaveBattle",
        "btnCancelPayment",
        "btnStopAdvert",
        "btnCloseAdvert",
        "btnNicknameLater",
        "btnAfterBattleOk",
        "btnAwardOk",
        "btnTakeBonus",
        "btnTakePrize",
        "btnCloseWheel",
        "btnLater",
        "btnClose",
        "btnCancelKeys",
        "btnCancelLayout",
        "btnCancelTuning",
        "btnCancel",
        "btnBack",
    ];

    static readonly string[] WayToBattle = ["btnQuestsOk", "btnTakeMap", "btnToBattle"];

    /// <summary>A squad's member has no way into battle of his own.</summary>
    static bool IsHome =>
        Cue is Free or "btnToBattle"
        && Reachable(ScreenReport.IsShown("lblSquadWaiting") ? "btnChat" : "btnToBattle") is not null;

    /// <summary>Leaves battles and windows, and does what a tutorial insists on, until the way into battle is clear.</summary>
    public static IEnumerable GoHome()
    {
        for (int moves = 0, calm = 0; calm < 3; moves++)
        {
            if (moves == MostMovesHome || App.HasQuit)
                throw new PlaytestException("A dead end: the main menu cannot be reached.");
            calm = IsHome ? calm + 1 : 0;
            foreach (var frame in Steps.Chain(calm > 0 ? Steps.Pause(0) : MoveHome(), Steps.Pause(Reaction)))
                yield return frame;
        }
    }

    /// <summary>Presses on towards a battle, whatever gets in the way, for so many seconds at most.</summary>
    public static IEnumerable SeekBattle(double seconds) =>
        Seek(() => Whereabouts.Place is Whereabouts.Battle or Whereabouts.Results, WayToBattle, seconds);

    /// <summary>Tries to get home, and does not mind if it cannot.</summary>
    public static IEnumerable SeekHome(double seconds) => Seek(() => IsHome, [], seconds);

    static IEnumerable Seek(Func<bool> isThere, string[] way, double seconds)
    {
        for (var end = Time.RealPrecise + seconds; Time.RealPrecise < end && !App.HasQuit && !isThere(); )
        {
            var next = MessageBox.IsShown ? null : way.Select(Reachable).FirstOrDefault(button => button is not null);
            var move = next is null ? MoveHome() : Steps.ClickAt(ScreenReport.MiddleOf(next.SceneObject));
            foreach (var frame in Steps.Chain(move, Steps.Pause(Reaction)))
                yield return frame;
        }
    }

    static IEnumerable MoveHome() =>
        Cue is var cue && cue == Waiting && !MessageBox.IsShown ? Steps.Press("btnServer_Europe")
        : !MessageBox.IsShown && PointedButton is { } pointed && Reachable(pointed.SceneObject.Name) is not null
            ? PressPointed(pointed)
        : PointedButton?.SceneObject is { } hidden
        && hidden.GetAbove<ScrollArea>() is { } list
        && ScreenReport.ObstacleTo(list.SceneObject) is null
            ? Steps.ScrollTowards(hidden, list)
        : Exits.Select(Reachable).FirstOrDefault(exit => exit is not null) is { } exit
            ? Steps.ClickAt(ScreenReport.MiddleOf(exit.SceneObject))
        : LessonKeys.Contains(cue) ? Learn(cue)
        : StatTable.State == StatTable.TableState.ExitWaiting && cue == Battle ? Steps.Pause(0)
        : Steps.Hold(nameof(Key.Escape), 0);

    static UiItem? Reachable(string name) =>
        Mouse.IsLocked
            ? null
            : ScreenReport.Pressables().FindLast(item => item.Enabled && item.SceneObject.Name == name);
}
