namespace Jorvat.Game.Economy;

/// <summary>The card of the vehicle that comes free with a pack of gold.</summary>
public sealed class FreeVehicleDetailsTemplate : BankLotBase
{
    public required Label lblGain;

    protected override void OnStarted()
    {
        if (PatternOffersController.FreeCamoDamagePercent() is { } gain)
            lblGain.Text = $"+{gain}%";
    }
}
