/*
 * Builds the squad's interface on the hangar frame and ties its parts to one SquadWindow
 * component. AddTo makes the social button, the window's panel, the member menu and the
 * invitation, then passes their widgets to that component, which also receives MemberRow as the
 * template for its list. The component lives on a group of its own under the frame's root, next to
 * the panel it controls, so hiding the panel leaves the component's object alone. BattleButtonOf
 * also links the main menu's battle button to a waiting note.
 */
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Squads;

/// <summary>The squad's button and window on the main menu, its members' menu, and the invitation.</summary>
public static class SquadPanels
{
    /// <summary>
    /// Height shared by the members' rows and the add row; together with RowGap it sets the length
    /// of the visible list.
    /// </summary>
    const float RowHeight = 88;
    const float RowGap = 8;
    /// <summary>
    /// Rows seen without scrolling: 3 * (88 + 8) gives a list 288 high. The add row is part of the
    /// list's content and takes one of these places while it shows.
    /// </summary>
    const int VisibleRows = 3;

    /// <summary>
    /// The room inside the side window's margins. Every row, divider and button here is measured
    /// from it.
    /// </summary>
    static readonly float Width = HangarFrame.SideWindowSize.X - 2 * Theme.Margin;

    /// <summary>
    /// The frame must already have its root and main menu buttons, because both are used below.
    /// </summary>
    public static void AddTo(HangarFrame frame)
    {
        var button = frame.AddSocialButton("btnSquad", "icon_users", "lblSquad").Reported();
        // Held by the button itself, so it moves and hides with it. The component gets this label
        // twice: as an object to show or hide, and as a text to fill and colour.
        var readiness = Kit.Text("InSquad", "", Theme.Strong).Dock(Anchor.MiddleRight, 18);
        button.Holding(readiness);

        var title = Kit.Text("Title", "", Theme.Heading).Sized(Width, 44);
        var awaited = Kit.PlayerText("Awaited", Width - 110, Theme.Caption);
        var addRow = AddRow(awaited);
        // The list is 20 wider than the rows and moved right by half of that, so its left edge
        // stays in line with the header and the extra width is all on the right.
        var list = Kit.ScrollList("Members", Width + 20, VisibleRows * (RowHeight + RowGap), addRow).At(10, 0);
        var indicator = Kit.Icon("spinner", 72).Named("SquadLoading").Tinted(Theme.Gold);
        // Two halves and one gap make exactly Width.
        var half = (Width - Theme.Gap) / 2;
        // Dissolve fills the row alone, while leave shares it with either ready or not ready. All
        // four are wider than the row together, so the component has to show only a fitting set.
        // The ready pair calls static methods and can be connected here; the other two need the
        // window's instance and wait until it exists.
        var buttons = Kit.Row(
            Kit.DangerButton("btnSquadDissolve").Sized(Width, Theme.ControlHeight).As(out var dissolve),
            Kit.Button("btnSquadLeave").Sized(half, Theme.ControlHeight).As(out var leave),
            Kit.MainButton("btnSquadReady", SquadWindow.OnReadyButton)
                .Sized(half, Theme.ControlHeight)
                .As(out var ready),
            Kit.Button("btnSquadNotReady", SquadWindow.OnNotReadyButton)
                .Sized(half, Theme.ControlHeight)
                .As(out var notReady)
        );
        var panel = Kit.Panel(
                "SquadPanel",
                Kit.Box("Header", Width, 44, title),
                Kit.Divider(Width),
                Kit.Box("Body", Width, list.VisibleLength, list, indicator),
                Kit.Box("Buttons", Width, Theme.ControlHeight, buttons)
            )
            .Backed("window")
            .Blocking()
            .Hidden();
        // The panel is hidden when the frame takes it, and is shown later through m_wrapper.
        frame.AddSquadWindow(panel);

        var menu = MemberMenu();
        var invitation = Invitation();
        frame.AddInvitation(invitation);
        // Creating the component also calls BattleButtonOf, which adds the waiting note to the
        // main menu. Running this twice on one frame would therefore add a second note.
        var window = new SquadWindow
        {
            m_wrapper = panel.SceneObject,
            m_windowCollider = panel,
            m_squadNameText = title,
            m_loadingIndicator = indicator.SceneObject,
            m_playersScrollContent = list.Content,
            m_playerTemplate = new(MemberRow),
            m_playerAddView = addRow.SceneObject,
            m_awaitedText = awaited,
            m_dissolveButton = dissolve,
            m_leaveButton = leave,
            m_readyButton = ready,
            m_notReadyButton = notReady,
            m_contextMenu = menu,
            m_inviteMessage = invitation,
            m_squadButton = button.SceneObject,
            m_inSquadStatus = readiness.SceneObject,
            m_readinessText = readiness,
            m_allReadyColor = Theme.Green,
            m_changeVisibleOnReadiness = [BattleButtonOf(frame)],
            m_nameColor = Theme.Gold,
        };
        // Dissolving and leaving run the same handler, so any difference between the two must be
        // made inside OnLeaveButton.
        dissolve.Clicked += window.OnLeaveButton;
        leave.Clicked += window.OnLeaveButton;
        // Attaches the component to the scene. The menu goes under the same group rather than into
        // the panel, so it is not a child of the window it opens over.
        frame.Root.Holding(Kit.Group("SquadWindow", menu).Add(window));
    }

