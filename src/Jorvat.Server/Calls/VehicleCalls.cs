/*
 * Sells vehicles and modules, switches the current vehicle and completes module deliveries early.
 * A module is bought in two stages: BuyModule charges for the next level and records the awaited
 * module with its arrival time, and DeliverModule charges for the time still left and completes
 * the delivery. Payment comes before the change that it pays for.
 */
using Jorvat.Server.Economy;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Vehicles and their modules. Asking again for what is already so costs nothing: the answer may have been lost.</summary>
static class VehicleCalls
{
    public static void Buy(Call call)
    {
        var player = call.Player;
        var vehicle = call.Tuning.Catalogue.Vehicle(call.Form.Id("tankId"));
        call.Report(ProfileParts.Money | ProfileParts.Vehicles | ProfileParts.Fuel);
        if (player.Vehicles.ContainsKey(vehicle.Id))
            return;

        var discount = call.Offers.Discount(vehicle);
        // The first matching arm decides, so a hidden or coming vehicle stays locked whatever the
        // discount or VIP status. A special one needs a discount above 0, and neither it nor a VIP
        // one is tested for level.
        var isUnlocked = vehicle switch
        {
            { Hidden: > 0 } or { ComingSoon: > 0 } => false,
            { Special: > 0 } => discount > 0,
            { Vip: > 0 } => call.IsVip,
            _ => player.Level >= vehicle.AvailabilityLevel,
        };
        Refusal.Unless(isUnlocked);
        call.PayAsShown(Prices.VehicleOnSale(vehicle.Price, discount));
        player.GiveVehicle(vehicle.Id);
    }

    public static void Install(Call call)
    {
        call.Player.CurrentVehicle = call.Player.Vehicle(call.Form.Id("tankId")).TankId;
        call.Report(ProfileParts.CurrentVehicle);
    }

    public static void BuyModule(Call call)
    {
        var modules = call.Tuning.Catalogue.ModuleTable;
        var vehicle = call.Player.Vehicle(call.Form.Id("tankId"));
        var module =
            modules.All.FirstOrDefault(module => module.Type.ToString() == call.Form["module"]) ?? throw new Refusal();
        call.Report(ProfileParts.Money | ProfileParts.Vehicles);
        var level = vehicle.ModuleLevels[module.Type];
        // At level 2 a request for level 3 goes on to buy. Repeated after the delivery, it finds 3
        // <= 3 and ends without a charge.
        if (vehicle.AwaitedModule == module.Type || call.Form.Optional("level") <= level)
            return;

        // A vehicle awaits one module at a time. With four prices, level 3 may still buy level 4,
        // and at level 4 the request is refused.
        Refusal.Unless(vehicle.AwaitedModule == ModuleKind.None && level < module.Prices.Length);
        call.PayAsShown(Prices.Module(module, level + 1));
        vehicle.AwaitedModule = module.Type;
        vehicle.ModuleReadyTime = modules.ArrivalAfter(level, call.Now);
    }

    public static void DeliverModule(Call call)
    {
        var vehicle = call.Player.Vehicle(call.Form.Id("tankId"));
        if (vehicle.AwaitedModule != ModuleKind.None)
            call.PayAsShown(
                Prices.QuickDelivery(call.Tuning.Catalogue.ModuleTable, vehicle.ModuleReadyTime - call.Now.Stamp)
            );
        vehicle.CompleteDelivery();
        call.Report(ProfileParts.Money | ProfileParts.Vehicles);
    }
}
