namespace Jorvat.Engine.Input.Mapping;

/// <summary>Whether an action is meant to be pressed or to be steered.</summary>
public enum ActionKind
{
    Button,
    Axis,
}
