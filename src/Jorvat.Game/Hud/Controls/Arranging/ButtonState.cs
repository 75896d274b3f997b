namespace Jorvat.Game.Hud.Controls.Arranging;

/// <summary>What the layout editor does with the selected control.</summary>
public enum ButtonState
{
    Idle,
    Move,
    Scaling,
}
