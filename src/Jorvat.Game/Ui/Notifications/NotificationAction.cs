/*
 * Describes where a notification's button leads and takes the player there. Read fills it from
 * JSON, turning names into enum values through Named, and Run then picks a web address, a shop
 * page or a bank page. The pages need their managers: without an instance of ShopManager or
 * HangarController, the matching branch is not taken.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Ui;

/// <summary>Opens a web address, or a page of the hangar with an item selected.</summary>
public sealed record NotificationAction(
    NotificationAction.Type type = default,
    string value = "",
    NotificationAction.Page location = default,
    NotificationAction.ShopTab shopTab = default,
    Bank.Tab bankTab = default
)
{
    public enum Type
    {
        URL,
        Page,
    }

    public enum Page
    {
        Shop,
        Bank,
        Map,
    }

    public enum ShopTab
    {
        Tank,
        Camouflage,
        Decal,
    }

    /// <summary>
    /// The key "tab" is read for both enums, since its meaning depends on the location: for a shop,
    /// "decal" gives ShopTab.Decal, and OpenShop ignores bankTab. Named also checks IsDefined,
    /// because Enum.TryParse accepts undefined numbers such as "99".
    /// </summary>
    public static NotificationAction Read(JsonPrefs json) =>
        new(
            Named<Type>(json, "type"),
            json.ValueString("value"),
            Named<Page>(json, "location"),
            Named<ShopTab>(json, "tab"),
            Named<Bank.Tab>(json, "tab")
        );

    public void Run()
    {
        if (type == Type.URL && value != "")
            App.OpenUrl(value);
        else if (type == Type.Page && location == Page.Shop && ShopManager.Instance is { } shops)
            OpenShop(shops);
        else if (type == Type.Page && location == Page.Bank && HangarController.Instance is { } hangar)
            OpenBank(hangar);
    }

    /// <summary>Case is ignored, and an unknown name gives the first value.</summary>
    internal static T Named<T>(JsonPrefs json, string key)
        where T : struct, Enum =>
        Enum.TryParse(json.ValueString(key), ignoreCase: true, out T named) && Enum.IsDefined(named) ? named : default;

    void OpenShop(ShopManager shops)
    {
        (string Page, Action<int> Select) shop = shopTab switch
        {
            ShopTab.Camouflage => (shops.patternShop.GuiPageName, shops.patternShop.SelectBodyKit),
            ShopTab.Decal => (shops.decalShop.GuiPageName, shops.decalShop.SelectBodyKit),
            _ => (shops.vehicleShop.GuiPageName, shops.vehicleShop.SelectVehicle),
        };
        GUIPager.SetActivePage(shop.Page);
        // A value that is not a number still opens the page, only without selecting an item.
        if (int.TryParse(value, out var id))
            shop.Select(id);
    }

    void OpenBank(HangarController hangar)
    {
        if (bankTab == Bank.Tab.Vip)
        {
            hangar.NavigateToVipShop(showMessageBox: false);
            VipShopPage.Instance?.GoToNeededOffer(value);
        }
        else if (bankTab != Bank.Tab.Kits)
        {
            // The bank is opened before the lot is requested. Of the tabs that get here, Gold
            // passes the gold currency and the others pass silver.
            hangar.GoToBank(bankTab, addToHistory: false);
            Bank.Instance?.SetNeededBankLot(
                bankTab == Bank.Tab.Gold ? ProfileInfo.PriceCurrency.Gold : ProfileInfo.PriceCurrency.Silver,
                value
            );
        }
    }
}
