/*
 * Has place finding restarted on entry and routes it to MoveToBonus, which plans the way or gives
 * up.
 */
namespace Jorvat.Game.Bots;

/// <summary>Drives to a bonus.</summary>
public sealed class TakingBonusState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        base.OnStart();
        // The bonus may be gone by now; the next state's OnStart then arranges the routines.
        if (botAI.ClosestBonus is null)
            botAI.LeaveState();
        else
            Arrange(botAI.TakingBonusStateUpdating, paused: [botAI.GettingClosestBonusController], planAtOnce: true);
    }

    public override void FindPositionToMove() => botAI.MoveToBonus();
}
