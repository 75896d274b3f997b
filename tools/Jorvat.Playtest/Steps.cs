/*
 * Lists the steps that a script can name and holds the basic parts from which longer steps are
 * built. Script matches its words against All and enumerates what the chosen step's Play returns,
 * one item per frame. Pause, Until and Hold run nothing before they are enumerated, so their time
 * limits count from their turn in a Chain. An exception thrown on the way ends the script and
 * empties its queue.
 */
using System.Globalization;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Rendering;
using Jorvat.Engine.Running;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Every step that a script can hold. They reach the game through pointer and keys alone.</summary>
public static partial class Steps
{
    /// <summary>
    /// In seconds: half an hour, for waits that set no limit of their own.
    /// </summary>
    const double Patience = 30 * 60;

    /// <summary>
    /// Functions get only the words after the name, so words[0] is the first argument. Where
    /// several steps fit, the longest name wins: "until page X" also fits "until Type.Member", but
    /// is read as the page step. A new step must keep its name in lower case and start each
    /// argument with a capital.
    /// </summary>
    public static readonly Step[] All =
    [
        new("wait S", words => Pause(Number(words[0]))),
        new("sleep S", words => Sleep(Number(words[0]))),
        new(
            "until page NAME",
            words => Until(() => GUIPager.ActivePageName == words[0] && !KorvixSplashScreen.IsShowed)
        ),
        new("until scene PREFIX", words => Until(() => Stage.SceneName.StartsWith(words[0], StringComparison.Ordinal))),
        new("until Type.Member", words => UntilMember(words[0])),
        Step.Instant(
            "print Type.Member",
            words => Seat.Print($"{words[0]}: {Members.Show(Members.Reader(words[0])())}")
        ),
        new("until shown NAME", words => Until(() => ScreenReport.IsShown(words[0]))),
        new("click NAME", words => Click(words[0])),
        new("scroll NAME", words => ScrollTo(words[0])),
        Step.Instant("list", _ => Seat.Print(ScreenReport.Widgets())),
        Step.Instant("shot FILE", words => Shoot(words[0])),
        new("fight S", words => Fight(Number(words[0]))),
        new("battle MAP MODE", words => Battle((int)Number(words[0]), words[1])),
        new("choose MAP MODE", words => ChooseBattle((int)Number(words[0]), words[1])),
        new("follow CUE", words => Newcomer.FollowUntil(words[0])),
        new("skip lessons", _ => Newcomer.SkipLessons()),
        new("monkey N", words => new Monkey().Play((int)Number(words[0]))),
        new("roam S", words => new Monkey().Roam(Number(words[0]))),
        new("seek battle S", words => Newcomer.SeekBattle(Number(words[0]))),
        new("seek home S", words => Newcomer.SeekHome(Number(words[0]))),
        new("press NAME", words => Press(words[0])),
        new("tour", _ => Tour.Play()),
        new("go home", _ => Newcomer.GoHome()),
        new("type TEXT", words => Type(words[0])),
        new("hold KEY S", words => Hold(words[0], Number(words[1]))),
    ];

    /// <summary>When a key or a button was last pressed, on the clock of <see cref="Time.RealPrecise"/>.</summary>
    public static double LastInputAt { get; internal set; }

    /// <summary>
    /// Zero or less passes no frame at all. A quit ends the pause quietly, whereas Until throws.
    /// </summary>
    public static IEnumerable Pause(double seconds)
    {
        for (var end = Time.RealPrecise + seconds; Time.RealPrecise < end && !App.HasQuit; )
            yield return null;
    }

    public static IEnumerable Until(Func<bool> condition, double patience = Patience)
    {
        // The condition is tested before the time limit, so one that already holds costs no frame,
        // and one that comes true in the last frame still counts.
        for (var end = Time.RealPrecise + patience; !condition(); )
        {
            if (App.HasQuit || Time.RealPrecise > end)
                throw new PlaytestException(App.HasQuit ? "The game has quit." : $"Still waiting after {patience} s.");
            yield return null;
        }
    }

    /// <summary>Plays parts of a step one after another.</summary>
    public static IEnumerable Chain(params IEnumerable[] parts) => parts.SelectMany(part => part.Cast<object>());

    /// <summary>Holds a key, or a mouse button named as MouseLeft, for at least one frame.</summary>
    public static IEnumerable Hold(string name, double seconds)
    {
        // "MouseLeft" gives the button Left. A lone digit such as "5" becomes "Digit5", because
        // Enum.Parse would take "5" for the numeric value of a key. Case matters for buttons but
        // not for keys.
        Action<bool> set = name.StartsWith("Mouse", StringComparison.Ordinal)
            ? down => InputQueue.SetButton(Enum.Parse<MouseButton>(name["Mouse".Length..]), down)
            : down =>
                InputQueue.SetKey(Enum.Parse<Key>(name is [>= '0' and <= '9'] ? "Digit" + name : name, true), down);
        set(true);
        LastInputAt = Time.RealPrecise;
        // A frame has to pass between press and release, or the game could miss the press.
        yield return null;
        // The frame just played counts towards the time: for 0.5 s and a frame of 0.02 s, 0.48 s
        // remain. With 0 seconds nothing remains, and the key is released at once.
        foreach (var frame in Pause(seconds - Time.UnscaledDelta))
            yield return frame;
        set(false);
        // Lets the game see the release before the next step can press the same key again.
        yield return null;
    }

    /// <summary>Ends with the first frame after the waking.</summary>
    static IEnumerable Sleep(double seconds)
    {
        // Does nothing unless Seat.Sleep has been set; the step then merely passes two frames.
        Seat.Sleep(seconds);
        yield return null;
        yield return null;
    }

    static void Shoot(string file)
    {
        // Checked first, so that the script ends with this message alone; Script logs other
        // exceptions in full.
        if (!Desktop.Windowing.Display.IsPresent)
            throw new PlaytestException("A shot needs a display: run under xvfb-run -a.");
        Screenshot.Save(file);
    }

    static IEnumerable Type(string text)
    {
        foreach (var character in text)
        {
            // One character per frame; an empty text passes none.
            InputQueue.Type([character]);
            yield return null;
        }
    }

    static IEnumerable UntilMember(string path)
    {
        // The reader is made once, when the step begins, and called anew for each test.
        var read = Members.Reader(path);
        return Until(() => Members.IsSet(read()));
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike on every computer. Steps that cast the result to int
    /// drop the fraction, so 2.9 becomes 2.
    /// </summary>
    static double Number(string word) => double.Parse(word, CultureInfo.InvariantCulture);
}