    /// <summary>A member who is ready has nothing left to press, and a note takes the button's place.</summary>
    static SceneObject BattleButtonOf(HangarFrame frame)
    {
        // The note copies the button's size and hangs from the button's parent. As a child of the
        // button it would vanish along with it, just when it is needed. The button must have a
        // parent by now.
        var button = frame.MainMenuButtons.GoToBattleBtn;
        var size = button.Room().Size;
        var note = Kit.Box(
                "SquadWaiting",
                size.X,
                size.Y,
                Kit.Paragraph("lblSquadWaiting", size.X - 2 * Theme.Gap, size.Y, Theme.Heading).Tinted(Theme.Green)
            )
            .Hidden();
        button.Parent!.Holding(note);
        // Keeps the note the opposite of the button: when the button is hidden the note appears,
        // and the other way round. This runs only on a change, so the note's hidden start matches
        // a button that starts visible.
        button.Add<StateActiveChangeNotifier>().OnActiveStateChanged += _ =>
            note.SceneObject.IsActive = !button.IsActive;
        return button;
    }

    /// <summary>
    /// Stays one object for the life of the window, unlike the members' rows. The awaited label is
    /// made by the caller, which also gives it to the component, and sits right under the caption
    /// with no gap.
    /// </summary>
    static UiItem AddRow(Label awaited) =>
        Kit.Row(
                Kit.Icon("icon_user_add").Tinted(Theme.Gold),
                Kit.Column(Kit.Label("lblSquadAdd", Theme.Strong), awaited).Gap(0).Aligned(Anchor.MiddleLeft)
            )
            .Named("btnSquadAdd")
            .Sized(Width, RowHeight)
            .Backed("well")
            .Pressable(SquadWindow.OnAddPlayerButton);

    /// <summary>
    /// Builds one complete row with its view, for use as the list's template. The texts set here
    /// are placeholders that PlayerView's fields allow to be replaced.
    /// </summary>
    static PlayerView MemberRow()
    {
        var avatar = Kit.Avatar();
        var name = Kit.PlayerText("Name", Width - 180, Theme.Strong);
        var level = Kit.Text("Level", "1", Theme.Caption).Tinted(Theme.Ink);
        var captain = Kit.Label("lblSquadCaptain", Theme.Caption).Tinted(Theme.Gold);
        // Both marks share one 44 by 44 box and would lie on top of each other, so the view is
        // given each one's object to show one at a time.
        var (ready, notReady) = (
            Mark("Ready", "icon_check", Theme.Green),
            Mark("NotReady", "icon_hourglass", Theme.Faint)
        );
        var row = Kit.Row(
                avatar,
                Kit.Column(name, Kit.Row(Kit.Label("lblSquadLevel", Theme.Caption), level, captain).Gap(8))
                    .Gap(0)
                    .Aligned(Anchor.MiddleLeft),
                Kit.Box("Readiness", 44, 44, ready, notReady)
            )
            .Named("Member")
            .Sized(Width, RowHeight)
            .Backed("slot")
            .Pressable();
        // The level label goes into the field called score, and the row itself is passed as uIItem
        // so that clicks on it can be handled.
        return row.SceneObject.Add(
            new PlayerView
            {
                nickName = name,
                score = level,
                avatar = avatar,
                readyIcon = ready,
                notReadyIcon = notReady,
                captainMark = captain.SceneObject,
                uIItem = row,
            }
        );

        static SceneObject Mark(string name, string icon, Color color) =>
            Kit.Icon(icon, 38).Named(name).Tinted(color).SceneObject;
    }

