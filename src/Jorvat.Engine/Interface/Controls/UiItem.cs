using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Interface;

/// <summary>An area that can be pressed. A click raises down, up, click and release, in that order. Presses pass over a disabled one.</summary>
public sealed class UiItem : Widget
{
    public event Action? Down;

    /// <summary>It stops being pressed: the finger lifted or slid off, or began to scroll.</summary>
    public event Action? Up;

    public event Action? Clicked;

    /// <summary>The finger that pressed it lifted, wherever it was by then.</summary>
    public event Action? Released;

    public event Action? HoverOver;
    public event Action? HoverOut;

    /// <summary>Like <see cref="Clicked"/>, for a handler that serves several items.</summary>
    public event Action<UiItem>? ItemClicked;

    /// <summary>A widget of the same object whose room is the press area, until a size is set.</summary>
    public Widget? Covers { get; set; }

    public override Vector2 Size
    {
        get => Covers?.Room.Size ?? base.Size;
        set
        {
            base.Size = value;
            Covers = null;
        }
    }

    /// <summary>It is there to keep presses from what lies behind, and is no button.</summary>
    public bool IsBackdrop { get; init; }

    /// <summary>A drag that starts here is its own and does not scroll the list around it.</summary>
    public bool KeepsDrags { get; init; }

    /// <summary>A finger holds it and is still over it.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The finger that pressed it is still down, wherever it is.</summary>
    public bool IsHeld { get; private set; }

    public bool IsHovered { get; private set; }

    /// <summary>Where the finger that holds it is, in pixels.</summary>
    public Vector2 TouchPosition { get; internal set; }

    public void SimulateClick()
    {
        Press();
        Lift(click: true);
    }

    internal void Press()
    {
        IsHeld = IsPressed = true;
        Raise(Down);
    }

    internal void Leave()
    {
        if (!IsPressed)
            return;
        IsPressed = false;
        Raise(Up);
    }

    internal void Lift(bool click)
    {
        IsHeld = false;
        Leave();
        if (click)
        {
            UiInput.Report(this);
            Raise(Clicked);
            Log.Guard(ItemClicked, this);
        }
        Raise(Released);
    }

    internal void Hover(bool over)
    {
        IsHovered = over;
        Raise(over ? HoverOver : HoverOut);
    }

    protected override void OnCreated() => UiInput.Start();

    void Raise(Action? handlers)
    {
        if (handlers is not null)
            Log.Guard(handlers, this);
    }
}
