using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>Keeps the installed vehicle and the one in view for all shops.</summary>
public sealed class Shop : Component
{
    [Flags]
    public enum ItemType
    {
        None = 0,
        Vehicle = 1,
        Module = 2,
        Pattern = 4,
        Decal = 8,
        All = 15,
    }

    public static UserVehicle? CurrentVehicle { get; set; }
    public static UserVehicle? VehicleInView { get; set; }

    public static UserVehicle GetVehicle(int id) => VehicleShop.Selectors[id].UserVehicle;

    protected override void OnCreated() => this.Listen(EventId.ShopInfoLoadedFromServer, OnVehiclesChanged);

    protected override void OnDestroyed()
    {
        VehicleShop.DisposeRecords();
        VehicleShop.Selectors.Clear();
        BodyKitShop.Selectors.Clear();
    }

    static void OnVehiclesChanged()
    {
        // Before that the hangar's start reads the vehicles anyway.
        if (HangarController.Instance is not { IsInitialized: true })
            return;
        if (GUIPager.ActivePageName == VehicleShop.PageName)
            VehicleShop.RenewRecords();
        else
            VehicleShop.ForcedFillPanel();
        // The profile's own event came before these records, and had the old ones drawn.
        ShopManager.Instance!.RenewOpenShop();
        MenuController.ShowUserInfo();
    }
}
