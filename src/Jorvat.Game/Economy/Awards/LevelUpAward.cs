/*
 * Walks the player through pending awards, the gold kit first and then one level at a time.
 * CheckForLevelUpPopup decides whether the page is queued, refilled or left, and BeforeActivation
 * picks the award to present. For a level the button leads through gold, silver and fuel, and only
 * the last screen posts the request. A successful answer returns to CheckForLevelUpPopup, which
 * goes on until nothing is pending. Progress is judged by the profile's lastLevelUpAward, which
 * this class reads but does not change.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Presents and collects the gold kit's daily gold, and then the award of each new level in three screens.</summary>
public sealed class LevelUpAward : Component, IQueueablePage
{
    public const string PageName = "LevelUpAward";

    /// <summary>
    /// The order matters: the button moves on by adding one, and the step label prints the number,
    /// so Gold must be 1 and Fuel the last.
    /// </summary>
    public enum Award
    {
        GoldKit,
        Gold,
        Silver,
        Fuel,
    }

    public required Sprite sprCurrency;
    public required Sprite sprFuel;
    public required Label levelUpAwardValue;
    public required LabelLocalizationAgent lblHeader;

    /// <summary>Which of a level's awards this is.</summary>
    public required Label lblStep;
    public required UiItem okBtn;

    Award currentAward;
    int silverAward;
    int goldAward;
    /// <summary>
    /// Set while a request awaits its answer, so that further presses do not post again.
    /// </summary>
    bool isSaving;

    /// <summary>
    /// A player at level 7 whose last award was for level 5 is shown level 6 first, and level 7
    /// once the profile records 6.
    /// </summary>
    static bool IsLevelPending => ProfileInfo.Level > ProfileInfo.lastLevelUpAward;

    public static void RequestAwardFromServer(Action<Response, bool> finishCallback) =>
        Post("/player/getLevelUpAward", finishCallback);

    public static void RequestAwardForGoldKitFromServer(Action<Response, bool> finishCallback) =>
        Post("/player/getNewbieGoldKitReward", finishCallback);

    public void CheckForLevelUpPopup()
    {
        var isShown = GUIPager.ActivePageName == PageName;
        if (!IsLevelPending && ProfileInfo.goldKitAwardIsObtained)
        {
            // Nothing is pending any more, so the page closes itself if it is the one showing.
            if (isShown)
                GUIPager.ToMainMenu();
        }
        else if (isShown)
            BeforeActivation();
        else
            GUIPager.EnqueuePage(PageName, addToHistory: false, showBlackAlphaLayer: true);
    }

    public void BeforeActivation()
    {
        // The gold kit blocks the level awards until it has been obtained.
        if (!ProfileInfo.goldKitAwardIsObtained)
            Setup(Award.GoldKit);
        else if (IsLevelPending)
            PresentLevel(ProfileInfo.lastLevelUpAward + 1);
    }

    public void Activated() { }

    /// <summary>
    /// Only displays: goldAward and silverAward must have been computed before a level's screens
    /// are set up.
    /// </summary>
    public void Setup(Award award)
    {
        currentAward = award;
        sprFuel.SceneObject.IsActive = award == Award.Fuel;
        sprCurrency.SceneObject.IsActive = award != Award.Fuel;
        sprCurrency.SpriteName = award == Award.Silver ? "silver_2" : "gold_2";
        sprCurrency.Scale = new(award == Award.Silver ? 2.3f : 2);
        // The last arm serves Fuel, which has a text instead of an amount.
        levelUpAwardValue.Text = award switch
        {
            Award.GoldKit => MiscTools.GetCultureSpecificFormatOfNumber(ProfileInfo.goldKitAwardVal),
            Award.Gold => MiscTools.GetCultureSpecificFormatOfNumber(goldAward),
            Award.Silver => MiscTools.GetCultureSpecificFormatOfNumber(silverAward),
            _ => Localizer.GetText("lblFullTank"),
        };
        lblHeader.key = award == Award.GoldKit ? "lblGoldKitAwardHeader" : "lblLevelUp";
        lblHeader.Parameter = $"{ProfileInfo.lastLevelUpAward + 1}";
        // Silver, for example, reads "2 / 3"; the gold kit is a single screen and shows no step.
        lblStep.Text = award == Award.GoldKit ? "" : $"{(int)award} / {(int)Award.Fuel}";
    }

    public void OnButtonClick()
    {
        // Gold and Silver merely turn to the next screen; the backend is asked from Fuel or
        // GoldKit.
        if (currentAward is Award.Gold or Award.Silver)
            Setup(currentAward + 1);
        else if (!isSaving)
        {
            isSaving = true;
            if (currentAward == Award.GoldKit)
                RequestAwardForGoldKitFromServer(OnAnswer);
            else
                RequestAwardFromServer(OnAnswer);
        }
    }

    protected override void OnCreated()
    {
        okBtn.Clicked += OnButtonClick;
        this.Listen(EventId.AfterHangarInit, CheckForLevelUpPopup);
    }

    /// <summary>
    /// Merges the success and failure callbacks into one, with the flag telling them apart.
    /// </summary>
    static void Post(string path, Action<Response, bool> finished) =>
        Manager.StartAsyncRequest(
            Manager.Instance.CreateRequest(path),
            response => finished(response, true),
            response => finished(response, false)
        );

    static void ReportLevel()
    {
        var report = new AnalyticsEventParameters()
            .SetCategory(AnalyticsEnums.Category.LevelUp)
            .SetAction(AnalyticsEnums.Subject.PlayerLevel, ProfileInfo.Level);
        EventAnalyticsWrapper.LogEvent(report.SetLabel(AnalyticsEnums.Subject.VehicleID, ProfileInfo.CurrentVehicle));
        // Gold and silver are the balances at presentation, before the request for this award is
        // posted.
        EventAnalyticsWrapper.LogEvent(report.SetLabel(AnalyticsEnums.Subject.GoldAmount, ProfileInfo.Gold));
        EventAnalyticsWrapper.LogEvent(report.SetLabel(AnalyticsEnums.Subject.SilverAmount, ProfileInfo.Silver));
    }

    void PresentLevel(int level)
    {
        // Worked out before Setup, which shows the gold at once. Gold is rounded up: a coefficient
        // of 0.5 at level 5 gives 2.5 and so 3.
        silverAward = level * GameData.levelUpAwardCoefficientSilver;
        goldAward = (int)MathF.Ceiling(GameData.levelUpAwardCoefficientGold * level);
        Setup(Award.Gold);
        if (SocialSettings.IsWebPlatform)
            SocialSettings.GetSocialService().PostNewLevelToWall();
        SignalManager.Bus.TryFire(new LevelUpSignal(level));
        ReportLevel();
    }

    /// <summary>After a failure the screen stays, and the player may press again.</summary>
    void OnAnswer(Response response, bool success)
    {
        // Cleared before the checks, so that a failed request can be repeated.
        isSaving = false;
        if (!success || IsDestroyed)
            return;
        MenuController.BuyingSound();
        // Only the gold kit's answer sets the flag; a level's answer leaves it as it is. It must
        // be set before the check below, which would otherwise present the kit again.
        ProfileInfo.goldKitAwardIsObtained |= currentAward == Award.GoldKit;
        CheckForLevelUpPopup();
    }
}
