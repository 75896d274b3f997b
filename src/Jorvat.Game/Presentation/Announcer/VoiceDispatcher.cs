/*
 * Translates game events into announcer keys and hands them to VoiceManager.Play, which decides
 * whether a line is heard. The subscriptions are made in OnCreated through helpers that differ by
 * what the event carries: nothing, a flag, a player id or a notice struct. For a notice, a
 * function picks the key, and null means silence. The component keeps no state of its own;
 * ownership, roster and weapon state are read when the event arrives.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>Turns the events that concern the own player into lines of the announcer.</summary>
public sealed class VoiceDispatcher : Component
{
    protected override void OnCreated()
    {
        SayIf(EventId.SACLOSLaunchRequired, VoiceEventKey.SACLOSLaunchRequired);
        SayIf(EventId.MissileThreat, VoiceEventKey.MissileThreat);
        SayIf(EventId.IRCMLaunchRequired, VoiceEventKey.IRCMLaunchRequired);
        SayOfOwn(EventId.VehicleCrashing, VoiceEventKey.Crashing);
        SayOfOwn(EventId.TankOutOfTime, VoiceEventKey.BattleEndTimeouted);
        SayOfOwn(EventId.TankShotMissed, VoiceEventKey.MissedShot);
        Say(EventId.VehicleInstalled, VoiceEventKey.VehicleInstall);
        Say(EventId.GameUpdateRequired, VoiceEventKey.UpdateGameRequired);
        Say(EventId.QuestCompleted, VoiceEventKey.QuestCompleted);
        Say(EventId.WeaponOverheated, VoiceEventKey.WeaponOverheated);
        Say(EventId.PatternExpired, VoiceEventKey.PatternConsumed);
        Say(EventId.DecalExpired, VoiceEventKey.DecalConsumed);
        // Here the sender has already chosen the line, so the key comes with the event.
        this.Listen(EventId.VoiceRequired, (VoiceEventKey line) => VoiceManager.Play(line));
        Choose<Hit>(EventId.ShellHit, hit => IsOwn(hit.Victim) ? VoiceEventKey.ShellHit : null);
        Choose<Aim>(EventId.TargetAimed, aim => IsReadyToFire(aim) ? VoiceEventKey.ShotRequired : null);
        Choose<DamageTaken>(EventId.TankTakesDamage, hit => IsOwnHitOnSurvivor(hit) ? VoiceEventKey.GoodShot : null);
        Choose<BonusTaken>(EventId.ItemTaken, taken => IsOwn(taken.Taker) ? LineOf(taken.Type) : null);
        Choose<Kill>(EventId.TankKilled, LineOfKill);
        Choose<ChatCommand>(EventId.BattleChatCommand, LineOfCommand);
        this.Listen(EventId.ModuleReceived, OnModuleReceived);
    }

    static bool IsOwn(int playerId) => playerId == BattleController.MyPlayerId;

    /// <summary>
    /// Without an own vehicle the comparison is null == true, which is false, so the announcer
    /// stays silent.
    /// </summary>
    static bool IsReadyToFire(Aim aim) =>
        IsOwn(aim.Gunner) && aim.IsOnTarget && BattleController.MyVehicle?.GetWeapon(ShellType.Usual).IsReady == true;

    /// <summary>
    /// A victim that is off the roster or has no armour left gets no praise for the shot; a kill
    /// has its own line through LineOfKill.
    /// </summary>
    static bool IsOwnHitOnSurvivor(DamageTaken hit) =>
        IsOwn(hit.Attacker) && Roster.VehicleOf(hit.Victim) is { Armor: > 0 };

    /// <summary>
    /// A bonus type without an entry gives null, so it is picked up in silence.
    /// </summary>
    static VoiceEventKey? LineOf(BonusType bonus) =>
        bonus switch
        {
            BonusType.Silver => VoiceEventKey.PickedUpBonusSilver,
            BonusType.Gold => VoiceEventKey.PickedUpBonusGold,
            BonusType.Experience => VoiceEventKey.PickedUpBonusExperience,
            BonusType.Fuel => VoiceEventKey.PickedUpBonusFuel,
            BonusType.Reload => VoiceEventKey.PickedUpBonusROF,
            BonusType.Attack => VoiceEventKey.PickedUpBonusDamage,
            BonusType.Health => VoiceEventKey.PickedUpBonusArmor,
            _ => null,
        };

    static VoiceEventKey? LineOfKill(Kill kill)
    {
        // Tested before the killer, so a player who destroys himself hears of his own loss and not
        // of a kill.
        if (IsOwn(kill.Victim))
            return VoiceEventKey.MyTankDestroyed;
        // The friend check needs both vehicles. If either has left the roster, the kill passes in
        // silence.
        var killedEnemy =
            IsOwn(kill.Killer)
            && Roster.VehicleOf(kill.Victim) is { } victim
            && Roster.VehicleOf(kill.Killer) is { } killer
            && !StaticContainer.AreFriends(victim, killer);
        return killedEnemy ? VoiceEventKey.EnemyKilled : null;
    }

    static VoiceEventKey? LineOfCommand(ChatCommand said) =>
        BattleChatCommands.chatVoiceDict.TryGetValue((int)said.Command, out var key) ? key : null;

    static void PlayModuleDelivered() => VoiceManager.Play(VoiceEventKey.ModuleDelivered);

    void OnModuleReceived()
    {
        // With no voice manager in the scene, UseDelay is false and the call goes straight to
        // Play, which then does nothing.
        if (VoiceManager.UseDelay)
            CallLater(VoiceManager.DelayBefore, PlayModuleDelivered);
        else
            PlayModuleDelivered();
    }

    void Say(EventId id, VoiceEventKey key) => this.Listen(id, () => VoiceManager.Play(key));

    void SayIf(EventId id, VoiceEventKey key) =>
        this.Listen(
            id,
            (bool isSo) =>
            {
                // The event also reports the end of a condition; a false must not speak.
                if (isSo)
                    VoiceManager.Play(key);
            }
        );

    void SayOfOwn(EventId id, VoiceEventKey key) =>
        this.Listen(
            id,
            (int player) =>
            {
                if (IsOwn(player))
                    VoiceManager.Play(key);
            }
        );

    void Choose<T>(EventId id, Func<T, VoiceEventKey?> line)
        where T : struct, INotice<T> =>
        this.Listen<T>(
            id,
            notice =>
            {
                // The pattern tests for null and not for a value, so the enum's zero member still
                // counts as a line.
                if (line(notice) is { } key)
                    VoiceManager.Play(key);
            }
        );
}
