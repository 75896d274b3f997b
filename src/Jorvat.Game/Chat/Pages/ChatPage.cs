namespace Jorvat.Game.Chat;

/// <summary>The items of one room, the newest on top. All pages take turns in the panel's scroll area.</summary>
public class ChatPage : Component
{
    DateTime lastMessageCreateTime;

    public ChatRoom room { get; private set; }

    /// <summary>Of the newest message shown.</summary>
    public int? lastId { get; private set; }

    public bool HasSomebodyToInvite => GetChatItems().Any(item => SquadInvitations.CanInvite(item.player));

    protected ChatController Panel { get; private set; } = null!;

    StackLayout containerSizer => SceneObject.Require<StackLayout>();
    ScrollArea scrollArea => Panel.scrollArea;

    /// <summary>Gives the page a hidden object in the panel.</summary>
    public static ChatPage Create(ChatPage page, ChatRoom room, ChatController panel)
    {
        page.room = room;
        page.Panel = panel;
        var column = new StackLayout
        {
            Axis = Axis.Vertical,
            Spacing = panel.spacingBetweenMessages,
            Anchor = Anchor.UpperLeft,
            Alignment = Anchor.UpperLeft,
        };
        new SceneObject($"Content_{room}") { IsActive = false }
            .With(page, column)
            .Spawn(panel.scrollArea.Content.Parent ?? panel.scrollArea.SceneObject);
        return page;
    }

    /// <summary>From the top down.</summary>
    public IEnumerable<ChatItem> GetChatItems() => SceneObject.GetAllBelow<ChatItem>(includeInactive: true);

    /// <summary>Adds those that are newer than any shown, with a date before each day's first. True if there was one.</summary>
    public bool AddNewMessages(List<Message> oldestFirst)
    {
        var before = lastId;
        foreach (var message in oldestFirst.Where(message => lastId is null || message.Id > lastId))
        {
            if (lastId is null || message.LocalTime.Date != lastMessageCreateTime.Date)
                AddChatDateMessage(lastMessageCreateTime = message.LocalTime);
            AddChatMessage(message);
            lastId = message.Id;
        }
        return lastId != before;
    }

    public virtual void AddChatMessage(Message message) => Add(Panel.chatMessageTemplate, item => item.Init(message));

    public void AddChatDateMessage(DateTime date) => Add(Panel.chatDateMessageTemplate, item => item.Init(date));

    public virtual void Clear() => SceneObject.DestroyChildren();

    public void RenewPlayers()
    {
        foreach (var item in GetChatItems())
            item.Renew();
    }

    public void RefreshSquadInviteButtons()
    {
        foreach (var item in GetChatItems())
            item.RefreshRequestInSquadButton();
    }

    /// <summary>Puts an item on top. A full page drops its oldest, and a view that is scrolled away keeps what it shows.</summary>
    protected void Add<T>(Template<T> template, Action<T> fill)
        where T : Component
    {
        var offset = this == Panel.currentChatPage ? scrollArea.Value * scrollArea.Range : 0;
        if (SceneObject.Children.Count >= Panel.messagesToShow)
            SceneObject.Children[^1].Destroy();

        var item = template.Draft();
        fill(item);
        item.SceneObject.Spawn(SceneObject).SiblingIndex = 0;
        if (offset == 0)
            return;
        containerSizer.Arrange();
        scrollArea.Value = (offset + item.SceneObject.Room().Height + containerSizer.Spacing) / scrollArea.Range;
    }
}
