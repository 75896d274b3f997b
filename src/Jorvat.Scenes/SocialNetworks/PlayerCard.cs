/*
 * Builds the player window in one pass: the header, the totals and the garage strip are made
 * first, then put in a column that the hangar frame takes under PlayerInfo.PageName. While the
 * layout is nested together, out variables catch each widget whose content changes, and these fill
 * the fields of the PlayerInfo component added to the window. Clicks are connected last, because
 * their handlers are methods of that component. The texts given here are only object names or text
 * keys; the player's data is shown through the component's fields.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.SocialNetworks;

/// <summary>The window about one player, which the lists' context menus open.</summary>
public static class PlayerCard
{
    /// <summary>
    /// Width of one tile in the totals grid. The other widths in the card derive from it, so
    /// changing it resizes the whole window.
    /// </summary>
    const float TileWidth = 240;
    /// <summary>
    /// Four tiles and the three gaps between them. The header and the garage strip use the same
    /// width, so the three blocks line up at both edges.
    /// </summary>
    const float Width = 4 * TileWidth + 3 * Theme.Gap;

    /// <summary>
    /// Must run once the frame can take windows, since AddWindow is what yields the object that
    /// carries PlayerInfo. Nothing is returned; the frame and the click handlers keep the card
    /// reachable.
    /// </summary>
    public static void AddTo(HangarFrame frame)
    {
        // Arguments are evaluated from the inside out and left to right, so every out variable
        // here is set by the time the row exists. The clan row becomes a button as a whole, so a
        // click on the emblem or on the name counts alike. The flag starts as the unknown one, and
        // it and the region marker are both 36 wide, so the two values beside them start at the
        // same position.
        var header = Kit.Row(
                Kit.Avatar(132).As(out var avatar),
                Kit.Column(
                        Kit.PlayerText("Nickname", 420, Theme.Title).As(out var nickname),
                        Kit.Row(
                            Kit.Text("Level", style: Theme.Strong).Tinted(Theme.Gold).As(out var level),
                            Kit.Text("Status", style: Theme.Body).Tinted(Theme.Soft).As(out var status)
                        ),
                        Kit.Row(Kit.Icon("icon_shield", 40).As(out var emblem), ClanName().As(out var clanName))
                            .Named("btnClanInfo")
                            .Gap(8)
                            .Pressable()
                            .As(out var clan)
                    )
                    .Gap(4)
                    .Aligned(Anchor.MiddleLeft),
                Kit.Column(
                        Place(
                            "lblCountry",
                            Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 36, 24).As(out var flag),
                            out var country
                        ),
                        Place("lblRegion", Kit.Picture("icon_marker", 36, 26).Tinted(Theme.Soft), out var region)
                    )
                    .Gap(10)
            )
            .Gap(24)
            .Sized(Width, 0)
            .Aligned(Anchor.MiddleLeft);
        // Eight tiles in four columns give two rows, filled in the order written. Each key names
        // the caption only; the number goes into the label handed out by Tile.
        var totals = Kit.Grid(
            4,
            Tile("icon_flag", "lblTotal_BattlesCount", out var battles),
            Tile("icon_skull", "lblTotal_TotalFrags", out var frags),
            Tile("icon_bolt", "lblTotal_MaxKillsInARow", out var streak),
            Tile("icon_fire", "lblTotal_TotalDeaths", out var deaths),
            Tile("icon_shell", "lblTotal_TotalShoots", out var shots),
            Tile("icon_target", "lblTotal_TotalHits", out var hits),
            Tile("icon_aim", "lblTotal_OverralAccuracy", out var accuracy),
            Tile("icon_road", "lblTotal_TotalMileage", out var mileage)
        );
        // The text gets Width less 112: 48 for the icon and 64 left for the gap and padding. It
        // wraps within a height of 76, so a long list of vehicles doesn't widen the card.
        var garage = Kit.Row(
                Kit.Icon("icon_tank", 48).Tinted(Theme.Gold),
                Kit.Text("Vehicles").Wrapped(Width - 112, 76).Aligned(Anchor.MiddleLeft).As(out var vehicles)
            )
            .Sized(Width, 0)
            .Pad(Theme.Gap, 8)
            .Backed("slot");
        // The caption is given because the name alone would yield the key "lblFriend". The same
        // holds for the next button.
        var friend = Kit.MainButton("btnFriend", caption: "lblAddToFriends", icon: "icon_user_add");
        var unfriend = Kit.Button("btnUnfriend", caption: "lblRemoveFromFriends", icon: "icon_user_remove");
        // No handler is passed yet, as the card whose Close method it needs is created further
        // down.
        var close = Kit.CloseButton("btnClosePlayerInfo", null);
        var window = Kit.Column(
                header,
                totals,
                garage,
                Kit.Row(friend.Sized(380, Theme.ControlHeight), unfriend.Sized(380, Theme.ControlHeight)).Pad(0, 6),
                close
            )
            .Named("Window")
            .Pad(48, 36)
            .Backed("window")
            .Blocking();

        // The component sits on the window's own object. Its fields must all be set here, before
        // the handlers below can reach it through a click.
        var card = frame
            .AddWindow(PlayerInfo.PageName, window)
            .Add(
                new PlayerInfo
                {
                    avatar = avatar,
                    nicknameValueLabel = nickname,
                    levelValueLabel = level,
                    statusValueLabel = status,
                    clanInfoBtn = clan.SceneObject,
                    clanIco = emblem,
                    clanName = clanName,
                    countryFlag = flag,
                    countryValueLabel = country,
                    regionValueLabel = region,
                    tanksValueLabel = vehicles,
                    battlesCountValueLabel = battles,
                    fragsValueLabel = frags,
                    maxKillsInARowValueLabel = streak,
                    deathsValueLabel = deaths,
                    shootsValueLabel = shots,
                    hitsValueLabel = hits,
                    accuracyValueLabel = accuracy,
                    mileageValueLabel = mileage,
                    btnFriend = friend.Activatable(),
                    btnUnfriend = unfriend.Activatable(),
                }
            );
        friend.Clicked += card.Friend;
        unfriend.Clicked += card.Unfriend;
        clan.Clicked += card.ShowClanInfo;
        // The close button has two handlers: one closes the card, the other plays the menu's back
        // sound.
        close.Clicked += card.Close;
        close.Clicked += MenuController.BackSound;
    }

    static Label ClanName() => Kit.PlayerText("ClanName", 370, Theme.Strong).Tinted(Theme.Blue);

    /// <summary>
    /// Makes one line of caption, mark and value. The caption is right-aligned in a fixed 100,
    /// which keeps the marks of both lines under each other. The value label is assigned while the
    /// row's arguments are evaluated, so the out parameter is set before the method returns.
    /// </summary>
    static StackLayout Place(string key, Sprite mark, out Label value) =>
        Kit.Row(
                Kit.Label(key, Theme.Caption).Sized(100, 0).Aligned(Anchor.MiddleRight),
                mark,
                value = Kit.PlayerText("Value", 220)
            )
            .Gap(12);

    /// <summary>
    /// The number's label is 84 narrower than the tile, leaving room for the icon, the gap and the
    /// slot's edges; the caption below has no icon and gives up only 36. With a tile of 240 that
    /// makes 156 and 204.
    /// </summary>
    static StackLayout Tile(string icon, string key, out Label value) =>
        Kit.Slot(
                "Total",
                Kit.Row(
                        Kit.Icon(icon).Tinted(Theme.Gold),
                        value = Kit.Text("Value", style: Theme.Heading)
                            .Sized(TileWidth - 84, 0)
                            .Aligned(Anchor.MiddleLeft)
                    )
                    .Gap(12),
                Kit.Label(key, Theme.Caption).Sized(TileWidth - 36, 0).Aligned(Anchor.MiddleLeft)
            )
            .Sized(TileWidth, 0);
}
