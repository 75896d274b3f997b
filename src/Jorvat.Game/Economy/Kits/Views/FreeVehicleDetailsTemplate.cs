using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The card of the vehicle that comes free with a pack of gold.</summary>
public sealed class FreeVehicleDetailsTemplate : BankLotBase
{
    public required Label lblGain;

    /// <summary>Names the pack's price, since nothing else is free without it.</summary>
    public required Label lblPack;

    protected override void OnStarted()
    {
        NamePack();
        this.Listen(EventId.OnLanguageChange, NamePack);
        if (PatternOffersController.FreeCamoDamagePercent() is { } gain)
            lblGain.Text = $"+{gain}%";
    }

    void NamePack() =>
        lblPack.Text = Localizer.GetText(
            "lblFreeTankPack",
            PriceLocalizationAgent.GetLocalizedString(ProductIds.FreeVehiclePack, lblPack)
        );
}
