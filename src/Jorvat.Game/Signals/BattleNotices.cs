using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Signals;

// The values of the battle's events. Whoever takes part in one is named by his player id, bots included.

/// <summary>Of <see cref="EventId.TankKilled"/>. The killer is the victim where a vehicle has destroyed itself.</summary>
public readonly record struct Kill(int Victim, int Killer) : INotice<Kill>
{
    public static Kill? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Victim, Killer);
}

/// <summary>Of <see cref="EventId.TankKilledInfo"/>: what the last hit came from.</summary>
public readonly record struct LastHit(int Victim, ShellType Shell) : INotice<LastHit>
{
    public static LastHit? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new(pair.int1, (ShellType)pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Victim, (int)Shell);
}

/// <summary>Of <see cref="EventId.StartBurstFire"/>.</summary>
public readonly record struct Shot(int Gunner, ShellType Shell) : INotice<Shot>
{
    public static Shot? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, (ShellType)pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Gunner, (int)Shell);
}

/// <summary>Of <see cref="EventId.SecondaryWeaponUsed"/>.</summary>
public readonly record struct AimedShot(int Gunner, ShellType Shell, int Target) : INotice<AimedShot>
{
    public static AimedShot? Of(EventInfo? info) =>
        info is EventInfo_III shot ? new(shot.int1, (ShellType)shot.int2, shot.int3) : null;

    public EventInfo Pack() => new EventInfo_III(Gunner, (int)Shell, Target);
}

/// <summary>Of <see cref="EventId.ShellHit"/>: what a gunner has counted. The place is in the victim's own space.</summary>
public readonly record struct Hit(int Victim, int Damage, int Attacker, ShellType Shell, Vector3 Place) : INotice<Hit>
{
    public static Hit? Of(EventInfo? info) =>
        info is EventInfo_IIIIV hit ? new(hit.int1, hit.int2, hit.int3, (ShellType)hit.int4, hit.vector) : null;

    public EventInfo Pack() => new EventInfo_IIIIV(Victim, Damage, Attacker, (int)Shell, Place);
}

/// <summary>Of <see cref="EventId.TankTakesDamage"/>. A repair is negative damage, by nobody.</summary>
public readonly record struct DamageTaken(int Victim, int Damage, int Attacker, ShellType Shell, Vector3 Point)
    : INotice<DamageTaken>
{
    public static DamageTaken? Of(EventInfo? info) =>
        info is EventInfo_U { objects: [int victim, int damage, int attacker, int shell, Vector3 point] }
            ? new(victim, damage, attacker, (ShellType)shell, point)
            : null;

    public EventInfo Pack() => new EventInfo_U(Victim, Damage, Attacker, (int)Shell, Point);
}

/// <summary>Of <see cref="EventId.TankHealthChanged"/>.</summary>
public readonly record struct ArmorLeft(int Player, int Armor) : INotice<ArmorLeft>
{
    public static ArmorLeft? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Player, Armor);
}

/// <summary>Of <see cref="EventId.TankAvailabilityChanged"/>: whether the vehicle can be seen and hit.</summary>
public readonly record struct Availability(int Player, bool IsAvailable) : INotice<Availability>
{
    public static Availability? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new(pair.int1, pair.int2 != 0) : null;

    public EventInfo Pack() => new EventInfo_II(Player, IsAvailable ? 1 : 0);
}

/// <summary>Of <see cref="EventId.EngineStateChanged"/>.</summary>
public readonly record struct EngineChange(int Player, EngineState State) : INotice<EngineChange>
{
    public static EngineChange? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new(pair.int1, (EngineState)pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Player, (int)State);
}

/// <summary>Of <see cref="EventId.VehicleRotationStateChanged"/>.</summary>
public readonly record struct RotationChange(int Player, VehicleRotationState State) : INotice<RotationChange>
{
    public static RotationChange? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new(pair.int1, (VehicleRotationState)pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Player, (int)State);
}

/// <summary>Of <see cref="EventId.TargetAimed"/>: the sight has found a target, or lost it.</summary>
public readonly record struct Aim(int Gunner, int Target, bool IsOnTarget) : INotice<Aim>
{
    public static Aim? Of(EventInfo? info) => info is EventInfo_IIB aim ? new(aim.int1, aim.int2, aim.bool1) : null;

    public EventInfo Pack() => new EventInfo_IIB(Gunner, Target, IsOnTarget);
}

