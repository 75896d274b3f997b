/*
 * Connects the local game service's events to the hangar's screens: a requested screen opens the
 * leaderboard or the achievements page, and an unlocked achievement goes to the notice.
 */
using Jorvat.Game.Platform;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>Shows the local game service's screens and news in the hangar.</summary>
public sealed class LocalServiceScreens : Component
{
    public const string AchievementsPageName = "Achievements";

    public required AchievementTile[] tiles;
    public required Label earnedCount;
    public required AllTimeList allTimeList;
    public required AchievementNotice notice;

    /// <summary>
    /// Null while another service is active, and then nothing is subscribed. Show runs only from
    /// this service's event, so it can rely on a value.
    /// </summary>
    readonly LocalGameService? service = GameServices.Active as LocalGameService;

    protected override void OnCreated()
    {
        service?.ScreenRequested += Show;
        service?.Unlocked += Announce;
    }

    protected override void OnDestroyed()
    {
        service?.ScreenRequested -= Show;
        service?.Unlocked -= Announce;
    }

    void Show(ServiceScreen screen)
    {
        if (screen == ServiceScreen.Leaderboards)
        {
            allTimeList.Open();
            return;
        }
        GUIPager.SetActivePage(AchievementsPageName);
        // The first sum also draws the page, since each tile.Show fills its tile before returning
        // its earned count.
        earnedCount.Text = Localizer.GetText(
            "lblAchievementsEarned",
            tiles.Sum(tile => tile.Show(service!)),
            tiles.Sum(tile => tile.ids.Length)
        );
    }

    void Announce(string storeId)
    {
        if (AchievementsIds.GetAchievementIdFromStoreId(storeId, out var id))
            notice.Add(id);
    }
}
