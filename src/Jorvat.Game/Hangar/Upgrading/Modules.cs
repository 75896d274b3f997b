/*
 * Shows or hides each module mesh by the player's upgrade levels and keeps at most one module
 * highlighted. Level changes, page changes and received modules all end in Highlight, which swaps
 * the active module and refreshes visibility; the frame update then pulses the active outline. The
 * events subscribed on creation with += are released on destruction, so they do not call into a
 * destroyed component.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hangar;

/// <summary>Shows the module parts that the player owns on a vehicle model, and outlines the one that is being browsed.</summary>
public sealed partial class Modules : Component
{
    /// <summary>Seconds from the faintest outline to the brightest.</summary>
    const float PulseTime = 0.6f;

    public required Module[] modules;

    Module? activeModule;

    public void ShowModules(int vehicleId)
    {
        foreach (var module in modules)
            module.SetActive(module.CheckOwnship(vehicleId));
    }

    protected override void OnCreated()
    {
        HangarModuleWindow.OnLevelChange += OnModuleLevelChanged;
        GUIPager.OnPageChange += OnPageChanged;
        this.Listen(EventId.TankJoinedBattle, OnTankJoined);
        this.Listen(EventId.HangarVehicleGeometryLoaded, ShowModules);
        this.Listen(EventId.VehicleSelected, ShowModules);
        this.Listen(EventId.ModuleReceived, OnModuleReceived);
    }

    /// <summary>
    /// PingPong runs from 0 to 1 and back, so alpha climbs from 0.5 to 1 in 0.6 seconds and falls
    /// again in the next 0.6.
    /// </summary>
    protected override void OnFrame() =>
        activeModule?.SetOutlineAlpha(Maths.Lerp(0.5f, 1, Maths.PingPong(Time.Now / PulseTime, 1)));

    protected override void OnDestroyed()
    {
        HangarModuleWindow.OnLevelChange -= OnModuleLevelChanged;
        GUIPager.OnPageChange -= OnPageChanged;
    }

    /// <summary>
    /// Without a match Find returns null, which clears the highlight.
    /// </summary>
    void OnModuleLevelChanged(TankModuleInfos.ModuleType type, int level) =>
        Highlight(Array.Find(modules, module => module.type == type && module.level == level));

    void OnPageChanged(string? previous, string current)
    {
        if (current != ModuleShop.PageName)
            Highlight(null);
    }

    void OnModuleReceived() => Highlight(activeModule);

    void Highlight(Module? module)
    {
        activeModule?.SetOutline(false);
        activeModule = module;
        // This hides modules the player does not own, so the browsed one has to be activated
        // afterwards.
        ShowModules(SceneObject.GetAbove<HangarVehicle>()?.Info.id ?? 0);
        module?.SetActive(true);
        module?.SetOutline(true);
    }

    void OnTankJoined(int player)
    {
        if (SceneObject.GetAbove<VehicleController>() is { IsMain: true } vehicle && player == vehicle.data.playerId)
            ShowModules(vehicle.id);
    }
}
