namespace Jorvat.Game.Controls;

/// <summary>A control that stops acting on the game while the player arranges the controls.</summary>
public interface IMaintenanceControl
{
    void SetMaintenanceMode(Mode mode);
}
