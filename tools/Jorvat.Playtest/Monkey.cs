using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Running;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest;

/// <summary>Presses whatever is there, at random, but never confirms to quit. It fails when it runs into a dead end.</summary>
sealed class Monkey
{
    /// <summary>Seconds for which the screen may offer nothing to press, outside the steering of a vehicle.</summary>
    const double LongestHelplessness = 90;

    static readonly string[] WaysOut = ["btnQuitGame", "btnDecline"];
    static readonly string[] DrivingKeys =
    [
        "W",
        "W",
        "W",
        "A",
        "S",
        "D",
        "Space",
        "MouseLeft",
        "MouseRight",
        "1",
        "2",
        "3",
    ];
    static readonly string[] Texts = ["a", "Ёж", "^CFF0000FF", "%%0", "{0}", " ", "a@b.c", "\"',/\\", new('W', 80)];
    static readonly Key[] Keys = [.. Enum.GetValues<Key>().Except([Key.None])];

    // A source of its own, so that its choices do not shift the game's.
    readonly Random random = new(App.Host.Seed + Time.FrameCount);
    double lastChoiceAt = Time.RealPrecise;

    public IEnumerable Play(int moves)
    {
        for (; moves > 0; moves--)
        {
            if (App.HasQuit)
                throw new PlaytestException("The game has quit.");
            foreach (object frame in Mouse.IsLocked ? Steer() : Poke())
                yield return frame;
        }
    }

    static bool EndsTheGame(UiItem item) =>
        WaysOut.Contains(item.SceneObject.Name)
        || (item.SceneObject.Name == "btnYes" && GUIPager.ActivePageName == GUIPager.QuitGame);

    /// <summary>Asks again once the pointer is there, since the screen may have changed meanwhile.</summary>
    static IEnumerable Press(Vector2 pixel, Vector2 releaseAt)
    {
        InputQueue.MoveMouse(pixel);
        yield return null;
        if (UiTree.ItemAt(pixel) is { } item && EndsTheGame(item))
            yield break;
        InputQueue.SetButton(MouseButton.Left, true);
        InputQueue.MoveMouse(releaseAt);
        yield return null;
        InputQueue.SetButton(MouseButton.Left, false);
        yield return null;
    }

    static IEnumerable Once(Action report)
    {
        report();
        yield return null;
    }

    T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    Vector2 Anywhere() => Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());

    IEnumerable Steer()
    {
        lastChoiceAt = Time.RealPrecise;
        return random.Next(100) switch
        {
            < 55 => Steps.Hold(Any(DrivingKeys), random.NextDouble() * 0.2),
            < 80 => Once(() => InputQueue.MoveMouse(Mouse.Position, Anywhere() / 4 - Screen.Size / 8)),
            < 99 => Steps.Hold(Any(Keys).ToString(), 0),
            _ => Steps.Hold(nameof(Key.Escape), 0),
        };
    }

    IEnumerable Poke()
    {
        var buttons = ScreenReport.Pressables().FindAll(item => !EndsTheGame(item));
        if (buttons.Count > 0)
            lastChoiceAt = Time.RealPrecise;
        else if (Time.RealPrecise - lastChoiceAt > LongestHelplessness)
            throw new PlaytestException($"A dead end: nothing could be pressed for {LongestHelplessness} s.");

        var spot =
            buttons.Count > 0 && random.Next(6) > 0 ? ScreenReport.MiddleOf(Any(buttons).SceneObject) : Anywhere();
        return random.Next(100) switch
        {
            < 70 => Press(spot, spot),
            < 76 => Press(spot, Anywhere()),
            < 81 => Once(() => InputQueue.TurnWheel(random.Next(-3, 4))),
            < 86 => Once(() => InputQueue.Type(Any(Texts))),
            < 90 => Steps.Hold(nameof(Key.Escape), 0),
            < 99 => Steps.Hold(Any(Keys).ToString(), 0),
            _ => Steps.Pause(1),
        };
    }
}
