namespace Jorvat.Engine.Input;

/// <summary>Whether an action is meant to be pressed or to be steered.</summary>
public enum ActionKind
{
    Button,
    Axis,
}
