/*
 * Builds the rows that the chat's lists show: messages, friends, requests, dates and the
 * invitation to join a clan. ChatWindow hands these methods to the ChatController as templates, so
 * each call must make a fresh item. Rows about a player start from NewCard, which lays out
 * picture, level, name and press areas; the public method then adds its own parts and a component
 * that holds references to them. RequestCard does the same for the two kinds of request, which
 * differ in their text and component. Labels for names and times start without real content.
 */
using Jorvat.Game.Chat;
using Jorvat.Game.Clans;
using Jorvat.Game.SocialNetworks;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Chat;

/// <summary>What the chat's pages are filled with. The parts of an item hang from its upper left corner.</summary>
static class ChatItems
{
    /// <summary>
    /// Tied to the list's row width, so a change of the window's width or margin carries over to
    /// the positions below that are counted from the right.
    /// </summary>
    const float Width = ChatWindow.RowWidth;
    const float Height = 92;
    const float TextLeft = 96;
    /// <summary>
    /// Text starts at 96 and ends 190 before the right edge, which keeps it clear of the invite
    /// button at Width - 140, the splitter at Width - 92 and the time at Width - 46.
    /// </summary>
    const float TextWidth = Width - TextLeft - 190;
    /// <summary>
    /// Negative because the parts hang from the upper left corner and heights count upwards. The
    /// second line of a row stands at -48.
    /// </summary>
    const float NameLine = -28;

    static readonly ChatItemMessage.Decoration Own = new(Theme.Gold, Color.Hex(0xFFD4A3));
    static readonly ChatItemMessage.Decoration Moderator = new(Theme.Green, Theme.Ink);
    static readonly ChatItemMessage.Decoration Unread = new(Theme.Gold, Theme.Gold);

    /// <summary>The parts that every item about a player has.</summary>
    sealed record Card(UiLayout Box, Label Name, Label Level, Avatar Picture, UiItem Sender, UiItem Invite);

    /// <summary>
    /// The row carries all three backgrounds at once, and the component gets them as the objects to
    /// activate for the own, another's or a moderator's message.
    /// </summary>
    public static ChatItemMessage Message()
    {
        var card = NewCard(
            "Message",
            Plate(Color.White with { A = 0.04f }).As(out var other),
            Plate(Theme.Gold with { A = 0.09f }).As(out var own),
            Plate(Theme.Green with { A = 0.1f }).As(out var moderator)
        );
        var text = Kit.PlayerText("Text", TextWidth).Aligned(Anchor.UpperLeft).Wrapped(TextWidth).At(TextLeft, -48);
        // The moderator's caption hangs on the moderator's plate, so it comes and goes with that
        // plate and needs no switch of its own.
        moderator.Holding(
            Kit.Label("lblChatModerator", Theme.Tiny).Tinted(Theme.Green).Dock(Anchor.UpperRight, 190, 16)
        );
        // Time assigns its two out variables here, before the initializer below reads them.
        card.Box.Holding(text, Time(out var time, out var splitter));
        return card.Box.SceneObject.Add(
            new ChatItemMessage
            {
                layout = card.Box,
                nameLabel = card.Name,
                lblUserLevel = card.Level,
                avatar = card.Picture,
                senderUiItem = card.Sender,
                requestInSquad = card.Invite,
                messageLabel = text,
                timeMessageLabel = time,
                splitter = splitter,
                ownMessage = Own,
                moderatorMessage = Moderator,
                newMessage = Unread,
                objectsActivatedForMe = own,
                objectsActivatedForOther = other,
                objectsActivatedForModerator = moderator,
            }
        );
    }

    /// <summary>The picture opens the menu, and the rest of the row the conversation.</summary>
    public static ChatItemMessageFriendsPage FriendRow()
    {
        // Passed as the card's background, so it comes before the sender's area among the box's
        // children and can cover the whole row without taking the picture's presses.
        var open = Kit.Sprite("slot", Width, Height).Named("btnOpenTalk").At(Width / 2, -Height / 2).Pressable();
        var card = NewCard("Friend", open);
        // NewCard makes the sender's area 460 wide, which would take in the name as well. Cut to
        // 88 it still covers the picture, which is 68 wide around 48 and so ends at 82.
        card.Sender.Width = TextLeft - 8;
        var unread = Kit.Badge("Unread", out var mark).Dock(Anchor.MiddleRight, 50, -16).Hidden();
        mark.Text = "!";
        // Not wrapped, unlike the text in Message: the row shows the beginning of a conversation
        // in a fixed height.
        var text = Kit.PlayerText("Text", TextWidth).Aligned(Anchor.UpperLeft).At(TextLeft, -48);
        card.Box.Holding(
            text,
            Time(out var time, out var splitter),
            unread,
            Kit.Icon("icon_right", 24).Tinted(Theme.Faint).Dock(Anchor.MiddleRight, 16, -16)
        );
        return card.Box.SceneObject.Add(
            new ChatItemMessageFriendsPage
            {
                layout = card.Box,
                nameLabel = card.Name,
                lblUserLevel = card.Level,
                avatar = card.Picture,
                senderUiItem = card.Sender,
                requestInSquad = card.Invite,
                friendLastMessageUiItem = open,
                messageLabel = text,
                timeMessageLabel = time,
                splitter = splitter,
                ownMessage = Own,
                moderatorMessage = Moderator,
                newMessage = Unread,
                unreadMark = unread.SceneObject,
            }
        );
    }

