using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>Keeps one sprite showing the coin of a currency.</summary>
public sealed class CurrencyIcon(Sprite sprMoney)
{
    public ProfileInfo.PriceCurrency Currency { get; private set; }

    public void SetCurrency(ProfileInfo.PriceCurrency currency)
    {
        Currency = currency;
        if (Enum.IsDefined(currency))
            sprMoney.SpriteName = currency.ToString().ToLowerInvariant();
    }
}
