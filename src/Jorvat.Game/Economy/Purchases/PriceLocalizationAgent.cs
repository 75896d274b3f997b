/*
 * Finds the price text for a label from the first source that has one: the social service on the
 * web, the store's item, the catalogue, and last a localized text whose key is the name of the
 * label's object. That name must therefore be set before the call.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Words the store's price of a product for a label.</summary>
public static class PriceLocalizationAgent
{
    const decimal SmallestRealPrice = 0.02m;

    public static string GetLocalizedString(string itemId, Label textMesh)
    {
        if (SocialSettings.IsWebPlatform && !textMesh.SceneObject.Name.Contains("lblVipOfferTime"))
            return SocialSettings.GetSocialService().GetPriceStringById(itemId);
        if (IapManager.StoreController?.Find(itemId) is not { PriceText.Length: > 0 } item)
            return Fallback(itemId, textMesh.SceneObject.Name);
        // A font that lacks, say, the currency sign gets the currency and a number with two
        // decimals instead.
        return item.Price > SmallestRealPrice && !IsAllCharsInFont(textMesh.Font, item.PriceText)
            ? $"{item.Currency} {item.Price.ToString("N2", GameData.cultureInfo)}"
            : item.PriceText;
    }

    public static bool IsAllCharsInFont(Font font, string text) => text.All(character => font.Has(character));

    static string Fallback(string itemId, string key) =>
        GameData.productCatalog.TryGetValue(itemId, out var product)
            ? ((decimal)product.CostForPlayer).FormatCurrency(product.Currency ?? "")
        : Localizer.ContainsKey(key) ? Localizer.GetText(key)
        : "";
}
