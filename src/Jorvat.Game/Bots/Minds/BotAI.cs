using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>The mind of one bot: a state machine and a character, whose outputs stand in for a player's controls.</summary>
public abstract partial class BotAI(VehicleController vehicle)
{
    BotState? savedState;
    bool hasStartedAState;

    public VehicleController ThisVehicle => vehicle;
    public TankData VehicleData => vehicle.data;

    /// <summary>Steering, from -1 (left) to 1.</summary>
    public float XAxisControl { get; protected set; }

    /// <summary>Throttle, from -1 (reverse) to 1.</summary>
    public float YAxisControl { get; protected set; }
    public float TurretAxisControl { get; set; }
    public bool FireButtonPressed { get; protected set; }

    public Vector3 PositionToMove { get; set; }

    /// <summary>The enemy that it fights.</summary>
    public VehicleController? Target
    {
        get => field ? field : null;
        set;
    }

    /// <summary>It has a target, and an enemy, not always that one, is in its sights.</summary>
    public bool BotTargetAimed =>
        Target is not null && vehicle.TargetAimed && !StaticContainer.AreFriends(vehicle, vehicle.Target);
    public float WeaponReloadingProgress => vehicle.WeaponReloadingProgress;

    public BotBehaviour CurrentBehaviour { get; private set; } = null!;
    public BotSettings BotSettings => CurrentBehaviour.BotSettings;
    public TargetBehaviour TargetBehaviour => field ??= new(this);
    public FighterBehaviour FighterBehaviour => field ??= new(this);
    public AgressorBehaviour AgressorBehaviour => field ??= new(this);
    public TutorialBehaviour TutorialBehaviour => field ??= new(this);

    public BotState CurrentState { get; private set; } = null!;
    public NormalState NormalState => field ??= new(this);
    public StuckState StuckState => field ??= new(this);
    public StopState StopState => field ??= new(this);
    public TakingBonusState TakingBonusState => field ??= new(this);
    public RevengeState RevengeState => field ??= new(this);
    public OneShotKillState OneShotKillState => field ??= new(this);
    public DeadState DeadState => field ??= new(this);

    /// <summary>What it listens to while it acts.</summary>
    public EventSubscriptions Subscriptions { get; } = new();

    static bool MayChangeState => BattleController.MyVehicle != null && Multiplayer.IsMaster;

    public virtual void Init(BotDispatcher.BotBehaviours behaviour)
    {
        var hullLength = vehicle.BodyMeshBounds.Size.Z;
        StopSqrDistanceToOtherVehicles = 3 * hullLength * hullLength;
        CurrentState = NormalState;
        InitBotBehaviours(behaviour);
    }

    public void SetBotBehaviour(BotBehaviour behaviour) => CurrentBehaviour = behaviour;

    /// <summary>A state entered with saving hands back to the one it interrupted, whatever its next switch names.</summary>
    public void SetState(BotState? newState, bool saveCurrentState)
    {
        var isRepeat = newState == CurrentState && (hasStartedAState || newState != NormalState);
        // Only its respawn wakes a dead bot. Any other switch could save the dead state and later return to it for good.
        var liesDead = CurrentState == DeadState && vehicle.Armor <= 0;
        if (newState is not { CanSwitchToThisState: true } || isRepeat || liesDead || !MayChangeState)
            return;

        (CurrentState, savedState) = saveCurrentState ? (newState, CurrentState) : (savedState ?? newState, null);
        hasStartedAState = true;
        CurrentState.OnStart();
    }

    /// <summary>Leaves the present state for the one it interrupted, or for the normal one.</summary>
    public void LeaveState() => SetState(NormalState, saveCurrentState: false);

    public IEnumerator DelayAndStartBot()
    {
        yield return Wait.Seconds(1);
        yield return Wait.Until(() => MayChangeState);
        LeaveState();
    }

    /// <summary>Subscribes to the events that its behaviour reacts to.</summary>
    public void Listen()
    {
        Subscriptions.Listen(EventId.TankKilled, (Kill kill) => CurrentBehaviour.OnVehicleKilled(kill.Victim));
        Subscriptions.Listen(EventId.TankTakesDamage, (DamageTaken hit) => CurrentBehaviour.OnBotTakesDamage(hit));
        Subscriptions.Listen(EventId.TankLeftTheGame, leaver => CurrentBehaviour.OnVehicleLeftTheGame(leaver));
        Subscriptions.Listen(EventId.BonusDestroyed, (BonusGone gone) => CurrentBehaviour.OnBonusDestroyed(gone.Bonus));
        Subscriptions.Listen(EventId.TankRespawned, player => CurrentBehaviour.OnBotRespawned(player));
    }

    public void OnBotDestroy() => BotDispatcher.BotUnsubscribes(this);

    /// <summary>Each frame on the client that owns the bot, while it is alive.</summary>
    public virtual void MyBotUpdate()
    {
        vehicle.turretController.FullRealoadingUpdate();
        CheckIfFireNeed();
        CheckBotLifetime();
    }

    /// <summary>Each frame on the other clients. Tracks and wheels follow in the physics step, as on a player's copy.</summary>
    public void OthersBotUpdate()
    {
        if (!vehicle.IsMine)
            vehicle.MoveClone();
    }

    public virtual void CheckIfFireNeed()
    {
        var fired = vehicle.IsRequirePrimaryFire && vehicle.turretController.PrimaryFire();
        if (fired && !vehicle.burst)
            vehicle.StartBurst();
        else if (!fired && vehicle.burst)
            vehicle.StopBurst();
    }

    /// <summary>Removes a bot whose time is up, and then answers false.</summary>
    public bool CheckBotLifetime()
    {
        if (!vehicle.IsBot || vehicle.kickBotAt >= Multiplayer.Time)
            return true;
        BotDispatcher.RemoveBot(vehicle, withGenerationDelay: false);
        return false;
    }

    public void StopVehicle() => (XAxisControl, YAxisControl) = (0, 0);

    public void GetDirectionsToTarget()
    {
        if (Target is null)
            return;
        PositionToMove = FindRandomPointNearPosition(Target.SceneObject.Position, 10);
        FindPath();
    }

    public abstract void OnStateChange();

    public abstract Vector3 FindRandomPointNearPosition(Vector3 position, int radius);

    /// <summary>One step of steering along the path.</summary>
    public abstract void Move(bool forwards);

    public abstract void Move(float speed, float rotSpeed);

    /// <summary>Turns on the spot; true once it is in line with the waypoint.</summary>
    public abstract bool RotateToWaypoint();

    /// <summary>Plans the way to <see cref="PositionToMove"/>; true if it leads all the way.</summary>
    public abstract bool FindPath();

    public abstract void FindPositionToMove();

    public abstract void MoveToBonus();

    void InitBotBehaviours(BotDispatcher.BotBehaviours behaviour)
    {
        SetBotBehaviour(
            behaviour switch
            {
                BotDispatcher.BotBehaviours.Fighter => FighterBehaviour,
                BotDispatcher.BotBehaviours.Agressor => AgressorBehaviour,
                BotDispatcher.BotBehaviours.Tutorial => TutorialBehaviour,
                _ => TargetBehaviour,
            }
        );
        if (CurrentBehaviour is FighterBehaviour fighter)
            vehicle.StartRoutine(fighter.CheckingIfTargetAimed());
        CurrentBehaviour.StartSettingHumanTargetPreference();
    }
}
