using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    const string CountKillAssistCall = "CountKillAssist";
    const string RespawnCall = "Respawn";

    /// <summary>Seconds for which a respawned vehicle stays hidden from others while its stream catches up.</summary>
    const float HandOverTime = 1;

    /// <summary>It is a wreck until it respawns.</summary>
    public bool m_isExploded;

    readonly KillAssist killAssist = new();
    Routine? regenerating;

    public bool IsJustRespawned { get; private set; }

    /// <summary>The damage taken in this life, by the attacker's player id.</summary>
    public IReadOnlyDictionary<int, int> KillersDamage => killAssist.KillersDamage;

    public void ClearKillAssistDamage() => killAssist.ClearDamage();

    /// <summary>What an attack of that strength does to this vehicle.</summary>
    public virtual int CalcDamage(int attack, bool critHit)
    {
        var isCritical = critHit && vehicleInfo is not { isIgnoringCritHits: true };
        var strength = data.newbie ? GameManager.NEWBIE_DAMAGE_RATIO * attack : attack;
        var luck = Rng.Range(GameManager.RANDOM_DAMAGE_RATIO_LOWER_BOUND, GameManager.RANDOM_DAMAGE_RATIO_UPPER_BOUND);
        return Maths.Truncate(strength * luck * (isCritical ? GameData.critDamageRatio : GameData.normDamageRatio));
    }

    public virtual void Explode()
    {
        if (m_isExploded)
            return;
        m_isExploded = existanceSynchronized = true;
        IsAvailable = false;
        SetMarkedStatus(false);

        var position = SceneObject.Position;
        var facing = Camera.Main is { } camera ? camera.SceneObject.Position - position : Vectors.Forward;
        PoolManager.GetObject<PoolObject>(explosionTemplatePath)?.SetOrientation(position, Rotations.Look(facing));
        PlayExplosionSound();
        if (!IsMine)
            return;
        CancelAllEffects();
        turretController.ReloadAtOnce();
    }

    /// <summary>Sends the vehicle to a spawn point on every client. It faces where the camera looks, so the view does not jump.</summary>
    public virtual void MakeRespawn(bool forced, bool restoreLife, bool firstTime)
    {
        var point = SpawnPoints.instance!.GetRandomPoint(data.playerId, data.teamId, forced);
        var position = SpawnPoints.instance.GetCorrectPosition(this, point);
        var facing = BattleCamera.Instance is { } rig
            ? Rotations.About(Vectors.Up, rig.Cam.SceneObject.Rotation.ToEuler().Y)
            : point.Rotation;
        View.Call(RespawnCall, Receivers.All, position, facing, restoreLife, firstTime);
    }

    public virtual void Respawn(Vector3 position, Quaternion rotation, bool restoreLife, bool firstTime)
    {
        if (restoreLife)
            Armor = MaxArmor;
        if (restoreLife && !firstTime && IsMine)
            PublishHealth();
        AnnounceHealth();
        turretController.ResetLocalRotation();
        Dispatcher.Send(EventId.TankRespawned, data.playerId);

        SceneObject.Place(storedVehiclePosition = position, rotation);
        rb.Velocity = rb.AngularVelocity = Vector3.Zero;
        lastState = new(position, rotation, Quaternion.Identity, Vector3.Zero, lastState.Timestamp);
        if (IsMain)
            WelcomeBack();

        IsJustRespawned = true;
        CallLater(IsMain ? 0 : HandOverTime, () => EndHandOver(firstTime));
    }

    /// <summary>Tells this client's displays what the armour is now.</summary>
    public void AnnounceHealth() => Dispatcher.Send(EventId.TankHealthChanged, new ArmorLeft(data.playerId, Armor));

    /// <summary>Tells this client of a hit or, with a negative damage, a repair. On the owner it takes effect.</summary>
    public void AnnounceDamage(int damage, int attackerId, ShellType shellType, Vector3 point) =>
        Dispatcher.Send(EventId.TankTakesDamage, new DamageTaken(data.playerId, damage, attackerId, shellType, point));

    protected virtual void PlayExplosionSound()
    {
        var source = HeardFrom();
        AudioDispatcher.PlayClipAtPosition(explosionSound, source.Position, source);
    }

    /// <summary>The own vehicle's end is heard at the camera.</summary>
    protected SceneObject HeardFrom() => IsMain && BattleCamera.Instance is { } rig ? rig.Cam.SceneObject : SceneObject;

    protected virtual void OnVehicleTakesDamage(DamageTaken hit)
    {
        if (hit.Victim != data.playerId || !IsMine)
            return;
        // The others would no longer take this client's word for a bot's death, and it would be dead here alone.
        if (IsBot && Multiplayer.Room is { IsMasteryUnderWay: true })
            return;

        var applied = Math.Min(hit.Damage, Armor);
        Armor -= applied;
        PublishHealth();
        if (IsMain && applied > 0)
        {
            BattleStatisticsManager.BattleStats["TakenDamage"] += applied;
            BattleStatisticsManager.BattleStats["TakenHits"]++;
        }
        if (!IsAvailable)
            return;

        if (applied > 0)
            View.Call(CountKillAssistCall, Receivers.All, applied, hit.Attacker);
        if (Armor > 0)
            return;
        Dispatcher.Send(EventId.TankKilledInfo, new LastHit(hit.Victim, hit.Shell), Dispatcher.EventTargetType.ToAll);
        Dispatcher.Send(EventId.TankKilled, new Kill(hit.Victim, hit.Attacker), Dispatcher.EventTargetType.ToAll);
    }

    void OnShellHit(Hit hit)
    {
        if (hit.Victim != data.playerId)
            return;

        var point = SceneObject.ToWorldPoint(hit.Place);
        if (hit.Shell == ShellType.Usual)
            PoolManager.GetObject<Shell>(shellTemplatePath)?.Explosion(point, hitsVehicle: true);
        AnnounceDamage(hit.Damage, hit.Attacker, hit.Shell, point);
    }

    void CountKillAssist(int damage, int attackerID)
    {
        if (View.SenderIsOwner && damage > 0)
            killAssist.RegisterDamage(attackerID, damage);
    }

    void OnRespawnCalled(Vector3 position, Quaternion rotation, bool restoreLife, bool firstTime)
    {
        if (View.SenderIsOwner)
            Respawn(position, rotation, restoreLife, firstTime);
    }

    void WelcomeBack()
    {
        IEPanel.Instance?.RemoveAllItemsCells();
        turretController.ResetAimingState();
        Dispatcher.Send(EventId.MyTankRespawned, new EventInfo_SimpleEvent());
        if (respawnSound is not null)
            AudioDispatcher.PlayClipAtPosition(respawnSound, SceneObject.Position, SceneObject);
    }

    void EndHandOver(bool firstTime)
    {
        IsJustRespawned = false;
        killAssist.ClearDamage();

        // A vehicle that was moved alive can be destroyed before its hand-over ends, and the battle can end.
        if (firstTime || m_isExploded && Armor == 0 || IsMain && BattleController.IsBattleFinished)
            return;
        IsAvailable = true;
        m_isExploded = false;
    }

    void RestartRegeneration()
    {
        regenerating?.Stop();
        regenerating = IsMine && Regeneration != 0 ? StartRoutine(Regenerate()) : null;
    }

    IEnumerator Regenerate()
    {
        while (IsMine && Regeneration != 0)
        {
            if (Armor != MaxArmor && !m_isExploded)
                AnnounceDamage(-Regeneration, attackerId: 0, ShellType.Usual, Vector3.Zero);
            yield return Wait.Seconds(1);
        }
    }
}
