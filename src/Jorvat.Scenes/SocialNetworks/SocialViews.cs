/*
 * Makes the login tile, the logout row and the group row of the social settings, each as a box of
 * fixed size with its view component on the outer object. The visible content is a child of that
 * box and is passed to the view as a separate group, so the view can hide its content without
 * switching off its own object. LogoutItem and GroupItem share Row for their layout, and LoginItem
 * uses Tile.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.SocialNetworks;

/// <summary>The small pieces through which the player links a social network and uses it.</summary>
public static class SocialViews
{
    /// <summary>
    /// Height of both the row and the box around it; they must agree for the row to fill its box.
    /// </summary>
    public const float RowHeight = 96;
    /// <summary>
    /// Size of the login box and of the tile within it, from which Tile also derives its caption's
    /// width.
    /// </summary>
    public static readonly Vector2 LoginTile = new(240, 180);

    /// <summary>
    /// The tile itself is the button, so it serves as both loginGroup and loginButton. The icon and
    /// the name are made beforehand because the view needs them as well.
    /// </summary>
    public static SettingsLoginItemView LoginItem()
    {
        var icon = Kit.Icon("social", 72);
        var name = Kit.Text("Name", style: Theme.Strong);
        var button = Tile("btnLogin", icon, name).Pressable();
        return Kit.Box("LoginItem", LoginTile.X, LoginTile.Y, button)
            .SceneObject.Add(
                new SettingsLoginItemView
                {
                    loginGroup = button.SceneObject,
                    loginButton = button,
                    socialNetworkName = name,
                    socialNetworkIcons = [icon],
                }
            );
    }

    /// <summary>
    /// The caption wraps at the tile's width less 32, which is 208, and within a height of 68.
    /// </summary>
    public static StackLayout Tile(string name, Sprite icon, Label caption) =>
        Kit.Slot(name, icon, caption.Wrapped(LoginTile.X - 32, 68)).Pad(Theme.Gap, 8).Sized(LoginTile.X, LoginTile.Y);

    public static SettingsLogoutItemView LogoutItem(float width)
    {
        // Row reserves 64 for the picture when it works out the name's width, so the avatar must
        // keep that size, as must the icon in GroupItem.
        var avatar = Kit.Avatar(64);
        var button = Kit.Button("btnLogout");
        // Row sets the name label that the user info view below needs, so it has to run before the
        // views are created.
        var row = Row(width, avatar, out var name, button).SceneObject;
        return Kit.Box("LogoutItem", width, RowHeight, row)
            .SceneObject.Add(
                new SettingsLogoutItemView
                {
                    logoutGroup = row,
                    logoutButton = button,
                    socialUserInfoView = row.Add(new SocialUserInfoView { avatar = avatar, nameLabel = name }),
                }
            );
    }

    public static SettingsSocialGroupItemView GroupItem(float width)
    {
        var icon = Kit.Icon("social", 64);
        // Both buttons occupy the same box at the end of the row. The link starts hidden so that
        // they don't overlap; the view receives each one's object as a root, to swap them.
        var (join, link) = (Kit.MainButton("btnJoinGroup"), Kit.Button("btnOpenGroup", icon: "icon_link").Hidden());
        return Kit.Box("GroupItem", width, RowHeight, Row(width, icon, out var name, join, link))
            .SceneObject.Add(
                new SettingsSocialGroupItemView
                {
                    joinGroupButton = join,
                    linkButton = link,
                    joinGroupRoot = join.SceneObject,
                    linkGroupRoot = link.SceneObject,
                    nameLabels = [name],
                    socialNetworkIcons = [icon],
                }
            );
    }

    /// <summary>A picture, a name, and at the right end the controls, of which one shows at a time.</summary>
    public static StackLayout Row(float width, SceneEntity picture, out Label name, params SceneEntity[] controls) =>
        Kit.Row(
                picture,
                name = Kit.PlayerText("Name", width - 64 - Theme.ButtonWidth - 4 * Theme.Gap, Theme.Strong),
                Kit.Box("Controls", Theme.ButtonWidth, Theme.ControlHeight, controls)
            )
            .Sized(width, RowHeight)
            .Backed("slot");
}
