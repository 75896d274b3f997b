/*
 * Sells consumables and fuel, and gives fuel for invitations. Purchases are charged through
 * PayMultiplied, which scales the price by the player's experience, and the goods are added after
 * the payment. Unless a call is refused, it reports the profile parts it concerns even when
 * nothing was bought, so a repeated order still brings the client up to date.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Consumables and fuel.</summary>
static class SupplyCalls
{
    static readonly Money FullTankPrice = Money.Gold(3);

    public static void BuyConsumable(Call call)
    {
        var id = call.Form.Id("consumableId");
        var consumable =
            call.Tuning.Catalogue.Consumables.FirstOrDefault(entry => entry.Id == id && !entry.IsHidden)
            ?? throw new Refusal(ErrorCode.UnknownConsumable);
        Refusal.Unless(call.Player.Level >= consumable.AvailabilityLevel && (!consumable.IsVip || call.IsVip));
        call.Report(ProfileParts.Money | ProfileParts.Consumables);

        // A client that is a whole lot behind has missed the answer to this very order.
        if (call.Player.Consumables.GetValueOrDefault(id) - consumable.CountToBuy >= call.Form.Optional("owned"))
            return;
        // With lots of 5, a stored count of 8 and a client that says it owns 3, the check above
        // sees 8 - 5 >= 3 and returns, so the repeated order is not charged here.
        PayMultiplied(call, consumable.Price);
        call.Player.AddConsumable(id, consumable.CountToBuy);
    }

    public static void BuyFullFuel(Call call)
    {
        // A tank that is already full is not charged.
        if (HasRoomForFuel(call))
            PayMultiplied(call, FullTankPrice);
        call.Player.FillTank(call.Now);
        call.Report(ProfileParts.Money | ProfileParts.Fuel);
    }

    /// <summary>One invitation a day earns fuel. With a full tank it earns none, and the next one may.</summary>
    public static void FuelForInvite(Call call)
    {
        call.Report(ProfileParts.Fuel);
        if (call.Player.Today.InviteFuelTaken || !HasRoomForFuel(call))
            return;
        call.Player.AddFuel(call.Tuning.Options.GameData.FuelForInvite, call.Now);
        call.Player.Today.InviteFuelTaken = true;
    }

    static bool HasRoomForFuel(Call call) => call.Player.Fuel < call.Player.MaxFuel(call.Now);

    /// <summary>
    /// The with expression copies the price, so FullTankPrice and the catalogue's entry keep their
    /// own values.
    /// </summary>
    static void PayMultiplied(Call call, Money price) =>
        call.Player.Pay(
            price with
            {
                Value = price.Value * call.Tuning.Options.GameData.PricesMultipliers.For(call.Player.Experience),
            }
        );
}
