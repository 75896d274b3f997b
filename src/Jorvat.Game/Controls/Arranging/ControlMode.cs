namespace Jorvat.Game.Controls;

/// <summary>A control's mode. A sprite that is tinted during the editing gets its colour back afterwards.</summary>
public sealed class ControlMode
{
    Color runtimeColor;

    public bool IsMaintenance { get; private set; }

    /// <summary>False when the control is in that mode already.</summary>
    public bool Switch(Mode mode, Visual? sprite = null)
    {
        if (IsMaintenance == (mode == Mode.Maintenance))
            return false;
        IsMaintenance = !IsMaintenance;
        if (IsMaintenance)
            runtimeColor = sprite?.Color ?? default;
        else
            sprite?.Color = runtimeColor;
        return true;
    }
}
