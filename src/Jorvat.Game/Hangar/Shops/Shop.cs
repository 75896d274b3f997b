// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Shops;

/// <summary>What the shops share.</summary>
public static class Shop
{
    public static UserVehicle? CurrentVehicle { get; set; }
    public static UserVehicle? VehicleInView { get; set; }
}
