// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hud.Controls;

/// <summary>Switches the throttle between the player's keys and full ahead.</summary>
public sealed class CruiseControl : Component
{
    public abstract class CruiseControlState
    {
        public abstract float YAxisControl();
    }
}
