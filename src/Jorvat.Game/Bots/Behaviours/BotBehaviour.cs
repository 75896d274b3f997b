/*
 * Holds the decisions that bot characters share, while each subclass supplies FindTarget. The
 * On... methods react to battle events by changing the target and state of the BotAI. Attacks by
 * countrymen are remembered in BroAttackers, which CheckIfBro consults, until a timed routine
 * forgives them. A second routine redraws the preference for human targets for as long as this
 * behaviour is in charge of the vehicle.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>A bot's character: whom it fights, whom it spares, what it takes badly and how it shoots.</summary>
public abstract class BotBehaviour(BotAI botAI, string settingsAsset)
{
    public BotAI BotAI => botAI;

    /// <summary>
    /// A missing asset stops the construction at once, so the rest can rely on settings being
    /// there.
    /// </summary>
    public BotSettings BotSettings { get; } =
        Resources.Load<BotSettings>(BotSettings.PathOf(settingsAsset))
        ?? throw new ContentException($"There are no bot settings '{settingsAsset}'.");

    /// <summary>The player ids of the countrymen who have attacked it lately.</summary>
    public List<int> BroAttackers { get; } = [];
    /// <summary>
    /// Holds at most one pending routine for each attacker, by player id.
    /// </summary>
    public Dictionary<int, Routine> BroForgivenessRoutines { get; } = [];

    public bool HumanTargetPreference { get; private set; }
    public bool StopRotateTurret { get; private set; }
    /// <summary>
    /// Read once at construction, so a later change of the weapon's reload time is not seen here.
    /// </summary>
    public float MainWeaponReloadTime { get; } = botAI.ThisVehicle.GetWeapon(ShellType.Usual).ReloadingTimeSeconds;

    /// <summary>
    /// The range is read at each access, so two reads may differ; keep the value if it is needed
    /// twice.
    /// </summary>
    public float FindingTargetDelay => BotSettings.findingTargetDelays.RandWithinRange;
    public float FindingPosDelay => BotSettings.findingPosDelays.RandWithinRange;
    public float FireDelay => BotSettings.fireDelays.RandWithinRange;

    /// <summary>A change of master gives the vehicle another mind, but this one's routines run on the vehicle.</summary>
    protected bool IsInCharge => botAI.ThisVehicle.BotAI == botAI;

    int OwnId => botAI.VehicleData.playerId;

    public abstract void FindTarget();

    /// <summary>
    /// The turret is released before Fire runs, so the hold covers only the delay.
    /// </summary>
    public virtual IEnumerator Shoot()
    {
        StopRotateTurret = true;
        yield return Wait.Seconds(FireDelay);
        StopRotateTurret = false;
        yield return botAI.Fire();
    }

    /// <summary>Outside team battles it leaves its countrymen alone until they attack it.</summary>
    public bool CheckIfBro(VehicleController potentialTarget) =>
        !GameData.IsTeamMode && IsCountryman(potentialTarget) && !BroAttackers.Contains(potentialTarget.data.playerId);

    /// <summary>
    /// In team battles the routine never starts and HumanTargetPreference stays false.
    /// </summary>
    public void StartSettingHumanTargetPreference()
    {
        if (!GameData.IsTeamMode)
            botAI.ThisVehicle.StartRoutine(SetTargetPreference());
    }

    public void OnBotTakesDamage(DamageTaken hit)
    {
        if (hit.Victim == OwnId)
            OnDamage(hit.Attacker);
    }

    public virtual void OnDamage(int attackerId) => CheckAttacker(attackerId);

    /// <summary>
    /// A critical hit brings revenge whatever the attacker's country, and bypasses CheckAttacker.
    /// </summary>
    public void OnCritHit(VehicleController attacker) => TakeRevengeOn(attacker);

    /// <summary>
    /// On its own death the bot saves its current state on entering DeadState, which OnBotRespawned
    /// then leaves.
    /// </summary>
    public virtual void OnVehicleKilled(int victimId)
    {
        DropIfTarget(victimId);
        if (victimId == OwnId)
            botAI.SetState(botAI.DeadState, saveCurrentState: true);
    }

    public virtual void OnVehicleLeftTheGame(int playerId) => DropIfTarget(playerId);

    public virtual void OnBotRespawned(int playerId)
    {
        if (playerId == OwnId)
            botAI.LeaveState();
    }

    /// <summary>
    /// The bot gives up its trip only if it was heading for this very bonus. The entry in the
    /// inaccessible list goes in any case.
    /// </summary>
    public void OnBonusDestroyed(int viewId)
    {
        if (botAI.CurrentState == botAI.TakingBonusState && botAI.ClosestBonus?.Id == viewId)
            botAI.LeaveState();
        botAI.inaccessibleBonuses.RemoveAll(bonus => bonus.Id == viewId);
    }

    /// <summary>
    /// The target is set first, since the directions asked for at the end lead to it.
    /// </summary>
    protected void TakeRevengeOn(VehicleController attacker)
    {
        botAI.Target = attacker;
        botAI.SetState(botAI.RevengeState, saveCurrentState: false);
        botAI.GetDirectionsToTarget();
    }

    protected void TargetWeakestOrClosest() =>
        botAI.Target = botAI.FindWeakestEnemyVehicle() ?? botAI.GetClosestEnemyVehicle();

    bool IsCountryman(VehicleController other) => other.data.country == botAI.VehicleData.country;

    void DropIfTarget(int playerId)
    {
        // With no target the left side is null, which differs from any id, so the state is left
        // alone.
        if (botAI.Target?.data.playerId != playerId)
            return;
        botAI.Target = null;
        botAI.LeaveState();
    }

    /// <summary>
    /// Attackers who are unknown or from another country are ignored. A repeated attack stops the
    /// old timer and starts a new one: with a timeout of 30 seconds, attacks at 0 and 20 are
    /// forgiven at 50.
    /// </summary>
    void CheckAttacker(int attackerId)
    {
        if (!BattleController.allVehicles.TryGetValue(attackerId, out var attacker) || !IsCountryman(attacker))
            return;
        if (!BroAttackers.Contains(attackerId))
            BroAttackers.Add(attackerId);
        BroForgivenessRoutines.GetValueOrDefault(attackerId)?.Stop();
        if (BattleController.Instance is { } battle)
            BroForgivenessRoutines[attackerId] = battle.StartRoutine(BroForgivenessRoutine(attackerId));
    }

    IEnumerator BroForgivenessRoutine(int broId)
    {
        yield return Wait.Seconds(BotSettings.broForgivenessTimeout.RandWithinRange);
        ForgiveBro(broId);
    }

    /// <summary>
    /// Only the target is dropped here; unlike DropIfTarget, it does not leave the current state.
    /// </summary>
    void ForgiveBro(int broId)
    {
        BroAttackers.Remove(broId);
        BroForgivenessRoutines.Remove(broId);
        if (botAI.Target?.data.playerId == broId)
            botAI.Target = null;
    }

    /// <summary>
    /// The chance works as a percentage: at 30, about three draws in ten prefer humans. IsInCharge
    /// is checked after each wait, so the loop of a replaced behaviour ends at its next waking.
    /// </summary>
    IEnumerator SetTargetPreference()
    {
        while (IsInCharge)
        {
            HumanTargetPreference = Rng.Range(0, 100) < GameData.targetHumanChance;
            yield return Wait.Seconds(BotSettings.targetPreferenceDelays.RandWithinRange);
        }
    }
}
