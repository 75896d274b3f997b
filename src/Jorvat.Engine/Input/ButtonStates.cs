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
        held[button] = down;
        changed[button] = true;
        return true;
    }
}
