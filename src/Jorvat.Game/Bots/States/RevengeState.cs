/*
 * Pauses the searches on entry, so that nothing they find distracts the bot, and has a place
 * picked at once. Its times are drawn at random within the bot's settings.
 */
namespace Jorvat.Game.Bots;

/// <summary>Goes after whoever hit it, for a while, and looks at nothing else.</summary>
public sealed class RevengeState : BotState
{
    public RevengeState(BotAI ai)
        : base(ai) => Init();

    public float Delay { get; private set; }
    public float TimeToRevenge { get; private set; }
    public float Duration { get; private set; }

    public override float FindingPosDelay => botAI.BotSettings.revengeFindingPosDelays.RandWithinRange;
    public override bool CanSwitchToThisState => botAI.CurrentState != botAI.DeadState;

    /// <summary>
    /// Also runs from the constructor, so the bot needs its behaviour, which supplies BotSettings,
    /// before this state is first created.
    /// </summary>
    public void Init()
    {
        Delay = botAI.BotSettings.revengeDelays.RandWithinRange;
        TimeToRevenge = botAI.BotSettings.revengeTimes.RandWithinRange;
        Duration = 0;
    }

    public override void OnStart()
    {
        base.OnStart();
        Arrange(botAI.RevengeStateUpdating, paused: Searches, planAtOnce: true);
    }
}
