namespace Jorvat.Game.Bots;

/// <summary>Takes the nearest enemy and stays on him.</summary>
public sealed class AgressorBehaviour(BotAI botAI) : BotBehaviour(botAI, "AgressorBotSettings")
{
    public override void FindTarget() => BotAI.Target ??= BotAI.ClosestEnemyVehicle;
}
