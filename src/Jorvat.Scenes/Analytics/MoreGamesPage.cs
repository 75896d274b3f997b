/*
 * Puts together the page with the grid of games and the side button that opens it. AddTo builds
 * the window and an empty group for the tiles, then hands both the group and the button to a
 * MoreGamesController. BuildTile goes along as the template, so no tile is made here. The grid's
 * step, the visible area and the size each tile reports all derive from Tile.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Analytics;

/// <summary>The grid of the maker's other games, and the drawer's button that opens it.</summary>
public static class MoreGamesPage
{
    public const string Atlas = "promo";

    const int Columns = 4,
        Rows = 3;

    static readonly Vector2 Picture = new(300, 160);
    /// <summary>
    /// 320 by 226. In height, 10 above the picture, its 160, the name's 52 and 3 below it come to
    /// 225.
    /// </summary>
    static readonly Vector2 Tile = Picture + new Vector2(20, 66);

    public static void AddTo(HangarFrame frame)
    {
        // From one tile to the next, gap included. The controller gets the same Theme.Gap below;
        // if the two differ, the visible area no longer matches the grid.
        var step = Tile + new Vector2(Theme.Gap);
        // The middle of the first tile: 1.5 steps to the left and 1 step up from the centre.
        // Multiplying before dividing keeps the half, which (Columns - 1) / 2 alone would lose as
        // an integer.
        var tiles = Kit.Group("Tiles").At(-step.X * (Columns - 1) / 2, step.Y * (Rows - 1) / 2);
        var window = Kit.Window(
                "Window",
                Kit.Title("lblMoreGames"),
                Kit.Clipped("View", step.X * Columns, step.Y * Rows, tiles)
            )
            .Holding(Kit.CloseButton("btnClose", GUIPager.Back))
            .At(0, -Theme.TopBarHeight / 2);
        var button = frame
            .AddSideButton("btnMoreGames", "icon_gamepad", "lblMoreGames", MoreGamesController.OnMoreGamesClick, 70)
            .Hidden();
        button.Clicked += MenuController.NextSound;
        frame
            .AddPage(MoreGamesController.PageName, window)
            .Add(
                new MoreGamesController
                {
                    gamePromoTemplate = new(BuildTile),
                    container = tiles,
                    openButton = button.SceneObject,
                    rowSize = Columns,
                    horizontalSpaceBetweenItems = Theme.Gap,
                    verticalSpaceBetweenItems = Theme.Gap,
                    delayBefore = 0,
                }
            );
    }

    static SceneObject BuildTile()
    {
        var tile = Kit.Sprite("slot", Tile.X, Tile.Y)
            .Holding(
                Kit.Picture("CastovelPromo", Picture.X, Picture.Y, Atlas)
                    .Named("Picture")
                    .Dock(Anchor.UpperCenter, 0, 10)
                    .As(out var picture),
                Kit.Text("lblGameName", "", Theme.Strong)
                    .Sized(Picture.X, 52)
                    .Dock(Anchor.LowerCenter, 0, 3)
                    .As(out var name)
            );
        // Added before Pressable, which needs this button's own OnClick.
        var button = tile.SceneObject.Add(
            new GamePromoButton
            {
                spritePromo = picture,
                lblGameName = name,
                sprite = tile,
                HorizontalSize = Tile.X,
                VerticalSize = Tile.Y,
            }
        );
        return tile.Pressable(button.OnClick).SceneObject;
    }
}
