/*
 * Keeps a static table of named counters for the player's battle and fills it from game events.
 * OnCreated subscribes the handlers and clears the two flags, but leaves the table alone, so
 * ResetBattleStats has to be called to start from zero. Shots, hits, pickups and streaks are
 * counted as they happen, while score, kills, deaths and played time are copied when the room is
 * left. SetOtherBattleStats then derives the accuracies from the finished counts.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>Counts what the player does in a battle. The counts outlive its scene, for the hangar to read.</summary>
public sealed partial class BattleStatisticsManager : Component
{
    /// <summary>
    /// Each name here must also be a key of BattleStats, because the increment reads the old value
    /// first and throws on an unknown key.
    /// </summary>
    static readonly Dictionary<BonusType, string> PickupCounters = new()
    {
        [BonusType.Fuel] = "EarnedFuel",
        [BonusType.Reload] = "EarnedReloadSpeedBoosters",
        [BonusType.Boost] = "EarnedMoveSpeedBoosters",
        [BonusType.Attack] = "EarnedAttackBoosters",
        [BonusType.Landmine] = "EarnedMines",
        [BonusType.Health] = "EarnedHeals",
        [BonusType.MissileShell] = "EarnedMissiles",
    };

    /// <summary>The room was full at some moment of this battle.</summary>
    public static bool isRoomFull;

    public static bool isRevengeDone;

    /// <summary>
    /// The running streak since the player's last death; only its maximum goes into BattleStats.
    /// </summary>
    int killsInARow;

    public static BattleStatisticsManager? Instance => Sole<BattleStatisticsManager>.Instance;

    /// <summary>
    /// Every counter has to be named in this list before a handler may add to it.
    /// </summary>
    public static Dictionary<string, long> BattleStats { get; } =
        Zeroes(
            """
            EarnedReloadSpeedBoosters EarnedMoveSpeedBoosters EarnedAttackBoosters EarnedHeals EarnedMines EarnedGold
            EarnedSilver EarnedExperience EarnedMissiles Shoots Shoots_SACLOS Shoots_IRCM Hits Hits_SACLOS TakenHits
            TakenHits_SACLOS GivenDamage GivenDamage_SACLOS TakenDamage TakenDamage_SACLOS Deaths Frags Accuracy
            Accuracy_SACLOS Mileage EarnedFuel MyPlayerId RoomLevel ProperEndBattle RelayDisconnect TanksInRoomQuantity
            PlayedTime MaxKillsInARowPerBattle ConnectionFailed
            """
        );

    public static void ResetBattleStats()
    {
        // Overwriting existing keys leaves the enumeration valid; adding a key inside this loop
        // would break it.
        foreach (var key in BattleStats.Keys)
            BattleStats[key] = 0;
    }

    /// <summary>Writes the values that are only worked out when the battle is left.</summary>
    public static void SetOtherBattleStats()
    {
        // Without an own vehicle nothing below is written, not even the player id, so call this
        // while the vehicle still exists.
        if (BattleController.MyVehicle is not { } own)
            return;

        BattleStats["Mileage"] = (long)own.Odometer;
        CalcAccuracy("Accuracy", "Hits", "Shoots");
        CalcAccuracy("Accuracy_SACLOS", "Hits_SACLOS", "Shoots_SACLOS");
        BattleStats["MyPlayerId"] = BattleController.MyPlayerId;
    }

    protected override void OnCreated()
    {
        Sole<BattleStatisticsManager>.Instance = this;
        isRoomFull = isRevengeDone = false;
        this.Listen<ShellType>(EventId.MyTankShots, CountShoots);
        this.Listen<DamageTaken>(EventId.TankTakesDamage, CountGivenDamage);
        this.Listen<Kill>(EventId.TankKilled, CountFragsInARawPerBattle);
        this.Listen(EventId.TankOutOfTime, OnTankOutOfTime);
        this.Listen(EventId.MainTankAppeared, SaveRoomLevel);
        this.Listen(EventId.LeftRoom, SetMainStats);
        // The flag latches: a player who leaves later does not clear it.
        this.Listen(
            EventId.TankJoinedBattle,
            () => isRoomFull |= BattleController.allVehicles.Count == GameData.maxPlayers
        );
        this.Listen(EventId.RevengeDone, RevengeComplete);
        this.Listen<BonusTaken>(EventId.ItemTaken, CountTakenItems, priority: 4);
        this.Listen(EventId.GoldAcquired, (int gold) => BattleStats["EarnedGold"] += gold);
        this.Listen(EventId.SilverAcquired, (int silver) => BattleStats["EarnedSilver"] += silver);
        // Both early exits share one handler and differ only in the rule for the place they pass
        // to it.
        this.Listen(EventId.TroubleDisconnect, () => SettleEarlyExit(PlaceWhenDisconnected));
        this.Listen(EventId.PlayerFled, () => SettleEarlyExit(PlaceWhenBeaten));
    }

    /// <summary>
    /// Splitting on both line-end characters makes the list independent of the source's line
    /// endings. A name listed twice makes ToDictionary throw.
    /// </summary>
    static Dictionary<string, long> Zeroes(string keys) =>
        keys.Split([' ', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries).ToDictionary(key => key, _ => 0L);

    static void UpdateQuest() => Dispatcher.Send(EventId.BattleQuestUpdated, new EventInfo_SimpleEvent());

    /// <summary>
    /// The fraction is cut off, so 2 hits from 3 shots give 66. With no shots the stored value
    /// stays as it was, which also avoids a division by zero.
    /// </summary>
    static void CalcAccuracy(string accuracy, string hits, string shots)
    {
        if (BattleStats[shots] > 0)
            BattleStats[accuracy] = (long)(BattleStats[hits] * 100f / BattleStats[shots]);
    }

    /// <summary>
    /// Other shell types give null and are not counted as shots.
    /// </summary>
    static void CountShoots(ShellType shell)
    {
        var counter = shell switch
        {
            ShellType.Usual => "Shoots",
            ShellType.Missile_SACLOS => "Shoots_SACLOS",
            ShellType.IRCM => "Shoots_IRCM",
            _ => null,
        };
        if (counter is not null)
            BattleStats[counter]++;
    }

    static void CountGivenDamage(DamageTaken hit)
    {
        if (hit.Attacker != BattleController.MyPlayerId)
            return;

        // Other shells, such as a landmine, yield a pair of nulls and are left out. Counting them
        // as hits would raise the accuracy without a matching shot.
        var (damageCounter, hitCounter) = hit.Shell switch
        {
            ShellType.Usual => ("GivenDamage", "Hits"),
            ShellType.Missile_SACLOS => ("GivenDamage_SACLOS", "Hits_SACLOS"),
            _ => default,
        };
        if (damageCounter is null)
            return;

        BattleStats[damageCounter] += hit.Damage;
        BattleStats[hitCounter]++;
    }

    /// <summary>
    /// A pickup without a counter still updates the quest, but another player's pickup does
    /// neither.
    /// </summary>
    static void CountTakenItems(BonusTaken taken)
    {
        if (taken.Taker != BattleController.MyPlayerId)
            return;

        if (PickupCounters.TryGetValue(taken.Type, out var counter))
            BattleStats[counter]++;
        UpdateQuest();
    }

    static void RevengeComplete()
    {
        isRevengeDone = true;
        UpdateQuest();
    }

    static void SaveRoomLevel() =>
        BattleStats["RoomLevel"] = Multiplayer.Room?.Properties.Get<int>(RoomKeys.Level) ?? 0;

    /// <summary>
    /// These values replace the old ones instead of adding to them, since the statistics row
    /// already holds totals. Played time is stored even when there is no vehicle.
    /// </summary>
    static void SetMainStats()
    {
        BattleStats["PlayedTime"] = (long)BattleController.TimeInBattleRelay;
        if (BattleController.MyVehicle?.statistics is { } row)
        {
            BattleStats["EarnedExperience"] = row.score;
            BattleStats["Frags"] = row.kills;
            BattleStats["Deaths"] = row.deaths;
        }
    }

    /// <summary>
    /// The victim is tested first, so killing oneself ends the streak. Three kills, a death and two
    /// more kills leave the maximum at 3. The quest is told of every kill, including those between
    /// other players.
    /// </summary>
    void CountFragsInARawPerBattle(Kill kill)
    {
        if (kill.Victim == BattleController.MyPlayerId)
            killsInARow = 0;
        else if (kill.Killer == BattleController.MyPlayerId)
            BattleStats["MaxKillsInARowPerBattle"] = Math.Max(BattleStats["MaxKillsInARowPerBattle"], ++killsInARow);
        UpdateQuest();
    }
}
