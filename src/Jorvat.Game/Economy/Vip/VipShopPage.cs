// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Vip;

/// <summary>The page on which VIP is sold.</summary>
public sealed class VipShopPage : Component
{
    public static VipShopPage? Instance { get; set; }
    public static bool IsOnScreen => GUIPager.ActivePageName == "VipAccountShop";
    public bool IsInitialized { get; set; }

    public void GoToNeededOffer(string purchaseId) { }
}
