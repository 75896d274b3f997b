/*
 * Recognises which lesson of the first battle is on screen and answers it with input. LessonCue
 * translates the visible message back into its key, Learn picks the way to answer that key, and
 * the rest are frame sequences that feed the input queue while the caller steps through them. Most
 * lessons repeat a short gesture, but the two that point an arrow at something drive a Fighter
 * until the cue changes.
 */
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Controls;
using Jorvat.Game.Onboarding;

namespace Jorvat.Playtest;

// The lessons of the first battle, by mouse and keys or by finger.
public static partial class Newcomer
{
    const string Drive = "tutorialMessageKey_86";
    const string TurnTurret = "tutorialMessageKey_87";
    const string Fire = "tutorialMessageKey_9";
    const string DragStick = "tutorialMessage_86";
    const string Swipe = "tutorialMessage_87";
    const string TapFire = "tutorialMessage_9";
    const string PickUp = "tutorialMessage_8";
    const string Destroy = "tutorialMessage_11";

    /// <summary>
    /// The first and last keys have no gesture of their own, so Gesture answers them with a pause
    /// of one second.
    /// </summary>
    static readonly string[] LessonKeys =
    [
        "tutorialMessage_5",
        Drive,
        TurnTurret,
        Fire,
        DragStick,
        Swipe,
        TapFire,
        PickUp,
        Destroy,
        "tutorialMessage_82",
    ];

    /// <summary>
    /// The message is recognised by comparing its text with that of each listed key. A hidden
    /// message or an unlisted text counts as Waiting.
    /// </summary>
    static string LessonCue =>
        BattleTutorial.Instance is { TutorMessageVisible: true, lblTutorMessage: var message }
            ? Array.Find(LessonKeys, key => BattleTutorial.MessageOf(key) == message.Text) ?? Waiting
            : Waiting;

    /// <summary>Holds the key that frees the cursor, and presses the skip button.</summary>
    public static IEnumerable SkipLessons()
    {
        // The key stays down through the wait and the click, and is released only after both.
        InputQueue.SetKey(Key.LeftAlt, true);
        foreach (
            var frame in Steps.Chain(Steps.Until(() => ScreenReport.IsShown("btnSkipLesson"), 30), Steps.Pause(0.2))
        )
            yield return frame;
        foreach (var frame in Steps.Click("btnSkipLesson"))
            yield return frame;
        InputQueue.SetKey(Key.LeftAlt, false);
    }

    static IEnumerable Learn(string lesson)
    {
        if (lesson is PickUp or Destroy)
            return FollowArrow(lesson);
        // The cue is checked before each gesture and not within one, so a gesture that has begun
        // runs to its end and lets go of its finger. If the cue changes during the third, no
        // fourth begins. After 20 it gives up, and Follow deals with a cue that still stands.
        return Enumerable.Range(0, 20).TakeWhile(_ => Cue == lesson).SelectMany(_ => Gesture(lesson).Cast<object>());
    }

    /// <summary>
    /// Runs anew for each repetition, so the position of a touch control is looked up each time.
    /// </summary>
    static IEnumerable Gesture(string lesson) =>
        lesson switch
        {
            Drive => Steps.Hold("W", 1),
            TurnTurret => MoveMouse(),
            Fire => Steps.Chain(Steps.Hold("MouseLeft", 0.1), Steps.Pause(1)),
            DragStick => Drag(MiddleOf(JoystickManager.Instance!.JoystickController), new(0, 0.15f), 1),
            Swipe => Drag(Screen.Size * new Vector2(0.6f, 0.55f), new(0.2f, 0), 0.2),
            TapFire => Steps.Chain(Drag(MiddleOf(JoystickManager.Instance!.FireButton), default, 0), Steps.Pause(1)),
            _ => Steps.Pause(1),
        };

    static IEnumerable FollowArrow(string lesson)
    {
        // Disposed when the cue changes, when Patience runs out, or when the caller stops stepping
        // early.
        using var driver = new Fighter();
        foreach (var frame in While(lesson, Steps.Pause(Patience)))
        {
            // Disposing does not end the loop: the same driver acts again once the arrow has a
            // target.
            if (BattleTutorial.Instance!.ArrowTarget is var target && target == null)
                driver.Dispose();
            else
                driver.Act(target.Position);
            yield return frame;
        }
    }

    static IEnumerable MoveMouse()
    {
        foreach (var frame in Steps.Pause(0.5))
        {
            InputQueue.MoveMouse(Mouse.Position, new(6, 0));
            yield return frame;
        }
    }

    static Vector2 MiddleOf(Component control) => control.SceneObject.GetBelow<Sprite>()!.ScreenRect.Center;

    /// <summary>Draws a finger along a way that is given in shares of the screen, and rests it there for some seconds.</summary>
    static IEnumerable Drag(Vector2 from, Vector2 way, double rest)
    {
        // Both ends are included, so the finger is down for 16 frames before the rest. On a
        // 1280x720 screen the swipe goes from (768, 396) to (1024, 396), about 17 pixels a frame.
        // A way of zero keeps the finger in place, which makes a tap.
        const int Frames = 15;
        var to = from + way * Screen.Size;
        for (var frame = 0; frame <= Frames; frame++)
        {
            InputQueue.SetFinger(0, Vector2.Lerp(from, to, (float)frame / Frames), down: true);
            yield return null;
        }
        foreach (var frame in Steps.Pause(rest))
            yield return frame;
        // Lifted where the way ended, with one more frame for the game to run after it.
        InputQueue.SetFinger(0, to, down: false);
        yield return null;
    }
}
