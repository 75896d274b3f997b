namespace Jorvat.Engine.Interface;

/// <summary>The way a list runs: left to right, or top to bottom. The value indexes a vector.</summary>
public enum Axis
{
    Horizontal,
    Vertical,
}
