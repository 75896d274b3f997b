using System.Runtime.CompilerServices;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>
/// All that players may tell each other in a battle. Each row says who may send the event, what is in bounds, and how
/// many of them a receiver takes. It is read before any handler runs, so none of them needs to ask again.
/// </summary>
public static class PeerMessages
{
    const PeerAllowance? Unlimited = null;
    static readonly PeerAllowance Demands = PeerAllowance.Demands;
    static readonly PeerAllowance Sights = PeerAllowance.Sights;

    static readonly ConditionalWeakTable<VehicleEffect, PeerAllowance> effectUses = [];

    public static IReadOnlyList<IPeerMessage> All { get; } =
    [
        // Hits and their end.
        Row<Hit>(EventId.ShellHit, (hit, peer) => peer.Owns(hit.Attacker), IsPossible, Demands),
        Row<DamageTaken>(EventId.TankTakesDamage, (hit, peer) => peer.Owns(hit.Attacker), IsPossible, Demands),
        Row<LastHit>(EventId.TankKilledInfo, (hit, peer) => peer.Owns(hit.Victim), Anything, Sights),
        Row<Kill>(EventId.TankKilled, (kill, peer) => peer.Owns(kill.Victim), Anything, Demands),
        Row<Shot>(EventId.StartBurstFire, (shot, peer) => peer.Owns(shot.Gunner), Anything, Sights),
        // Supplies and what they do.
        Row<SupplyUse>(EventId.ConsumableUsed, (use, peer) => peer.Is(use.Player), IsInCatalogue, Sights),
        Row<EffectStart>(EventId.TankEffectRequest, CouldUseSupply, IsSound, Demands),
        Row<EffectStart>(EventId.TankEffectApply, (start, peer) => peer.Owns(start.Player), IsSound, Sights),
        Row<EffectEnd>(EventId.TankEffectCancelled, (end, peer) => peer.Owns(end.Player), Anything, Sights),
        // Bonuses and the pot of gold.
        Row<BonusTouch>(EventId.TryingTakeItem, FromTakerOrMaster, Anything, Demands),
        Row<BonusTaken>(EventId.ItemTaken, FromMaster, IsPossible, Demands),
        NumberRow(EventId.GoldRushPlayerStakes, FromAnyone, stake => stake > 0, Demands),
        // Coming and going.
        Row<TeamRequest>(EventId.FirstRequestToMaster, IsHimself, HasMatesForOneTeam, Demands),
        NumberRow(EventId.TakeYourTeamId, FromMaster, team => team is >= MatchMaker.NoTeam and <= 1, Unlimited),
        Row<SpawnRequest>(EventId.SpawnPointRequest, (request, peer) => peer.Is(request.Player), Anything, Demands),
        NumberRow(EventId.SpawnPointResponse, FromMaster, Anything, Unlimited),
        NumberRow(EventId.NormalDisconnectNotice, IsLeaver, Anything, Demands),
        BareRow(EventId.MasterDisconnectAnswer, IsAwaited, Unlimited),
        NumberRow(EventId.TankOutOfTime, (player, peer) => peer.Is(player), Anything, Unlimited),
        NumberRow(EventId.PlayerKickout, (player, peer) => peer.Is(player), Anything, Unlimited),
        // Words.
        Row<ChatCommand>(EventId.BattleChatCommand, (said, peer) => peer.Is(said.Player), IsKnown, Sights),
    ];

    static PeerMessage<T> Row<T>(
        EventId id,
        Func<T, Peer, bool> mayCome,
        Func<T, bool> isInBounds,
        PeerAllowance? ration
    )
        where T : struct, INotice<T> => new(id, T.Of, mayCome, isInBounds, ration);

    /// <summary>For an event with a single number.</summary>
    static PeerMessage<int> NumberRow(
        EventId id,
        Func<int, Peer, bool> mayCome,
        Func<int, bool> isInBounds,
        PeerAllowance? ration
    ) => new(id, Unpacking.NumberIn, mayCome, isInBounds, ration);

    /// <summary>For an event without values.</summary>
    static PeerMessage<int> BareRow(EventId id, Func<Peer, bool> mayCome, PeerAllowance? ration) =>
        new(id, _ => 0, (_, peer) => mayCome(peer), Anything, ration);

    static bool FromAnyone<T>(T _, Peer peer) => true;

    static bool FromMaster<T>(T _, Peer peer) => peer.IsMaster;

    /// <summary>Whoever goes before his vehicle has appeared does not know his id yet.</summary>
    static bool IsLeaver(int player, Peer peer) => peer.Is(player) || player == -1;

    static bool FromTakerOrMaster(BonusTouch touch, Peer peer) => peer.Is(touch.Taker) || peer.IsMaster;

    internal static bool Anything<T>(T _) => true;

    static bool IsPossible(Hit hit) => hit.Damage >= 0 && Enum.IsDefined(hit.Shell) && hit.Place.IsFinite();

    static bool IsPossible(DamageTaken hit) => hit.Damage >= 0 && Enum.IsDefined(hit.Shell);

    static bool IsPossible(BonusTaken taken) => Enum.IsDefined(taken.Type) && taken.Amount >= 0;

    static bool IsInCatalogue(SupplyUse use) => GameData.consumableInfos.ContainsKey(use.ConsumableId);

    static bool IsSound(EffectStart start) => start.Effect.IsSound;

    static bool IsKnown(ChatCommand said) => Enum.IsDefined(said.Command);

    /// <summary>Only what a supply gives to its target, and no more often than one can be used.</summary>
    static bool CouldUseSupply(EffectStart request, Peer peer)
    {
        if (
            GameData.consumableInfos.GetValueOrDefault(request.Effect.ConsumableId)
                is not { targetType: not ConsumableTargetType.None } supply
            || supply.effects?.Find(request.Effect.ActsLike) is not { } listed
        )
            return false;

        if (!effectUses.TryGetValue(listed, out var uses))
            effectUses.Add(listed, uses = new(1 / Math.Max(supply.reloadTime, 1), Math.Max(supply.maxInBattle, 1)));
        return uses.Admits(peer.ActorNumber);
    }

    static bool IsHimself(TeamRequest request, Peer peer) =>
        peer.Is(request.Player.playerId) && peer.Player?.UserId == $"{request.Player.profileId}";

    static bool HasMatesForOneTeam(TeamRequest request) => request.Mates.Length < MatchMaker.MaxPlayersPerTeam;

    /// <summary>Whoever was told that this client leaves, or has become master since.</summary>
    static bool IsAwaited(Peer peer) => peer.IsMaster || peer.Is(BattleConnectManager.Instance?.NoticeReceiver ?? 0);
}
