/*
 * Flies a pooled shell from Activate until it strikes something solid or outruns its range, then
 * returns it to the pool. Each frame OnFrame takes one course: give up, break through scenery,
 * explode or move on by a step. Clients that are not IsLocal run the same flight for show, and
 * CountHit is reached only where IsLocal holds. The distance flown drives both the range and the
 * tracer.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Vehicle;

/// <summary>A shell in flight. It explodes on every client that shows it, but only the shooter's counts the hit.</summary>
public class Shell : PoolObject
{
    public const int NoVictim = -1;
    const float SHELL_RADIUS = 0.05f;

    /// <summary>How far it is put past the surface of scenery that it breaks.</summary>
    const float PassThrough = 0.01f;

    public required ShellItem shellItem;

    /// <summary>The streak behind it, which grows out of the barrel over its first <see cref="tracerLength"/> units.</summary>
    public SceneObject? tracer;
    public float tracerLength = 1;

    int ownerId;
    int victimId = NoVictim;
    int hitMask;
    ShellType shellType;
    float flightDistance;

    /// <summary>The shooter's attack.</summary>
    public int Damage { get; private set; }

    /// <summary>Units per second that the hull adds to the shell's own speed.</summary>
    public float OwnerSpeed { get; set; }
    /// <summary>
    /// True on the shooting player's client, and on the master for a bot's shell.
    /// </summary>
    public bool IsLocal => ownerId == BattleController.MyPlayerId || BotOwns && Multiplayer.IsMaster;
    bool BotOwns => BotDispatcher.IsBotId(ownerId);

    public virtual void Activate(VehicleController owner, int damage, int hitMask, int victimId, ShellType shellType)
    {
        ownerId = owner.data.playerId;
        Damage = damage;
        this.hitMask = hitMask;
        this.victimId = victimId;
        this.shellType = shellType;
        SceneObject.IsActive = true;
        StretchTracer();
        if (IsLocal && !BotOwns)
            Dispatcher.Send(EventId.MyTankShots, shellType);
    }

    public void Explosion(Vector3 position, bool hitsVehicle)
    {
        shellItem.Explosion(position, hitsVehicle);
        ReturnObject();
    }

    public override void OnTakenFromPool() => SceneObject.IsActive = true;

    public override void OnReturnedToPool()
    {
        // Activate does not clear the distance, so without this a reused shell would start with
        // its last flight already counted.
        flightDistance = 0;
        SceneObject.IsActive = false;
    }

    public override void OnPreWarm() => ReturnObject();

    public override string ToString() =>
        $"Shell {{ shellName = {SceneObject.Name}, shellType = {shellType}, ownerId = {ownerId} }}";

    protected override void OnFrame()
    {
        // The cast below reaches just as far as this step, so a fast shell cannot jump over a thin
        // obstacle. At 350 units a second plus 10 from the hull, a 0.02 s frame covers 7.2 units.
        var deltaPos = (OwnerSpeed + shellItem.speed) * Time.Delta;
        // Tested before moving, so the last step may overshoot the range.
        if (flightDistance > shellItem.maxDistance)
        {
            TellOfMiss();
            ReturnObject();
        }
        else if (!Casts.Sphere(SceneObject.Position, SHELL_RADIUS, SceneObject.Forward, out var hit, deltaPos, hitMask))
            Fly(deltaPos);
        else if (CrashTriggerBase.Of(hit.SceneObject) is { } trigger)
        {
            // The shell survives this and flies on next frame; placing it past the surface keeps
            // it from striking the same spot again.
            trigger.CallCrash();
            SceneObject.Position = hit.Point + SceneObject.Forward * PassThrough;
        }
        else
        {
            // A shield takes the hit: the shell still explodes, but no damage is counted.
            if (IsLocal && hit.SceneObject.GetAbove<ShieldItem>() is null)
                CountHit(hit);
            Explosion(hit.Point, hitsVehicle: true);
        }
    }

    void Fly(float distance)
    {
        // A copy turns toward its intended victim at each step, while the shooter's own shell
        // flies straight. An id without a vehicle leaves the course unchanged.
        if (!IsLocal && BattleController.allVehicles.TryGetValue(victimId, out var victim))
            SceneObject.LookAt(victim.TargetPoint);
        SceneObject.Position += SceneObject.Forward * distance;
        flightDistance += distance;
        StretchTracer();
    }

    /// <summary>
    /// With a tracerLength of 4, one unit flown gives a scale of 0.25; the floor of 0.01 keeps a
    /// new tracer from being flat.
    /// </summary>
    void StretchTracer() => tracer?.LocalScale = new(1, 1, Maths.Clamp(flightDistance / tracerLength, 0.01f, 1));

    void TellOfMiss()
    {
        if (IsLocal)
            Dispatcher.Send(EventId.TankShotMissed, ownerId);
    }

    void CountHit(CastHit hit)
    {
        var aim = new AimPointInfo(hit.Point, hit);
        if (aim.target is not { } victim)
        {
            TellOfMiss();
            return;
        }
        // Without the shooter's vehicle friend and foe cannot be told apart, so the hit is
        // dropped.
        if (!BattleController.allVehicles.TryGetValue(ownerId, out var owner))
            return;
        if (victim == owner || StaticContainer.AreFriends(owner, victim))
            return;

        var damage = victim.CalcDamage(Damage, aim.critZone);
        if (aim.critZone)
            victim.BotAI?.CurrentBehaviour?.OnCritHit(owner);
        var localPoint = victim.SceneObject.ToLocalPoint(hit.Point);
        // The point is given relative to the victim, so it stays right on the hull wherever
        // another client shows that vehicle.
        ShellHitDispatcher.AccumulateDamage(victim.data.playerId, ownerId, damage, localPoint, shellType);
        if (victim.IsMine)
            return;

        // The shooter sees the hit at once; the victim's owner has the last word.
        if (victim.Armor > 0)
            victim.AnnounceDamage(damage, ownerId, shellType, hit.Point);
        // Comes after the check above, so the hit that empties the armour is still announced. The
        // setter stops at zero: 30 less 50 leaves 0.
        victim.Armor -= damage;
        victim.AnnounceHealth();
    }
}
