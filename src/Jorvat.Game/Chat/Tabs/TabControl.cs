namespace Jorvat.Game.Chat;

/// <summary>The strip of the rooms' tabs. They are centred while they fit, and scroll when they do not.</summary>
public sealed class TabControl : Component
{
    public required StackLayout tabsContainer;
    public required ScrollArea scrollableArea;

    /// <summary>Shown while there is something to scroll to.</summary>
    public required SceneObject arrows;
    public bool alignTabsByCenter = true;

    readonly Dictionary<ChatRoom, Tab> tabs = [];

    public event Action<ChatRoom>? OnTabChanged;

    public required ToggleGroup toggleButtonGroup
    {
        get;
        init => (field = value).Changed += OnTabSelect;
    }

    public int Count => tabs.Count;

    public bool Has(ChatRoom room) => tabs.ContainsKey(room);

    public void AddTab(int index, Tab tab)
    {
        tabs.Add(tab.room, tab);
        toggleButtonGroup.Add(tab.toggleButton);
        tab.SceneObject.IsActive = true;
        tabsContainer.Insert(index, tab.SceneObject);
        SetupTabsContainerPosition();
    }

    public void MoveTabLast(ChatRoom room) =>
        tabs.GetValueOrDefault(room)?.SceneObject.SiblingIndex = tabsContainer.SceneObject.Children.Count - 1;

    public void RemoveTab(ChatRoom room)
    {
        if (!tabs.Remove(room, out var tab))
        {
            Log.Warning($"Cant delete {room} tab, it doesn't exist!");
            return;
        }
        toggleButtonGroup.Toggles = [.. tabs.Values.Select(kept => kept.toggleButton)];
        tab.SceneObject.Destroy();
        SetupTabsContainerPosition();
    }

    public void SwitchTo(ChatRoom room)
    {
        if (tabs.TryGetValue(room, out var tab))
            toggleButtonGroup.Selected = tab.toggleButton;
    }

    public void SelectNone() => toggleButtonGroup.Selected = null;

    /// <summary>A row that is at least as wide as the strip centres its children itself.</summary>
    void SetupTabsContainerPosition()
    {
        tabsContainer.Size = new(alignTabsByCenter ? scrollableArea.VisibleLength : 0, 0);
        arrows.IsActive = scrollableArea.Range > 0;
    }

    void OnTabSelect(ToggleGroup group)
    {
        if (group.Selected?.SceneObject.Get<Tab>() is { } tab)
            OnTabChanged?.Invoke(tab.room);
    }
}
