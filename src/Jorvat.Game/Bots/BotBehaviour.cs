// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>A bot's character.</summary>
public abstract class BotBehaviour
{
    public bool StopRotateTurret { get; set; }

    public abstract void OnCritHit(VehicleController attacker);
}