/// <summary>Of <see cref="EventId.SACLOSAimed"/>.</summary>
public readonly record struct MissileAim(int Gunner, bool IsOnTarget) : INotice<MissileAim>
{
    public static MissileAim? Of(EventInfo? info) => info is EventInfo_IB aim ? new(aim.int1, aim.bool1) : null;

    public EventInfo Pack() => new EventInfo_IB(Gunner, IsOnTarget);
}

/// <summary>Of <see cref="EventId.NewLayerInTeamMask"/> and <see cref="EventId.OffLayerInTeamMask"/>.</summary>
public readonly record struct TeamLayer(int Team, int Layer) : INotice<TeamLayer>
{
    public static TeamLayer? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Team, Layer);
}

/// <summary>Of <see cref="EventId.TankEffectRequest"/> and <see cref="EventId.TankEffectApply"/>.</summary>
public readonly record struct EffectStart(int Player, VehicleEffect Effect) : INotice<EffectStart>
{
    public static EffectStart? Of(EventInfo? info) => info is EventInfo_IE start ? new(start.int1, start.effect) : null;

    public EventInfo Pack() => new EventInfo_IE(Player, Effect);
}

/// <summary>Of <see cref="EventId.TankEffectCancelled"/>.</summary>
public readonly record struct EffectEnd(int Player, int EffectId) : INotice<EffectEnd>
{
    public static EffectEnd? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Player, EffectId);
}

/// <summary>Of <see cref="EventId.ConsumableUsed"/>.</summary>
public readonly record struct SupplyUse(int Player, int ConsumableId) : INotice<SupplyUse>
{
    public static SupplyUse? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Player, ConsumableId);
}

/// <summary>Of <see cref="EventId.TryingTakeItem"/>: a vehicle has driven into a bonus, named by its network id.</summary>
public readonly record struct BonusTouch(int Bonus, int Taker) : INotice<BonusTouch>
{
    public static BonusTouch? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Bonus, Taker);
}

/// <summary>Of <see cref="EventId.ItemTaken"/>.</summary>
public readonly record struct BonusTaken(BonusType Type, int Amount, int Taker) : INotice<BonusTaken>
{
    public static BonusTaken? Of(EventInfo? info) =>
        info is EventInfo_III taken ? new((BonusType)taken.int1, taken.int2, taken.int3) : null;

    public EventInfo Pack() => new EventInfo_III((int)Type, Amount, Taker);
}

/// <summary>Of <see cref="EventId.BonusDestroyed"/>, with the bonus's network id.</summary>
public readonly record struct BonusGone(BonusType Type, int Bonus) : INotice<BonusGone>
{
    public static BonusGone? Of(EventInfo? info) =>
        info is EventInfo_II pair ? new((BonusType)pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II((int)Type, Bonus);
}

/// <summary>Of <see cref="EventId.ExperienceAcquired"/>, by the own vehicle.</summary>
public readonly record struct ExperienceGain(float Amount) : INotice<ExperienceGain>
{
    public static ExperienceGain? Of(EventInfo? info) => info is EventInfo_F gain ? new(gain.float1) : null;

    public EventInfo Pack() => new EventInfo_F(Amount);
}

/// <summary>Of <see cref="EventId.SpawnPointRequest"/>.</summary>
public readonly record struct SpawnRequest(int Team, int Player) : INotice<SpawnRequest>
{
    public static SpawnRequest? Of(EventInfo? info) => info is EventInfo_II pair ? new(pair.int1, pair.int2) : null;

    public EventInfo Pack() => new EventInfo_II(Team, Player);
}

/// <summary>Of <see cref="EventId.FirstRequestToMaster"/>: a newcomer asks for a team, if possible that of his squad.</summary>
public readonly record struct TeamRequest(TankData Player, int?[] Mates) : INotice<TeamRequest>
{
    public static TeamRequest? Of(EventInfo? info) =>
        info is EventInfo_U { objects: [TankData player, .. var mates] } && Array.TrueForAll(mates, IsMate)
            ? new(player, Array.ConvertAll(mates, mate => (int?)mate))
            : null;

    public EventInfo Pack() => new EventInfo_U([Player, .. Mates]);

    static bool IsMate(object? value) => value is null or int;
}

/// <summary>Of <see cref="EventId.BattleChatCommand"/>.</summary>
public readonly record struct ChatCommand(int Player, BattleChatCommands.Id Command) : INotice<ChatCommand>
{
    public static ChatCommand? Of(EventInfo? info) =>
        info is EventInfo_U { objects: [int player, int command] } ? new(player, (BattleChatCommands.Id)command) : null;

    public EventInfo Pack() => new EventInfo_U(Player, (int)Command);
}
