using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>The mind that acts, on the master's client. When stuck it goes back to the corner it came from.</summary>
public sealed class TankBotAiAdvanced(VehicleController vehicle) : TankBotAI(vehicle)
{
    public override IEnumerator StuckStateUpdating()
    {
        if (CurrentWaypoint >= 1 && CurrentWaypoint < Path.Corners.Count)
            CurrentWaypointPos = Path.Corners[--CurrentWaypoint];
        return base.StuckStateUpdating();
    }
}
