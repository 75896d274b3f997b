namespace Jorvat.Game.Bots;

/// <summary>Chases an enemy whom one more hit will destroy.</summary>
public sealed class OneShotKillState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        base.OnStart();
        Arrange(botAI.OneShotStateUpdating, paused: Searches);
    }
}
