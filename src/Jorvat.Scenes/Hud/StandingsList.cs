/*
 * Builds the small standings table at the left edge of the screen. Build stacks the captions and
 * two columns of fixed height, then hands the empty column bodies and three row templates to
 * StandingsRows, which the big window's StatTable also receives as its list. The captions and the
 * rows take their places from the same constants, so a figure stays under its caption.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The statistics table in small, for the time after a death: at the screen's edge, with the battle showing through.</summary>
static class StandingsList
{
    const float Width = 500;
    const float RowHeight = 34;
    const float RowSpacing = 2;

    /// <summary>Enough for grey letters over snow.</summary>
    const float PlateAlpha = 0.85f;

    /// <summary>From the list's middle.</summary>
    const float ScoreX = 138,
        KillsX = 188,
        DeathsX = 228;

    /// <summary>
    /// Read at building for the number of slots and the second column, and again whenever the
    /// template for other players' rows runs. The mode must therefore be known before Build and
    /// stay the same afterwards.
    /// </summary>
    static bool Teams => GameData.IsTeamMode;

    public static StandingsRows Build()
    {
        // Each team gets half the places, in whole numbers: 10 players make two columns of 5. In a
        // deathmatch the first column holds everyone.
        var slots = Teams ? GameData.maxPlayers / 2 : GameData.maxPlayers;
        var captions = Kit.Box(
                "Captions",
                Width,
                30,
                Kit.Label("lblColumnScore", Theme.Tiny).At(ScoreX, 0),
                Kit.Icon("icon_aim", 20).Tinted(Theme.Soft).At(KillsX, 0),
                Kit.Icon("icon_skull", 20).Tinted(Theme.Soft).At(DeathsX, 0)
            )
            .Backed("white", Theme.Night with { A = PlateAlpha });
        var first = Column("Body", slots, out var body);
        // The second column is built in either mode, so that body2 is there for StandingsRows, and
        // is switched off without teams.
        var second = Column("Body2", slots, out var body2).Adjust(column => column.SceneObject.IsActive = Teams);
        return Kit.Column(captions, first, second)
            .Named("List")
            .Gap(8)
            .Dock(Anchor.MiddleLeft, BattleHud.Edge, -60)
            .SceneObject.Add(
                new StandingsRows
                {
                    ownRowTemplate = new(() => Row(Theme.Gold)),
                    friendRowTemplate = new(() => Row(Theme.Friend)),
                    otherRowTemplate = new(() => Row(Teams ? Theme.Enemy : Theme.Soft)),
                    tableBody = body,
                    tableBody2 = body2,
                    rowSpacing = RowSpacing,
                }
            );
    }

    static UiLayout Column(string name, int slots, out SceneObject body)
    {
        // The last row needs no spacing after it: 5 slots give 5 * 36 - 2 = 178. The body then
        // sits at (178 - 34) / 2 = 72, the middle of the top row, whose upper edge is at 89, half
        // the height.
        var height = slots * (RowHeight + RowSpacing) - RowSpacing;
        body = Kit.Group(name).At(0, (height - RowHeight) / 2);
        return Kit.Box("Rows", Width, height, body);
    }

    static StatTableRow Row(Color color)
    {
        // Places count from the row's middle, so the left edge is -250. Stripe, rank, flag and
        // names follow from there at fixed distances, while the figures use the constants shared
        // with the captions.
        var edge = -Width / 2;
        var names = Kit.Row(
                BattleHud.Name("Name", Theme.Caption).As(out var name),
                BattleHud.Name("Clan", Theme.Tiny).Tinted(Theme.Gold).As(out var clan),
                Kit.Icon("vip", 22).As(out var vip),
                Kit.Icon("killerIcon", 22).As(out var killer),
                Kit.Icon("gold", 22).As(out var leader)
            )
            .Gap(6)
            .Aligned(Anchor.MiddleLeft)
            .At(edge + 78, 0);
        return Kit.Sprite("white", Width, RowHeight)
            .Named("Row")
            .Tinted(Color.Lerp(Theme.Night, color, 0.2f) with { A = PlateAlpha })
            .Holding(
                Kit.Sprite("white", 4, RowHeight).Tinted(color with { A = 0.8f }).At(edge + 2, 0),
                Kit.Text("Rank", style: Theme.Caption).At(edge + 22, 0).As(out var rank),
                Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 27, 18).At(edge + 54, 0).As(out var flag),
                names,
                Kit.Text("Score", style: Theme.Caption).At(ScoreX, 0).As(out var score),
                Kit.Text("Kills", style: Theme.Caption).At(KillsX, 0).As(out var kills),
                Kit.Text("Deaths", style: Theme.Caption).At(DeathsX, 0).As(out var deaths)
            )
            .SceneObject.Add(
                new StatTableRow
                {
                    lblRank = rank,
                    lblPlayerName = name,
                    lblClanName = clan,
                    lblScore = score,
                    lblKills = kills,
                    lblDeaths = deaths,
                    sprPremiumIcon = vip,
                    sprFlag = flag,
                    sprKiller = killer,
                    sprGoldRushLeader = leader,
                    lblPlayerNameMaxWidth = 160,
                    lblClanNameMaxWidth = 70,
                }
            );
    }
}
