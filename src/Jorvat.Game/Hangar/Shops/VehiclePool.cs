/*
 * Builds the showroom's vehicle list, sorted by position. The catalogue calls GetItems once, on
 * the first request or when the pool is destroyed.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Hangar;

/// <summary>The catalogue's vehicles that have a place in the showroom.</summary>
public sealed class VehiclePool : ShopItemPool<VehicleInfo>
{
    protected override VehicleInfo[] GetItems()
    {
        var vehicles = HangarVehiclesHolder.HangarVehicles ?? [];
        // The import precedes the filter below, which drops infos not marked as loaded from the
        // server.
        HelpTools.ImportComponentsVehicleInfo(vehicles, GameData.vehiclesDataStorage, "tanks");
        return
        [
            .. vehicles
                .Select(vehicle => vehicle.Info)
                .Where(info => info.isLoadedFromServer)
                .OrderBy(info => info.position),
        ];
    }
}
