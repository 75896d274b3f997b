/*
 * Turns the module table into nested dictionaries: the outer ToDictionary writes two number lists
 * and asks each module for a dictionary of its own.
 */
using System.Globalization;
using Jorvat.Game.Data;

namespace Jorvat.Spares.Data;

/// <summary>Writes the table of modules as the catalogue holds it.</summary>
public static class TankModuleInfosExtensions
{
    extension(TankModuleInfos modules)
    {
        // Only the two lists come from this instance; the five modules are read from the static
        // TankModules. A module that is null there keeps its key, with a null value.
        public Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["speedupPrices"] = ToList(modules.speedupPrices),
                ["inventionTime"] = ToList(modules.inventionTime),
                ["cannonInfo"] = TankModules.cannon?.ToDictionary(),
                ["reloaderInfo"] = TankModules.reloader?.ToDictionary(),
                ["armorInfo"] = TankModules.armor?.ToDictionary(),
                ["engineInfo"] = TankModules.engine?.ToDictionary(),
                ["tracksInfo"] = TankModules.tracks?.ToDictionary(),
            };
    }

    extension(TankModuleInfos.Module module)
    {
        // The ratio becomes text with two decimals and a point in every culture, so 1.5 is written
        // as "1.50", while the prices stay numbers.
        public Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["type"] = module.type.ToString(),
                ["primaryParameter"] = module.primaryParameter.ToString(),
                ["secondaryParameter"] = module.secondaryParameter.ToString(),
                ["priceRatio"] = module.priceRatio.ToString("F2", CultureInfo.InvariantCulture),
                ["prices"] = ToList(module.prices),
            };
    }

    /// <summary>
    /// Boxes each float in order; an empty array gives an empty list.
    /// </summary>
    static List<object?> ToList(float[] values) => [.. values.Cast<object?>()];
}
