namespace Jorvat.Game.Controls;

/// <summary>Whether a control plays, or is being placed in the layout editor.</summary>
public enum Mode
{
    Runtime,
    Maintenance,
}
