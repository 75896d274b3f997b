/*
 * Passes the outcome of a purchase on to attribution and analytics. A success goes to attribution,
 * to the item log and to the signal bus, while a failure goes to attribution alone. Describe
 * builds the parameters that both attribution events share.
 */
using System.Globalization;
using System.Text.Json;
using Jorvat.Game.Analytics;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Economy;

// What attribution and analytics learn of a purchase.
public sealed partial class IapManager
{
    static void ReportPurchase(IapPayment payment)
    {
        var item = payment.Product;
        // The amount goes under the revenue key here and under the price key for a failure, so a
        // failed purchase reports no revenue.
        AttributionImpl.TrackRichEvent(AttributionNames.Purchase, Describe(item, AttributionNames.Revenue));
        EventAnalyticsWrapper.LogItem(payment.Receipt, item.Title, item.Id, (double)item.Price, "", 1, item.Currency);
        // The signal's transaction id is the receipt wrapped by Envelope, JSON that holds the
        // payload as a JSON string, while the item log above gets the bare receipt.
        SignalManager.Bus.TryFire(
            new InAppPuchasedSignal(
                new AnalyticsItemParameters()
                    .SetTransactionID(Envelope(payment.Receipt))
                    .SetSKU(item.Id)
                    .SetName(item.Title)
                    .SetProductID(item.Id)
                    .SetQuantity(1)
                    .SetPrice((double)item.Price)
                    .SetCurrencyCode(item.Currency)
            )
        );
    }

    /// <summary>The form in which the metrics expect a receipt. The cash desk signs nothing.</summary>
    static string Envelope(string transaction) =>
        JsonSerializer.Serialize(
            new MetricsWrapper.Receipt(
                $"{CurrentStore}",
                transaction,
                JsonSerializer.Serialize(new MetricsWrapper.PayloadAndroid(transaction, signature: ""))
            )
        );

    /// <summary>
    /// Copies the shared parameters and adds the name of the failure as the reason.
    /// </summary>
    static void ReportFailure(StoreItem item, StoreFailure reason) =>
        AttributionImpl.TrackRichEvent(
            "purchase_failed",
            new(Describe(item, AttributionNames.Price)) { ["reason"] = $"{reason}" }
        );

    /// <summary>
    /// The invariant culture keeps the decimal point, so 4.99 is sent as "4.99" in any language
    /// setting.
    /// </summary>
    static Dictionary<string, string> Describe(StoreItem item, string amountKey) =>
        new()
        {
            [amountKey] = item.Price.ToString(CultureInfo.InvariantCulture),
            [AttributionNames.Currency] = item.Currency,
            [AttributionNames.Quantity] = "1",
            [AttributionNames.ContentId] = item.Id,
        };
}
