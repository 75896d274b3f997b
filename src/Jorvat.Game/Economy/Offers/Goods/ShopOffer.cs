using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Economy;

/// <summary>A discount on one item of a hangar shop.</summary>
public abstract class ShopOffer : SpecialOffer
{
    /// <summary>The sticker on the item's cell, which is replaced whenever the shop fills its strip.</summary>
    SaleSticker? saleSticker;

    /// <summary>Per cent.</summary>
    public int Discount { get; private set; }
    public ProfileInfo.Price DiscountPrice => new(Discounted(FullPrice.value), FullPrice.currency);
    public abstract bool IsOwned { get; }

    protected override bool IsOver => base.IsOver || IsOwned;
    protected abstract ProfileInfo.Price FullPrice { get; }
    protected abstract EventId ShopFilledEvent { get; }

    /// <summary>Holds only right after the item's own shop has been filled.</summary>
    protected abstract ShopItemCell? Cell { get; }

    public void Initialize(int id, int discount, double endTime)
    {
        Id = id;
        Discount = Math.Clamp(discount, 0, 100);
        EndTime = endTime;
        InitializeOfferFrame();
        this.Listen(ShopFilledEvent, UpdateSaleSticker);
    }

    public override void UpdateItem()
    {
        base.UpdateItem();
        SetPrice();
        if (saleSticker != null && IsOver)
            saleSticker.SetActive(false);
        else if (saleSticker != null)
            saleSticker.ShowDiscount(Discount);
        if (Remain <= 0 && !IsOwned)
            ResetItem();
    }

    /// <summary>The backend charges by the same formula, down to its precision.</summary>
    protected abstract int Discounted(int amount);

    /// <summary>Has the shop choose its box again, if it is showing this item.</summary>
    protected abstract void ResetItem();

    protected override void SetPrice()
    {
        OfferFrame.oldPriceRenderer.OldPrice = FullPrice;
        OfferFrame.priceRenderer.Price = DiscountPrice;
    }

    void UpdateSaleSticker()
    {
        saleSticker = Cell is { ShopItem.ComingSoonCondition: false } cell ? cell.saleSticker : null;
        UpdateItem();
    }
}
