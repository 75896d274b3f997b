/*
 * Lets the player pick a module of the installed vehicle, shows what its next level would change
 * and marks which modules can be upgraded. ModuleClick sets ModuleInView and opens
 * HangarModuleWindow, whose level event returns to OnModuleLevelChanged to fill the bars and
 * choose between the Buy, Deliver and Installed boxes. While the page is enabled, the hangar's
 * timer also refreshes the price and progress of a delivery. The state comes from
 * Shop.CurrentVehicle, so most methods need an installed vehicle.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

/// <summary>The page on which the five modules of the installed vehicle are upgraded.</summary>
public sealed partial class ModuleShop : Component
{
    public const string PageName = "Armory";

    /// <summary>The toggles stand in the order of the module types.</summary>
    public required ToggleGroup moduleToggleGroup;
    public required Dictionary<ModuleType, UpgradeButtons> buttons;
    public required HangarModuleWindow window;

    /// <summary>The arrow on the main menu's button.</summary>
    public required Sprite sprUpgradeArrow;
    public bool changeUpgradeSpriteColorInsteadOfChangingSprite;
    public Color moduleIndicatorColor = Color.White;
    public Color awaitedModuleIndicatorColor = Color.White;

    /// <summary>The button of one module.</summary>
    public sealed record UpgradeButtons(UiItem btnItself, Label lblModuleLevel, Sprite SprUpgrade);

    public static ModuleShop? Instance => ShopManager.Instance?.moduleShop;

    public TankModuleInfos.Module? ModuleInView { get; private set; }
    public int UpgradeLevel => Vehicle.GetModuleLevel(ModuleInView?.type ?? ModuleType.None);

    /// <summary>
    /// Requires an installed vehicle. The two arrow methods can run without one, because they test
    /// Shop.CurrentVehicle first.
    /// </summary>
    static UserVehicle Vehicle => Shop.CurrentVehicle!;

    public static ProfileInfo.Price PriceOf(TankModuleInfos.Module module, int level) =>
        new(module.GetPrice(level), ProfileInfo.PriceCurrency.Silver);

    public void OnModuleInFocusChange(ToggleGroup buttonGroup) =>
        ModuleClick(buttonGroup.Selected?.SceneObject.Name, clickSimulate: false);

    public void ModuleClick(string? buttonName, bool clickSimulate)
    {
        var type = buttons.Keys.FirstOrDefault(known => buttonName == $"btn{known}");
        if (TankModules.Get(type) is not { } module)
            return;

        // Must precede the lines below, as UpgradeLevel reads the module in view.
        ModuleInView = module;
        // The toggle index counts from the Cannon, which has index 0.
        if (clickSimulate)
            moduleToggleGroup.SelectedIndex = type - ModuleType.Cannon;
        // With level 3 installed and a maximum of 10, the window opens at 4 and goes no higher.
        // With 10 installed it stays at 10.
        var next = Math.Min(UpgradeLevel + 1, Vehicle.Info.GetMaxUpgradeLevel(type));
        HangarModuleWindow.SetData(type, next, next);
        HangarCameraController.Instance?.OnModuleClicked();
    }

    public void ShowModuleInView()
    {
        if (IsRunning)
            ModuleClick($"btn{ModuleInView?.type}", clickSimulate: false);
    }

    public void FocusOnAwaitedModule()
    {
        if (IsRunning)
            ModuleClick($"btn{Vehicle.Upgrades.awaitedModule}", clickSimulate: true);
    }

    /// <summary>
    /// If the received module is the one shown, it is selected again, so the window moves on to the
    /// next level. Otherwise the shown module keeps its level and only the bars, box and arrows are
    /// redrawn. The event and the sound go out even when the page is not running.
    /// </summary>
    public void ModuleReceived(UserVehicle vehicle, ModuleType moduleType)
    {
        if (IsRunning && vehicle == Shop.CurrentVehicle && ModuleInView is { type: var shown })
        {
            if (moduleType == shown)
                ModuleClick($"btn{moduleType}", clickSimulate: true);
            else
                OnModuleLevelChanged(shown, HangarModuleWindow.Level);
        }
        RefreshArrows();
        Dispatcher.Send(EventId.ModuleReceived);
        MenuController.ModuleInstallSound();
    }

    public void CheckIfModuleUpgradePossible()
    {
        // The menu arrow also stays on during a wait, even if no module could be upgraded further.
        if (Shop.CurrentVehicle is { Upgrades.IsAwaitingModule: var awaiting })
            UpdateArrowSprite(sprUpgradeArrow, awaiting || TankModules.Types.Any(CanUpgrade), awaiting);
    }

    public void ShowUpgradeArrowsOnEachModule()
    {
        if (Shop.CurrentVehicle is not { Upgrades: var upgrades })
            return;
        foreach (var (type, button) in buttons)
        {
            UpdateArrowSprite(
                button.SprUpgrade,
                upgrades.IsAwaitingModule ? type == upgrades.awaitedModule : CanUpgrade(type),
                upgrades.IsAwaitingModule
            );
            button.lblModuleLevel.Text = $"{upgrades.GetModuleLevel(type)}";
        }
    }

    public void RefreshArrows()
    {
        CheckIfModuleUpgradePossible();
        ShowUpgradeArrowsOnEachModule();
    }

    public void ShowDeliveryInfo(double timestamp)
    {
        var upgrades = Vehicle.Upgrades;
        if (!upgrades.IsAwaitingModule)
            return;
        // The waiting times are in minutes and indexed by the installed level, so the step from 0
        // to 1 uses the first entry. Levels past the end of the table use the last.
        var minutes = TankModuleInfos.Instance!.inventionTime;
        var remaining = Math.Max(upgrades.moduleReadyTime - GameData.CurrentTimeStamp, 0);
        double whole =
            Clock.MINUTE_SECONDS
            * minutes[Math.Min(upgrades.GetModuleLevel(upgrades.awaitedModule), minutes.Length - 1)];

        var box = MenuController.Instance!.deliverBox;
        box.Price = new(
            TankModuleInfos.GetQuickDeliveryPrice((float)(remaining / Clock.MINUTE_SECONDS)),
            ProfileInfo.PriceCurrency.Gold
        );
        box.Remain = (long)remaining;
        // For a wait of 10 minutes, whole is 600; with 150 seconds left the bar stands at 0.75 and
        // the price is for 2.5 minutes. Once the time is up, remaining is 0 and the bar is full.
        box.Progress = (float)(1 - remaining / whole);
    }

    protected override void OnEnabled()
    {
        GUIController.ListenButtonClick("btnBuy", OnBuyClick);
        GUIController.ListenButtonClick("btnDeliver", OnDeliverClick);
        // Must be in place before ModuleClick below, whose level event fills the bars and picks
        // the action box.
        HangarModuleWindow.OnLevelChange += OnModuleLevelChanged;
        HangarController.OnTimerTick += ShowDeliveryInfo;

        HangarController.Instance!.RecalcMaxStats(Shop.ItemType.Vehicle | Shop.ItemType.Module);
        ModuleClick("btnCannon", clickSimulate: true);
        // Comes after the Cannon, the default choice, so that an awaited module takes its place.
        FocusOnAwaitedModule();
    }

    protected override void OnDisabled()
    {
        GUIController.RemoveButtonClickListener("btnBuy", OnBuyClick);
        GUIController.RemoveButtonClickListener("btnDeliver", OnDeliverClick);
        // The event is static and would otherwise go on calling a disabled page.
        HangarModuleWindow.OnLevelChange -= OnModuleLevelChanged;
        HangarController.OnTimerTick -= ShowDeliveryInfo;
    }

    /// <summary>
    /// With level 3 installed, level 4 gives the Deliver box if this module is awaited and the Buy
    /// box if not; levels 1 to 3 give Installed.
    /// </summary>
    void OnModuleLevelChanged(ModuleType type, int level)
    {
        // Paint is left out on both sides, so that the difference is the module's alone.
        var current = Vehicle.GetRealParameters(ignoreCamo: true, ignoreDecal: true);
        HangarController.Instance!.FillParameterBars(Vehicle, current, Vehicle.GetParameters(type, level));
        ShowUpgradeArrowsOnEachModule();

        var installed = Vehicle.GetModuleLevel(type);
        if (level == installed + 1 && type == Vehicle.Upgrades.awaitedModule)
        {
            MenuController.SetActionBoxType(ActionBoxType.Deliver);
            // Filled at once, so that the box does not wait for the next tick to show its price
            // and time.
            ShowDeliveryInfo(GameData.CurrentTimeStamp);
        }
        else if (installed < level)
        {
            // OnBuyClick orders the module in view, so it has to be the one whose price is shown.
            ModuleInView = TankModules.Get(type)!;
            MenuController.SetActionBoxType(ActionBoxType.Buy);
            MenuController.Instance!.buyingBox.Price = PriceOf(ModuleInView, level);
        }
        else
            MenuController.SetActionBoxType(ActionBoxType.Installed);
    }

    static bool CanUpgrade(ModuleType type) => Vehicle.GetModuleLevel(type) < Vehicle.Info.GetMaxUpgradeLevel(type);

    void UpdateArrowSprite(Sprite arrow, bool shown, bool isAwaitingModule)
    {
        arrow.SceneObject.IsActive = shown;
        if (changeUpgradeSpriteColorInsteadOfChangingSprite)
            arrow.Color = isAwaitingModule ? awaitedModuleIndicatorColor : moduleIndicatorColor;
        else
            arrow.SpriteName = isAwaitingModule ? "strelka red" : "strelka";
    }
}