    /// <summary>
    /// Builds the menu in two steps: first the rows, then the menu around them, to which the
    /// behaviour that acts on the choices is added last.
    /// </summary>
    static SquadContextMenu MemberMenu()
    {
        // The order here is the order on screen, since Kit.Menu places rows by index: with a rim
        // of 10 and rows of 58, the first is centred 39 below the top and the second 97. The four
        // rows make the background 252 high. The same items go to the menu component and to the
        // layout, so the two can't drift apart.
        ContextMenuItem[] items =
        [
            Item(SquadMenuBehaviour.ProfileItem, "lblPlayerInfo", "icon_user", menu => menu.ShowPlayerInfo()),
            Item(SquadMenuBehaviour.AddFriendItem, "lblAddToFriends", "icon_user_add", menu => menu.OnAddToFriends()),
            Item(
                SquadMenuBehaviour.RemoveFriendItem,
                "lblRemoveFromFriends",
                "icon_user_remove",
                menu => menu.OnRemoveFromFriends()
            ),
            Item(SquadMenuBehaviour.KickItem, "lblSquadKick", "icon_exit", menu => menu.OnKickButton()),
        ];
        var contextMenu = Kit.Menu(
            "SquadMenu",
            (wrapper, back, hover) =>
                new SquadContextMenu
                {
                    wrapper = wrapper,
                    sprBg = back,
                    sprHover = hover,
                    menuItems = [.. items],
                },
            items
        );
        contextMenu.SceneObject.Add(new SquadMenuBehaviour { contextMenu = contextMenu });
        return contextMenu;

        // The behaviour is looked up at the click, not when the row is made, because it is added
        // only after the menu has been built. The instance must exist by the time a row can be
        // pressed.
        static ContextMenuItem Item(string name, string caption, string icon, Action<SquadMenuBehaviour> chosen) =>
            Kit.MenuItem(name, caption, icon, () => chosen(SquadMenuBehaviour.Instance!));
    }

    /// <summary>
    /// The component sits on the panel it belongs to, and the panel starts hidden. No click
    /// handlers are attached here: the three buttons are passed to InviteMessage instead.
    /// </summary>
    static InviteMessage Invitation()
    {
        // Three of these take 684, and the gaps between them come on top, so a change must be
        // checked against the width of HangarFrame.InvitationSize.
        const float ButtonWidth = 228;
        const float ButtonHeight = 56;
        var size = HangarFrame.InvitationSize;
        var message = Kit.Label("lblSquadInvite", Theme.Strong)
            .Tinted(Color.White)
            .Sized(size.X - 2 * Theme.Margin, 40);
        var panel = Kit.Column(
                message,
                Kit.Row(
                    Kit.MainButton("btnSquadAccept").Sized(ButtonWidth, ButtonHeight).As(out var accept),
                    Kit.Button("btnSquadDecline").Sized(ButtonWidth, ButtonHeight).As(out var decline),
                    Kit.Button("btnSquadIgnore").Sized(ButtonWidth, ButtonHeight).As(out var ignore)
                )
            )
            .Named("SquadInvitation")
            .Gap(12)
            .Sized(size.X, size.Y)
            .Backed("window")
            .Blocking()
            .Hidden();
        return panel.SceneObject.Add(
            new InviteMessage
            {
                acceptButton = accept,
                declineButton = decline,
                ignoreButton = ignore,
                message = message.Agent(),
            }
        );
    }
}
