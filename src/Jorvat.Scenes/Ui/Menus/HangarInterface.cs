/*
 * Assembles the hangar's whole interface by creating one frame and passing it to the AddTo method
 * of each page in turn. Each page adds its own content, buttons and components to that frame,
 * which is returned once all have run.
 */
using Jorvat.Scenes.Analytics;
using Jorvat.Scenes.Chat;
using Jorvat.Scenes.Controls;
using Jorvat.Scenes.Economy;
using Jorvat.Scenes.Hangar;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Onboarding;
using Jorvat.Scenes.Scores;
using Jorvat.Scenes.SocialNetworks;
using Jorvat.Scenes.Squads;

namespace Jorvat.Scenes.Ui;

/// <summary>Everything that the hangar shows over its world. A new page is one more line here.</summary>
public static class HangarInterface
{
    public static HangarFrame Build()
    {
        HangarFrame frame = new();
        // Pages enter the pager in the order of these calls, and a social button lands left of
        // those added earlier, so moving a line can move a button. Buttons wrapped in Opening may
        // come before or after their page, as the frame matches them again at each addition.
        ShopPages.AddTo(frame);
        MapPage.AddTo(frame);
        SuppliesPage.AddTo(frame);
        FuelPage.AddTo(frame);
        InvitationPage.AddTo(frame);
        AccountPages.AddTo(frame);
        StorePages.AddTo(frame);
        SettingsPage.AddTo(frame);
        NotificationPage.AddTo(frame);
        StatisticsPage.AddTo(frame);
        GameServicePages.AddTo(frame);
        ChatWindow.AddTo(frame);
        PlayerCard.AddTo(frame);
        AfterBattlePage.AddTo(frame);
        QuestsPage.AddTo(frame);
        SquadPanels.AddTo(frame);
        ScoresWindow.AddTo(frame);
        TournamentPages.AddTo(frame);
        ClimbPage.AddTo(frame);
        DailyBonusPage.AddTo(frame);
        LevelUpPage.AddTo(frame);
        WheelPage.AddTo(frame);
        ControlPages.AddTo(frame);
        FeedbackPage.AddTo(frame);
        UpdatePage.AddTo(frame);
        RatePage.AddTo(frame);
        MoreGamesPage.AddTo(frame);
        OfferButtons.AddTo(frame);
        Reminders.AddTo(frame);
        NicknamePage.AddTo(frame);
        GuidanceTemplates.AddTo(frame);
        AgreementWindow.AddTo(frame);
        return frame;
    }
}
