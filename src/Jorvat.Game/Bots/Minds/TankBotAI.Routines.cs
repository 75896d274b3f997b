/*
 * Holds the coroutines that keep a tank bot going from frame to frame. Some work in the
 * background: they choose places, replan the path, watch for being stuck and pulse the fire
 * button. The others act for one state, moving the hull or the turret once a frame, and those that
 * come to an end hand over through LeaveState. The two groups meet in shared fields: steering
 * follows the Path that planning refills, and sets the collisionAlert that the stuck check reads.
 */
namespace Jorvat.Game.Bots;

public abstract partial class TankBotAI
{
    /// <summary>With another vehicle this near, the path is planned anew to lead around it.</summary>
    const float CrowdRadius = 10;

    /// <summary>Seconds it waits for a vehicle in its way. Two that face each other would otherwise wait for ever.</summary>
    const float Patience = 4;

    public override IEnumerator FindingPosition()
    {
        while (true)
        {
            // The state is read anew each round, so the choice follows a switch: TakingBonusState
            // sends this to MoveToBonus, and RevengeState brings its own delay.
            CurrentState.FindPositionToMove();
            yield return Wait.Seconds(CurrentState.FindingPosDelay);
        }
    }

    public override IEnumerator PathUpdating()
    {
        var period = Wait.Seconds(BotSettings.pathUpdateDelays.RandWithinRange);
        while (true)
        {
            if (Casts.AnyWithin(Hull.Position, CrowdRadius, ThisVehicle.OthersLayerMask) || Path.Corners.Count == 0)
            {
                // Its own obstacle is off while the path is planned, with two frames on either
                // side, and comes back only if the vehicle is still available by then.
                ThisVehicle.SelfObstacle?.Enabled = false;
                yield return TwoFrames();
                FindPath();
                yield return TwoFrames();
                ThisVehicle.SelfObstacle?.Enabled = ThisVehicle.IsAvailable;
            }
            yield return period;
        }
    }

    public override IEnumerator CheckingIfStuck()
    {
        yield return Wait.NextFrame;
        for (var lastProgress = Time.Now; ; )
        {
            var position = Hull.Position;
            var rotation = Hull.Rotation;
            yield return Wait.Seconds(BotSettings.timesToStuck.RandWithinRange);
            if (!ThisVehicle.IsAvailable)
                yield return Wait.NextFrame;
            var hasMoved = Vector3.DistanceSquared(position, Hull.Position) >= BotSettings.stuckVelocitySqrMagnitude;
            var hasTurned = Rotations.Angle(rotation, Hull.Rotation) >= BotSettings.stuckAngle;
            // Turning alone does not count as progress, so a bot that only swings about in front
            // of another vehicle still runs out of patience.
            if (hasMoved)
                lastProgress = Time.Now;
            var isOutOfPatience = Time.Now - lastProgress > Patience;
            // Without an alert, one sample with neither movement nor turning is enough. With one,
            // samples of 1.5 seconds that show no movement pass at 1.5 and 3 and trigger at 4.5,
            // beyond the 4 allowed. When it is already stuck, SetState ignores the repeat.
            if (collisionAlert ? isOutOfPatience : !hasMoved && !hasTurned)
                SetState(StuckState, saveCurrentState: CurrentState != StuckState);
        }
    }

    public override IEnumerator Fire()
    {
        FireButtonPressed = true;
        yield return TwoFrames();
        FireButtonPressed = false;
    }

    public override IEnumerator NormalStateUpdating() => Drive(float.PositiveInfinity);

    /// <summary>Its prey may have gone while another state had taken over; it would then never look for an enemy again.</summary>
    public override IEnumerator OneShotStateUpdating()
    {
        // Drive is stepped by hand so that the target is checked before each frame's steering.
        for (var driving = Drive(float.PositiveInfinity); Target is not null && driving.MoveNext(); )
            yield return driving.Current;
        LeaveState();
    }

    public override IEnumerator TakingBonusStateUpdating() => Drive(float.PositiveInfinity);

    public override IEnumerator RevengeStateUpdating()
    {
        var timeLeft = RevengeState.TimeToRevenge - RevengeState.Duration;
        if (timeLeft <= 0)
        {
            RevengeState.Init();
            yield return Wait.Seconds(RevengeState.Delay);
        }
        yield return Drive(timeLeft);
        Target = null;
        LeaveState();
    }

    /// <summary>Stands and shoots: for six to eight seconds, and beyond that as long as an enemy is in its sights.</summary>
    public override IEnumerator StopStateUpdating()
    {
        var stayUntil = Time.Now + Rng.Range(600, 800) * 0.01f;
        while (ThisVehicle.TargetAimed || Time.Now <= stayUntil)
        {
            TurnTurret();
            yield return Wait.NextFrame;
        }
        LeaveState();
    }

    /// <summary>Backs off, and then turns toward its waypoint.</summary>
    public override IEnumerator StuckStateUpdating()
    {
        var backOffUntil = Time.Now + BotSettings.timesToMoveBack.RandWithinRange;
        // Read once, before the loop: Move overwrites YAxisControl, so taking the sign again each
        // frame would flip the direction every time.
        var speed = Maths.Sign(YAxisControl) * BotSettings.moveBackSpeeds.RandWithinRange;
        var turn = Maths.Sign(Hull.ToLocalPoint(CurrentWaypointPos).X);
        while (Time.Now < backOffUntil)
        {
            Move(-speed, turn);
            TurnTurret();
            yield return Wait.NextFrame;
        }
        while (!RotateToWaypoint())
            yield return Wait.NextFrame;
        LeaveState();
    }

    static IEnumerator TwoFrames()
    {
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
    }

    IEnumerator Drive(float seconds)
    {
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            Move(forwards: true);
            TurnTurret();
            yield return Wait.NextFrame;
        }
    }

    void TurnTurret() => ThisVehicle.turretController.TurretRotation();
}
