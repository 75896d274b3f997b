/*
 * Fills two feature lines of the VIP kit's page with percentages that BigWindow.RecalcPercent
 * makes of the profile's experience and silver rates. The kit itself isn't read; the base class
 * calls ShowContents when the page is shown and when the language changes.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Describes the kit of VIP days.</summary>
public sealed class VipKitDetails : NewbieKitsDetails
{
    public required Label lblDescriptionVipOfferDetails1;
    public required Label lblDescriptionVipOfferDetails2;

    protected override string LocalizeKey => "lblOneTimeOfferVIP30DaysDetails";

    protected override void ShowContents(NewbieKitModel kit)
    {
        lblDescriptionVipOfferDetails1.Text = Localizer.GetText(
            "lblFeaturesVip1",
            BigWindow.RecalcPercent(ProfileInfo.VipExpRate)
        );
        lblDescriptionVipOfferDetails2.Text = Localizer.GetText(
            "lblFeaturesVip2",
            BigWindow.RecalcPercent(ProfileInfo.VipSilverRate)
        );
    }
}
