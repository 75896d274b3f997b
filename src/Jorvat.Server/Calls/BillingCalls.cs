using Jorvat.Server.Economy;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The cash desk, which takes play money and hands out receipts, and the counter that honours each once.</summary>
static class BillingCalls
{
    /// <summary>
    /// A limited kit or offer is used up only on delivery, since this answer may be lost. So that receipts cannot be
    /// hoarded meanwhile, only the newest ones keep their claim to it.
    /// </summary>
    public static void CheckOut(Call call)
    {
        var product = ProductOf(call);
        var player = call.Player.Id;
        var day = call.Now.Day;
        Refusal.Unless(call.Tuning.Store.CashDeskIsOpen, ErrorCode.WrongPayment);
        PlayMoney.Check(call.Player, call.Tuning.Store, product, call.Now);
        if (product.Type == ProductKind.Kit)
        {
            var kitsLeft = new KitShelf(call.Player, call.Tuning.Store, call.Now).PurchasesLeft(product.Id);
            Refusal.Unless(kitsLeft > 0, ErrorCode.WrongPayment);
            call.Database.LimitReceipts(player, product.Id, kept: kitsLeft - 1);
        }

        var offersLeft = call.Offers.PurchasesLeft(product);
        if (offersLeft > 0)
            call.Database.LimitOffers(player, product.Id, day, kept: offersLeft - 1);
        call.Answer["receipt"] = call.Database.IssueReceipt(player, product.Id, offersLeft > 0 ? day : null);
    }

    /// <summary>
    /// A receipt does not run out: a purchase that was cut off is delivered at a later start. It is paid for only here,
    /// so hoarded receipts bring no more than the play money allows, and nothing once the cash desk has closed.
    /// </summary>
    public static void Redeem(Call call)
    {
        var product = ProductOf(call);
        var player = call.Player;
        var code = call.Form["receipt"];
        var receipt =
            call.Database.FindReceipt(code, player.Id, product.Id) ?? throw new Refusal(ErrorCode.WrongPayment);
        Refusal.Unless(!receipt.Redeemed && !player.BoughtStarterKits.Contains(product.Id), ErrorCode.PaymentRepeated);
        Refusal.Unless(call.Tuning.Store.CashDeskIsOpen, ErrorCode.WrongPayment);
        PlayMoney.Spend(player, call.Tuning.Store, product, call.Now);
        call.Database.RedeemReceipt(code);

        if (receipt.OfferDay == call.Now.Day)
            call.Offers.CountPurchase(product.Type);
        StoreDelivery.Hand(call, product, isOnOffer: receipt.OfferDay != null);
        player.LastPurchase = call.Now.Unix;
        player.ClientCopyIsStale = true;
        call.Report(
            ProfileParts.Money | ProfileParts.Store | ProfileParts.Vehicles | ProfileParts.Fuel | ProfileParts.Awards
        );
    }

    static StoreProduct ProductOf(Call call) =>
        call.Tuning.Store.Products.FirstOrDefault(product => product.Id == call.Form["productId"])
        ?? throw new Refusal(ErrorCode.WrongPayment);
}
