namespace Jorvat.Game.Hud.Controls.Arranging;

/// <summary>A control that stops acting on the game while the player arranges the controls.</summary>
public interface IMaintenanceControl
{
    void SetMaintenanceMode(Mode mode);
}
