/*
 * Shows the sprites that belong to the price's currency, hides the others and then writes the
 * amount; a currency other than gold and silver hides both sets.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Spares.Economy;

/// <summary>A price with separate pictures for each currency.</summary>
public sealed class PriceRendererEx : PriceRenderer
{
    public Sprite[] goldSprites = [];
    public Sprite[] silverSprites = [];

    public override void UpdateElements()
    {
        foreach (var sprite in goldSprites)
            sprite.SceneObject.IsActive = Price.currency == ProfileInfo.PriceCurrency.Gold;
        // A sprite listed in both arrays follows this test, as it runs last.
        foreach (var sprite in silverSprites)
            sprite.SceneObject.IsActive = Price.currency == ProfileInfo.PriceCurrency.Silver;
        ShowAmount();
    }
}
