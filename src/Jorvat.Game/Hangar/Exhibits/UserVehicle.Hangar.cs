/*
 * Keeps the modules and paint of a hangar vehicle in step with the clock. The constructor first
 * removes expired paint, then subscribes to the timer only for what is still pending; the handlers
 * unsubscribe themselves when nothing is left to wait for, and Dispose drops them all. A change
 * goes into Upgrades and is noted in VehicleMemory before the module shop or the model is updated.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

// A vehicle shown in the hangar watches the clock for deliveries and ended rents, until it is disposed.
public sealed partial class UserVehicle : IDisposable
{
    public UserVehicle(VehicleInfo info, HangarVehicle hangarVehicle, VehicleUpgrades? upgrades)
        : this(info, upgrades ?? new VehicleUpgrades(hangarVehicle.info))
    {
        HangarVehicle = hangarVehicle;
        BodykitController = hangarVehicle.SceneObject.Get<BodykitController>();
        ExpiredCamouflageRemoving();
        ExpiredDecalRemoving();
        if (Upgrades.IsAwaitingModule)
            HangarController.OnTimerTick += ModuleReceiving;
        // The count is read after the expiry pass above, so a vehicle with no camouflage left does
        // not subscribe.
        if (Upgrades.OwnedCamouflages.Count > 0)
            HangarController.OnTimerTick += CamouflageRemoving;
        if (Upgrades.OwnedDecals.Count > 0)
            HangarController.OnTimerTick += DecalRemoving;
    }

    public HangarVehicle? HangarVehicle { get; set; }
    public BodykitController? BodykitController { get; set; }

    public void Dispose()
    {
        // Removing a handler that is not subscribed does nothing, so there is no need to check
        // which ones are.
        HangarController.OnTimerTick -= ModuleReceiving;
        HangarController.OnTimerTick -= CamouflageRemoving;
        HangarController.OnTimerTick -= DecalRemoving;
    }

    public void ModuleReceiving(double timeStamp)
    {
        if (timeStamp >= Upgrades.moduleReadyTime)
            ReceiveModule();
    }

    public void ReceiveModule()
    {
        // Makes a repeated call harmless: once a module is received, nothing is awaited.
        if (!Upgrades.IsAwaitingModule)
            return;
        var type = Upgrades.awaitedModule;
        var level = GetModuleLevel(type) + 1;
        // Must precede SetModuleLevel, since ReplaceModule reads the old level from Upgrades to
        // take its gain off. From a gain of 10 to one of 15 the value rises by 5; in the reverse
        // order the new gain would be subtracted and added again, leaving no change.
        ReplaceModule(parameters, type, level);
        Upgrades.SetModuleLevel(type, level);
        Upgrades.awaitedModule = TankModuleInfos.ModuleType.None;
        Upgrades.moduleReadyTime = float.MaxValue;
        HangarController.OnTimerTick -= ModuleReceiving;
        VehicleMemory.Note();
        ModuleShop.Instance?.ModuleReceived(this, type);
    }

    public void ExpiredCamouflageRemoving()
    {
        if (!Upgrades.OwnedCamouflages.TryToTakeAwayById(Upgrades.CamouflageId, out var next))
            return;
        // Sent before the id is replaced, so that listeners get the expired camouflage and not its
        // successor.
        Dispatcher.Send(EventId.PatternExpired, Upgrades.CamouflageId);
        Upgrades.SetCamouflageId(next);
        VehicleMemory.Note();
        // In the shop the model wears what the player is trying on.
        if (GUIPager.ActivePageName != PatternShop.PageName)
            TryOnCamouflage(FindBodykit<Pattern>(next));
    }

    public void ExpiredDecalRemoving()
    {
        if (!Upgrades.OwnedDecals.TryToTakeAwayById(Upgrades.DecalId, out var next))
            return;
        Dispatcher.Send(EventId.DecalExpired, Upgrades.DecalId);
        Upgrades.SetDecalId(next);
        VehicleMemory.Note();
        if (GUIPager.ActivePageName != DecalShop.PageName)
            TryOnDecal(FindBodykit<Decal>(next));
    }

    public void CamouflageRemoving(double timeStamp)
    {
        ExpiredCamouflageRemoving();
        if (Upgrades.OwnedCamouflages.Count == 0)
            HangarController.OnTimerTick -= CamouflageRemoving;
    }

    public void DecalRemoving(double timeStamp)
    {
        ExpiredDecalRemoving();
        if (Upgrades.OwnedDecals.Count == 0)
            HangarController.OnTimerTick -= DecalRemoving;
    }

    public void TryOnCamouflage(Pattern? pattern)
    {
        if (BodykitController == null)
            return;
        // No pattern means bare paint, so the material is reset; for decals the null is passed on
        // to DrawDecal instead.
        if (pattern == null)
            BodykitController.ResetCamouflageMaterial();
        else
            BodykitController.DrawCamouflage(pattern, Info.id);
    }

    public void TryOnDecal(Decal? decal)
    {
        if (BodykitController != null)
            BodykitController.DrawDecal(decal);
    }

    /// <summary>
    /// Throws if the decal is not found, which includes the case that the decal pool has no
    /// instance.
    /// </summary>
    public void PurschaseDecalById(int decalId) =>
        Upgrades.PurchaseDecal(
            FindBodykit<Decal>(decalId) ?? throw new ArgumentException($"There is no decal {decalId}.", nameof(decalId))
        );
}
