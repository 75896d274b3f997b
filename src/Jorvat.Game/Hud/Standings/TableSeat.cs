using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A player's rank among those of one column, and the slot that shows it.</summary>
public readonly record struct TableSeat(PlayerStat Player, int Rank, int Slot)
{
    /// <summary>Seats the best. An own player who is not among them has the last slot, with his true rank.</summary>
    public static List<TableSeat> Assign(IEnumerable<PlayerStat> players, int ownId, int slots)
    {
        var ranked = BattleStatisticsManager
            .Ranked(players)
            .Select((player, index) => new TableSeat(player, index + 1, index))
            .ToList();
        var seats = ranked.GetRange(0, Math.Min(slots, ranked.Count));
        var own = ranked.FindIndex(seat => seat.Player.playerId == ownId);
        if (own >= slots)
            seats[^1] = ranked[own] with { Slot = slots - 1 };
        return seats;
    }
}
