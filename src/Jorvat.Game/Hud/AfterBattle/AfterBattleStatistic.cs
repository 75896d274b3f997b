/*
 * Fills and opens the page shown after a battle. Show first resets the decorations, then lets
 * ShowOutcome choose the text, colour and award, activates the page, and fills the two income
 * columns and the statistics frame from the same battle. ShowAward also sets the flag that makes
 * OnOkClick play the money sound. ShowRaisedIncome only recounts columns that Show has already
 * filled.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The hangar's page that tells how the last battle went and what it earned.</summary>
public sealed class AfterBattleStatistic : Component
{
    public const string PageName = "AfterBattleScreen";

    public required AfterBattleStatisticFrame battleStatisticFrame;
    public required AfterBattleIncomeFrame commonIncomeFrame;
    public required AfterBattleIncomeFrame vipIncomeFrame;
    public required Label lblBattleResult;
    public required SceneObject winnerReward;
    public required Label lblWinnerReward;
    public required SocialButton _shareButton;
    public Sprite? lblWinnerRewardCurrency;
    public SceneObject[] objectsActivatedIfVip = [];
    public SceneObject[] objectsDisactivatedIfVip = [];
    public SceneObject? vipAdvice;
    public SceneObject[] winObjects = [];
    public SceneObject[] defeatObjects = [];
    public Color lblBattleResult_DeathmatchColor = Color.White;
    public Color lblBattleResult_TeamMode_WinColor = Color.White;
    public Color lblBattleResult_TeamMode_DefeatColor = Color.White;

    readonly ScreenshotShare share = new(() => SignalManager.Bus.TryFire(new SocialPostSharedSignal("NewRecord")));
    bool playMoneySound;

    public static AfterBattleStatistic? Instance => Sole<AfterBattleStatistic>.Instance;

    /// <summary>
    /// Does nothing while no instance exists; the server's result is not even read then.
    /// </summary>
    public static void Show() => Instance?.Show(Manager.BattleServer.result);

    public void Show(BattleResult result)
    {
        MiscTools.CheckBtnVipState(objectsActivatedIfVip, objectsDisactivatedIfVip);
        // ShowOutcome only switches objects on, so whatever an earlier battle left visible has to
        // be hidden first.
        MiscTools.SetObjectsActivity([winnerReward, .. winObjects, .. defeatObjects], false);
        SignalManager.Bus.TryFire(new AfterBattleScreenShowedSignal(result.isProperBattleEnd));
        ShowOutcome(result);
        // Reported for a quest whether or not it was completed, but not once the result says that
        // all quests are.
        if (result is { isAllQuestsCompleted: false, quest: { } quest })
            HudAnalytics.QuestOutcome(quest);
        GUIPager.SetActivePage(PageName, addToHistory: false);
        commonIncomeFrame.Init(isVipFrame: false);
        vipIncomeFrame.Init(isVipFrame: true);
        // Has to follow the VIP column's Init, which creates the rows that NotEmpty counts. The
        // advice appears only if VIP rates would show some income and the player is not VIP now.
        vipAdvice?.IsActive = vipIncomeFrame.NotEmpty && !ProfileInfo.IsPlayerVip;
        battleStatisticFrame.FillStatisticFrame();
        battleStatisticFrame.CheckIfFrameIsEmpty();
        Achievments.Instance?.Review();
    }

    /// <summary>The backend has paid more for the battle that is on screen.</summary>
    public void ShowRaisedIncome()
    {
        // Both columns are recounted because each reads its own rates from the result.
        commonIncomeFrame.Recount(isVipFrame: false);
        vipIncomeFrame.Recount(isVipFrame: true);
    }

    public void OnOkClick()
    {
        MenuController.ShowUserInfo();
        if (playMoneySound)
            MenuController.BuyingSound();
        GUIPager.ToMainMenu();
    }

    public void OnShareButtonPress() => share.Post(_shareButton, Localizer.GetText("textBattleStatisticPost"));

    protected override void OnCreated() => Sole<AfterBattleStatistic>.Instance = this;

    /// <summary>
    /// The cases are tried in order: an improper end or too few players gives a message and no
    /// award, then comes deathmatch, then a team win or defeat. If the end was improper and players
    /// were too few as well, the text is "lblNotEndBattle".
    /// </summary>
    void ShowOutcome(BattleResult result)
    {
        // Stays in force for deathmatch and for battles without a valid outcome; ShowTeamOutcome
        // overrides it.
        lblBattleResult.Color = lblBattleResult_DeathmatchColor;
        if (!result.isProperBattleEnd || !result.isEnoughPlayers)
            lblBattleResult.Text = Localizer.GetText(
                result.isProperBattleEnd ? "lblNotEnoughPlayers" : "lblNotEndBattle"
            );
        else if (!GameData.IsTeamMode)
        {
            // A place beyond the player limit has no text: with maxPlayers at 10, place 11 leaves
            // the label empty, yet the award is still shown.
            lblBattleResult.Text =
                result.place > GameData.maxPlayers
                    ? ""
                    : Localizer.GetText("lblAwardAfterBattle", Localizer.GetPlaceText(result.place));
            ShowAward(result.award);
        }
        else if (ScoreCounter.HasOwnTeamWon)
        {
            ShowTeamOutcome("lblTeamWin", lblBattleResult_TeamMode_WinColor, winObjects);
            ShowAward(result.award);
            result.award.SetMoneySpecificColorIfCan(lblWinnerReward);
        }
        else
            ShowTeamOutcome("lblTeamLoose", lblBattleResult_TeamMode_DefeatColor, defeatObjects);
    }

    /// <summary>
    /// Switches on only the given decorations and relies on Show having hidden both sets before.
    /// </summary>
    void ShowTeamOutcome(string key, Color color, SceneObject[] decorations)
    {
        lblBattleResult.Text = Localizer.GetText(key);
        lblBattleResult.Color = color;
        MiscTools.SetObjectsActivity(decorations, true);
    }

    void ShowAward(ProfileInfo.Price award)
    {
        // One assignment shows the reward and arms the sound for the OK button.
        winnerReward.IsActive = playMoneySound = true;
        lblWinnerReward.Text = award.LocalizedValue;
        lblWinnerRewardCurrency?.SpriteName = award.SpriteName;
        Dispatcher.Send(EventId.VoiceRequired, VoiceEventKey.AfterBattleStatistic);
    }
}
