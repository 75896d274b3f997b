using System.Globalization;
using Jorvat.Game.Analytics;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Economy;

// What attribution and analytics learn of a purchase.
public sealed partial class IapManager
{
    static void ReportPurchase(IapPayment payment)
    {
        var (item, receipt, _) = payment;
        AttributionImpl.TrackRichEvent("purchase", Describe(item, "revenue"));
        EventAnalyticsWrapper.LogItem(receipt, item.Title, item.Id, (double)item.Price, "", 1, item.Currency);
        SignalManager.Bus.TryFire(
            new InAppPuchasedSignal(
                new AnalyticsItemParameters()
                    .SetTransactionID(receipt)
                    .SetSKU(item.Id)
                    .SetName(item.Title)
                    .SetProductID(item.Id)
                    .SetQuantity(1)
                    .SetPrice((double)item.Price)
                    .SetCurrencyCode(item.Currency)
            )
        );
    }

    static void ReportFailure(StoreItem item, StoreFailure reason) =>
        AttributionImpl.TrackRichEvent("purchase_failed", new(Describe(item, "price")) { ["reason"] = $"{reason}" });

    static Dictionary<string, string> Describe(StoreItem item, string amountKey) =>
        new()
        {
            [amountKey] = item.Price.ToString(CultureInfo.InvariantCulture),
            ["currency"] = item.Currency,
            ["quantity"] = "1",
            ["content_id"] = item.Id,
        };
}
