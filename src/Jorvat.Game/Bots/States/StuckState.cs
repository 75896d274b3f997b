/*
 * Pauses place finding and path updating, so the path stays put while the routine backs off and
 * turns toward its waypoint.
 */
namespace Jorvat.Game.Bots;

/// <summary>Works itself free of whatever holds it.</summary>
public sealed class StuckState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        base.OnStart();
        Arrange(
            botAI.StuckStateUpdating,
            paused: [botAI.GettingClosestBonusController, botAI.FindingPositionController, botAI.PathUpdatingController]
        );
    }
}
