using Jorvat.Server.Players;
using Jorvat.Server.Tuning;

namespace Jorvat.Server.Economy;

/// <summary>The client's price formulas, down to their precision: the player pays to the unit what the shop showed.</summary>
static class Prices
{
    /// <summary>Seconds that may lie between the price on the button and the arrival of the request.</summary>
    const int Delay = 5;

    public static Money VehicleOnSale(Money price, int percent) =>
        price with
        {
            Value = (int)(price.Value * (1 + percent * -0.01)),
        };

    public static Money PaintOnSale(Money price, int percent) =>
        price with
        {
            Value = (int)(price.Value * (1 + percent * -0.01f)),
        };

    public static Money Module(ModuleEntry module, int level) =>
        Money.Silver((int)(module.Prices[level - 1] * module.PriceRatio));

    /// <summary>Shorter steps have dearer minutes, so the price can rise while the request travels. The lower one holds.</summary>
    public static Money QuickDelivery(ModuleTable modules, double seconds) =>
        Money.Gold(
            Math.Min(GoldFor(modules, (float)(seconds / 60)), GoldFor(modules, (float)((seconds + Delay) / 60)))
        );

    static int GoldFor(ModuleTable modules, float minutes)
    {
        var (times, prices) = (modules.InventionTime, modules.SpeedupPrices);
        var last = times.Length - 1;
        for (var step = 0; step < last; step++)
            if (minutes <= times[step])
                return Math.Max(1, (int)MathF.Ceiling(prices[step] / times[step] * minutes));
        return (int)MathF.Round(prices[last] / times[last] * minutes);
    }
}
