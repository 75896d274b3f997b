/*
 * Queues a rating page when the hangar is ready and every condition of IsDue holds.
 * BeforeActivation fills in the prompt and the bonus, and runs again when the language changes.
 * Both answers fire a signal, tell the backend and return to the main menu. On web platforms
 * nothing is subscribed, so this component does not queue the page there.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Analytics;

/// <summary>After a first place, asks a returning player to rate the game on its store page.</summary>
public sealed class RateThisGame : Component, IQueueablePage
{
    public const string PageName = "RateThisGame";

    const int FirstAskingLaunch = 5;

    public required Label lblRateThisGame;
    public required SceneObject ratingBonusWrapper;
    public required Sprite sprGameRateBonusCurrency;
    public required Label lblGameRateBonusAmount;
    public Color lblRateThisGame_GameNameColor = Color.White;
    public Color lblRateThisGameColor = Color.White;

    /// <summary>
    /// An earlier rating rules the player out only while no award is offered. With the award on,
    /// somebody who rated without a bonus can be asked again, until ratedForBonus is set.
    /// </summary>
    static bool IsDue =>
        ProfileInfo.launchesCount >= FirstAskingLaunch
        && !HangarController.firstHangarEnter
        && StatTable.MyVehicleRank == 1
        && !ProfileInfo.ratedForBonus
        && (GameData.isAwardForRateGameEnabled || !ProfileInfo.isGameRated)
        && ProfileInfo.HasMarket;

    public static void RedirectToPlayMarket()
    {
        SignalManager.Bus.Fire(new RateGameClickedSignal(true));
        App.OpenUrl(ProfileInfo.MarketURL);
        // No callbacks are passed, so the page closes without waiting for the backend's answer.
        Manager.RateThisGame(null, null);
        ClosePopUpWindow();
    }

    public static void OnRateCancel()
    {
        SignalManager.Bus.Fire(new RateGameClickedSignal(false));
        Manager.RateThisGameCancel(null, null);
        ClosePopUpWindow();
    }

    public static void ClosePopUpWindow() => GUIPager.ToMainMenu();

    public void BeforeActivation()
    {
        // Null when the award is switched off; this one value then selects both the prompt and the
        // visibility of the bonus block.
        var award = GameData.isAwardForRateGameEnabled ? GameData.awardForRateGame : null;
        // Passed twice, before and after the coloured game name, so that the text can return to
        // its own colour.
        var plain = lblRateThisGameColor.ToUIColorFormatString();
        lblRateThisGame.Text = Localizer.GetText(
            award is null ? "lblRateThisGamePrompt" : "lblRateThisGamePromptForBonus",
            plain,
            lblRateThisGame_GameNameColor.ToUIColorFormatString(),
            App.ProductName,
            plain
        );
        ratingBonusWrapper.IsActive = award is not null;
        if (award is null)
            return;
        award.ShowOn(lblGameRateBonusAmount, sprGameRateBonusCurrency);
        // Arranged last, because the amount and the currency icon have only now been set.
        ratingBonusWrapper.Get<StackLayout>()?.Arrange();
    }

    public void Activated() { }

    protected override void OnCreated()
    {
        if (SocialSettings.IsWebPlatform)
            return;
        this.Listen(EventId.AfterHangarInit, AskIfDue);
        this.Listen(EventId.OnLanguageChange, BeforeActivation);
    }

    static void AskIfDue()
    {
        if (IsDue)
            GUIPager.EnqueuePage(PageName, false, true, (int)VoiceEventKey.RateGameRequired);
    }
}
