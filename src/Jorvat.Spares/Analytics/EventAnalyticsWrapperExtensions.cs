/*
 * Adds three static reports to EventAnalyticsWrapper, each handing an event name and its named
 * parameters to Ready.
 */
using Jorvat.Game.Analytics;

namespace Jorvat.Spares.Analytics;

/// <summary>Reports of purchases, and of money earned and spent.</summary>
public static class EventAnalyticsWrapperExtensions
{
    extension(EventAnalyticsWrapper)
    {
        // While Ready is null the call does nothing: the event is dropped, not queued. The same
        // holds for the other two reports.
        public static void Purchase(string currency, double value, string shipping, string transaction_id) =>
            EventAnalyticsWrapper.Ready?.Report(
                "Purchase",
                ("currency", currency),
                ("value", value),
                ("shipping", shipping),
                ("transaction_id", transaction_id)
            );

        // The amount goes out as a double, which is exact for whole numbers up to 2^53.
        public static void EarnVirtualCurrency(string virtual_currency_name, ulong value) =>
            EventAnalyticsWrapper.Ready?.Report(
                "EarnVirtualCurrency",
                ("virtual_currency_name", virtual_currency_name),
                ("value", (double)value)
            );

        // Here the value goes out as text, not as a double, so the decimal's digits are not
        // rounded.
        public static void SpendVirtualCurrency(string item_name, string virtual_currency_name, decimal value) =>
            EventAnalyticsWrapper.Ready?.Report(
                "SpendVirtualCurrency",
                ("item_name", item_name),
                ("virtual_currency_name", virtual_currency_name),
                ("value", $"{value}")
            );
    }
}
