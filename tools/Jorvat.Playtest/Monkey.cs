using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Running;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Playtest.Weather;

namespace Jorvat.Playtest;

/// <summary>
/// Presses whatever is there, at random, but never confirms to quit, and likes best what it has pressed least. It fails
/// when it runs into a dead end.
/// </summary>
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

    /// <summary>How often each button of each page was pressed.</summary>
    public static Dictionary<string, int> Presses { get; set; } = [];

    /// <summary>Gets told of each press.</summary>
    public static Action<string> Note { get; set; } = _ => { };

    public IEnumerable Play(int moves)
    {
        for (; moves > 0; moves--)
        {
            if (App.HasQuit)
                throw new PlaytestException("The game has quit.");
            foreach (var frame in Mouse.IsLocked ? Steer() : Poke())
                yield return frame;
        }
    }

    /// <summary>Moves at a player's pace, and fights whenever it finds itself in a battle. It ends with the game.</summary>
    public IEnumerable Roam(double seconds)
    {
        const double LongestPause = 1.5;
        for (var end = Time.RealPrecise + seconds; Time.RealPrecise < end && !App.HasQuit; )
            foreach (
                var frame in MustFight
                    ? FightOn()
                    : Steps.Chain(Poke(), Steps.Pause(random.NextDouble() * LongestPause))
            )
                yield return frame;
    }

    static bool MustFight => Whereabouts.Place == Whereabouts.Battle && !BattleGUI.IsWindowOnScreen;

    IEnumerable FightOn()
    {
        lastChoiceAt = Time.RealPrecise;
        return random.Next(4) == 0 ? Steer() : Steps.Fight(5 + 10 * random.NextDouble());
    }

    static bool EndsTheGame(UiItem item) =>
        WaysOut.Contains(item.SceneObject.Name)
        || (item.SceneObject.Name == "btnYes" && GUIPager.ActivePageName == GUIPager.QuitGame);

    /// <summary>Asks again once the pointer is there, since the screen may have changed meanwhile.</summary>
    static IEnumerable Press(Vector2 pixel, Vector2 releaseAt)
    {
        InputQueue.MoveMouse(pixel);
        yield return null;
        if (UiTree.ItemAt(pixel) is { IsBackdrop: false } item)
        {
            if (EndsTheGame(item))
                yield break;
            var name = NameOf(item);
            Presses[name] = Presses.GetValueOrDefault(name) + 1;
            Note($"pressed {name}");
        }
        InputQueue.SetButton(MouseButton.Left, true);
        Steps.LastInputAt = Time.RealPrecise;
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

    static string NameOf(UiItem item) => $"{Whereabouts.Place}/{item.SceneObject.Name}";

    T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    /// <summary>Two new buttons are as likely as each other, and ten times as likely as one that was pressed twice.</summary>
    UiItem Newest(List<UiItem> buttons) =>
        buttons[
            random.Draw([
                .. buttons.Select(item => 1 / (1 + Math.Pow(Presses.GetValueOrDefault(NameOf(item)), 2) * 2.25)),
            ])
        ];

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
            buttons.Count > 0 && random.Next(6) > 0 ? ScreenReport.MiddleOf(Newest(buttons).SceneObject) : Anywhere();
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
