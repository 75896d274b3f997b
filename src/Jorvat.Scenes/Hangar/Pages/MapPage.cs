/*
 * Lays out the window for choosing a map and a game mode, and gives its pieces to
 * MapFramesCreator. The map frames are not made here: the creator receives Frame as a template and
 * the empty "Maps" group as their container. That same group is the content of the scrolling
 * strip, so frames put into it move with the strip. The button for taking a map calls the strip's
 * Confirm.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hangar;

/// <summary>The page on which the map and the game mode are chosen.</summary>
public static class MapPage
{
    const float FrameWidth = 520;
    /// <summary>
    /// The height also places the first frame: its y is 12 - 460 / 2 = -218.
    /// </summary>
    const float StripHeight = 460;

    public static void AddTo(HangarFrame frame)
    {
        var maps = Kit.Group("Maps");
        // The strip has to be made before the button below, which is bound to its Confirm method.
        var strip = Kit.PageStrip("MapStrip", StripHeight, maps)
            .SceneObject.Add(new MapSelectionScrollbar { scrollingSpeed = 1.6f, mapInCenterOffset = 8 });
        var modes = Kit.Tabs(
                "Modes",
                null,
                Mode(GameData.GameMode.Deathmatch, "icon_skull"),
                Mode(GameData.GameMode.Team, "icon_users")
            )
            .Gap(24);
        // Starts hidden, and is passed on as an object of its own so that it can be shown without
        // the mode tabs.
        var squadMode = Kit.Row(
                Kit.Icon("icon_users").Tinted(Theme.Gold),
                Kit.Label("lblSquadMode", Theme.Strong).Shadowed()
            )
            .Hidden();
        var seconds = Kit.Text("Seconds", style: Theme.Caption).Sized(30, 0);
        // The Counter is put on this row but writes only into the seconds label, so the words
        // beside it stay as they are.
        var timeLeft = Kit.Row(Kit.Label("lblMapsCloseIn", Theme.Caption), seconds).Gap(6);
        var next = Kit.MainButton("btnTakeMap", strip.Confirm).Sized(400, 84);
        var back = Kit.Button("btnBack", caption: "lblLeaveMaps").Sized(Theme.ButtonWidth, 84).Reported();
        next.Caption().Styled(Theme.Title);

        frame
            .AddWindow(
                MapFramesCreator.PageName,
                Kit.Column(
                        Kit.Column(Kit.Title("lblChooseMap"), timeLeft).Gap(2),
                        strip,
                        modes,
                        squadMode,
                        Kit.Row(back, next).Gap(24)
                    )
                    .Gap(32)
                    .At(0, -Theme.TopBarHeight / 2)
            )
            .Add(
                new MapFramesCreator
                {
                    mapSelectionFrameTemplate = new(Frame),
                    mapsContainer = maps,
                    firstFramePos = new(UiCamera.NativeSize.X / 2, 12 - StripHeight / 2),
                    modeButtonGroup = modes,
                    squadMode = squadMode.SceneObject,
                    timeLeft = timeLeft.SceneObject.Add(new Counter { textMesh = seconds }),
                }
            );
    }

    /// <summary>
    /// The mode's enum name makes up the keys: Team gives btnTeam, lblTeamMode and lblTeamModeHint.
    /// A new mode needs texts under such keys.
    /// </summary>
    static Toggle Mode(GameData.GameMode mode, string icon)
    {
        const float Width = 380;
        var words = Kit.Column(
                Kit.Label($"lbl{mode}Mode", Theme.Heading).Sized(Width, 0),
                Kit.Label($"lbl{mode}ModeHint", Theme.Caption).Sized(Width, 0)
            )
            .Gap(2);
        return Kit.Choice($"btn{mode}", Kit.Row(Kit.Icon(icon, 56).Tinted(Theme.Soft), words));
    }

    /// <summary>
    /// Makes one map frame with neutral contents; MapSelector gets a reference to each part that
    /// depends on the map. Since this method is the template's factory, it must not rely on
    /// anything from an earlier frame.
    /// </summary>
    static MapSelector Frame()
    {
        const float Inner = FrameWidth - 2 * Theme.Gap;
        // The preview keeps the ratio 16:9. Inner is a float, so nothing is lost in the division:
        // a width of 480 would give a height of 270.
        var preview = Kit.Picture("", Inner, Inner * 9 / 16, atlas: "maps").Named("Picture");
        var dice = Kit.Icon("icon_random", 120).Tinted(Theme.Gold);
        // The cover takes its height from the preview and so has to be made after it.
        var locker = Kit.Fill(Theme.Dimming, Inner, preview.Height).Holding(Kit.Icon("icon_lock", 72));
        var name = Kit.Text("Name", "", Theme.Heading).Sized(Inner, 0);
        var fuel = Kit.Amount("fuel", out _, out var cans);
        // The bots that wait there and whoever fights already; more may come.
        var players = Kit.Amount("icon_users", out _, out var count, Theme.Caption)
            .Holding(Kit.Label("lblTanksOrMore", Theme.Caption).As(out var orMore));
        // The words for "or more" follow the number: an empty text hides them, while "0" still
        // shows them. The handler runs only on a change of the text.
        count.TextChanged += _ => orMore.SceneObject.IsActive = count.Text != "";
        var reason = Kit.Text("Reason", "", Theme.Caption);
        var toggle = Kit.Choice(
            "Map",
            Kit.Box("Preview", Inner, preview.Height, Kit.Sprite("well").Stretch(), dice, preview, locker),
            name,
            Kit.Row(fuel, players, reason).Gap(32).Sized(Inner, 40)
        );
        // The wrappers are the whole rows and the labels only the texts in them, so a row can be
        // hidden together with its icon. The selector must exist before its OnClick can be tied to
        // the toggle.
        var frame = toggle.SceneObject.Add(
            new MapSelector
            {
                mapNameLabels = [name],
                mapPreviewSprites = [preview],
                locker = locker.SceneObject,
                disablerScript = toggle.Item.Activatable(),
                mapLevelWrapper = reason.SceneObject,
                lblMapAvailabilityLevel = reason,
                fuelRequiredWrapper = fuel.SceneObject,
                lblFuelRequired = cans,
                playersCountWrapper = players.SceneObject,
                lblPlayersCount = count,
                mapSelectionSound = SoundLibrary.MapSelect,
            }
        );
        preview.SpriteName = "";
        toggle.Item.Clicked += frame.OnClick;
        return frame;
    }
}
