/*
 * Writes the gold and silver balances into two labels at each change of the profile's money, and
 * whenever it is enabled, so that a page just opened is not blank or stale.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Economy;

/// <summary>Shows the player's money on a page that covers the header.</summary>
public sealed class Purse : Component
{
    public required Label lblGold;
    public required Label lblSilver;

    protected override void OnCreated() => this.Listen(EventId.ProfileMoneyChange, Show);

    protected override void OnEnabled() => Show();

    void Show()
    {
        lblGold.Text = MiscTools.GetCultureSpecificFormatOfNumber(ProfileInfo.Gold);
        lblSilver.Text = MiscTools.GetCultureSpecificFormatOfNumber(ProfileInfo.Silver);
    }
}
