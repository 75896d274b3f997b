/*
 * Gives method access to the fields of a purchase record and decides whether the record is
 * complete enough to report. Validate relies on Lacks, which both tests a text and logs the
 * warning.
 */
using Jorvat.Game.Analytics;

namespace Jorvat.Spares.Analytics;

/// <summary>Reads and checks what analytics records of a purchase.</summary>
public static class AnalyticsItemParametersExtensions
{
    extension(AnalyticsItemParameters parameters)
    {
        public string GetProductID() => parameters.productID;

        public string GetTransactionID() => parameters.transactionID;

        public string GetName() => parameters.name;

        public string GetSKU() => parameters.SKU;

        public double GetPrice() => parameters.price;

        public string GetCategory() => parameters.category;

        public long GetQuantity() => parameters.quantity;

        public string GetCurrencyCode() => parameters.currencyCode;

        public AnalyticsItemParameters GetThis() => parameters;

        /// <summary>This record, or null when it lacks something that a report needs.</summary>
        public AnalyticsItemParameters? Validate()
        {
            // The first missing text ends the check, so a record without name and SKU logs a
            // warning for the name only.
            if (
                Lacks(parameters.transactionID, "transaction ID")
                || Lacks(parameters.name, "name")
                || Lacks(parameters.SKU, "SKU")
            )
                return null;
            // A zero price or quantity is only logged; the record still counts as valid.
            if (parameters.price == 0)
                Log.Info("Price in item hit is 0.");
            if (parameters.quantity == 0)
                Log.Info("Quantity in item hit is 0.");
            return parameters;
        }
    }

    /// <summary>
    /// True means missing. Null and empty both count as missing, but a text of spaces passes.
    /// </summary>
    static bool Lacks(string text, string what)
    {
        if (!string.IsNullOrEmpty(text))
            return false;
        Log.Warning($"No {what} provided - Item hit cannot be sent.");
        return true;
    }
}
