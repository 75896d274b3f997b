// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Economy.Offers;

/// <summary>Knows which vehicles are on sale.</summary>
public sealed class VehicleOffersController : Component
{
    public static readonly Dictionary<Game, int> FreeVehicleIds = new() { [Game.Jorvat] = 6 };

    public static bool CheckIfItemOnSale(int vehicleId) => false;
}
