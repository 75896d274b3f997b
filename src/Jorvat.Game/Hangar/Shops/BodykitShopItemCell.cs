/*
 * Fills a strip cell for a bodykit, adding its icon and bonus text to what the base class shows.
 */
namespace Jorvat.Game.Hangar;

/// <summary>A camouflage or decal in a shop's strip.</summary>
public sealed class BodykitShopItemCell : ShopItemCell
{
    const string BUTTON_NAME_PREFIX = "btnBodykit";

    public Label? lblBonuses;

    protected override string ButtonNamePrefix => BUTTON_NAME_PREFIX;

    protected override void Show(IShopItem item)
    {
        base.Show(item);
        // The cast throws for other items, so only shops that list bodykits may use this cell.
        var bodykit = (Bodykit)item;
        (sprImage.Atlas, sprImage.SpriteName) = bodykit.IconSprite;
        if (sprLockedImage != null)
            (sprLockedImage.Atlas, sprLockedImage.SpriteName) = bodykit.IconSprite;
        lblBonuses?.Text = bodykit.GetBonusesText();
    }
}
