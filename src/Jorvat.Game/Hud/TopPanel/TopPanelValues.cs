/*
 * Fills the top of the battle HUD from events and from the battle clock. OnCreated registers the
 * panel as the sole instance and subscribes to the events; the static setters go through that
 * instance and do nothing while there is none. OnMainTankAppeared starts the clock, and from then
 * on OnFrame writes the time whenever the second changes. Experience and battle silver add up in
 * the panel itself, while gold and silver balances arrive whole with ProfileMoneyChange.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>The top of the HUD: the battle's clock, the player's name, money and experience, and the gold rush.</summary>
public sealed partial class TopPanelValues : AbstractClassForButtons
{
    const int NickNameLength = 14;

    public required Label timer;

    /// <summary>Stays while the timer blinks, so that the last seconds can be read at any moment.</summary>
    public Label? timerShade;
    public required Label earnedExperience;
    public required Label earnedGold;
    public required Label earnedSilver;
    public required Label nickName;
    public required Sprite countryFlag;
    public SceneObject? goldRushSection;
    public Label? goldRushAward;
    public Label? goldRushTimer;

    /// <summary>Keeps the name in its place while the flag is hidden.</summary>
    public bool nickPosFrozen;

    /// <summary>
    /// The label's place as laid out. ApplyAvatarOption starts from it on each unfrozen call, so
    /// repeated calls don't add up their shifts.
    /// </summary>
    Vector3 defNickLocPosition;
    bool timerRuns;
    /// <summary>
    /// OnFrame accepts only seconds from 0 up, so -1 makes the first reading count as a change,
    /// even when it is 0.
    /// </summary>
    int prevTimeRemaining = -1;
    int silverEarnedInBattle;
    int previousProfileSilver;

    public static TopPanelValues? Instance => Sole<TopPanelValues>.Instance;

    public static string NickName
    {
        get => Instance?.nickName.Text ?? "";
        set => Instance?.nickName.Text = Roster.Plain(value);
    }

    public static string Timer
    {
        get => Instance?.timer.Text ?? "";
        set
        {
            Instance?.timer.Text = value;
            Instance?.timerShade?.Text = value;
            Instance?.goldRushTimer?.Text = value;
        }
    }

    /// <summary>The experience earned in this battle.</summary>
    public float Exp { get; private set; }

    /// <summary>
    /// Minutes don't roll over into hours: 125 gives "02:05" and 6000 gives "100:00".
    /// </summary>
    public static string CalcTimeRemaining(int seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    /// <summary>The label shrinks a long name by itself.</summary>
    public static void SetNickNameAndFormat(string name) => NickName = name;

    public static void SetEarnedGold(int gold) =>
        Instance?.earnedGold.Text = MiscTools.GetCultureSpecificFormatOfNumber(gold);

    public static void SetEarnedSilver(int silver) =>
        Instance?.earnedSilver.Text = MiscTools.GetCultureSpecificFormatOfNumber(silver);

    public static void SetGoldRushAward(int award) => Instance?.goldRushAward?.Text = $"{award}";

    public static void SwitchGoldRush(bool enable) => Instance?.goldRushSection?.IsActive = enable;

    public void ApplyAvatarOption()
    {
        var shown = !ProfileInfo.isHideMyFlag && (AvatarOption)ProfileInfo.AvatarOption != AvatarOption.showOnlyAvatars;
        countryFlag.SceneObject.IsActive = shown;
        countryFlag.ShowFlag(ProfileInfo.FlagSprite);
        if (nickPosFrozen)
            return;
        nickName.SceneObject.LocalPosition = defNickLocPosition;
        // With the flag hidden the name slides to the flag's left edge; only X changes.
        if (!shown)
            nickName.SceneObject.Position = nickName.SceneObject.Position with { X = countryFlag.WorldRect.Left };
    }

    protected override void OnCreated()
    {
        Sole<TopPanelValues>.Instance = this;
        nickName.MaxCharacters = NickNameLength;
        BtnProlongGame.IsActive = false;
        normTimerColor = timer.Color;
        // Must be read before the first ApplyAvatarOption, which may move the label.
        defNickLocPosition = nickName.SceneObject.LocalPosition;
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared, priority: 4);
        this.Listen(EventId.ExperienceAcquired, (ExperienceGain gain) => AddExperience(gain.Amount));
        this.Listen(EventId.ProfileMoneyChange, (Balance balance) => ShowMoney(balance.Gold, balance.Silver));
        this.Listen(EventId.SilverAcquired, (int gain) => silverEarnedInBattle += gain);
        this.Listen(EventId.FlagSettingsChanged, ApplyAvatarOption);
    }

    protected override void OnFrame()
    {
        // The new second is stored in the same step that formats it, so the labels are written
        // once a second and not once a frame. A negative time leaves the last text standing.
        if (timerRuns && BattleController.TimeRemaining is >= 0 and var seconds && seconds != prevTimeRemaining)
            Timer = CalcTimeRemaining(prevTimeRemaining = seconds);
        if (criticalTime)
            Blink();
    }

    void OnMainTankAppeared()
    {
        // One assignment both shows the clock and lets it run; in the tutorial battle it is hidden
        // and stopped.
        timer.SceneObject.IsActive = timerRuns = !ProfileInfo.IsBattleTutorial;
        ApplyAvatarOption();
        SetGoldRushAward(GoldRush.TotalStake);
        // Only the player who leads the gold rush sees its section.
        SwitchGoldRush(GoldRush.Leader == BattleController.MyPlayerId);
    }

    /// <summary>
    /// Exp keeps the fraction and only the text drops it: two gains of 1.5 show 1 and then 3.
    /// </summary>
    void AddExperience(float amount) =>
        earnedExperience.Text = MiscTools.GetCultureSpecificFormatOfNumber((int)(Exp += amount));

    void ShowMoney(int gold, int silver)
    {
        SetEarnedGold(gold);
        // A balance equal to the last one is shown with the battle's silver on top; a changed one
        // is shown as it came. With 500 stored and 40 earned, another 500 shows 540, and a balance
        // of 540 also shows 540.
        SetEarnedSilver(silver == previousProfileSilver ? silver + silverEarnedInBattle : silver);
        previousProfileSilver = silver;
    }
}
