/*
 * Offers more battle time for gold when the battle is about to end. ShowCriticalTime updates the
 * price and prompt on each call and hands a change of state to SwitchCriticalTime, which shows or
 * hides the offer and notes when that happened. Blink works out the flashing from that moment, and
 * OnProlongGameClick makes the purchase.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

public sealed partial class TopPanelValues
{
    const float TimerBlinkTime = 0.4f;

    public required Label lblProlongGamePrompt;
    public required Label lblProlongGamePrice;
    public required Sprite sprProlongGame;
    public required float prolongButtonBlinkTime;
    public SceneObject? btnProlongGame;
    public Sprite? AlternativeSpriteforDeadZone;
    public float prolongGameAnimation_minAlpha = 0.3f;
    public float prolongGameAnimation_maxAlpha = 0.7f;
    public JoystickManager? m_joystickManager;

    bool criticalTime;
    float criticalSince;
    Color normTimerColor;

    /// <summary>The battle is about to end, and more time is on offer.</summary>
    public static bool CriticalTime => Instance is { criticalTime: true };

    public SceneObject BtnProlongGame => btnProlongGame ?? sprProlongGame.SceneObject;

    public static void ShowCriticalTime(bool show, int displayedPrice)
    {
        if (Instance is not { } panel)
            return;
        panel.lblProlongGamePrice.Text = $"{displayedPrice}";
        // Whole minutes, rounded down: an addition of 90 seconds reads as 1.
        panel.lblProlongGamePrompt.Text = Localizer.GetText(
            "lblProlongGamePrompt",
            (int)(GameData.ProlongTimeAddition / 60),
            Localizer.GetText("TimeMinutes")
        );
        // Switching only on a change keeps criticalSince, so that repeated calls do not restart
        // the blinking.
        if (show != panel.criticalTime)
            panel.SwitchCriticalTime(show);
    }

    public void OnProlongGameClick()
    {
        if (
            BattleController.Instance is not { CurrentProlongPrice: var price } battle
            || !ProfileInfo.WriteoffBalance(new(price, ProfileInfo.PriceCurrency.Gold))
        )
            return;
        Manager.BattleServer.BuyGameProlongation(price);
        battle.ProlongGameForMoney();
        HudAnalytics.Purchase(AnalyticsEnums.Category.GameProlongationBuying);
    }

    public override Rect Coord() =>
        sprProlongGame.SceneObject.IsActiveInHierarchy
            ? (AlternativeSpriteforDeadZone ?? sprProlongGame).ScreenRect
            : default;

    public override bool NeedDeadzone() => true;

    void SwitchCriticalTime(bool on)
    {
        criticalTime = on;
        criticalSince = Time.Now;
        // Blink may have left the timer dark.
        timer.Enabled = true;
        timer.Color = on ? Color.Red : normTimerColor;
        timerShade?.Enabled = on;
        BtnProlongGame.IsActive = sprProlongGame.SceneObject.IsActive = on;
        // Comes last, once the button's visibility, on which Coord depends, is settled.
        m_joystickManager?.ReplaceButtons();
    }

    void Blink()
    {
        var elapsed = Time.Now - criticalSince;
        // Dark for the first 0.4 seconds, lit for the next 0.4, and so on.
        timer.Enabled = (int)(elapsed / TimerBlinkTime) % 2 == 1;
        var phase = prolongGameAnimation_minAlpha + elapsed / prolongButtonBlinkTime;
        // With the default alphas of 0.3 and 0.7 it starts at 0.6 and swings between 0.3 and 1.
        sprProlongGame.Alpha = prolongGameAnimation_minAlpha + Maths.PingPong(phase, prolongGameAnimation_maxAlpha);
        if (!GameData.IsGame(Game.Jorvat))
            lblProlongGamePrice.Alpha = sprProlongGame.Alpha;
    }
}
