/*
 * Collects the details of one purchase through setters that change this object and return it, so
 * that calls can be chained. A text that was never set reads as empty, and a number as 0.
 */
namespace Jorvat.Game.Analytics;

/// <summary>One store purchase, as analytics records it. A setter given null keeps the earlier text.</summary>
public sealed class AnalyticsItemParameters
{
    public string productID = "";
    public string transactionID = "";
    public string name = "";
    public string SKU = "";
    public double price;
    public string category = "";
    public long quantity;
    public string currencyCode = "";

    public AnalyticsItemParameters SetProductID(string? text) => Set(ref productID, text);

    public AnalyticsItemParameters SetTransactionID(string? text) => Set(ref transactionID, text);

    public AnalyticsItemParameters SetName(string? text) => Set(ref name, text);

    public AnalyticsItemParameters SetSKU(string? text) => Set(ref SKU, text);

    public AnalyticsItemParameters SetPrice(double amount) => Set(ref price, amount);

    public AnalyticsItemParameters SetCategory(string? text) => Set(ref category, text);

    public AnalyticsItemParameters SetQuantity(long count) => Set(ref quantity, count);

    public AnalyticsItemParameters SetCurrencyCode(string? text) => Set(ref currencyCode, text);

    /// <summary>
    /// Only null keeps the old value; an empty text replaces it. For the double and long fields T?
    /// is the plain number and cannot be null, so 0 overwrites as well.
    /// </summary>
    AnalyticsItemParameters Set<T>(ref T target, T? value)
    {
        target = value ?? target;
        return this;
    }
}
