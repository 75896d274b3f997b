using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hangar;

/// <summary>Knows the shops, also while their pages are hidden, and fills them when the hangar starts.</summary>
public sealed class ShopManager : Component
{
    public required VehicleShop vehicleShop;
    public required ModuleShop moduleShop;
    public required PatternShop patternShop;
    public required DecalShop decalShop;

    public static ShopManager? Instance => Sole<ShopManager>.Instance;

    public void Load()
    {
        if (GameData.vehiclesDataStorage.Count == 0)
            return;
        HelpTools.ImportComponentsModuleInfos(TankModuleInfos.Instance!, GameData.vehiclesDataStorage, "modules");
        VehicleShop.ForcedFillPanel();
        patternShop.ForcedFillPanel();
        decalShop.ForcedFillPanel();
        moduleShop.CheckIfModuleUpgradePossible();
    }

    protected override void OnCreated()
    {
        Sole<ShopManager>.Instance = this;
        this.Listen(EventId.ProfileInfoLoadedFromServer, RenewOpenShop);
    }

    /// <summary>The profile may bring a purchase whose own answer was lost.</summary>
    public void RenewOpenShop()
    {
        moduleShop.ShowModuleInView();
        if (vehicleShop.IsInShop)
            vehicleShop.ShowVehiclePrice();
        else if (patternShop.IsInShop)
            patternShop.ShowBodykitInView();
        else if (decalShop.IsInShop)
            decalShop.ShowBodykitInView();
    }
}
