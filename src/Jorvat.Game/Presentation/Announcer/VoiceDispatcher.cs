using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Presentation;

/// <summary>Turns the events that concern the own player into lines of the announcer.</summary>
public sealed class VoiceDispatcher : Component
{
    protected override void OnCreated()
    {
        Say<EventInfo_B>(EventId.SACLOSLaunchRequired, VoiceEventKey.SACLOSLaunchRequired, info => info.bool1);
        Say<EventInfo_B>(EventId.MissileThreat, VoiceEventKey.MissileThreat, info => info.bool1);
        Say<EventInfo_B>(EventId.IRCMLaunchRequired, VoiceEventKey.IRCMLaunchRequired, info => info.bool1);
        Say<EventInfo_I>(EventId.VehicleCrashing, VoiceEventKey.Crashing, info => IsOwn(info.int1));
        Say<EventInfo_IIIIV>(EventId.ShellHit, VoiceEventKey.ShellHit, info => IsOwn(info.int1));
        Say<EventInfo_I>(EventId.TankOutOfTime, VoiceEventKey.BattleEndTimeouted, info => IsOwn(info.int1));
        Say<EventInfo_I>(EventId.TankShotMissed, VoiceEventKey.MissedShot, info => IsOwn(info.int1));
        Say<EventInfo_IIB>(EventId.TargetAimed, VoiceEventKey.ShotRequired, IsReadyToFire);
        Say<EventInfo_U>(EventId.TankTakesDamage, VoiceEventKey.GoodShot, IsOwnHitOnSurvivor);
        Say(EventId.VehicleInstalled, VoiceEventKey.VehicleInstall);
        Say(EventId.GameUpdateRequired, VoiceEventKey.UpdateGameRequired);
        Say(EventId.QuestCompleted, VoiceEventKey.QuestCompleted);
        Say(EventId.WeaponOverheated, VoiceEventKey.WeaponOverheated);
        Say(EventId.PatternExpired, VoiceEventKey.PatternConsumed);
        Say(EventId.DecalExpired, VoiceEventKey.DecalConsumed);
        Choose<EventInfo_I>(EventId.VoiceRequired, info => (VoiceEventKey)info.int1);
        Choose<EventInfo_III>(EventId.ItemTaken, info => IsOwn(info.int3) ? LineOf((BonusType)info.int1) : null);
        Choose<EventInfo_II>(EventId.TankKilled, LineOfKill);
        Choose<EventInfo_U>(EventId.BattleChatCommand, LineOfCommand);
        this.Listen(EventId.ModuleReceived, OnModuleReceived);
    }

    static bool IsOwn(int playerId) => playerId == BattleController.MyPlayerId;

    static bool IsReadyToFire(EventInfo_IIB aim) =>
        IsOwn(aim.int1) && aim.bool1 && BattleController.MyVehicle?.GetWeapon(ShellType.Usual).IsReady == true;

    static bool IsOwnHitOnSurvivor(EventInfo_U damage) =>
        damage.objects is [int victim, _, int attacker, ..]
        && IsOwn(attacker)
        && Roster.VehicleOf(victim) is { Armor: > 0 };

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

    static VoiceEventKey? LineOfKill(EventInfo_II kill)
    {
        if (IsOwn(kill.int1))
            return VoiceEventKey.MyTankDestroyed;
        bool killedEnemy =
            IsOwn(kill.int2)
            && Roster.VehicleOf(kill.int1) is { } victim
            && Roster.VehicleOf(kill.int2) is { } killer
            && !StaticContainer.AreFriends(victim, killer);
        return killedEnemy ? VoiceEventKey.EnemyKilled : null;
    }

    static VoiceEventKey? LineOfCommand(EventInfo_U message) =>
        message.objects is [_, int command, ..] && BattleChatCommands.chatVoiceDict.TryGetValue(command, out var key)
            ? key
            : null;

    static void PlayModuleDelivered() => VoiceManager.Play(VoiceEventKey.ModuleDelivered);

    void OnModuleReceived()
    {
        if (VoiceManager.UseDelay)
            CallLater(VoiceManager.DelayBefore, PlayModuleDelivered);
        else
            PlayModuleDelivered();
    }

    void Say(EventId id, VoiceEventKey key) => this.Listen(id, () => VoiceManager.Play(key));

    void Say<T>(EventId id, VoiceEventKey key, Func<T, bool> when)
        where T : EventInfo => Choose<T>(id, info => when(info) ? key : null);

    void Choose<T>(EventId id, Func<T, VoiceEventKey?> line)
        where T : EventInfo =>
        this.Listen(
            id,
            (_, info) =>
            {
                if (info is T payload && line(payload) is { } key)
                    VoiceManager.Play(key);
            }
        );
}
