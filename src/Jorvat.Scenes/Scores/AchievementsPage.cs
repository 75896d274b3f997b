/*
 * Builds the achievements page and returns its tiles for the caller to fill in. The top row has
 * the wide tile for levels and the one for survival; below it, a grid has a row for each ladder
 * and a column for each metal. Both kinds come from Tile, which lays out the look of a locked
 * achievement with a hidden medal over it, and hands the changing parts to an AchievementTile.
 * Goal makes the caption that states what has to be reached.
 */
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;
using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Scenes.Scores;

/// <summary>All achievements on one screen: a row for each ladder, and the levels as one tile.</summary>
static class AchievementsPage
{
    /// <summary>
    /// Three tiles and two gaps make 3 × 520 + 2 × 10 = 1580. The levels tile spans two columns,
    /// 1050, so with a gap and one more tile the top row is just as wide.
    /// </summary>
    const float TileWidth = 520;
    const float TileHeight = 100;
    const float TileGap = 10;
    const float TextLeft = 104;
    const float DateWidth = 130;

    /// <summary>
    /// Rungs are paired with these in order, and the count also sets the grid's columns. Zip stops
    /// at the shorter side, so a fourth rung would get no tile without a fourth colour.
    /// </summary>
    static readonly Color[] Metals = [Color.Hex(0xD9965E), Color.Hex(0xD5DEE8), Theme.Gold];

    /// <summary>A goal is told in units: hours, or kilometres.</summary>
    static readonly (AchievementLadder Ladder, string Icon, int Unit)[] Ladders =
    [
        (AchievementLadder.KillsInARow, "icon_skull", 1),
        (AchievementLadder.Battles, "icon_flag", 1),
        (AchievementLadder.SecondsPlayed, "icon_clock", 3600),
        (AchievementLadder.Mileage, "icon_road", 1000),
        (AchievementLadder.DaysInARow, "icon_calendar", 1),
    ];

    /// <summary>
    /// The label for the count starts empty and is handed out for the caller to fill.
    /// </summary>
    public static AchievementTile[] AddTo(HangarFrame frame, out Label earnedCount)
    {
        AchievementTile[] singles = [Levels(), Tile([Id.Survivor], "icon_shield", Theme.Gold, Goal("Survivor"))];
        // The division is between whole numbers: 7200 seconds over a unit of 3600 read as 2 hours,
        // and 5400 would read as 1.
        AchievementTile[] rungs =
        [
            .. Ladders.SelectMany(row =>
                row.Ladder.Rungs.Zip(
                    Metals,
                    (rung, metal) => Tile([rung.Id], row.Icon, metal, Goal(row.Ladder.Figure, rung.Least / row.Unit))
                )
            ),
        ];
        frame.AddPage(
            LocalServiceScreens.AchievementsPageName,
            Kit.Dialog(
                "Tiles",
                "lblStatisticsAchievements",
                Kit.Column(Kit.Row([.. singles]).Gap(TileGap), Kit.Grid(Metals.Length, [.. rungs]).Gap(TileGap))
                    .Gap(TileGap),
                Kit.Spread(
                    3 * TileWidth + 2 * TileGap,
                    Kit.Text("EarnedCount", "", Theme.Strong).As(out earnedCount),
                    Kit.MainButton("btnOk", GUIPager.Back)
                )
            )
        );
        // The order is levels, survival, then the rungs ladder by ladder.
        return [.. singles, .. rungs];
    }

    /// <summary>
    /// One tile stands for all level ids. The amount in its goal is the numeric value of the enum
    /// member, so renumbering Id would change the text.
    /// </summary>
    static AchievementTile Levels()
    {
        var tile = Tile(
            [.. Enum.GetValues<Id>().Where(IsLevel)],
            "icon_star",
            Theme.Gold,
            Goal("Level", (int)Id.ReachedLevel36),
            2 * TileWidth + TileGap
        );
        // The bar needs the finished tile's content to sit in. It is less than one column wide and
        // docked to the right, clear of the texts in the left half.
        tile.progress = Kit.Bar("Levels", TileWidth - 2 * Theme.Gap, Theme.Gold);
        tile.content.Holding(tile.progress.Dock(Anchor.LowerRight, Theme.Gap, 20));
        return tile;
    }

    /// <summary>
    /// The amount is passed as the label's parameter; a goal that gives none gets "0".
    /// </summary>
    static Label Goal(string figure, long amount = 0) =>
        Kit.Label($"lblAchievementGoal{figure}", Theme.Caption).Adjust(goal => goal.Agent().Parameter = $"{amount}");

    /// <summary>
    /// Needs at least one id, as the object is named after the last. The text width comes from
    /// TileWidth, not from the width passed in, so a wider tile keeps its texts in the first
    /// column.
    /// </summary>
    static AchievementTile Tile(Id[] ids, string icon, Color metal, Label goal, float width = TileWidth)
    {
        const float TextWidth = TileWidth - TextLeft - Theme.Gap;
        // The medal repeats the disc and icon in the metal's colours at the same size, so showing
        // it covers the faint version beneath.
        var medal = Kit.Icon("circle", 72)
            .Named("Medal")
            .Tinted(metal)
            .Holding(Kit.Icon(icon, 42).Tinted(Theme.Night))
            .Hidden();
        // The title gives up DateWidth on its right, which leaves the upper corner to the date;
        // the goal below may use the full text width.
        var content = Kit.Box(
            "Content",
            width,
            TileHeight,
            Kit.Icon("circle", 72)
                .Tinted(Theme.Night)
                .Dock(Anchor.MiddleLeft, Theme.Gap)
                .Holding(Kit.Icon(icon, 42).Tinted(Theme.Faint), medal),
            Kit.Text("Title", "", Theme.Strong)
                .Aligned(Anchor.MiddleLeft)
                .Sized(TextWidth - DateWidth, 0)
                .Dock(Anchor.UpperLeft, TextLeft, Theme.Gap)
                .As(out var title),
            goal.Aligned(Anchor.MiddleLeft).Sized(TextWidth, 0).Dock(Anchor.LowerLeft, TextLeft, Theme.Gap),
            Kit.Text("Date", "", Theme.Tiny).Tinted(Theme.Green).Dock(Anchor.UpperRight, Theme.Gap, 20).As(out var date)
        );
        return Kit.Sprite("slot", width, TileHeight)
            .Named($"{ids[^1]}")
            .Holding(content)
            .SceneObject.Add(
                new AchievementTile
                {
                    ids = ids,
                    title = title,
                    date = date,
                    content = content.SceneObject.Add<DrawGroup>(),
                    medal = medal.SceneObject,
                }
            );
    }
}
