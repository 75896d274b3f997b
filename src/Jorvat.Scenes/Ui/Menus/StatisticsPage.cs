/*
 * Builds the statistics page into the hangar frame and wires it to the Statistics component. The
 * texts for the values are made first, because the same objects go both into the tiles and into
 * the component, which can then reach them by key. The buttons' scene objects are handed over
 * likewise, and the page that comes back supplies the action of the side button that opens it.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The player's totals, one tile for each.</summary>
public static class StatisticsPage
{
    const float TileWidth = 275;

    /// <summary>
    /// Each key serves three times: as the dictionary key, as the name of the value's text and as
    /// the ending of the caption, such as lblTotal_TotalHits. Correct a spelling here alone and
    /// those links break; a repeated key makes ToDictionary throw.
    /// </summary>
    static readonly (string Key, string Icon)[] Totals =
    [
        ("BattlesCount", "icon_flag"),
        ("TotalFrags", "icon_skull"),
        ("TotalDeaths", "icon_fire"),
        ("TotalMileage", "icon_road"),
        ("TotalShoots", "icon_shell"),
        ("TotalHits", "icon_target"),
        ("OverralAccuracy", "icon_aim"),
        ("TotalGivenDemage", "icon_bomb"),
    ];

    public static void AddTo(HangarFrame frame)
    {
        var values = Totals.ToDictionary(
            total => total.Key,
            total => Kit.Text(total.Key, "", Theme.Title).Sized(TileWidth - 32, 0)
        );
        // Select is lazy, so the tiles are built only when they are spread into the grid. Going
        // through them a second time would build new tiles around the same texts.
        var tiles = Totals.Select(total =>
            Kit.Slot(
                    "Total",
                    Kit.Icon(total.Icon, 52).Tinted(Theme.Gold),
                    values[total.Key],
                    Kit.Label($"lblTotal_{total.Key}", Theme.Caption).Sized(TileWidth - 32, 0)
                )
                .Sized(TileWidth, 190)
        );
        var services = Kit.Row(
                Kit.Button("btnAchievements", icon: "icon_trophy", caption: "lblStatisticsAchievements")
                    .As(out var achievements),
                Kit.Button("btnRating", icon: "icon_chart", caption: "lblStatisticsRating").As(out var rating)
            )
            .Named("GameServices");
        // Instance is looked up at each click, not while the page is built, and a click does
        // nothing while it is null.
        achievements.ItemClicked += item => Achievments.Instance?.ShowMyAchievments(item);
        rating.ItemClicked += item => Achievments.Instance?.ShowMyLeaderboard(item);
        var clans = Kit.Button("btnClans", Statistics.OpenClansWebPageFromStatistics, "lblClanJoin", "icon_users")
            .Sized(320, Theme.ControlHeight);
        var page = frame
            .AddPage(
                Statistics.PageName,
                Kit.Dialog(
                    "Totals",
                    "lblStatisticsTitle",
                    Kit.Grid(4, [.. tiles]),
                    Kit.Row(services, clans, Kit.MainButton("btnOk", Statistics.CloseStatistics))
                )
            )
            .Add(
                new Statistics
                {
                    totals = values,
                    btnClans = clans.SceneObject,
                    btnClansAgents = [clans.Caption().Agent()],
                    btnAchievements = achievements.SceneObject,
                    btnRating = rating.SceneObject,
                    gameCenterButtonsWraper = services.SceneObject,
                }
            );
        frame
            .AddSideButton("btnStatistics", "icon_chart", "lblStatisticsTitle", page.ShowStatistics, priority: 50)
            .Clicked += MenuController.NextSound;
    }
}
