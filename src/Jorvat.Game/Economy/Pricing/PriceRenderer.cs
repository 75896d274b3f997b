/*
 * Draws a price whenever Price is set, through UpdateElements, which a derived renderer can
 * override while still using ShowAmount.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Economy;

/// <summary>Shows a price as a coin and a number.</summary>
public class PriceRenderer : Component
{
    public required Label amount;
    public Sprite? sprCoins;

    public Label Amount => amount;

    public ProfileInfo.Price Price
    {
        get;
        set
        {
            field = value;
            UpdateElements();
        }
    } = new(0, ProfileInfo.PriceCurrency.Silver);

    public virtual void UpdateElements()
    {
        // Drimmel uses coin sprites of its own, named with "_b" at the end.
        sprCoins?.SpriteName = GameData.IsGame(Game.Drimmel) ? $"{Price.SpriteName}_b" : Price.SpriteName;
        ShowAmount();
    }

    protected void ShowAmount() => Price.ShowOn(amount);
}
