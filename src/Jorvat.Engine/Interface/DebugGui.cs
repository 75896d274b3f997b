using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>A column of buttons and lines for developers, declared anew in every frame and drawn over everything.</summary>
public static class DebugGui
{
    const float TypeSize = 18,
        RowHeight = 26,
        Inset = 8,
        WheelRows = 3;

    static readonly List<Row> Rows = [];
    static float depth,
        scrollTop,
        scroll;

    static DebugGui() => FrameSystems.On(FrameStage.InterfaceInput, Declare);

    /// <summary>Raised once a frame; only its handlers may call the methods below.</summary>
    public static event Action? Declaring;

    /// <summary>True in the frame in which it is pressed. Measures are pixels.</summary>
    public static bool Button(string text, float minWidth = 0, float maxWidth = float.MaxValue)
    {
        var width = text.Sum(Font.Regular.Advance) * TypeSize + 2 * Inset;
        var row = Add(text, Math.Clamp(width, minWidth, maxWidth), isButton: true);
        return Mouse.WentDown(MouseButton.Left) && row.Box.Intersection(row.Clip).Contains(Mouse.Position);
    }

    public static void Line(string text)
    {
        foreach (var line in text.Split('\n'))
            Add(line.TrimEnd(), Screen.Width, isButton: false);
    }

    /// <summary>The rows up to <see cref="EndScroll"/> fill the rest of the screen and follow the wheel.</summary>
    public static void BeginScroll(float position)
    {
        scrollTop = depth;
        scroll = position;
    }

    /// <summary>The position to pass to <see cref="BeginScroll"/> in the next frame.</summary>
    public static float EndScroll()
    {
        var position = Math.Clamp(scroll - Mouse.Wheel * WheelRows * RowHeight, 0, MathF.Max(depth - Screen.Height, 0));
        scrollTop = scroll = 0;
        return position;
    }

    internal static void Draw(DrawList list)
    {
        foreach (var (text, box, clip, isButton) in Rows)
        {
            list.Begin(Matrix3x2.Identity, box.Intersection(clip), Vector4.One);
            list.Fill(
                box.Min + new Vector2(0, isButton ? 2 : 0),
                box.Max,
                isButton ? new(0.2f, 0.3f, 0.42f, 0.95f) : new(0, 0, 0, 0.75f)
            );
            var pen = box.PointAt(Anchor.MiddleLeft) + new Vector2(Inset, -Font.CapHeight * TypeSize / 2);
            foreach (var letter in text)
            {
                list.Letter(Font.Regular, letter, pen, TypeSize, Vector4.One);
                pen.X += Font.Regular.Advance(letter) * TypeSize;
            }
        }
    }

    static void Declare()
    {
        Rows.Clear();
        depth = scrollTop = scroll = 0;
        Declaring?.Invoke();
    }

    static Row Add(string text, float width, bool isButton)
    {
        depth += RowHeight;
        Rows.Add(
            new(
                text,
                new(0, Screen.Height - depth + scroll, width, RowHeight),
                new(0, 0, Screen.Width, Screen.Height - scrollTop),
                isButton
            )
        );
        return Rows[^1];
    }

    readonly record struct Row(string Text, Rect Box, Rect Clip, bool IsButton);
}
