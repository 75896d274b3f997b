/*
 * Runs a tank whose controls are read from the installed TankBotAI and are zero or unpressed while
 * there is none. ReanimateBot installs the thinking mind, while a client that does not own the
 * tank gets a DummyTankBotAI, at spawn or when ownership is lost. OnFrame then decides each frame
 * which of the two updates the mind gets.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;

namespace Jorvat.Game.Vehicle;

/// <summary>The tank of a bot: its controls are the decisions of an AI, which acts on the master's client only.</summary>
public sealed class TankBotControllerKQ : TankControllerKQ
{
    TankBotAI? tankBotAI;

    public override BotAI? BotAI => tankBotAI;
    public override bool FireButtonPressed => tankBotAI?.FireButtonPressed ?? false;
    public override float TurretAxisControl => tankBotAI?.TurretAxisControl ?? 0;
    public override float XAxisControl => tankBotAI?.XAxisControl ?? 0;
    public override float YAxisControl => tankBotAI?.YAxisControl ?? 0;
    /// <summary>
    /// Not a plain getter: each read moves the axis a step and reports the steering state.
    /// </summary>
    public override float XAxisAcceleration => SmoothSteering();
    public override float YAxisAcceleration => SmoothThrottle();
    /// <summary>
    /// The zoomed camera belongs to whoever watches here, so it must not cap the bot's turning.
    /// </summary>
    protected override float ZoomRotationSpeed => RotationSpeed;

    public override void ReanimateBot()
    {
        Install(new TankBotAiAdvanced(this));
        base.ReanimateBot();
    }

    protected override void OnSpawned()
    {
        base.OnSpawned();
        if (HasJoined && !IsMine)
            Install(new DummyTankBotAI(this));
    }

    protected override void OnFrame()
    {
        // Ownership has gone to another client, so the thinking mind stops before the checks below
        // are made.
        if (IsBotRunningHere && !IsMine)
        {
            RetireBot();
            Install(new DummyTankBotAI(this));
        }

        if (IsBotRunningHere && IsAvailable)
        {
            tankBotAI?.MyBotUpdate();
            UpdateEffects();
        }
        else if (IsAvailable)
            tankBotAI?.OthersBotUpdate();
        else if (HasJoined && !IsMine)
            MoveClone();
    }

    protected override TurretController GetTurret(VehicleController vehicle, ClipPlayer? shootAnimation) =>
        new TurretBotKQController(vehicle, shootAnimation);

    /// <summary>Bonuses do nothing for a bot; a player's consumables work on it.</summary>
    protected override void EffectItself(VehicleEffect effect, bool inverted)
    {
        if (effect.Source == BonusType.Consumable)
            base.EffectItself(effect, inverted);
    }

    void Install(TankBotAI mind)
    {
        // The old mind is told to end before the new one starts, so two never steer together.
        tankBotAI?.OnBotDestroy();
        tankBotAI = mind;
        // Without a whole number in second place, the default behaviour is used.
        mind.Init(View.Data is [_, int behaviour, ..] ? (BotDispatcher.BotBehaviours)behaviour : default);
    }
}
