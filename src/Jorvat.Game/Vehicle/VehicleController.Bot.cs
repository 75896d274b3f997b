namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>Bots are this much heavier than players, who could otherwise shove them off their paths.</summary>
    const float BotMassFactor = 100;

    float templateMass;
    (EventId Id, Dispatcher.EventSubscribeHandler Handler)[] botSubscriptions = [];

    /// <summary>This client's acting AI drives the bot.</summary>
    protected bool IsBotRunningHere { get; private set; }

    /// <summary>Brings a bot to life on the client that owns it.</summary>
    public virtual void ReanimateBot()
    {
        if (BotAI is not { } mind)
            return;

        IsBotRunningHere = true;
        rb.Mass = templateMass * BotMassFactor;
        UnsubscribeBotAI();
        botSubscriptions =
        [
            (EventId.TankKilled, mind.OnBotBehaviourVehicleKilled),
            (EventId.TankTakesDamage, mind.OnBotBehaviourTakesDamage),
            (EventId.TankLeftTheGame, mind.OnBotBehaviourVehicleLeft),
            (EventId.BonusDestroyed, mind.OnBotBehaviourBonusDestroyed),
            (EventId.TankRespawned, mind.OnBotBehaviourTankRespawned),
        ];
        foreach (var (eventId, handler) in botSubscriptions)
            Dispatcher.Subscribe(eventId, handler);
        StartRoutine(mind.DelayAndStartBot());
        mind.StartBotAIRoutines();
    }

    /// <summary>Makes a bot a mere copy again, once another client is the master.</summary>
    protected void RetireBot()
    {
        IsBotRunningHere = false;
        UnsubscribeBotAI();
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

    void OnIamMaster(EventId eventId, EventInfo? info)
    {
        if (!IsBot || !IsMine || IsBotRunningHere)
            return;
        SimulateIfOwned();
        RestartRegeneration();
        TakeOverBot();
    }

    void UnsubscribeBotAI()
    {
        foreach (var (eventId, handler) in botSubscriptions)
            Dispatcher.Unsubscribe(eventId, handler);
        botSubscriptions = [];
    }
}
