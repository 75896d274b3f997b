using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Hands fingers, the pointer and the wheel to the items on screen.</summary>
public static class UiInput
{
    /// <summary>How far a finger must move along a list, in units, before it scrolls.</summary>
    const float SwipeThreshold = 14;

    /// <summary>Frames between looks under a resting pointer, below which the page may have changed.</summary>
    const int HoverInterval = 6;

    static readonly List<Hold> Holds = [];
    static UiItem? hovered;
    static Vector2 pointer;
    static int restingFrames;

    static UiInput()
    {
        FrameSystems.On(FrameStage.InterfaceInput, Update);
        Stage.Unloading += _ => MultiTouch = true;
    }

    /// <summary>Raised in every frame, once the items know their fingers.</summary>
    public static event Action? Updated;

    /// <summary>Raised before an item's own click handlers.</summary>
    public static event Action<UiItem>? AnyClicked;

    /// <summary>Whether a second finger can press while one is down. Every scene starts with it on.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Makes sure that the type has joined the frame.</summary>
    internal static void Start() { }

    internal static void Report(UiItem clicked) => Log.Guard(AnyClicked, clicked);

    static void Update()
    {
        DropLostHolds();
        for (var i = 0; i < Touches.All.Count; i++)
        {
            var touch = Touches.All[i];
            if (touch.Phase == TouchPhase.Began)
                Begin(touch);
            else if (HoldOf(touch.Finger) is >= 0 and var index)
                Follow(index, touch);
        }
        Hover();
        if (Mouse.Wheel != 0 && hovered != null)
            ListAround(hovered)?.Roll(Mouse.Wheel);
        Updated?.Invoke();
    }

    static void Begin(Touch touch)
    {
        // With a locked cursor the button fires the gun, wherever the pointer was left.
        var item = Mouse.IsLocked && touch.Finger == 0 ? null : UiTree.ItemAt(touch.Position);
        if (TextField.Focused is { } field && !ReferenceEquals(field.Item, item))
            field.HasFocus = false;
        if (item == null || item.IsHeld || (!MultiTouch && Holds.Count > 0))
            return;
        var list = item.KeepsDrags ? null : ListAround(item);
        list?.Halt();
        Holds.Add(new(touch.Finger, item, list, touch.Position));
        item.TouchPosition = touch.Position;
        item.Press();
    }

    static void Follow(int index, Touch touch)
    {
        var (_, item, list, start) = Holds[index];
        item.TouchPosition = touch.Position;
        if (
            list != null
            && (
                list.IsDragged
                || MathF.Abs((touch.Position - start)[(int)list.Axis]) > SwipeThreshold * UiCamera.PixelsPerUnit
            )
        )
            list.Drag(start, touch.Position);
        if (item.IsPressed && (list is { IsDragged: true } || !ReferenceEquals(UiTree.ItemAt(touch.Position), item)))
            item.Leave();
        if (touch.IsOver)
            End(index, click: touch.Phase == TouchPhase.Ended && item.IsPressed);
    }

    static void End(int index, bool click)
    {
        var (_, item, list, _) = Holds[index];
        Holds.RemoveAt(index);
        list?.LetGo();
        if (item != null)
            item.Lift(click);
    }

    static void DropLostHolds()
    {
        for (var i = Holds.Count - 1; i >= 0; i--)
            if (!IsDown(Holds[i].Finger) || (!Holds[i].Item.IsRunning && Holds[i].List is not { IsDragged: true }))
                End(i, click: false);
    }

    static void Hover()
    {
        var possible = !Mouse.IsLocked;
        if (possible && Mouse.Position == pointer && Mouse.Wheel == 0 && ++restingFrames < HoverInterval)
            return;
        pointer = Mouse.Position;
        restingFrames = 0;
        var left = hovered;
        hovered = possible ? UiTree.ItemAt(pointer) : null;
        if (ReferenceEquals(left, hovered))
            return;
        if (left != null)
            left.Hover(false);
        hovered?.Hover(true);
    }

    static ScrollArea? ListAround(UiItem item) =>
        item.SceneObject.GetAbove<ScrollArea>() is { Enabled: true, Range: > 0 } list ? list : null;

    static bool IsDown(int finger) => Touches.Of(finger) is { Phase: not TouchPhase.Began };

    static int HoldOf(int finger)
    {
        var index = Holds.Count - 1;
        while (index >= 0 && Holds[index].Finger != finger)
            index--;
        return index;
    }

    readonly record struct Hold(int Finger, UiItem Item, ScrollArea? List, Vector2 Start);
}
