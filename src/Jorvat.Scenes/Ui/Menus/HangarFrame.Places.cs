using Jorvat.Game.Scores;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

// The right side of the main menu. The open drawer, the squad window and the leaderboard take turns in it.
public sealed partial class HangarFrame
{
    /// <summary>From the screen's lower edge to the leaderboard or the squad window.</summary>
    public const float SideWindowBottom = Theme.Margin + Theme.ControlHeight + Theme.Gap;

    const float BelowClosedDrawer = 316;

    /// <summary>Of the leaderboard and the squad window, on the lowest screen.</summary>
    public static readonly Vector2 SideWindowSize = new(520, 656);
    public static readonly Vector2 InvitationSize = new(760, 150);

    readonly StackLayout socialButtons = Kit.Row().Named("Social").Dock(Anchor.LowerRight, Theme.Margin, Theme.Margin);

    /// <summary>The leaderboard's upper right corner. What slides out of the page from here is cut off.</summary>
    public SceneObject ScoresPlace { get; } =
        Kit.Box("ScoresPlace", 0, 0).Dock(Anchor.UpperRight, Theme.Margin, BelowClosedDrawer).SceneObject;

    /// <summary>Adds a button to the lower right corner, left of those that are there.</summary>
    public UiItem AddSocialButton(string name, string icon, string caption, Action? onClick = null)
    {
        var width = (SideWindowSize.X - Theme.Gap) / 2;
        var button = SideButton(name, Kit.Icon(icon).Tinted(Theme.Gold), caption, width)
            .Sized(width, Theme.ControlHeight)
            .Pressable(onClick);
        socialButtons.Insert(0, button.SceneObject);
        return button;
    }

    /// <param name="wrapper">The object that is shown and hidden.</param>
    public void AddSquadWindow(SceneEntity wrapper)
    {
        wrapper.Dock(Anchor.LowerRight, Theme.Margin, SideWindowBottom).Object().Add(ScoresHider());
        wrapper.Object().Add<StateActiveChangeNotifier>().OnActiveStateChanged += shown =>
        {
            if (shown)
                Drawer.Close();
        };
        MainMenu.Holding(wrapper);
    }

    /// <summary>Shows a panel over whichever page is open, on the main menu between the vehicle and the battle button.</summary>
    public void AddInvitation(SceneEntity panel)
    {
        const float Edge = 8;
        var holder = Kit.Group("Holder", panel);
        UiLayout[] places =
        [
            Place(Anchor.LowerCenter, 0, battlePanel.Height),
            Place(Anchor.LowerCenter, 0, Edge),
            Place(Anchor.UpperCenter, 0, Theme.TopBarHeight + Edge),
            Place(Anchor.UpperLeft, Theme.Gap, Theme.TopBarHeight + Edge),
            // Over the vehicle, while the tutor speaks beside the battle button.
            Place(Anchor.MiddleCenter, 0, 0),
        ];
        Root.Holding(
            Kit.Page("Invitation", [.. places, holder])
                .OnLayer(DrawLayer.Popup)
                .SceneObject.Add(new FreePlaceFinder { holder = holder, places = places })
        );

        static UiLayout Place(Anchor anchor, float x, float y) =>
            Kit.Box("Place", InvitationSize.X, InvitationSize.Y).Dock(anchor, x, y);
    }

    static PanelHider ScoresHider() => new() { panel = typeof(ScoresController) };

    SceneEntity[] BuildPlaces() => [Kit.Clipped("Scores", 0, 0, ScoresPlace).Stretch(), socialButtons];
}
