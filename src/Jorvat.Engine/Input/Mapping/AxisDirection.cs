namespace Jorvat.Engine.Input;

/// <summary>The way in which a binding pushes its action.</summary>
public enum AxisDirection
{
    Positive = 0,
    Negative = 1,
}
