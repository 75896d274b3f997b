namespace Jorvat.Game.Bots;

/// <summary>Roams or hunts, with an eye for everything.</summary>
public sealed class NormalState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        base.OnStart();
        Arrange(botAI.NormalStateUpdating, paused: []);
    }
}
