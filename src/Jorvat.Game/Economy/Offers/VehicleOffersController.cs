// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Economy.Offers;

/// <summary>The sales on vehicles.</summary>
public sealed class VehicleOffersController : SpecialOffersController<VehicleOffersController>
{
    public static readonly Dictionary<Game, int> FreeVehicleIds = new()
    {
        [Game.Jorvat] = GameData.EXTRA_FUEL_VEHICLE_ID,
    };

    public static void OnRecieveFreeVehicleClick() => HangarController.Instance!.GoToBank(Bank.Tab.Gold);
}
