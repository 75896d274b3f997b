/*
 * Builds fixed pools of rows once and refills them from the battle statistics. Create must run
 * before Fill, because it makes the own player's row, the pools and the row height that Place
 * needs. Fill splits the players by team where the mode has teams; FillColumn then has TableSeat
 * rank them, puts each seat into a row and hides the rest. The own player's rank comes back from
 * the column that holds him.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The players' rows in their order: a column for each team, or one for all.</summary>
public sealed class StandingsRows : Component
{
    public required Template<StatTableRow> ownRowTemplate;
    public required Template<StatTableRow> friendRowTemplate;
    public required Template<StatTableRow> otherRowTemplate;

    /// <summary>Without them, empty slots stay empty.</summary>
    public Template? friendEmptyRow;
    public Template? enemyEmptyRow;
    public required SceneObject tableBody;
    public required SceneObject tableBody2;
    public float rowSpacing;

    StatTableRow? mainRow;
    StatTableRow[] friendRows = [];
    StatTableRow[] enemyRows = [];
    SceneObject[] friendEmptyRows = [];
    SceneObject[] enemyEmptyRows = [];
    float rowHeight;

    /// <summary>
    /// Whole division: with teams and a maxPlayers of 15, each column has 7 rows.
    /// </summary>
    static int RowsPerColumn => GameData.IsTeamMode ? GameData.maxPlayers / 2 : GameData.maxPlayers;

    public void Create()
    {
        mainRow = ownRowTemplate.Instantiate(tableBody);
        mainRow.SceneObject.IsActive = false;
        // Measured before the placeholders are made, since Place sets them by this height.
        rowHeight = mainRow.SceneObject.Require<Sprite>().LocalRect.Height + rowSpacing;
        enemyRows = MakeRows(otherRowTemplate, GameData.IsTeamMode ? tableBody2 : tableBody, RowsPerColumn);
        if (!GameData.IsTeamMode)
            return;
        friendRows = MakeRows(friendRowTemplate, tableBody, RowsPerColumn);
        friendEmptyRows = MakePlaceholders(friendEmptyRow, tableBody);
        enemyEmptyRows = MakePlaceholders(enemyEmptyRow, tableBody2);
    }

    /// <returns>The own player's rank, or null if he has no row.</returns>
    public int? Fill(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId)
    {
        var players = statistics?.Values ?? [];
        if (!GameData.IsTeamMode)
            return FillColumn(players, ownId, enemyRows, []);

        // With no statistics for the own player his team counts as 0, so players of team 0 fall
        // into the friends' column.
        var ownTeam = statistics?.GetValueOrDefault(ownId)?.teamId ?? 0;
        FillColumn(players.Where(player => player.teamId != ownTeam), ownId, enemyRows, enemyEmptyRows);
        return FillColumn(players.Where(player => player.teamId == ownTeam), ownId, friendRows, friendEmptyRows);
    }

    static StatTableRow[] MakeRows(Template<StatTableRow> template, SceneObject body, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => template.Instantiate(body))];

    SceneObject[] MakePlaceholders(Template? template, SceneObject body) =>
        template is null
            ? []
            : [.. Enumerable.Range(0, RowsPerColumn).Select(slot => Place(template.Instantiate(body), slot))];

    SceneObject Place(SceneObject row, int slot)
    {
        row.LocalPosition = new(0, -slot * rowHeight, 0);
        return row;
    }

    int? FillColumn(IEnumerable<PlayerStat> players, int ownId, StatTableRow[] pool, SceneObject[] placeholders)
    {
        // Rank and slot can differ: with 8 slots and the own player 11th, he gets slot 7 and still
        // shows rank 11.
        var seats = TableSeat.Assign(players, ownId, pool.Length);
        int? ownRank = null;
        var used = 0;
        foreach (var (player, rank, slot) in seats)
        {
            // The own row lies outside the pool, so only the others use up pool rows.
            var row = player.playerId == ownId ? mainRow! : pool[used++];
            if (row == mainRow)
                ownRank = rank;
            else
                row.SetupInterlacedBackgrounds(slot);
            row.Fill(player, rank);
            Place(row.SceneObject, slot).IsActive = true;
        }
        MiscTools.SetObjectsActivityByComponents(pool[used..], false);
        // With 5 seats and 8 placeholders, slots 5 to 7 show the empty rows.
        for (var slot = 0; slot < placeholders.Length; slot++)
            placeholders[slot].IsActive = slot >= seats.Count;
        return ownRank;
    }
}
