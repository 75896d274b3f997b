// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>Decides what a bot does.</summary>
public abstract class BotAI(VehicleController vehicle)
{
    /// <summary>
    /// The four control values start at 0 and false, which is no input at all.
    /// </summary>
    public float botXAxisControl;
    public float botYAxisControl;
    public float botTurretAxisControl;
    public bool botFireButtonPressed;

    public VehicleController? Target { get; set; }
    public BotBehaviour? CurrentBehaviour { get; set; }

    public void Init(BotDispatcher.BotBehaviours behaviour) { }

    /// <summary>
    /// Advances the turret's reloading and nothing else; movement is not touched here.
    /// </summary>
    public void MyBotUpdate() => vehicle.turretController.FullRealoadingUpdate();

    /// <summary>
    /// The counterpart for a vehicle moved as a clone: MoveClone runs and reloading is left alone.
    /// </summary>
    public void OthersBotUpdate() => vehicle.MoveClone();

    public IEnumerator DelayAndStartBot()
    {
        // Makes the method an iterator that ends on its first step, so it can be run as a routine.
        yield break;
    }

    public void StartBotAIRoutines() { }

    public void OnBotDestroy() { }

    public void OnBotBehaviourVehicleKilled(EventId id, EventInfo? info) { }

    public void OnBotBehaviourTakesDamage(EventId id, EventInfo? info) { }

    public void OnBotBehaviourVehicleLeft(EventId id, EventInfo? info) { }

    public void OnBotBehaviourBonusDestroyed(EventId id, EventInfo? info) { }

    public void OnBotBehaviourTankRespawned(EventId id, EventInfo? info) { }
}
