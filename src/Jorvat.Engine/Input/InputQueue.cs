using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>
/// Where a window, or a script, reports what the player does. A button changes at most once a frame and what comes
/// after waits, so a click shorter than a frame is seen as a press and then a release. Only keys that write into a text do
/// not wait, as somebody may type faster than a slow computer draws.
/// </summary>
public static class InputQueue
{
    static readonly Queue<Report> Reports = [];

    /// <summary>Those that have written into a text in this frame.</summary>
    static readonly HashSet<Key> Writers = [];
    static double lastReportAt;

    enum Kind
    {
        Key,
        Repeat,
        Character,
        Pointer,
        Button,
        Wheel,
        Finger,
    }

    /// <summary>Seconds since the player last moved or pressed anything.</summary>
    public static double IdleTime => Time.NowPrecise - lastReportAt;

    /// <param name="letter">What the player's keyboard writes there, if that is another letter.</param>
    public static void SetKey(Key key, bool down, Key? letter = null) =>
        Reports.Enqueue(new(Kind.Key, (int)key, down, Letter: letter ?? key));

    public static void RepeatKey(Key key) => Reports.Enqueue(new(Kind.Repeat, (int)key));

    public static void Type(ReadOnlySpan<char> text)
    {
        foreach (var character in text)
            Reports.Enqueue(new(Kind.Character, character));
    }

    /// <summary>Tells what an input method shows until the player is content with it. It is typed after that.</summary>
    public static void Compose(string text) => Keyboard.Composition = text;

    /// <summary>Tells what the player's keyboard has printed on a key, or null if a US one has the same there.</summary>
    public static void SetPrint(Key key, char? print) => Keyboard.Prints[(int)key] = print;

    /// <summary>The movement is worked out from the position unless it is given, as for a locked cursor.</summary>
    public static void MoveMouse(Vector2 position, Vector2? movement = null) =>
        Reports.Enqueue(new(Kind.Pointer, Point: position, Amount: movement));

    public static void SetButton(MouseButton button, bool down) => Reports.Enqueue(new(Kind.Button, (int)button, down));

    public static void TurnWheel(float notches) => Reports.Enqueue(new(Kind.Wheel, Point: new(0, notches)));

    /// <summary>Puts down, moves or lifts a finger of a touch screen.</summary>
    public static void SetFinger(int finger, Vector2 position, bool down) =>
        Reports.Enqueue(new(Kind.Finger, finger, down, position));

    internal static void Apply()
    {
        if (Reports.Count > 0)
            lastReportAt = Time.NowPrecise;
        Keyboard.States.BeginFrame();
        Keyboard.PressedKeys.Clear();
        Keyboard.RepeatedKeys.Clear();
        Keyboard.Typed = "";
        Writers.Clear();
        Mouse.States.BeginFrame();
        Mouse.Movement = default;
        Mouse.Wheel = 0;
        Touches.BeginFrame();
        while (Reports.TryPeek(out var report) && TryApply(report))
            Reports.Dequeue();
    }

    static bool TryApply(in Report report)
    {
        switch (report.Kind)
        {
            case Kind.Key:
                return TrySetKey((Key)report.Code, report);
            case Kind.Repeat:
                Keyboard.RepeatedKeys.Add((Key)report.Code);
                return true;
            case Kind.Character:
                // A text field takes a frame's characters before its editing keys, so later characters wait.
                if (Keyboard.PressedKeys.Exists(static key => key is >= Key.Escape and <= Key.Down))
                    return false;
                Keyboard.Typed += (char)report.Code;
                if (Keyboard.IsWriting && Keyboard.PressedKeys is [.., var writer])
                    Writers.Add(writer);
                return true;
            case Kind.Pointer:
                if (Mouse.IsHeld(MouseButton.Left) && !Touches.TrySet(0, report.Point, down: true))
                    return false;
                Mouse.Movement += report.Amount ?? report.Point - Mouse.Position;
                Mouse.Position = report.Point;
                return true;
            case Kind.Button:
                if (!Mouse.States.TrySet(report.Code, report.Down))
                    return false;
                if (report.Code == (int)MouseButton.Left)
                    Touches.TrySet(0, Mouse.Position, report.Down);
                return true;
            case Kind.Wheel:
                Mouse.Wheel += report.Point.Y;
                return true;
            default:
                return Touches.TrySet(report.Code, report.Point, report.Down);
        }
    }

    static bool TrySetKey(Key key, in Report report)
    {
        if (Writers.Contains(key))
        {
            Keyboard.States.Set(report.Code, report.Down);
            return true;
        }
        // A shortcut is read with its Control, however soon that is let go.
        if (
            !report.Down
            && IsModifier(key)
            && Keyboard.PressedKeys.Exists(static pressed => !Writers.Contains(pressed))
        )
            return false;
        if (report.Down && !Keyboard.States.IsHeld(report.Code) && !Keyboard.States.WentUp(report.Code))
            Keyboard.Press(key, report.Letter);
        return Keyboard.States.TrySet(report.Code, report.Down);
    }

    static bool IsModifier(Key key) => key is >= Key.LeftShift and <= Key.RightSuper;

    readonly record struct Report(
        Kind Kind,
        int Code = 0,
        bool Down = false,
        Vector2 Point = default,
        Vector2? Amount = null,
        Key Letter = default
    );
}
