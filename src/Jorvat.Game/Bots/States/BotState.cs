namespace Jorvat.Game.Bots;

/// <summary>What a bot is busy with: it decides which routines run, which one steers, and where the bot goes next.</summary>
public abstract class BotState(BotAI botAI)
{
    protected readonly BotAI botAI = botAI;

    public virtual float FindingPosDelay => botAI.CurrentBehaviour.FindingPosDelay;
    public virtual bool CanSwitchToThisState => true;

    /// <summary>The routines that could turn its mind to something else.</summary>
    protected RoutineController[] Searches =>
        [
            botAI.GettingClosestBonusController,
            botAI.GettingClosestVehicleController,
            botAI.FindingOneShotEnemyController,
            botAI.FindTargetController,
        ];

    public virtual void OnStart() => botAI.OnStateChange();

    public virtual void FindPositionToMove() => botAI.FindPositionToMove();

    /// <summary>Resumes every background routine that is not named, and then lets the state's own routine steer.</summary>
    protected void Arrange(Func<IEnumerator>? steering, ReadOnlySpan<RoutineController> paused, bool planAtOnce = false)
    {
        foreach (var controller in botAI.Controllers)
        {
            if (paused.Contains(controller))
                controller.Pause();
            else if (planAtOnce && controller == botAI.FindingPositionController)
                controller.Restart();
            else
                controller.Resume();
        }
        botAI.ResetUpdatingRoutine(steering?.Invoke());
    }
}
