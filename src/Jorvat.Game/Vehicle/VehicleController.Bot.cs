using Jorvat.Game.Bots;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>Bots are this much heavier than players, who could otherwise shove them off their paths.</summary>
    const float BotMassFactor = 100;

    float templateMass;

    /// <summary>This client's acting AI drives the bot.</summary>
    protected bool IsBotRunningHere { get; private set; }

    /// <summary>Brings a bot to life on the client that owns it.</summary>
    public virtual void ReanimateBot()
    {
        if (BotAI is not { } mind)
            return;

        IsBotRunningHere = true;
        rb.Mass = templateMass * BotMassFactor;
        mind.Listen();
        StartRoutine(mind.DelayAndStartBot());
        mind.StartBotAIRoutines();
    }

    /// <summary>Makes a bot a mere copy again, once another client is the master.</summary>
    protected void RetireBot()
    {
        IsBotRunningHere = false;
        BotAI?.OnBotDestroy();
        StopAllRoutines();
        ResetMasks();
        SimulateIfOwned();
        rb.Mass = templateMass;
    }

    void TakeOverBot()
    {
        ReanimateBot();
        if (BotAI is { } mind)
            BotDispatcher.RegisterBotAI(mind);
    }

    void OnIamMaster()
    {
        if (!IsBot || !IsMine || IsBotRunningHere)
            return;
        SimulateIfOwned();
        RestartRegeneration();
        TakeOverBot();
    }
}
