/*
 * Lends paints to a vehicle for a time and fits them, with one path for both kinds; the kind picks
 * the form field, the catalogue entry and the discount.
 */
using Jorvat.Server.Economy;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Renting and fitting camouflages and decals.</summary>
static class PaintCalls
{
    public static void Buy(Call call, PaintKind kind)
    {
        var catalogue = call.Tuning.Catalogue;
        var vehicle = call.Player.Vehicle(call.Form.Id("tankId"));
        var paint = catalogue.FindPaint(kind, PaintId(call, kind)) ?? throw new Refusal();
        // A paint that the vehicle still holds is fitted without payment or further checks, so a
        // repeated purchase costs nothing.
        if (!vehicle.Holds(kind, paint.Id))
        {
            Refusal.Unless(
                !paint.Hidden
                    && !paint.Special
                    && call.Player.Level >= paint.AvailabilityLevel
                    && (!paint.Vip || call.IsVip)
            );
            // Tank groups count from 1 and the prices from 0: group 3 reads the price at index 2.
            var price = paint.PricesToGroups[catalogue.Vehicle(vehicle.TankId).TankGroup - 1];
            call.PayAsShown(Prices.PaintOnSale(price, call.Offers.Discount(kind, paint)));
            vehicle.Lend(kind, paint.Id, paint.Lifetime, call.Now);
        }
        vehicle.Fit(kind, paint.Id);
        call.Report(ProfileParts.Money | ProfileParts.Vehicles);
    }

    /// <summary>Id 0 takes the paint off.</summary>
    public static void Install(Call call, PaintKind kind)
    {
        var vehicle = call.Player.Vehicle(call.Form.Id("tankId"));
        var id = PaintId(call, kind);
        // Fitting never lends, so the vehicle must hold the paint already.
        Refusal.Unless(id == 0 || vehicle.Holds(kind, id));
        vehicle.Fit(kind, id);
        call.Report(ProfileParts.Vehicles);
    }

    static int PaintId(Call call, PaintKind kind) =>
        call.Form.Id(kind == PaintKind.Camouflage ? "camouflageId" : "decalId");
}
