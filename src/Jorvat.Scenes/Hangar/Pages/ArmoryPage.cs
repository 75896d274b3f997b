/*
 * Builds the module page from a strip of toggles, one for each module type, and a window with the
 * details of a module. Button fills a dictionary as it makes the toggles, and ModuleShop receives
 * that dictionary together with the toggle group and the window. From then on a change of toggle
 * reaches the shop through the group's Changed event.
 */
using Jorvat.Game.Hangar;
using Jorvat.Scenes.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Scenes.Hangar;

/// <summary>The page of the five modules.</summary>
public static class ArmoryPage
{
    const float WindowWidth = 380;

    public static ModuleShop Build(HangarFrame frame)
    {
        Dictionary<ModuleType, ModuleShop.UpgradeButtons> buttons = [];
        // Skip(1) leaves out the enum value that sorts first, so that one gets no button. The
        // spread runs the lazy query at once, which is why the dictionary is full before the shop
        // gets it.
        var group = Kit.Tabs(
                "ModuleButtons",
                null,
                [.. Enum.GetValues<ModuleType>().Skip(1).Select(type => Button(type, buttons))]
            )
            .Gap(32);
        var window = Window();
        var menuArrow = Kit.Icon("strelka", 30).Named("UpgradeArrow").Dock(Anchor.UpperRight, 12, 12);
        // The arrow hangs on the main menu's button and not on this page, although ModuleShop
        // holds the reference to it.
        frame.MainMenuButtons.ModuleShopBtn.Holding(menuArrow);
        var shop = Kit.Page("ModuleShop", ShopPages.BottomPanel(group), window)
            .SceneObject.Add(
                new ModuleShop
                {
                    moduleToggleGroup = group,
                    buttons = buttons,
                    window = window,
                    sprUpgradeArrow = menuArrow,
                }
            );
        group.Changed += shop.OnModuleInFocusChange;
        return shop;
    }

    /// <summary>
    /// Names and texts are put together from the enum value: a type called Cannon would give
    /// btnCannon, the icon Module_Cannon and the text Module_Cannon1_Name. Renaming a value
    /// therefore needs the icon and the text renamed too.
    /// </summary>
    static Toggle Button(ModuleType type, Dictionary<ModuleType, ModuleShop.UpgradeButtons> buttons)
    {
        var level = Kit.Text("Level", "0", Theme.Heading).Tinted(Theme.Gold).Dock(Anchor.UpperLeft, 18, 12);
        var arrow = Kit.Icon("strelka").Named($"sprbtn{type}UpgradeArrow").Dock(Anchor.UpperRight, 14, 14);
        var toggle = Kit.Choice(
            $"btn{type}",
            Kit.Icon($"Module_{type}", 112),
            Kit.Label($"Module_{type}1_Name", Theme.Strong).Sized(224, 0),
            level,
            arrow
        );
        buttons[type] = new(toggle.Item, level, arrow);
        return toggle;
    }

    /// <summary>
    /// The texts and the picture are only places to write to; HangarModuleWindow gets a reference
    /// to each. The arrows are named by constants of that class, so both sides keep to the same
    /// names.
    /// </summary>
    static HangarModuleWindow Window()
    {
        var previous = Kit.IconButton(HangarModuleWindow.Previous, "icon_left").Reported().Dock(Anchor.MiddleLeft);
        var next = Kit.IconButton(HangarModuleWindow.Next, "icon_right").Reported().Dock(Anchor.MiddleRight);
        var panel = Kit.Panel(
            "ModuleWindow",
            Kit.Text("lblTitle", "", Theme.Title).Sized(WindowWidth, 0).As(out var title),
            Kit.Icon("Module_Cannon", 150).As(out var picture),
            Kit.Text("lblDescription", "", Theme.Caption).Wrapped(WindowWidth, 96).As(out var description),
            Kit.Box(
                "Levels",
                WindowWidth,
                Theme.ControlHeight,
                previous,
                Kit.Label("lblModuleLevel", Theme.Heading).Tinted(Theme.Gold).As(out var level),
                next
            )
        );
        return panel
            .Blocking()
            .Dock(Anchor.UpperLeft, Theme.Margin, Theme.TopBarHeight + Theme.Margin)
            .SceneObject.Add(
                new HangarModuleWindow
                {
                    sprPicture = picture,
                    lblTitle = title,
                    lblDescription = description,
                    levelLabelAgent = level.Agent(),
                    leftButton = previous.SceneObject,
                    rightButton = next.SceneObject,
                }
            );
    }
}
