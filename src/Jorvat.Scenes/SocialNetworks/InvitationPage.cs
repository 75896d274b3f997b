/*
 * Builds the window that lists friends to invite, and two side buttons in the drawer: one for
 * linking a network and one for inviting. The list creates its rows from the Friend template. The
 * two buttons share a pattern: the button needs a click handler before its component exists, so
 * the handler is a lambda over a variable that is filled a little later. Reward makes the small
 * bonus badge for both, hidden until something shows it.
 */
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.SocialNetworks;

/// <summary>The list of friends to invite from VK, and the drawer's buttons for linking a network and for inviting.</summary>
public static class InvitationPage
{
    const float Width = 760;
    /// <summary>
    /// Both drawer buttons ask for this same place.
    /// </summary>
    const int DrawerPlace = 40;

    public static void AddTo(HangarFrame frame)
    {
        AddList(frame);
        AddLoginButton(frame);
        AddInviteButton(frame);
    }

    static void AddList(HangarFrame frame)
    {
        var rows = Kit.Group("Content");
        // Three and a half rows high, counting 8 for the space between rows, so the cut row shows
        // that the list goes on. The 20 added to the width is room beside the rows.
        var area = Kit.Scroller("Friends", Width + 20, 3.5f * (SocialViews.RowHeight + 8), Axis.Vertical, rows);
        var empty = Kit.Paragraph("lblNobodyToInvite", Width - 100).Tinted(Theme.Soft).Hidden();
        var ok = Kit.MainButton("btnInvitationOk", caption: "lblOk");
        var page = frame
            .AddWindow(
                FriendInviteListController.PageName,
                Kit.Window("Window", Kit.Title("lblInviteForFuel"), area.Holding(empty), ok)
            )
            .Add(
                new FriendInviteListController
                {
                    FriendsToInvite = rows.Add(
                        new FriendToInviteList { FriendTemplate = new(Friend), ScrollableArea = area }
                    ),
                    emptyNote = empty.SceneObject,
                }
            );
        ok.Clicked += page.OnOkClick;
    }

    /// <summary>
    /// The template for one row. The invite button and the "invited" mark sit side by side in the
    /// row, the mark hidden at first, and the component gets both so that it can exchange them.
    /// </summary>
    static FriendToInvite Friend()
    {
        var avatar = Kit.Avatar(64);
        var invite = Kit.Button("btnInviteFriend", icon: "icon_send");
        var invited = Kit.Row(Kit.Icon("tick"), Kit.Label("lblFriendInvited", Theme.Strong))
            .Named("Invited")
            .Gap(8)
            .Hidden();
        var row = SocialViews
            .Row(Width, avatar, out var name, invite, invited)
            .At(Width / 2, -SocialViews.RowHeight / 2);
        var friend = Kit.Group("Friend", row)
            .Add(
                new FriendToInvite
                {
                    Name = name,
                    avatar = avatar,
                    bgRenderer = row.SceneObject.Require<Sprite>(),
                    inviteButton = invite.SceneObject,
                    invitedMark = invited.SceneObject,
                }
            );
        invite.Clicked += friend.OnInviteClick;
        return friend;
    }

    static void AddLoginButton(HangarFrame frame)
    {
        // Null until the component is added below. The click handler reads the variable when it is
        // pressed, not when it is created, so it finds the component by then.
        SocialLoginButton login = null!;
        var button = frame.AddSideButton(
            "btnSocialLogin",
            "social",
            "lblSocialLogin",
            () => login.OpenSettingsSocialTab(),
            DrawerPlace
        );
        var reward = Reward("gold", out var coin, out var amount);
        login = button
            .Holding(reward)
            .SceneObject.Add(
                new SocialLoginButton
                {
                    activateGO = reward.SceneObject,
                    loginGO = Kit.Group("Plain").As(out var plain),
                    lActivationRewardMoney = amount,
                    moneyIcon = coin,
                }
            );
        button.Caption().Holding(plain);
    }

    // Every log-in and log-out builds the hangar anew.
    static void AddInviteButton(HangarFrame frame)
    {
        // The same delayed reference as for the log-in button: it is assigned before the method
        // ends, and the lambda reads it on a press.
        InviteItem item = null!;
        var button = frame.AddSideButton(
            "btnInviteFriends",
            "Facebook",
            "lblInviteFriend",
            () => item.InviteClicked(),
            DrawerPlace
        );
        // Takes the button's first child as its picture, so it depends on the order in which
        // AddSideButton adds children. It is read before the reward is added.
        var logo = button.SceneObject.Children[0].Require<Sprite>();
        var reward = Reward("fuel", out _, out var amount);
        item = button
            .Holding(reward)
            .SceneObject.Add(
                new InviteItem
                {
                    platformLogo = logo,
                    bonusValue = amount,
                    bonusObjects = [reward.SceneObject],
                }
            );
        // Checked once, while the button is built, so the button is absent from the drawer for a
        // player who is not logged in.
        button.SceneObject.IsActive = SocialSettings.IsLoggedIn;
    }

    /// <summary>
    /// Returns the badge hidden and docked to the right of its holder. The caller gives its object
    /// to a component, and takes the icon and the amount to be filled in through the out
    /// parameters.
    /// </summary>
    static StackLayout Reward(string picture, out Sprite icon, out Label amount) =>
        Kit.Amount(picture, out icon, out amount, Theme.Tiny with { Color = Theme.Gold })
            .Gap(4)
            .Pad(8, 4)
            .Backed("well")
            .Dock(Anchor.MiddleRight, 10)
            .Hidden();
}
