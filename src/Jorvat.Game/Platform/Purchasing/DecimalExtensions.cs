using System.Globalization;

namespace Jorvat.Game.Platform;

/// <summary>Writes store prices the way their currency is written at home.</summary>
public static class DecimalExtensions
{
    public static IReadOnlyDictionary<string, CultureInfo> ISOCurrenciesToACultureMap =>
        field ??= CultureInfo
            .GetCultures(CultureTypes.SpecificCultures)
            // Some systems list the invariant culture too, which has no region.
            .Where(culture => culture.Name != "" && !culture.IsNeutralCulture)
            .GroupBy(culture => new RegionInfo(culture.Name).ISOCurrencySymbol, StringComparer.OrdinalIgnoreCase)
            .ToDictionary(group => group.Key, group => group.First(), StringComparer.OrdinalIgnoreCase);

    public static string FormatCurrency(this decimal amount, string currencyCode) =>
        ISOCurrenciesToACultureMap.TryGetValue(currencyCode, out var culture)
            ? amount.ToString("C", culture)
            : $"{amount:0.00} {currencyCode.ToUpperInvariant()}";
}
