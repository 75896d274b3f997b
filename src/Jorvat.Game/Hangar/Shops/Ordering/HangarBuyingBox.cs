/*
 * Holds a price and shows it with the button that pays it. ShopRequest.Purchase reads Price from
 * the box and sends that amount with the order.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>The price of the selected item, with the button that pays it.</summary>
public class HangarBuyingBox : Component
{
    public ActivatedUpDownButton? btnBuy;
    public PriceRenderer? priceRenderer;
    public SceneObject? sprVip;

    ProfileInfo.Price? price;

    public ActivatedUpDownButton? BtnBuy => btnBuy;

    public virtual ProfileInfo.Price? Price
    {
        get => price;
        // Builds a Price of its own from the value, whereas SetPrice keeps the object it is given.
        set => SetPrice(value is null ? null : new(value));
    }

    public bool IsProductVip
    {
        get;
        set
        {
            field = value;
            if (sprVip == null)
                Log.Warning("sprVip was not set in BuyingBox.");
            else
                sprVip.IsActive = value;
        }
    }

    public void SetPrice(ProfileInfo.Price? shown)
    {
        price = shown;
        priceRenderer?.SceneObject.IsActive = shown is not null;
        // On null the renderer is hidden and keeps its last price.
        if (shown is not null)
            priceRenderer?.Price = shown;
    }

    public void SetButtonActivated(bool activated) => btnBuy?.Activated = activated;

    protected override void OnDisabled() => sprVip?.IsActive = false;
}
