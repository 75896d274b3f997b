/*
 * Adds the chat's button and page to the hangar's frame and builds the panel that the page shows.
 * AddTo gives the ChatManager the method Panel as its template. Panel makes the parts first, hands
 * them with the item templates from ChatItems and ChatTabs to a ChatController, then ties the
 * events to it and adds it to the window. The helpers below build single parts; several of them
 * share the line at InputTop and start hidden, to be switched by the controller.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Clans;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Presentation;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Chat;

/// <summary>The chat's page and its button: tabs on top, the input line under them, then the newest message.</summary>
public static class ChatWindow
{
    const float Width = 1200;
    const float InnerWidth = Width - 2 * Theme.Margin;

    /// <summary>Leaves room for the scroll bar.</summary>
    public const float RowWidth = InnerWidth - 24;

    /// <summary>
    /// Both count downwards from the panel's upper edge. The list starts 20 below the input line.
    /// </summary>
    const float InputTop = 100;
    const float ListTop = InputTop + Theme.ControlHeight + 20;

    public static void AddTo(HangarFrame frame)
    {
        // One badge serves two owners: it hangs on the button, and ChatButton gets it to show the
        // requests.
        var badge = Kit.Counter("ChatIndicator");
        var button = frame.AddSocialButton("btnChat", "icon_chat", "lblChat").Holding(badge);
        button.SceneObject.Add(new ChatButton { cachedChatButton = button, requestsIndicator = badge });

        // Under the page's wrapper the panel is shown, and polls, exactly while the page is open.
        var page = frame.AddPage(ChatManager.PageName);
        // Children[0] must be the page's wrapper. It is read before With adds anything to the
        // page.
        page.With(
            new ClansManager(),
            new ChatManager
            {
                templateContainer = page.Children[0],
                chatTemplate = new(Panel),
                chatToggleButton = button.Activatable(),
            }
        );
    }

    static ChatController Panel()
    {
        var list = List();
        var tabs = ChatTabs.Strip(InnerWidth - 56, out var left, out var right);
        var friends = ChatTabs.Friends(out var friendsBadge);
        var controls = InputLine(out var input, out var send, out var notSent);
        var readAll = ReadAllButton();
        // Both bands lie in the same place, behind the input line. The one for friends starts
        // hidden and carries a hint.
        var (inputBand, friendsBand) = (Band("InputBand"), Band("FriendsBand").Hidden());
        // Placed 230 below the top of the list, with its icon 120 higher, so both fall within the
        // list's area.
        var empty = Kit.Paragraph("lblChatEmpty", 1040).Tinted(Theme.Soft).Dock(Anchor.UpperCenter, 0, ListTop + 230);
        // The friends tab waits hidden under the window itself and not in the strip, since the
        // controller gets it ready-made. The player's menu comes last, after everything that it
        // may have to cover.
        var window = Kit.Box(
                "ChatPanel",
                Width,
                UiCamera.NativeSize.Y / 2,
                list,
                empty.Holding(Kit.Icon("icon_chat", 96).Tinted(Theme.Rule).Dock(Anchor.UpperCenter, 0, -120)),
                inputBand,
                friendsBand.Holding(Kit.Label("lblChatFriendsHint", Theme.Caption).Dock(Anchor.MiddleLeft, 4)),
                controls,
                readAll,
                tabs.Dock(Anchor.UpperLeft, Theme.Margin, 16),
                friends.Hidden(),
                Kit.CloseButton("btnCloseChat", GUIPager.ToMainMenu),
                PlayerMenu(list)
            )
            .Backed("window")
            .Blocking()
            .Aligned(Anchor.UpperCenter)
            .Dock(Anchor.UpperCenter, 0, Theme.TopBarHeight + Theme.Gap);

        // Templates are passed as methods, so items are made on demand. The send button starts
        // deactivated, as the input is still empty. The text of the note is looked for with
        // includeInactive because the note is hidden; without it the search would pass over the
        // label and leave null.
        var chat = new ChatController
        {
            chatMessageTemplate = new(ChatItems.Message),
            chatDateMessageTemplate = new(ChatItems.Date),
            joinClanMessageTemplate = new(ChatItems.JoinClan),
            requestToJoinClanTemplate = new(ChatItems.Application),
            chatMessageFriendsPageTemplate = new(ChatItems.FriendRow),
            requestToAddAsFriendTemplate = new(ChatItems.FriendRequest),
            tabsTemplate = new(ChatTabs.Plain),
            countryTabTemplate = new(ChatTabs.Country),
            clanTabTemplate = new(ChatTabs.Clan),
            friendsTab = friends,
            indicatorOnFriendsTab = friendsBadge,
            tabControl = tabs,
            layout = window,
            scrollArea = list,
            controls = controls,
            messageInput = input,
            btnSend = send.Activatable().Adjust(button => button.Activated = false),
            notSentNote = notSent,
            notSentText = notSent.GetBelow<LabelLocalizationAgent>(includeInactive: true)!,
            btnReadAllMessages = readAll,
            _antiSenderCollider = inputBand,
            _antiSenderColliderFriends = friendsBand,
            emptyNote = empty,
            clickSound = SoundLibrary.ChatMessage,
            spacingBetweenMessages = 8,
        };
        // Tied only now because the handlers belong to the controller, which itself needs the
        // finished parts.
        input.Changed += chat.OnMessageChanged;
        send.Clicked += chat.SendChatMessage;
        tabs.OnTabChanged += chat.RoomChanged;
        readAll.SubscribeOnClick(chat.ReadAllMessages);
        // The arrows differ only in the sign that they pass: -1 for left, 1 for right.
        left.Clicked += () => chat.OnArrowClick(-1);
        right.Clicked += () => chat.OnArrowClick(1);
        // Added last, so the controller joins the tree with its fields filled and its events tied.
        return window.SceneObject.Add(chat);
    }

    /// <summary>Takes all of the panel's height below the input line.</summary>
    static ScrollArea List()
    {
        // Stretch keeps the same distance at top and bottom, so it gets the mean of the two that
        // are wanted, and the shift below makes the difference. With a ListTop of 180 and a gap of
        // 20, that is 100 at each end, moved down by 80: 180 above and 20 below. The height of 100
        // is just a start.
        var list = Kit.Scroller("Messages", InnerWidth, 100, Axis.Vertical, Kit.Box("Content", 0, 0))
            .Stretch(Theme.Margin, (ListTop + Theme.Gap) / 2);
        // Needs the Dock that stretching has put on the object, so it must follow Stretch.
        list.SceneObject.Require<Dock>().Shift = new(0, (Theme.Gap - ListTop) / 2);
        return list;
    }

    /// <summary>
    /// Blocking, and of the input line's width and height, so a band keeps presses from what lies
    /// behind it.
    /// </summary>
    static SceneObject Band(string name) =>
        Kit.Box(name, InnerWidth, Theme.ControlHeight).Blocking().Dock(Anchor.UpperCenter, 0, InputTop).SceneObject;

    static SceneObject InputLine(out TextField input, out UiItem send, out SceneObject notSent)
    {
        const float SendWidth = 240;
        // The field takes what the button and one gap leave, which makes the line as wide as the
        // list and the bands.
        input = Kit.Field("ChatInput", InnerWidth - SendWidth - Theme.Gap, "lblChatPlaceholder");
        send = Kit.MainButton("btnSendMessage", caption: "lblChatSend", icon: "icon_send")
            .Sized(SendWidth, Theme.ControlHeight);
        // Hangs on the field, so it moves with it, and starts hidden until a message fails to go
        // out.
        notSent = Kit.Row(Kit.Label("lblChatNotSent", Theme.Tiny).Tinted(Theme.Ink))
            .Named("NotSent")
            .Pad(12, 2)
            .Backed("plate", Theme.Red)
            .Dock(Anchor.LowerRight, Theme.Gap, -14)
            .Hidden()
            .SceneObject;
        return Kit.Row(input.Holding(notSent), send)
            .Named("Controls")
            .Dock(Anchor.UpperCenter, 0, InputTop)
            .SceneObject;
    }

    /// <summary>
    /// Stands at the height of the input line, at its right end where the send button is, and
    /// therefore starts hidden.
    /// </summary>
    static ReadAllMessagesButton ReadAllButton()
    {
        var button = Kit.Button("btnReadAll", caption: "lblChatReadAll", icon: "icon_check")
            .Sized(320, Theme.ControlHeight)
            .Dock(Anchor.UpperRight, Theme.Margin, InputTop)
            .Hidden();
        return button.SceneObject.Add(new ReadAllMessagesButton { uiItem = button, button = button.Activatable() });
    }

    static ChatMenuBehaviour PlayerMenu(ScrollArea list)
    {
        // The menu's entries need the behaviour, and the behaviour needs the menu. The lambdas
        // capture the variable and read it when pressed, by which time the last statement has
        // filled it. Passing actions.ShowPlayerInfo directly would bind the null that it holds
        // now.
        ChatMenuBehaviour actions = null!;
        // Kept in a variable because the behaviour also gets its label's agent, to change the
        // caption.
        var ban = Kit.MenuItem(ChatMenuBehaviour.BanItem, "lblChatBan", "icon_ban", () => actions.ChatBanQuestion());
        var menu = Kit.PlayerMenu(
            "ChatMenu",
            Kit.MenuItem("PlayerInfo", "lblPlayerInfo", "icon_user", () => actions.ShowPlayerInfo()),
            Kit.FriendMenuItem(),
            Kit.MenuItem(
                PlayerContextMenu.MessageItem,
                "lblChatMention",
                "icon_message",
                () => actions.SendChatMessage()
            ),
            Kit.MenuItem(
                ChatMenuBehaviour.InvitationItem,
                "lblChatInvite",
                "icon_user_add",
                () => actions.OnRequestInSquadButton()
            ),
            Kit.MenuItem(
                ChatMenuBehaviour.ComplaintItem,
                "lblChatComplaint",
                "icon_warning",
                () => actions.ChatComplainQuestion()
            ),
            Kit.MenuItem(
                ChatMenuBehaviour.BlacklistItem,
                "lblChatBlacklist",
                "icon_mute",
                () => actions.OnChatBlacklist()
            ),
            ban
        );
        // The friend entry is made without an action here; its presses come back as these two
        // events of the menu.
        menu.OnAddToFriends += _ => actions.OnAddToFriends();
        menu.OnRemoveFromFriends += _ => actions.OnRemoveFromFriends();
        // Fills the captured variable and returns it in one step, so no entry can be pressed
        // before it is set.
        return actions = menu.SceneObject.Add(
            new ChatMenuBehaviour
            {
                contextMenu = menu,
                chatScrollArea = list,
                lblChatBan = ban.textMesh.Agent(),
            }
        );
    }
}
