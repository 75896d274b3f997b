namespace Jorvat.Engine.Input;

/// <summary>Which of a set of buttons are held, and which changed in this frame.</summary>
sealed class ButtonStates(int count)
{
    readonly bool[] held = new bool[count];
    readonly bool[] changed = new bool[count];

    public bool IsHeld(int button) => held[button];

    public bool WentDown(int button) => held[button] && changed[button];

    public bool WentUp(int button) => !held[button] && changed[button];

    public void BeginFrame() => Array.Clear(changed);

    /// <summary>False if the button has already changed in this frame.</summary>
    public bool TrySet(int button, bool down)
    {
        if (held[button] == down)
            return true;
        if (changed[button])
            return false;
        Set(button, down);
        return true;
    }

    /// <summary>Also if it has changed in this frame. What was before that is then never seen.</summary>
    public void Set(int button, bool down)
    {
        held[button] = down;
        changed[button] = true;
    }
}
