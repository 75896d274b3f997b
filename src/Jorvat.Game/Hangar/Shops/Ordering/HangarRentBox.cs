/*
 * Extends the buying box with a bodykit's bonuses, lifetime and VIP badge, set through
 * SetBonusStatusText.
 */
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>What a bodykit gives, for how long and at what price.</summary>
public class HangarRentBox : HangarBuyingBox
{
    public required BonusStatsLabel bonusStatsLabel;
    public Label? lblBonusLifetime;

    public virtual void SetBonusStatusText(Bodykit bodykit)
    {
        bonusStatsLabel.Show(bodykit);
        // The lifetime is in hours and is cast only after multiplying, so 0.5 becomes 1800
        // seconds, not 0.
        var lifetime = Clock.GetTimerString((long)(bodykit.lifetime * Clock.HOUR_SECONDS), trimmedResult: true);
        lblBonusLifetime?.Text = Localizer.GetText("ForHours", lifetime);
        sprVip?.IsActive = bodykit.isVip;
    }
}
