/*
 * Shows one VIP product with its days and price, and starts its purchase. VipShopPage creates the
 * card and calls Initialize, after which CheckRenewal redraws the days on enabling, on a change of
 * VIP status and when VipSpecialOffer asks for it. DaysNow decides between sale, renewal and usual
 * days.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>The card of one VIP product.</summary>
public sealed class VipOfferTemplate : BankLotBase
{
    public required Label expirationLable;
    public required Label localizedPrice;
    public required OldPriceRenderer oldPriceRenderer;

    /// <summary>A card that is drawn for a sale shows no renewal.</summary>
    public bool specialOfferIsAcive;

    int durationIndex;

    public string OfferIapId { get; private set; } = "";
    public int VipDurationDays { get; private set; }

    /// <summary>What a purchase gives now: the days of a sale, of a renewal, or the usual ones.</summary>
    public int DaysNow => DaysOnOffer() ?? VipDurationDays;
    public string NormalDurationText => Localizer.GetText($"lblVipOfferTime{durationIndex}");

    /// <summary>Takes the duration's index, the product id and the days.</summary>
    public override void Initialize(params object[] parameters)
    {
        durationIndex = (int)parameters[0];
        OfferIapId = (string)parameters[1];
        VipDurationDays = (int)parameters[2];
        SceneObject.Name = OfferIapId;
        expirationLable.SceneObject.Name = $"lblVipOfferTime{durationIndex}";
        // The name has to be set before the price is read, because PriceLocalizationAgent falls
        // back to it as a localization key.
        localizedPrice.SceneObject.Name = $"lblBuyVip{durationIndex}";
        localizedPrice.Text = PriceLocalizationAgent.GetLocalizedString(OfferIapId, localizedPrice);
        // Each call adds the handler again, so a card is to be initialized once.
        btn.Clicked += OnClick;
        CheckRenewal();
    }

    public void OnClick()
    {
        // A click that ends a drag of the list must not start a purchase.
        if (VipShopPage.Instance!.Area.IsDragged)
            return;
        // Shown before the purchase begins, because BuyProductId hides it again when the purchase
        // is refused at once.
        KorvixSplashScreen.SetActiveWaitingIndicator(true, btn.SceneObject, Vector3.Zero);
        IapManager.BuyProductId(OfferIapId, MenuController.BuyingSound);
    }

    public void CheckRenewal()
    {
        // With 7 usual days and 10 on offer, the card shows "10" and the usual duration as the old
        // one. Fewer days than usual appear as a number without an old value.
        var days = DaysNow;
        expirationLable.Text = days == VipDurationDays ? NormalDurationText : $"{days}";
        oldPriceRenderer.SetActive(days > VipDurationDays);
        oldPriceRenderer.OldPriceAmount = NormalDurationText;
    }

    protected override void OnCreated() => this.Listen(EventId.VipStatusUpdated, CheckRenewal);

    protected override void OnEnabled()
    {
        // The id is empty until Initialize has run, and an enabling before that has nothing to
        // draw.
        if (OfferIapId.Length > 0)
            CheckRenewal();
    }

    int? DaysOnOffer()
    {
        // An active sale wins over a renewal. The renewal is held in seconds and cut to whole
        // days; a missing entry reads as 0 and gives null, which means the usual days.
        if (
            VipOffersController.Instance?.vipSpecialOffers.GetValueOrDefault(OfferIapId) is { IsOfferActive: true } sale
        )
            return sale.Days;
        var renewal = GameData.vipRenewalOffer.GetValueOrDefault(OfferIapId);
        return ProfileInfo.IsPlayerVip && !specialOfferIsAcive && renewal > 0 ? renewal / Clock.DAY_SECONDS : null;
    }
}
