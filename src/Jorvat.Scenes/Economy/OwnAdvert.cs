using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Hangar;

namespace Jorvat.Scenes.Economy;

/// <summary>Gives an advert something to look at: one of the tanks that the player does not own, and a piece of advice.</summary>
public sealed class OwnAdvert : Component
{
    public required Sprite Picture { get; init; }
    public required Label Name { get; init; }
    public required Label Kind { get; init; }
    public required Label Advice { get; init; }

    protected override void OnEnabled()
    {
        Advice.Text = AdviceManager.GetRandomAdvice();
        var vehicles = VehicleShop.Selectors.Values.Select(cell => cell.UserVehicle.Info).ToList();
        if (vehicles.Count == 0)
            return;
        var others = vehicles.FindAll(vehicle => !vehicle.IsPurchased);
        var vehicle = (others.Count > 0 ? others : vehicles).GetRandomItem();
        Picture.Atlas = SpriteAtlas.Named("vehicles");
        Picture.SpriteName = HangarVehiclesHolder.GetByIdOrDefault(vehicle.id)?.TechnicalName ?? "";
        Name.Text = VehiclePlate.NameOf(vehicle);
        Kind.Text = VehiclePlate.KindOf(vehicle);
    }
}
