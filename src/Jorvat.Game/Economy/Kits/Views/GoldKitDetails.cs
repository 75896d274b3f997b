/*
 * Fills the gold kit's page. The full amount and the daily reward come from the kit, while the
 * gold given at once is a constant of NewbieKitModel. The base class calls ShowContents when the
 * page is shown and when the language changes, after its own price and description.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Describes the kit that pays gold every day.</summary>
public sealed class GoldKitDetails : NewbieKitsDetails
{
    public required Label lblDescriptionGoldOfferDetails1;
    public required Label lblDescriptionGoldOfferDetails2;
    public required Label lblGoldKitFullAwardAmount;

    protected override string LocalizeKey => "lblOneTimeOfferGoldSubscriptionDetails";

    protected override void ShowContents(NewbieKitModel kit)
    {
        lblGoldKitFullAwardAmount.Text = $"{kit.displayedAmount}";
        lblDescriptionGoldOfferDetails1.Text = Localizer.GetText(
            "lblOneTimeOfferGoldSubscriptionDetails_1",
            NewbieKitModel.GOLD_KIT_INAPP_CURRENCY_VAL
        );
        lblDescriptionGoldOfferDetails2.Text = Localizer.GetText(
            "lblOneTimeOfferGoldSubscriptionDetails_2",
            kit.dailyReward
        );
    }
}
