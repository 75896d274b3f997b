using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>A player's rank among those of one column, and the slot that shows it.</summary>
public readonly record struct TableSeat(PlayerStat Player, int Rank, int Slot)
{
    /// <summary>
    /// Seats the own player and the best of the others, with their true ranks. Where more have fought than there are
    /// slots, bots stand aside for people, and first those that had left before the end.
    /// </summary>
    public static List<TableSeat> Assign(IEnumerable<PlayerStat> players, int ownId, int slots)
    {
        var ranked = players
            .OrderByDescending(player => player.score)
            .ThenByDescending(player => player.kills)
            .ThenBy(player => player.deaths)
            .Select((player, index) => (Player: player, Rank: index + 1));
        return
        [
            .. ranked
                .OrderBy(entry => Precedence(entry.Player, ownId))
                .Take(slots)
                .OrderBy(entry => entry.Rank)
                .Select((entry, slot) => new TableSeat(entry.Player, entry.Rank, slot)),
        ];
    }

    static int Precedence(PlayerStat player, int ownId) =>
        player.playerId == ownId ? 0
        : !player.isBot ? 1
        : player.hasLeft ? 3
        : 2;
}
