/*
 * Runs a bot's background loops and the single routine that steers it. StartBotAIRoutines launches
 * the loops and stores a controller for each, so it has to run before Controllers is of use.
 * ResetUpdatingRoutine swaps the steering routine. The loops work together through shared
 * properties: some set Target or ClosestBonus, Shooting waits for BotTargetAimed, and two of them
 * call SetState when they find a bonus or an easy kill.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

// Nine routines run in the background, and the states pause and resume them. A tenth, the state's own, steers.
public abstract partial class BotAI
{
    public Routine? UpdatingRoutine { get; private set; }

    public RoutineController GettingClosestBonusController { get; private set; } = null!;
    public RoutineController GettingClosestVehicleController { get; private set; } = null!;
    public RoutineController FindingOneShotEnemyController { get; private set; } = null!;
    public RoutineController CheckingIfStuckController { get; private set; } = null!;
    public RoutineController FindTargetController { get; private set; } = null!;
    public RoutineController FindingPositionController { get; private set; } = null!;
    public RoutineController PathUpdatingController { get; private set; } = null!;
    public RoutineController AimingController { get; private set; } = null!;
    public RoutineController ShootingController { get; private set; } = null!;

    /// <summary>All nine, in the order in which a state sets them.</summary>
    public RoutineController[] Controllers =>
        [
            GettingClosestBonusController,
            GettingClosestVehicleController,
            FindingOneShotEnemyController,
            CheckingIfStuckController,
            FindTargetController,
            FindingPositionController,
            PathUpdatingController,
            AimingController,
            ShootingController,
        ];

    /// <summary>
    /// CurrentBehaviour must be set beforehand, because FindingTarget calls it in its very first
    /// step.
    /// </summary>
    public void StartBotAIRoutines()
    {
        PathUpdatingController = Launch(PathUpdating());
        CheckingIfStuckController = Launch(CheckingIfStuck());
        AimingController = Launch(Aiming());
        GettingClosestVehicleController = Launch(GettingClosestVehicle());
        GettingClosestBonusController = Launch(GettingClosestBonus());
        FindingOneShotEnemyController = Launch(FindingOneShotEnemyVehicle());
        FindTargetController = Launch(FindingTarget());
        ShootingController = Launch(Shooting());
        FindingPositionController = Launch(FindingPosition());

        RoutineController Launch(IEnumerator steps)
        {
            vehicle.StartRoutineEx(steps, out var controller);
            return controller;
        }
    }

    /// <summary>Replaces the routine that steers; with null, nothing does.</summary>
    public void ResetUpdatingRoutine(IEnumerator? steps)
    {
        UpdatingRoutine?.Stop();
        // Cleared before the start so that a value found afterwards can only come from a nested
        // call. If routine A switches state in its first step and so starts B, the inner call
        // stores B, and the outer one finds it there and stops A.
        UpdatingRoutine = null;
        var started = steps is null ? null : vehicle.StartRoutine(steps);
        // Its first step may already have switched state and so started its own successor.
        if (UpdatingRoutine is null)
            UpdatingRoutine = started;
        else
            started?.Stop();
    }

    public virtual IEnumerator Shooting()
    {
        while (true)
        {
            // A progress of 1 is a full reload, so the gun must be both loaded and on target.
            if (BotTargetAimed && WeaponReloadingProgress >= 1)
            {
                // Yielding the inner routine holds this loop until Shoot has ended; only then does
                // the reload wait begin.
                yield return CurrentBehaviour.Shoot();
                yield return Wait.Seconds(CurrentBehaviour.MainWeaponReloadTime);
            }
            // Reached on every round, so the loop gives up the frame even when there is nothing to
            // shoot at.
            yield return Wait.NextFrame;
        }
    }

    public abstract IEnumerator Fire();

    public abstract IEnumerator CheckingIfStuck();

    public abstract IEnumerator PathUpdating();

    public abstract IEnumerator FindingPosition();

    public abstract IEnumerator NormalStateUpdating();

    public abstract IEnumerator OneShotStateUpdating();

    public abstract IEnumerator RevengeStateUpdating();

    public abstract IEnumerator StopStateUpdating();

    public abstract IEnumerator StuckStateUpdating();

    public abstract IEnumerator TakingBonusStateUpdating();

    IEnumerator Aiming()
    {
        while (true)
        {
            vehicle.aimingController.Aiming();
            yield return Wait.NextFrame;
        }
    }

    IEnumerator GettingClosestVehicle()
    {
        while (true)
        {
            GetClosestEnemyVehicle();
            // Drawn anew each round, so bots started together do not keep searching in the same
            // frame.
            yield return Wait.Seconds(BotSettings.gettingClosestVehicleDelay.RandWithinRange);
        }
    }

    IEnumerator GettingClosestBonus()
    {
        // A routine's first step can run while it is being started. Without this frame SetState
        // could be called before StartBotAIRoutines has stored the later controllers, such as
        // ShootingController.
        yield return Wait.NextFrame;
        while (true)
        {
            if (CurrentState != RevengeState && CurrentState != StuckState)
                ClosestBonus = GetClosestBonus();
            if (ClosestBonus is not null)
                SetState(TakingBonusState, saveCurrentState: true);
            yield return Wait.Seconds(BotSettings.gettingClosestBonusDelays.RandWithinRange);
        }
    }

    /// <summary>Ends with its first find: a bot goes for a finishing shot once in its life.</summary>
    IEnumerator FindingOneShotEnemyVehicle()
    {
        // Waits for the same reason as GettingClosestBonus: FindTargetController, among others, is
        // not stored yet.
        yield return Wait.NextFrame;
        VehicleController? prey;
        // FairGame is asked again each round, so vehicles that have joined since the last one are
        // considered too.
        while ((prey = FairGame().FirstOrDefault(CanFinishOff)) is null)
            yield return Wait.Seconds(BotSettings.findingOneShotEnemyDelays.RandWithinRange);
        // Set before the switch, as the new state's routine may take its first step inside
        // SetState and should find its prey there.
        Target = prey;
        // Being stuck is not saved, so it does not become the state to go back to after the shot.
        SetState(OneShotKillState, saveCurrentState: CurrentState != StuckState);
    }

    IEnumerator FindingTarget()
    {
        while (true)
        {
            CurrentBehaviour.FindTarget();
            // Read after each search from whatever behaviour is current, so a change of behaviour
            // also changes the pace from the next round on.
            yield return Wait.Seconds(CurrentBehaviour.FindingTargetDelay);
        }
    }
}
