/*
 * Keeps the table's rows for reuse: one row for the own player, a pool for friends and a pool for
 * enemies, which serves everyone else when there are no teams. CreateRows has to run before
 * FillRows, as it makes the rows and measures the height by which Place sets them. FillRows splits
 * the players by team, and FillColumn seats them, hides spare rows and, at the end of the battle,
 * records the own rank.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

public sealed partial class StatTable
{
    public required Template<StatTableRow> ownRowTemplate;
    public required Template<StatTableRow> friendRowTemplate;
    public required Template<StatTableRow> otherRowTemplate;
    public required Template friendEmptyRow;
    public required Template enemyEmptyRow;
    public required SceneObject tableBody;
    public required SceneObject tableBody2;
    public float rowSpacing;

    StatTableRow? mainRow;
    StatTableRow[] friendRows = [];
    StatTableRow[] enemyRows = [];
    SceneObject[] friendEmptyRows = [];
    SceneObject[] enemyEmptyRows = [];
    float rowHeight;

    static int RowsPerColumn => GameData.IsTeamMode ? GameData.maxPlayers / 2 : GameData.maxPlayers;

    static StatTableRow[] MakeRows(Template<StatTableRow> template, SceneObject body, int count) =>
        [.. Enumerable.Range(0, count).Select(_ => template.Instantiate(body))];

    void CreateRows()
    {
        mainRow = ownRowTemplate.Instantiate(tableBody);
        // Hidden until FillColumn finds a seat for the own player.
        mainRow.SceneObject.IsActive = false;
        // Has to come before MakePlaceholders, which positions its rows with this height.
        rowHeight = mainRow.SceneObject.Require<Sprite>().LocalRect.Height + rowSpacing;
        enemyRows = MakeRows(otherRowTemplate, GameData.IsTeamMode ? tableBody2 : tableBody, RowsPerColumn);
        if (!GameData.IsTeamMode)
            return;
        friendRows = MakeRows(friendRowTemplate, tableBody, RowsPerColumn);
        friendEmptyRows = MakePlaceholders(friendEmptyRow, tableBody);
        enemyEmptyRows = MakePlaceholders(enemyEmptyRow, tableBody2);
    }

    SceneObject[] MakePlaceholders(Template template, SceneObject body) =>
        [.. Enumerable.Range(0, RowsPerColumn).Select(slot => Place(template.Instantiate(body), slot))];

    SceneObject Place(SceneObject row, int slot)
    {
        // Slots go downwards from 0: at a row height of 30, slot 3 lies at -90.
        row.LocalPosition = new(0, -slot * rowHeight, 0);
        return row;
    }

    void FillRows(IReadOnlyDictionary<int, PlayerStat>? statistics, int ownId)
    {
        var players = statistics?.Values ?? [];
        if (!GameData.IsTeamMode)
        {
            FillColumn(players, ownId, enemyRows, []);
            return;
        }
        // Falls back to team 0 when the own player has no statistics.
        int ownTeam = statistics?.GetValueOrDefault(ownId)?.teamId ?? 0;
        FillColumn(players.Where(player => player.teamId == ownTeam), ownId, friendRows, friendEmptyRows);
        FillColumn(players.Where(player => player.teamId != ownTeam), ownId, enemyRows, enemyEmptyRows);
    }

    void FillColumn(IEnumerable<PlayerStat> players, int ownId, StatTableRow[] pool, SceneObject[] placeholders)
    {
        var seats = TableSeat.Assign(players, ownId, pool.Length);
        int used = 0;
        foreach (var (player, rank, slot) in seats)
        {
            var row = player.playerId == ownId ? mainRow! : pool[used++];
            // Only the final standing counts as the rank; a refill during the battle leaves
            // MyVehicleRank alone.
            if (row == mainRow && state == TableState.BattleEnd)
                MyVehicleRank = rank;
            row.Fill(player, rank);
            if (row != mainRow)
                row.SetupInterlacedBackgrounds(slot);
            Place(row.SceneObject, slot).IsActive = true;
        }
        // Rows used by an earlier, longer list would otherwise stay visible with their old
        // players.
        MiscTools.SetObjectsActivityByComponents(pool[used..], false);
        for (int slot = 0; slot < placeholders.Length; slot++)
            placeholders[slot].IsActive = slot >= seats.Count;
    }
}
