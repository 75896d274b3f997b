namespace Jorvat.Game.Controls;

/// <summary>What the layout editor does with the selected control.</summary>
public enum ButtonState
{
    Idle,
    Move,
    Scaling,
}
