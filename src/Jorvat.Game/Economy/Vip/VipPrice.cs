/*
 * Pairs a catalogue product with its days and sprite for the VIP shop.
 */
namespace Jorvat.Game.Economy;

/// <summary>A VIP product and the whole days that it gives.</summary>
public sealed class VipPrice(KorvixProduct product, int days, string? spriteName)
{
    public KorvixProduct KorvixProduct { get; private set; } = product;
    public int VipDurationDays { get; private set; } = days;
    public string? SpriteName { get; private set; } = spriteName;
    public string IapId => KorvixProduct.ID;

    /// <summary>
    /// Changes the entry in place; VipManager sorts VipPrices by days only once, so new days do not
    /// move it.
    /// </summary>
    public void RewriteItem(KorvixProduct product, int days, string? spriteName)
    {
        KorvixProduct = product;
        VipDurationDays = days;
        SpriteName = spriteName;
    }
}
