/*
 * Holds the parts of one offer's card and switches the card on or off.
 */
namespace Jorvat.Game.Economy;

/// <summary>The card of one offer.</summary>
public sealed class SpecialOfferTemplate : Component
{
    public required PriceRenderer priceRenderer;
    public required OldPriceRenderer oldPriceRenderer;
    public required Sprite sprProduct;
    public required Label timer;
    public required Label lblBuy;
    public required UiItem btnBuy;
    public required Label info;
    public Sprite? vipLabel;

    public void SetActive(bool active)
    {
        // Stops when nothing changes, because FramesReposition lays out the whole row and may even
        // leave the page when no card is active.
        if (SceneObject.IsActive == active)
            return;
        SceneObject.IsActive = active;
        SpecialOffersPage.Instance!.FramesReposition();
    }
}
