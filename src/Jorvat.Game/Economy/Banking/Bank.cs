// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Banking;

/// <summary>The page on which gold, silver and kits are sold.</summary>
public sealed class Bank : Component
{
    public enum Tab
    {
        Silver,
        Gold,
        Vip,
        Kits,
    }

    public static Bank? Instance { get; set; }
    public bool IsInitialized { get; set; }

    public static Tab CurrencyToTab(ProfileInfo.PriceCurrency currency) =>
        currency == ProfileInfo.PriceCurrency.Silver ? Tab.Silver : Tab.Gold;

    public void SetNeededBankLot(ProfileInfo.PriceCurrency currency, string billingId) { }
}
