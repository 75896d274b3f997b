/*
 * Builds the window that shows a player's or clan's rise in the rankings. AddTo places only an
 * empty anchor in the hangar frame, and gives the ScoresAnimationManager that anchor and a
 * template. Window is the template's factory: it builds the title, list, buttons and menus, and
 * ties them to a ScoresAnimationController.
 */
using Jorvat.Game.Scores;
using Jorvat.Scenes.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Scores;

/// <summary>The window that replays a climb on a leaderboard.</summary>
public static class ClimbPage
{
    /// <summary>The own row grows by a fifth.</summary>
    const float RowRoom = ScoresRows.Width * 1.2f + Theme.Gap;

    public static void AddTo(HangarFrame frame) =>
        frame
            .AddWindow(ScoresAnimationManager.PageName, Kit.Group("Anchor").As(out var anchor))
            .Add(new ScoresAnimationManager { windowsTemplate = new(Window), windowsAnchorPoint = anchor });

    public static ScoresAnimationController Window()
    {
        var title = Kit.Text("Area", "", Theme.Title).Sized(RowRoom, 0).Adjust(label => label.InlineStyling = false);
        var gain = Kit.Label("lblPlaceIncrease", Theme.Heading).Tinted(Theme.Green);
        var list = ScoresRows.List(RowRoom, 440);
        var share = Sharing.Button();
        var ok = Kit.MainButton("btnOk", ScoresAnimationController.OnOKButtonPress);
        var playerMenu = ScoresMenus.ForPlayers();
        var clanMenu = ScoresMenus.ForClans();
        // The two menus are siblings of the window under the root, not parts of its layout, so
        // they take no room in it.
        var root = Kit.Group(
            "Climb",
            Kit.Window(
                "Window",
                title,
                Kit.Row(Kit.Icon("icon_upgrade").Tinted(Theme.Green), gain).Gap(12),
                // The space balances the scroll bar.
                Kit.Row(Kit.Space(4), list),
                Kit.Row(share, ok)
            ),
            playerMenu,
            clanMenu
        );
        // The controller comes last because it refers to all the parts above. Its two animations
        // are added to the same root while its fields are being set, so they are there before the
        // controller itself.
        var window = root.Add(
            new ScoresAnimationController
            {
                scrollableArea = list,
                heading = new(title),
                lblPlaceIncrease = gain.Agent(),
                changingPlaceAnimation = root.Add<PlaceChange>(),
                transitionNumbersAnimation = root.Add<NumbersTransition>(),
                playerMenuBehaviour = playerMenu,
                clanMenuBehaviour = clanMenu,
                btnOk = ok.Activatable(),
                btnShare = share,
            }
        );
        // Sharing needs this very controller, so it is connected once that exists; the OK button
        // uses a static handler and gets it on creation.
        share.Item.Clicked += window.SharePlaceIncrease;
        return window;
    }
}
