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

    public string GetProductID() => productID;

    public string GetTransactionID() => transactionID;

    public string GetName() => name;

    public string GetSKU() => SKU;

    public double GetPrice() => price;

    public string GetCategory() => category;

    public long GetQuantity() => quantity;

    public string GetCurrencyCode() => currencyCode;

    public AnalyticsItemParameters GetThis() => this;

    /// <summary>This record, or null when it lacks something that a report needs.</summary>
    public AnalyticsItemParameters? Validate()
    {
        if (Lacks(transactionID, "transaction ID") || Lacks(name, "name") || Lacks(SKU, "SKU"))
            return null;
        if (price == 0)
            Log.Info("Price in item hit is 0.");
        if (quantity == 0)
            Log.Info("Quantity in item hit is 0.");
        return this;
    }

    static bool Lacks(string text, string what)
    {
        if (!string.IsNullOrEmpty(text))
            return false;
        Log.Warning($"No {what} provided - Item hit cannot be sent.");
        return true;
    }

    AnalyticsItemParameters Set<T>(ref T target, T? value)
    {
        target = value ?? target;
        return this;
    }
}
