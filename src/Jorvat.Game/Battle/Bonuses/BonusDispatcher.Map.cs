/*
 * Keeps the map stocked with bonuses up to the number that the options ask for. CheckRoomBonuses
 * is a routine that looks once a second, while this client is the master, whether a refresh is
 * due, and has GenerateMapBonuses draw names by chance and spawn them at free points. The count
 * and the time of the next refresh are room properties, so that a new master can carry on from
 * them.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Battle;

// The bonuses that the master tops up at the map's bonus points.
public sealed partial class BonusDispatcher
{
    const int MAX_BONUSES_IN_ROOM = 15;

    /// <summary>Seconds between a bonus's announcement and the moment it can be taken.</summary>
    const float MAP_BONUS_APPEARANCE_TIME = 10;

    const float MIN_BONUS_REFRESH_INTERVAL = 3;
    const string MissileBonus = "Bonus_Missile";

    /// <summary>
    /// Paired by index with MapBonusChances; a bonus added to one needs its place in the other.
    /// </summary>
    static readonly string[] mapBonusNames =
    [
        "Bonus_Health",
        "Bonus_Fuel",
        "Bonus_Attack",
        "Bonus_Reload",
        "Bonus_Speedup",
        "Bonus_Landmine",
        MissileBonus,
    ];

    static int[] MapBonusChances =>
        [
            Options.healthBonusChance,
            Options.fuelBonusChance,
            Options.attackBonusChance,
            Options.reloadBonusChance,
            Options.speedupBonusChance,
            Options.landmineBonusChance,
            Options.missileBonusChance,
        ];

    static int MapBonusCount => Multiplayer.Room?.Properties.Get<int>(RoomKeys.BonusCount) ?? 0;

    /// <summary>Puts further bonuses on the free points that lie closest to a place.</summary>
    public static void GetAdditionalBonusNearPoint(int count, Vector3 point) =>
        GenerateMapBonuses(count, () => BonusPoints.GetClosestPoint(point));

    /// <summary>
    /// Held at 0 from below: a count of 2 changed by -3 becomes 0.
    /// </summary>
    internal static void CountMapBonuses(int change) =>
        Multiplayer.Room?.SetProperty(RoomKeys.BonusCount, Math.Max(0, MapBonusCount + change));

    /// <summary>Too small a room, or one that a single clan has to itself, gets no bonuses to farm.</summary>
    static bool CheckPlayersAmount()
    {
        var clans = BattleController.allVehicles.Values.Select(vehicle => vehicle.data.clanName).ToList();
        // One vehicle without a clan is enough, or two different clans: A, A, B passes, while A, A
        // does not.
        return clans.Count >= GameData.BonusChancesData.minPlayersForSpawn
            && clans.Exists(clan => string.IsNullOrEmpty(clan) || clan != clans[0]);
    }

    static IEnumerator CheckRoomBonuses(bool iAmCreator)
    {
        // Waits for the options, which give the numbers used below. The training doesn't wait, and
        // losing the master's role ends the wait.
        while (!GameManager.BattleOptionsReceived && Multiplayer.IsMaster && !ProfileInfo.IsBattleTutorial)
            yield return null;
        if (Multiplayer.Room is not { } room)
            yield break;

        // A room whose creator left at once has no time in it yet.
        if (iAmCreator || room.Properties.Get<double>(RoomKeys.NextBonusRefresh) <= 0)
            room.SetProperty(RoomKeys.NextBonusRefresh, Multiplayer.Time);
        var nextRefresh = room.Properties.Get<double>(RoomKeys.NextBonusRefresh);
        while (Multiplayer.IsMaster)
        {
            if (Multiplayer.Time >= nextRefresh)
            {
                // Only the shortfall is made: 10 wanted with 7 counted gives 3, and a surplus
                // gives a negative number, which GenerateMapBonuses ignores.
                if (CheckPlayersAmount() || ProfileInfo.IsBattleTutorial)
                    GenerateMapBonuses(
                        Math.Clamp(Options.bonusesInRoom, 0, MAX_BONUSES_IN_ROOM) - MapBonusCount,
                        BonusPoints.GetRandomPoint
                    );
                // Counted on from the time that was due, not from now, and also when the room was
                // refused. If 100 was due and it is 107, with an interval of 3, the passes at 107,
                // 108 and 109 catch up one after another.
                nextRefresh += Math.Max(Options.bonusRefreshInterval, MIN_BONUS_REFRESH_INTERVAL);
                room.SetProperty(RoomKeys.NextBonusRefresh, nextRefresh);
            }
            yield return Wait.Seconds(1);
        }
    }

    static void GenerateMapBonuses(int count, Func<BonusPoints.Place?> nextFreePoint)
    {
        if (!Multiplayer.IsMaster || count <= 0)
            return;

        var made = 0;
        foreach (
            var name in MiscTools.GetRandomFromSeveral(
                MapBonusChances,
                mapBonusNames,
                Math.Min(count, MAX_BONUSES_IN_ROOM)
            )
        )
        {
            // No name or no free point ends the batch, so fewer may be made than were asked for.
            if (name is null || nextFreePoint() is not { } point)
                break;

            Spawn(
                name,
                point.Position,
                new(name == MissileBonus ? 1 : 0, point.Number, Multiplayer.Time + MAP_BONUS_APPEARANCE_TIME)
            );
            made++;
        }
        // Adds what was made, not what was asked for, so that the next shortfall comes out right.
        CountMapBonuses(made);
    }
}
