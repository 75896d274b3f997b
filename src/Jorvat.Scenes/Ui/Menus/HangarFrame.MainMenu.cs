/*
 * Builds the main menu, the first page that the pager gets. AddMainMenu lays out the shop buttons,
 * vehicle name, battle button and drawer, then adds the places for the leaderboard and the social
 * buttons. It keeps the page's wrapper as MainMenu, so that other parts can stand on the screen
 * and hear when it is shown or hidden. The shop buttons go through Opening and appear once their
 * shops are added.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public sealed partial class HangarFrame
{
    /// <summary>
    /// The shops, the vehicle name and the drawer all hang from this height.
    /// </summary>
    const float BelowHeader = Theme.TopBarHeight + Theme.Margin;
    const float ShopButtonWidth = 380;
    /// <summary>
    /// The double experience box has the same size and is shifted by the full 440, so the two meet
    /// without overlapping. AddInvitation also reads the panel's height to stay above it.
    /// </summary>
    const float BattlePanelWidth = 440,
        BattlePanelHeight = 160;

    readonly Label vehicleName = Kit.Text("lblVehicleName", "", Theme.Big).Sized(800, 0).Shadowed();
    /// <summary>
    /// Created empty with the frame, since BuildHeader hands it to the menu controller before
    /// AddMainMenu puts the battle button in it.
    /// </summary>
    readonly UiLayout battlePanel = Kit.Box("BattlePanel", BattlePanelWidth, BattlePanelHeight)
        .Dock(Anchor.LowerCenter);
    readonly SceneObject doubleExperience = Kit.Row(
            Kit.Icon("Experience", 30),
            Kit.Label("lblDoubleExperience", Theme.Caption).Tinted(Theme.Ink)
        )
        .Named("DoubleExperience")
        .Gap(8)
        .Pad(16, 6)
        .Backed("slot")
        .Hidden()
        .SceneObject;

    /// <summary>The main menu's screen, for what else should stand on it.</summary>
    public SceneObject MainMenu { get; private set; } = null!;
    public MainMenuButtons MainMenuButtons { get; private set; } = null!;

    /// <summary>
    /// Needs the pager and the header's back button, so the constructor calls it after both are
    /// made.
    /// </summary>
    void AddMainMenu()
    {
        var toBattle = Kit.MainButton("btnToBattle").Sized(400, 92).Reported();
        toBattle.Caption().Styled(Theme.Big).Agent().isUpperCase = true;
        var holder = AddPage(
            GUIPager.MainMenu,
            Shade(),
            Kit.Column(
                    ShopButton("btnShopWindow", "icon_tank", "lblMenuVehicles", VehicleShop.PageName)
                        .As(out var vehicles),
                    ShopButton("btnArmory", "icon_wrench", "lblMenuModules", ModuleShop.PageName).As(out var modules),
                    ShopButton("btnPattern", "icon_brush", "lblMenuPatterns", PatternShop.PageName)
                        .As(out var patterns),
                    ShopButton("btnDecal", "icon_sticker", "lblMenuDecals", DecalShop.PageName).As(out var decals)
                )
                .Named("Shops")
                .Dock(Anchor.UpperLeft, Theme.Margin, BelowHeader),
            vehicleName.Dock(Anchor.UpperCenter, 0, BelowHeader),
            battlePanel.Holding(Kit.Row(toBattle).Pad(14).Backed("panel")),
            // Beside the button, as the tutor's arrow points at it from above.
            Kit.Box("NextBattle", BattlePanelWidth, BattlePanelHeight, doubleExperience.Dock(Anchor.MiddleRight))
                .Dock(Anchor.LowerCenter, -BattlePanelWidth),
            BuildDrawer()
        );
        // The first child is the wrapper that the pager switches. Whatever is added to it
        // disappears with the menu, whereas the holder stays active.
        MainMenu = holder.Children[0].Holding(BuildPlaces());
        // The lookup cannot fail here, because AddPage has just entered the page under this name.
        PageNamed(GUIPager.MainMenu)!.awakeOnLoad = true;
        MainMenuButtons = holder.Add(
            new MainMenuButtons
            {
                VehicleShopBtn = vehicles,
                ModuleShopBtn = modules,
                PatternShopBtn = patterns,
                DecalShopBtn = decals,
                GoToBattleBtn = toBattle.SceneObject,
                BackBtn = backButton.SceneObject,
            }
        );

        // From the main menu there is nowhere to go back to: the button asks whether to quit.
        var backIcon = backButton.SceneObject.Children[0].Require<Sprite>();
        // Listens on the wrapper, as the holder never changes state with the page. The icon is
        // taken as the button's first child, so the order inside the icon button matters.
        MainMenu.Add<StateActiveChangeNotifier>().OnActiveStateChanged += shown =>
            backIcon.SpriteName = shown ? "icon_power" : "icon_back";
    }

    /// <summary>Calms the hall behind the vehicle's name and the side buttons, through the margins of a wide window too.</summary>
    static Sprite Shade() =>
        Kit.Sprite("fade_down", 8000, 300)
            .Named("Shade")
            .Tinted(Theme.Dimming)
            .Dock(Anchor.UpperCenter, 0, Theme.TopBarHeight);

    /// <summary>
    /// The caption's key also gives the hint's key: "lblMenuDecals" is followed by
    /// "lblMenuDecalsHint", so a new shop needs both texts.
    /// </summary>
    SceneObject ShopButton(string name, string icon, string key, string page)
    {
        // Leaves 380 - 124 = 256 for the text beside the 56 wide icon, the gap of 20 and the
        // paddings.
        const float TextWidth = ShopButtonWidth - 124;
        var button = Kit.Row(
                Kit.Icon(icon, 56).Tinted(Theme.Gold),
                Kit.Column(
                        Kit.Label(key, Theme.Heading).Aligned(Anchor.MiddleLeft).Sized(TextWidth, 0),
                        Kit.Label($"{key}Hint", Theme.Caption).Aligned(Anchor.MiddleLeft).Sized(TextWidth, 0)
                    )
                    .Gap(0)
            )
            .Named(name)
            .Gap(20)
            .Sized(ShopButtonWidth, 104)
            .Backed("panel");
        return Opening(page, button.Pressable().Reported()).SceneObject;
    }
}
