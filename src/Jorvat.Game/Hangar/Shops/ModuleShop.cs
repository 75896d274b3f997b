// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops;

/// <summary>Sells and delivers module upgrades.</summary>
public sealed class ModuleShop : Component
{
    public static ModuleShop? Instance { get; set; }

    public void ModuleReceived(UserVehicle vehicle, TankModuleInfos.ModuleType moduleType) =>
        Dispatcher.Send(EventId.ModuleReceived);
}
