/*
 * Builds the hangar pages for the local game service and supplies the settings that go with it.
 * AddTo puts the achievements page, the all-time page and a hidden notice plate into the frame,
 * then hands their parts to one LocalServiceScreens component on the GameService group. Settings
 * touches no scene object: it returns a fresh settings object that names the events for gold and
 * silver.
 */
using Jorvat.Game.Scores;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The achievements, and what the local game service shows of itself in the hangar.</summary>
public static class GameServicePages
{
    public static void AddTo(HangarFrame frame)
    {
        // Initializers run from top to bottom, so tiles has to stay above earnedCount: the call to
        // AchievementsPage.AddTo is what fills that variable.
        var screens = new LocalServiceScreens
        {
            tiles = AchievementsPage.AddTo(frame, out var earnedCount),
            earnedCount = earnedCount,
            allTimeList = AllTimePage.AddTo(frame),
            notice = AddNotice(frame),
        };
        frame.Root.Holding(Kit.Group("GameService").With(new Achievments()).With(screens));
    }

    /// <summary>The local service counts an event under any id.</summary>
    public static ServiceSettings Settings() =>
        new()
        {
            services =
            [
                new()
                {
                    name = ServiceSettingsKeys.Service.GooglePlayGames,
                    fields =
                    [
                        new() { name = ServiceSettingsKeys.Field.GettingGoldEventKey, value = "GoldGained" },
                        new() { name = ServiceSettingsKeys.Field.GettingSilverEventKey, value = "SilverGained" },
                        new() { name = ServiceSettingsKeys.Field.SpendingGoldEventKey, value = "GoldSpent" },
                        new() { name = ServiceSettingsKeys.Field.SpendingSilverEventKey, value = "SilverSpent" },
                    ],
                },
            ],
        };

    static AchievementNotice AddNotice(HangarFrame frame)
    {
        // The title starts 96 from the left and is 284 wide, so it ends at 380 and leaves 20 of
        // the plate's 400 free.
        var plate = Kit.Sprite("window", 400, Theme.TopBarHeight - 8)
            .Named("AchievementNotice")
            .Holding(
                Kit.Icon("icon_trophy", 48).Tinted(Theme.Gold).Dock(Anchor.MiddleLeft, Theme.Margin),
                Kit.Label("lblAchievementUnlocked", Theme.Tiny).Tinted(Theme.Gold).Dock(Anchor.UpperLeft, 96, 10),
                Kit.Text("Title", "", Theme.Heading)
                    .Aligned(Anchor.MiddleLeft)
                    .Sized(284, 0)
                    .Dock(Anchor.LowerLeft, 96, 8)
                    .As(out var title)
            )
            .Hidden();
        // In the header's free middle.
        var page = Kit.Page("AchievementNews", plate.Dock(Anchor.UpperLeft, 646, 4)).OnLayer(DrawLayer.Popup);
        frame.Root.Holding(page);
        // The component sits on the page and not on the plate, so hiding the plate does not hide
        // the object that carries the notice.
        return page.SceneObject.Add(
            new AchievementNotice { plate = plate.SceneObject.Add<DrawGroup>(), title = title }
        );
    }
}
