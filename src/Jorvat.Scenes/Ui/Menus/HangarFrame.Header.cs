/*
 * Builds the bar at the top of the hangar, with the back button, level, name and VIP button on the
 * left and the fuel, money, bank and settings on the right. BuildHeader returns the menu
 * controller and hands the bar out separately, because the constructor places the two at different
 * points of the tree. The labels and the level bar are caught in out variables while the rows are
 * built, then given to the controller. Buttons wrapped in Opening stay hidden until their page is
 * added.
 */
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Ui;

public sealed partial class HangarFrame
{
    /// <summary>
    /// Shared by the level bar and the line above it, where the name takes 300 - 110 = 190 and
    /// leaves 110 for the experience.
    /// </summary>
    const float ProfileWidth = 300;

    /// <summary>
    /// A field because two steps need it: the header places it, and AddMainMenu later switches its
    /// icon.
    /// </summary>
    readonly UiItem backButton = Kit.IconButton("btnBack", "icon_back").Reported();

    /// <summary>The place of the fuel bar in the header.</summary>
    public StackLayout FuelSlot { get; } = Kit.Row().Named("Fuel");

    public Sprite VipCrown { get; } = Kit.BlinkingIcon("vip");

    /// <summary>
    /// The pager must exist before this runs, as Opening calls Connect, which walks the pager's
    /// pages.
    /// </summary>
    MenuController BuildHeader(out ScreenAnchor header)
    {
        var profile = Kit.Row(
            backButton,
            Kit.Sprite("plate", 56, 56)
                .Named("Level")
                .Tinted(Theme.Gold)
                .Holding(
                    Kit.Text("lblUserLevel", "", Theme.Heading).Tinted(Theme.Night).Stretch(4, 4).As(out var level)
                ),
            Kit.Column(
                    Kit.Spread(
                        ProfileWidth,
                        Kit.PlayerText("lblUserName", ProfileWidth - 110, Theme.Strong).As(out var name),
                        Kit.Amount("Experience", out _, out var experience, Theme.Tiny).Gap(4)
                    ),
                    Kit.Progress("LevelBar", ProfileWidth, Theme.Blue, 14).As(out var levelBar)
                )
                .Gap(6),
            Opening(
                VipShopPage.PageName,
                Kit.ButtonOf("btnVipShop", "button", null, VipCrown, Kit.Label("lblVipButton", Theme.Strong))
                    .Sized(0, 56)
                    .Reported()
            )
        );
        // The two balances open the bank through HangarController and do nothing while it has no
        // instance. They are not wrapped in Opening, so they show even before the bank's page is
        // added, unlike the plus button beside them.
        var purse = Kit.Row(
            FuelSlot,
            Balance("btnSilverBalance", "silver", Bank.Tab.Silver, out var silver),
            Balance("btnGoldBalance", "gold", Bank.Tab.Gold, out var gold),
            Opening(
                Bank.PageName,
                Kit.IconButton("btnBank", "icon_plus")
                    .Adjust(bank => bank.SceneObject.Require<Sprite>().SpriteName = "button_buy")
                    .Reported()
            ),
            Opening(Settings.PageName, Kit.IconButton("btnSettings", "icon_settings").Reported())
        );
        header = Kit.Page(
                "Header",
                Kit.TopBar(
                    "TopBar",
                    profile.Dock(Anchor.MiddleLeft, Theme.Margin),
                    purse.Dock(Anchor.MiddleRight, Theme.Margin)
                )
            )
            .OnLayer(DrawLayer.Bars);
        // The vehicle name, the double experience mark and the battle panel come from field
        // initialisers, so they exist already, although AddMainMenu puts them on the screen only
        // later.
        return Kit.Group("MenuController")
            .Add(
                new MenuController
                {
                    nextSound = SoundLibrary.Next,
                    backSound = SoundLibrary.Back,
                    buyingSound = SoundLibrary.Buying,
                    smallArrowSound = SoundLibrary.SmallArrow,
                    buyingConsumablesSound = SoundLibrary.BuyingConsumables,
                    checkBoxSound = SoundLibrary.CheckBox,
                    moduleInstallSound = SoundLibrary.ModuleInstall,
                    tankSelectSound = SoundLibrary.VehicleSelect,
                    decalSelectSound = SoundLibrary.DecalSelect,
                    lblUserLevel = level,
                    lblUserName = name,
                    experienceLabel = experience,
                    userLevelBar = levelBar,
                    lblGold = gold,
                    lblSilver = silver,
                    lblVehicleName = vehicleName,
                    doubleExpWrapper = doubleExperience,
                    bottomGuiPanel = battlePanel,
                }
            );
    }

    /// <summary>An amount of money, which opens the bank on its tab.</summary>
    static UiItem Balance(string name, string coin, Bank.Tab tab, out Label amount) =>
        Kit.Amount(coin, out _, out amount)
            .Named(name)
            .Pad(14, 0)
            .Sized(130, 56)
            .Backed("well")
            .Pressable(() => HangarController.Instance?.OnBankClick(tab));
}
