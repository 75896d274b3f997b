/*
 * Lists what a shop can show as one action per vehicle, body kit or module level, for a check to
 * call in turn. The shop's page must be open, since the actions work on its live instance.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Tests.Scenes;

/// <summary>Everything that the open shop can show, each as the action that brings it on screen.</summary>
static class ShopViews
{
    public static Action[] Of(string page) =>
        page switch
        {
            VehicleShop.PageName => Each(VehicleShop.Selectors.Keys, VehicleShop.Instance!.SelectVehicle),
            PatternShop.PageName => Each(BodyKitShop.Selectors.Keys, PatternShop.Instance!.SelectBodyKit),
            DecalShop.PageName => Each(BodyKitShop.Selectors.Keys, DecalShop.Instance!.SelectBodyKit),
            _ => Each(
                TankModules.Types.SelectMany(type =>
                    Enumerable.Range(1, HighestLevelOf(type)).Select(level => (type, level))
                ),
                module => HangarModuleWindow.SetData(module.type, module.level, module.level)
            ),
        };

    /// <summary>
    /// The best level that any vehicle reaches for this type. A result of 3 gives the views 1, 2
    /// and 3, and 0 gives none.
    /// </summary>
    static int HighestLevelOf(TankModuleInfos.ModuleType type) =>
        VehiclePool.Instance!.Items.Max(vehicle => vehicle.GetMaxUpgradeLevel(type));

    static Action[] Each<T>(IEnumerable<T> items, Action<T> show) =>
        [.. items.Select(item => (Action)(() => show(item)))];
}
