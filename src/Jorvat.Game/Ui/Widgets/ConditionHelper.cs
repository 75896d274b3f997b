// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Widgets;

/// <summary>A table of numbered states of some elements.</summary>
public sealed class ConditionHelper : Component
{
    public required Visual element;
    public required Color[] states;

    public int State
    {
        get;
        set => element.Color = states[field = value];
    }
}
