using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Scenes;

namespace Jorvat.Playtest;

public static partial class Steps
{
    /// <summary>Presses the middle of an object. Of several with that name, the first that can be reached is taken.</summary>
    public static IEnumerable Click(string name)
    {
        if (Mouse.IsLocked)
            throw new PlaytestException($"'{name}' cannot be clicked while the cursor is locked.");
        var found = ScreenReport.Named(name);
        var target =
            found.Find(candidate => ScreenReport.ObstacleTo(candidate) is null)
            ?? throw new PlaytestException(
                found is [var first, ..]
                    ? $"'{name}' is {ScreenReport.ObstacleTo(first)}."
                    : $"'{name}' is hidden or does not exist."
            );
        return ClickAt(ScreenReport.MiddleOf(target));
    }

    /// <summary>Presses an object if it can be reached just now.</summary>
    internal static IEnumerable Press(string name) =>
        Mouse.IsLocked || !ScreenReport.Named(name).Exists(found => ScreenReport.ObstacleTo(found) is null)
            ? Pause(0)
            : Click(name);

    public static IEnumerable ClickAt(Vector2 pixel)
    {
        InputQueue.MoveMouse(pixel);
        return Chain(Hold("MouseLeft", 0), Pause(Time.Step));
    }

    /// <summary>Turns the wheel over the list that holds an object until the object can be pressed.</summary>
    internal static IEnumerable ScrollTo(string name)
    {
        const int MostNotches = 300;
        var target = ScreenReport.Named(name).FirstOrDefault();
        var list = target?.GetAbove<ScrollArea>() ?? throw new PlaytestException($"'{name}' is in no list on screen.");
        var view = list.Item.ScreenRect;
        for (var notch = 0; !view.Contains(ScreenReport.MiddleOf(target)); notch++)
        {
            if (notch == MostNotches)
                throw new PlaytestException($"'{name}' does not come into view.");
            foreach (var frame in ScrollTowards(target, list))
                yield return frame;
        }
    }

    /// <summary>Turns the wheel by one notch.</summary>
    internal static IEnumerable ScrollTowards(SceneObject target, ScrollArea list)
    {
        var middle = list.Item.ScreenRect.Center;
        var away = ScreenReport.MiddleOf(target) - middle;
        InputQueue.MoveMouse(middle);
        InputQueue.TurnWheel(MathF.Sign(list.Axis == Axis.Vertical ? away.Y : -away.X));
        return Pause(1);
    }
}
