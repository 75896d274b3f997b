using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A player's rank among those of one column, and the slot that shows it.</summary>
public readonly record struct TableSeat(PlayerStat Player, int Rank, int Slot)
{
    /// <summary>Seats the best players. An own player ranked below them takes the last slot, with his true rank.</summary>
    public static List<TableSeat> Assign(IEnumerable<PlayerStat> players, int ownId, int slots)
    {
        var ranked = players
            .OrderByDescending(player => player.score)
            .ThenByDescending(player => player.kills)
            .ThenBy(player => player.deaths)
            .Select((player, index) => new TableSeat(player, index + 1, Math.Min(index, slots - 1)))
            .ToList();
        int ownIndex = ranked.FindIndex(seat => seat.Player.playerId == ownId);
        return ownIndex < slots ? [.. ranked.Take(slots)] : [.. ranked.Take(slots - 1), ranked[ownIndex]];
    }
}
