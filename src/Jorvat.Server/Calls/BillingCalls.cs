using Jorvat.Server.Economy;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The cash desk, which takes play money and hands out receipts, and the counter that honours each once.</summary>
static class BillingCalls
{
    public static void CheckOut(Call call)
    {
        var product = ProductOf(call);
        Refusal.Unless(call.Tuning.Store.CashDeskIsOpen, ErrorCode.WrongPayment);
        Refusal.Unless(
            product.Type != ProductKind.Kit
                || new KitShelf(call.Player, call.Tuning.Store, call.Now).Offers(product.Id),
            ErrorCode.WrongPayment
        );
        call.Answer["receipt"] = call.Database.IssueReceipt(call.Player.Id, product.Id);
    }

    /// <summary>A receipt does not run out: a purchase that was cut off is delivered at the next start.</summary>
    public static void Redeem(Call call)
    {
        var (product, receipt) = (ProductOf(call), call.Form["receipt"]);
        Refusal.Unless(call.Database.HasReceipt(receipt, call.Player.Id, product.Id), ErrorCode.WrongPayment);
        Refusal.Unless(call.Database.RedeemReceipt(receipt), ErrorCode.PaymentRepeated);

        StoreDelivery.Hand(call, product);
        call.Player.ClientCopyIsStale = true;
        call.Report(
            ProfileParts.Money | ProfileParts.Store | ProfileParts.Vehicles | ProfileParts.Fuel | ProfileParts.Awards
        );
    }

    static StoreProduct ProductOf(Call call) =>
        call.Tuning.Store.Products.FirstOrDefault(product => product.Id == call.Form["productId"])
        ?? throw new Refusal(ErrorCode.WrongPayment);
}
