/*
 * Builds the avatar of a player and the context menu opened on one. Avatar layers sprites of one
 * size in a box, then puts a PlayerStateVisualizer and an Avatar component on that box's object
 * and hands them the pieces they work on. PlayerMenu gives the same items to Menu, which lays them
 * out, and to the component's own list.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    static readonly string[] Placeholders = [.. Enumerable.Range(1, 8).Select(number => $"avatar_{number}")];

    /// <summary>A player's picture in a frame, which is gold for a VIP, with a lamp that is green while he is online.</summary>
    public static Avatar Avatar(float size = Theme.ControlHeight, string name = "Avatar")
    {
        var lampSize = 10 + size * 0.12f;
        var placeholder = Sprite(Placeholders[0], size, size).Named("Placeholder");
        var picture = Sprite("white", size, size).Named("Picture").Hidden();
        var vip = Sprite("avatar_frame_vip", size, size).Hidden().SceneObject;
        var (online, offline) = (Lamp("Online", Theme.Green), Lamp("Offline", Theme.Faint));
        // Later children lie over earlier ones, so the frame covers the picture's edge, the VIP
        // frame covers the plain one, and the lamps stay on top.
        var box = Box(name, size, size, placeholder, picture, Sprite("avatar_frame", size, size), vip, online, offline);
        // Both lamps and the VIP frame start hidden, so none of them shows until its state is
        // applied.
        var badges = new PlayerStateVisualizer
        {
            States =
            [
                new([PlayerVisualState.Online], [online]),
                new([PlayerVisualState.Offline], [offline]),
                new([PlayerVisualState.Vip], [vip]),
            ],
        };
        return box.SceneObject.Add(
            new Avatar
            {
                avatarTexture = picture,
                unknownAvatarSprite = placeholder,
                placeholders = Placeholders,
                playerStateVisualizer = box.SceneObject.Add(badges),
            }
        );

        // A dark disc holding a coloured one of 0.7 its width, which leaves a dark rim. The offset
        // runs from the box's centre to its lower right corner: at size 64 the lamp is 17.68 wide
        // and sits at about (25.8, -25.8), so its rim reaches some 2.7 beyond the box.
        SceneObject Lamp(string state, Color color) =>
            Sprite("circle", lampSize, lampSize)
                .Named(state)
                .Tinted(Theme.Night)
                .Holding(Sprite("circle", lampSize * 0.7f, lampSize * 0.7f).Tinted(color))
                .At((size - lampSize * 0.7f) / 2, (lampSize * 0.7f - size) / 2)
                .Hidden()
                .SceneObject;
    }

    /// <summary>Give it <see cref="FriendMenuItem"/> among its items, and handle the menu's two events for that one.</summary>
    public static PlayerContextMenu PlayerMenu(string name, params ContextMenuItem[] items) =>
        Menu(
            name,
            (wrapper, back, hover) =>
                new PlayerContextMenu
                {
                    wrapper = wrapper,
                    sprBg = back,
                    sprHover = hover,
                    menuItems = [.. items],
                },
            items
        );

    public static ContextMenuItem FriendMenuItem() =>
        MenuItem(PlayerContextMenu.FriendItem, "lblAddToFriends", "icon_users");
}
