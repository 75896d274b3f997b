namespace Jorvat.Game.Hud.Controls.Arranging;

/// <summary>Whether a control plays, or is being placed in the layout editor.</summary>
public enum Mode
{
    Runtime,
    Maintenance,
}
