namespace Jorvat.Game.Ui;

/// <summary>A table of numbered states, each of which sets the look of some elements.</summary>
public sealed class ConditionHelper : Component
{
    public required ElementStateArray[] states;

    /// <summary>A number outside the table is ignored.</summary>
    public int State
    {
        get;
        set
        {
            if (value < 0 || value >= states.Length)
                return;
            field = value;
            foreach (var look in states[value].elementsArray)
                look.Apply();
        }
    }
}
