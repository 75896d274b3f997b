/*
 * Pauses all the controllers, leaves no routine to steer, and zeroes steering and throttle.
 */
namespace Jorvat.Game.Bots;

/// <summary>Does nothing until it respawns.</summary>
public sealed class DeadState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        base.OnStart();
        Arrange(steering: null, paused: botAI.Controllers);
        botAI.StopVehicle();
    }
}