    /// <summary>
    /// The invite button that NewCard makes is not handed on, here or in Application, and so stays
    /// hidden as it was made.
    /// </summary>
    public static ChatItemRequestToAddAsFriend FriendRequest()
    {
        var card = RequestCard("FriendRequest", "lblChatWantsFriendship", out var accept, out var decline);
        return card.Box.SceneObject.Add(
            new ChatItemRequestToAddAsFriend
            {
                layout = card.Box,
                nameLabel = card.Name,
                lblUserLevel = card.Level,
                avatar = card.Picture,
                senderUiItem = card.Sender,
                btnOkUiItem = accept,
                btnCancelUiItem = decline,
            }
        );
    }

    /// <summary>
    /// Differs from FriendRequest in the wish's key and the component. The approving button must
    /// stay first in the out arguments, as RequestCard fills them in the order yes, no.
    /// </summary>
    public static ChatItemRequestToJoinClan Application()
    {
        var card = RequestCard("Application", "lblChatWantsToJoinClan", out var approve, out var reject);
        return card.Box.SceneObject.Add(
            new ChatItemRequestToJoinClan
            {
                layout = card.Box,
                nameLabel = card.Name,
                lblUserLevel = card.Level,
                avatar = card.Picture,
                senderUiItem = card.Sender,
                btnOkUiItem = approve,
                btnCancelUiItem = reject,
            }
        );
    }

    /// <summary>The newest item is on top, so the date points up, at the messages of that day.</summary>
    public static ChatItemDateMessage Date()
    {
        // Two rules of this length leave 280 free in the middle for the arrow and the date.
        const float Rule = Width / 2 - 140;
        var date = Kit.Text("lblDate", "", Theme.Caption);
        return Kit.Box(
                "Date",
                Width,
                36,
                Kit.Divider(Rule).Dock(Anchor.MiddleLeft),
                Kit.Row(Kit.Icon("icon_right", 20).Tinted(Theme.Soft).Turned(90), date).Gap(8),
                Kit.Divider(Rule).Dock(Anchor.MiddleRight)
            )
            .SceneObject.Add(new ChatItemDateMessage { dateMessageLabel = date });
    }

    /// <summary>
    /// Stands apart from the player cards: it has no sender, only an icon, a text and the button
    /// that the component listens to.
    /// </summary>
    public static ChatItemJoinClanMessage JoinClan()
    {
        var button = Kit.MainButton("btnFindClan", caption: "lblClanJoin", icon: "icon_search")
            .Sized(340, Theme.ControlHeight);
        // Carries two keys, one for the plain invitation and one for a player who has applied, so
        // the label can change without a second item.
        var text = new ClanInvitationAgent { key = "lblChatJoinClan", appliedKey = "lblChatClanApplied" };
        return Kit.Column(Kit.Icon("GameModeIcon_Team", 120), Kit.Label(text).Wrapped(1040), button)
            .Named("JoinClan")
            .Gap(Theme.Margin)
            .Sized(Width, 480)
            .SceneObject.Add(new ChatItemJoinClanMessage { btnClansUiItem = button });
    }

    /// <summary>
    /// The order of the children matters: backgrounds come first, then what is seen, then the press
    /// areas over it, with the invite button after the sender's area that it must not be hidden by.
    /// </summary>
    static Card NewCard(string name, params SceneEntity[] background)
    {
        var picture = Kit.Avatar(68).At(48, -Height / 2);
        var level = Kit.Text("Level", "", Theme.Tiny).Tinted(Theme.Night);
        // The level's plate is 34 wide around TextLeft + 17 and so fills 96 to 130; the name
        // starts at 140, after a gap of 10.
        var nick = Kit.PlayerText("Nick", 320, Theme.Strong).Tinted(Theme.Blue).At(TextLeft + 44, NameLine);
        var plate = Kit.Sprite("plate", 34, 26).Tinted(Theme.Soft).At(TextLeft + 17, NameLine).Holding(level);
        // As wide as picture, level and name together: the name starts at 140 and is 320 wide,
        // which ends at 460, the same as TextLeft + 364.
        var sender = Kit.Box("btnSender", TextLeft + 364, Height).Aligned(Anchor.UpperLeft).Pressable();
        var invite = Kit.IconButton("btnInviteToSquad", "icon_users", size: 56).At(Width - 140, -Height / 2).Hidden();
        var box = Kit.Box(name, Width, Height, [.. background, picture, plate, nick, sender, invite])
            .Aligned(Anchor.UpperLeft);
        return new(box, nick, level, picture, sender, invite);
    }

    /// <summary>
    /// The wish takes the place that the text has in a message. The accepting button is the last in
    /// the row and so stands at the right edge.
    /// </summary>
    static Card RequestCard(string name, string wish, out UiItem yes, out UiItem no)
    {
        var card = NewCard(name, Kit.Sprite("slot_selected").Stretch());
        yes = Kit.BuyButton("btnAccept", caption: "lblChatAccept").Sized(210, 60);
        no = Kit.Button("btnDecline", caption: "lblChatDecline").Sized(210, 60);
        card.Box.Holding(
            Kit.Label(wish).Tinted(Theme.Soft).Aligned(Anchor.UpperLeft).At(TextLeft, -48),
            Kit.Row(no, yes).Dock(Anchor.MiddleRight, Theme.Gap)
        );
        return card;
    }

    /// <summary>
    /// Gives the object and not the sprite, because the message's component switches whole objects
    /// on and off.
    /// </summary>
    static SceneObject Plate(Color tint) => Kit.Sprite("white").Named("Plate").Tinted(tint).Stretch().SceneObject;

    /// <summary>
    /// The time sits in the middle of the 92 units to the right of the splitter, hence 46.
    /// </summary>
    static SceneObject Time(out Label time, out Sprite splitter) =>
        Kit.Group(
            "Time",
            splitter = Kit.Fill(Theme.Rule, 2, 24).At(Width - 92, NameLine),
            time = Kit.Text("lblTime", "", Theme.Caption).At(Width - 46, NameLine)
        );
}
