using System.Globalization;

namespace Jorvat.Game.Platform;

/// <summary>Writes store prices the way their currency is written at home.</summary>
public static class DecimalExtensions
{
    /// <summary>Filled as currencies are met, since reading every culture of the system takes megabytes.</summary>
    static readonly Dictionary<string, CultureInfo?> ISOCurrenciesToACultureMap = new(StringComparer.OrdinalIgnoreCase);

    public static string FormatCurrency(this decimal amount, string currencyCode)
    {
        if (!ISOCurrenciesToACultureMap.TryGetValue(currencyCode, out var culture))
            ISOCurrenciesToACultureMap[currencyCode] = culture = FirstCultureOf(currencyCode);
        return culture is null ? $"{amount:0.00} {currencyCode.ToUpperInvariant()}" : amount.ToString("C", culture);
    }

    static CultureInfo? FirstCultureOf(string currencyCode) =>
        CultureInfo
            .GetCultures(CultureTypes.SpecificCultures)
            // Some systems list the invariant culture too, which has no region.
            .Where(culture => culture.Name != "" && !culture.IsNeutralCulture)
            .FirstOrDefault(culture =>
                new RegionInfo(culture.Name).ISOCurrencySymbol.Equals(currencyCode, StringComparison.OrdinalIgnoreCase)
            );
}
