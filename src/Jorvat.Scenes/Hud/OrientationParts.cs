/*
 * Builds the aids for finding one's way in battle: a framed map, a round radar beside it and
 * pointers to enemies. Each public method assembles sprites through Kit, then attaches a
 * controller and hands it the parts it works on. The icons, dots and arrows are not built along
 * with them: the controllers get the private methods as templates. Map and radar share MapCorner
 * and the size constants, so a new map size moves the radar too.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The minimap, the radar and the pointers to enemies out of view.</summary>
static class OrientationParts
{
    /// <summary>From the screen's edge to the free room beside the map.</summary>
    public const float PastMap = BattleHud.Edge + MapSide + 2 * Rim + 12;

    /// <summary>
    /// With a rim of 11 on both sides the frame is 268 + 22 = 290 wide, so PastMap comes to
    /// BattleHud.Edge + 302 and leaves a gap of 12.
    /// </summary>
    const float MapSide = 268;
    const float Rim = 11;
    const float RadarSide = 150;

    /// <summary>Dims the land, so that the icons stand out on sand and snow.</summary>
    static readonly Color MapShade = new(0.58f, 0.62f, 0.66f);

    /// <summary>On a touch screen the lower corner belongs to the thumb that fires.</summary>
    public static Anchor MapCorner =>
        GameData.IsTargetPlatformForShowingJoysticks ? Anchor.UpperRight : Anchor.LowerRight;

    public static Minimap Minimap()
    {
        var picture = Kit.Sprite("white", MapSide, MapSide).Named("Map").Tinted(MapShade).Hidden();
        // Shifts the icons' origin by half a side on both axes, so that positions under it count
        // from a corner of the map, not from its middle.
        var icons = Kit.Group("Icons").At(MapSide / 2, MapSide / 2);
        var frame = Kit.Sprite("panel", MapSide + 2 * Rim, MapSide + 2 * Rim)
            .Named("Wrapper")
            .Holding(Kit.Clipped("View", MapSide, MapSide, picture, icons))
            .Dock(MapCorner, BattleHud.Edge, BattleHud.Edge);
        return Kit.Page("Minimap", frame)
            .SceneObject.Add(
                new Minimap
                {
                    wrapper = frame.SceneObject,
                    itemsParent = icons,
                    itemTemplate = new(MapIcon),
                    sprMap = picture,
                }
            );
    }

    public static RadarController Radar()
    {
        // The radar lies below a map in the upper corner and to the left of one in the lower
        // corner, so the long offset changes its axis.
        Vector2 place = GameData.IsTargetPlatformForShowingJoysticks
            ? new(BattleHud.Edge, PastMap)
            : new(PastMap, BattleHud.Edge);
        var screen = Kit.Sprite("button_round", RadarSide, RadarSide)
            .Named("Radar")
            .Holding(
                Kit.Fill(Theme.Rule, RadarSide - 8, 1.5f),
                Kit.Fill(Theme.Rule, 1.5f, RadarSide - 8),
                Kit.Sprite("ring_thin", RadarSide / 2, RadarSide / 2).Tinted(Theme.Rule),
                Kit.Icon("minimap_me", 20)
            )
            .Dock(MapCorner, place.X, place.Y);
        return screen.SceneObject.Add(
            new RadarController
            {
                sprRadarScreen = screen,
                radarPointTemplate = new(RadarDot),
                maxVisibleDistance = 90,
            }
        );
    }

    public static SceneObject Pointers() =>
        Kit.Group("EnemyPointers")
            .With(
                new EnemyPointers
                {
                    pointerTemplate = new(Pointer),
                    fieldSize = new(GameData.IsTargetPlatformForShowingJoysticks ? 620 : 740, 310),
                }
            );

    static MinimapTankIcon MapIcon()
    {
        // Anchored by its lower edge, the cone opens from the icon's middle. It hangs on the image
        // and turns with it, while the bubble is the image's neighbour and does not.
        var sweep = Kit.Sprite("view_cone", 84, 84).Aligned(Anchor.LowerCenter);
        var image = Kit.Icon("minimap_me", 30).Holding(sweep);
        var bubble = Bubble();
        return Kit.Group("Icon", image, bubble)
            .Add(
                new MinimapTankIcon
                {
                    image = image,
                    radar = sweep.SceneObject,
                    chatMessageWrapper = bubble,
                }
            );
    }

    static RadarPoint RadarDot()
    {
        // Here the bubble hangs on the dot itself, so it goes wherever the dot is moved.
        var bubble = Bubble();
        var dot = Kit.Icon("dot", 14).Holding(bubble);
        return Kit.Group("Point", dot).Add(new RadarPoint { mainPoint = dot, chatMessageWrapper = bubble });
    }

    static EnemyPointer Pointer()
    {
        var arrow = Kit.Icon("pointer", 48).Tinted(Theme.Enemy);
        return arrow.SceneObject.Add(new EnemyPointer { sprite = arrow });
    }

    static SceneObject Bubble() =>
        Kit.Icon("icon_message", 20)
            .Named("Bubble")
            .Tinted(Theme.Gold)
            .At(13, 14)
            .Adjust(icon => icon.Order = 13)
            .SceneObject;
}
