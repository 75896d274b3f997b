using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Jorvat.Game.Data;

public static partial class ProfileInfo
{
    public enum PriceCurrency
    {
        Silver,
        Gold,
    }

    /// <summary>An amount of money in one of the two currencies.</summary>
    public sealed class Price(int value, PriceCurrency currency)
    {
        const int LargestBankSprite = 5;

        static readonly Dictionary<(Interface, PriceCurrency), Color> moneyColors = new()
        {
            [(Interface.Jorvat, PriceCurrency.Gold)] = Color.FromBytes(210, 135, 55),
            [(Interface.Jorvat, PriceCurrency.Silver)] = Color.FromBytes(130, 175, 175),
        };

        public int value = value;
        public PriceCurrency currency = currency;

        public Price(Price other)
            : this(other.value, other.currency) { }

        public string SpriteName => currency.ToString().ToLowerInvariant();
        public string LocalizedValue => value.ToString("N0", GameData.cultureInfo);
        public string ValueFormat_N0 => LocalizedValue;
        public Color MoneySpecificColor =>
            moneyColors.GetValueOrDefault((GameData.CurInterface, currency), Color.White);

        public static implicit operator bool([NotNullWhen(true)] Price? price) => price is { value: not 0 };

        /// <exception cref="ArgumentException">The currency is missing or unknown.</exception>
        public static Price FromDictionary(Dictionary<string, object?> map)
        {
            var reader = new JsonPrefs(map);
            return new Price(
                reader.ValueInt("value"),
                Enum.Parse<PriceCurrency>(reader.ValueString("currency"), ignoreCase: true)
            );
        }

        public Dictionary<string, object?> ToDictionary() =>
            new() { ["currency"] = currency.ToString(), ["value"] = value.ToString(CultureInfo.InvariantCulture) };

        /// <summary>Puts the currency's colour code before the label's text. An alpha of -1 keeps the label's own.</summary>
        public void SetMoneySpecificColorIfCan(Label? label, float customAlpha = -1)
        {
            if (label == null || !label.InlineStyling)
                return;
            label.Color = new Color(1, 1, 1, Maths.NearlyEqual(customAlpha, -1) ? label.Color.A : customAlpha);
            label.Text = $"^C{MoneySpecificColor.ToHex()}{label.Text}";
        }

        /// <summary>Writes the amount in its currency's colour, and gives the coin its picture.</summary>
        public void ShowOn(Label? label, Sprite? coin = null)
        {
            label?.Text = LocalizedValue;
            SetMoneySpecificColorIfCan(label);
            coin?.SpriteName = SpriteName;
        }

        /// <summary>The bank's picture for this amount: the pile grows with every 5 gold or 1000 silver.</summary>
        public string GetBankSpriteByPriceRange()
        {
            if (value < 0)
                return "gold_0";
            var step = currency == PriceCurrency.Gold ? 5 : 1000;
            return $"{SpriteName}_{Math.Min((value - 1) / step, LargestBankSprite)}";
        }

        public override string ToString() => $"(currency: {currency}, value = {value})";
    }
}
