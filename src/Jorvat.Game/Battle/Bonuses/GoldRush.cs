/*
 * Carries a pot of gold from stake to payout. PlayerStake sends a stake to the master, who adds it
 * to the pot, names a leader for a new one and publishes the result as room properties. When the
 * leader runs out of time, his own client pays out if he holds the pot; otherwise the master drops
 * it as a bonus. The state is static, and its setters do nothing outside ActivateForBattle and
 * Disactivate.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

/// <summary>Gold spent on prolongations fills a pot, which goes to whoever carries it when his time runs out.</summary>
public static class GoldRush
{
    /// <summary>The pot holds no more gold than this.</summary>
    public const int MAX_AWARD = 90;

    static readonly EventSubscriptions Events = new();
    static bool activated;
    static int currentStake;
    static int leader;
    static bool awardPermission;

    public static int TotalStake
    {
        get => currentStake;
        set
        {
            if (!activated)
                return;

            currentStake = value;
            TankIndicators.SetGoldRushAward(value);
            TopPanelValues.SetGoldRushAward(value);
            // Permission goes before the leader, so IsMineToWin is already false when the leader
            // changes.
            if (value == 0)
            {
                AwardPermission = false;
                Leader = 0;
            }
        }
    }

    /// <summary>The player id of the pot's carrier; 0 for nobody.</summary>
    public static int Leader
    {
        get => leader;
        set
        {
            if (!activated)
                return;

            leader = value;
            TankIndicators.SetGoldRushLeader(value);
            TopPanelValues.SwitchGoldRush(IsMineToWin);
        }
    }

    /// <summary>The local player has picked the pot up. A leader who was merely named must drop it first.</summary>
    public static bool AwardPermission
    {
        get => awardPermission;
        set
        {
            if (!activated)
                return;

            awardPermission = value;
            TopPanelValues.SwitchGoldRush(IsMineToWin);
        }
    }

    static bool IsMineToWin => awardPermission && leader == BattleController.MyPlayerId;

    public static void ActivateForBattle()
    {
        // Clears the previous pot and subscriptions, so that activating twice does not handle each
        // event twice.
        Disactivate();
        activated = true;
        Events.Listen(EventId.GoldRushPlayerStakes, OnPlayerStakes);
        Events.Listen(EventId.TankOutOfTime, OnVehicleOutOfTime);
    }

    public static void Disactivate()
    {
        // The fields are written directly, since the setters ignore any value once this is false.
        activated = false;
        currentStake = 0;
        leader = 0;
        awardPermission = false;
        Events.Clear();
    }

    public static void PlayerStake(int stake)
    {
        if (activated)
            Dispatcher.Send(EventId.GoldRushPlayerStakes, stake, Dispatcher.EventTargetType.ToMaster);
    }

    /// <summary>The best player but the local one, or 0.</summary>
    public static int FindLeader(Dictionary<int, PlayerStat> rows) =>
        BattleStatisticsManager
            .Ranked(rows.Values)
            .Select(row => row.playerId)
            .FirstOrDefault(id => id != BattleController.MyPlayerId);

    static void OnPlayerStakes(int stake)
    {
        if (!Multiplayer.IsMaster || BattleController.allVehicles.Count <= 1)
            return;

        PropertyTable changes = [];
        // Only a stake into an empty pot names a leader; later ones leave him in place.
        if (currentStake == 0)
        {
            changes[RoomKeys.GoldLeader] = leader = FindLeader(BattleController.GameStat!);
            changes[RoomKeys.AwardPermission] = false;
        }
        // Summed as long so that a huge stake cannot wrap round: 85 plus 10 gives 90, and a
        // negative sum gives 0. The field changes at once, so the next stake builds on it.
        changes[RoomKeys.Stake] = currentStake = (int)Math.Clamp((long)currentStake + stake, 0, MAX_AWARD);
        Multiplayer.Room?.SetProperties(changes);
    }

    static void OnVehicleOutOfTime(int finisher)
    {
        if (currentStake == 0 || finisher != leader)
            return;

        // Tested before the master's branch, so a master who holds the pot is paid instead of
        // dropping it.
        if (IsMineToWin)
            PayOut();
        else if (Multiplayer.IsMaster)
            BonusDispatcher.GenerateKillBonus(BattleController.allVehicles.GetValueOrDefault(leader), null);
    }

    static void PayOut()
    {
        ProfileInfo.ReplenishBalance(new(currentStake, ProfileInfo.PriceCurrency.Gold));
        Manager.BattleServer.KeepPot(currentStake);
        Dispatcher.Send(EventId.GoldAcquired, currentStake);
        // Comes last, after each use of currentStake. A zero TotalStake also lets BonusDispatcher
        // remove a pot still on the map.
        Multiplayer.Room?.SetProperty(RoomKeys.Stake, 0);
    }
}
