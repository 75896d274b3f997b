using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>One leaderboard as a column of rows. It is filled while it is hidden, so nothing here waits for its hooks.</summary>
public abstract class ScoresPage : Component
{
    public bool scrollToHighlightedItem;
    public ScrollArea scrollArea = null!;

    protected ScoresMenuBehaviour? scoresMenuBehaviour;

    readonly OrderedDictionary<int, ScoresItem> pageItems = [];
    bool isScoresOver;
    bool isScrollDown;

    /// <summary>The pointer is over a list or holds it, and so does not turn the hangar's camera.</summary>
    public static bool IsScrolling { get; set; }

    public Template<ScoresItem> ScoresItemTemplate { get; protected set; } = null!;

    /// <summary>The area; null on the friends' page and in a replay.</summary>
    public string? PlaceKey { get; set; }

    /// <summary>By the id of the player or clan, from top to bottom.</summary>
    public IReadOnlyDictionary<int, ScoresItem> PageItems => pageItems;

    /// <summary>The own row, as of the last layout.</summary>
    public ScoresItem? HighlightedItem { get; private set; }
    public float contentLength { get; private set; }
    public float itemHeight { get; private set; }

    static float Gap => ScoresController.Instance!.spaceBetweenItems;

    public static T Create<T>(
        string key,
        ScrollArea scrollArea,
        Template<ScoresItem> template,
        ScoresMenuBehaviour menu
    )
        where T : ScoresPage, new()
    {
        var page = new SceneObject($"Content_{key}").Add(
            new T
            {
                scrollArea = scrollArea,
                ScoresItemTemplate = template,
                scoresMenuBehaviour = menu,
            }
        );
        page.SceneObject.Spawn(scrollArea.Content.Parent);
        page.Init();
        return page;
    }

    /// <summary>Leaves out a row that is no object, cannot be read, or has no id of its own.</summary>
    public void AddItemOrWarn(object? row)
    {
        try
        {
            JsonPrefs reader = new(row as Dictionary<string, object?> ?? throw new FormatException("It is no object."));
            if (reader.ValueInt("id") is var id && (id == 0 || pageItems.ContainsKey(id)))
                throw new FormatException("It has no id of its own.");
            var item = AddItem(reader);
            item.SceneObject.Name = $"Row_{id}";
            PutIntoSlot(item.SceneObject, pageItems.Count);
            pageItems.Add(id, item);
        }
        catch (Exception failure)
        {
            Log.Warning($"A row of {SceneObject.Name} was left out: {failure.Message}");
        }
    }

    /// <summary>Numbers the rows that have no place, works out where each is centred, and gives the own one.</summary>
    public virtual ScoresItem? Reposition()
    {
        // One row's height is to spare at the end.
        contentLength = itemHeight * (pageItems.Count + 1) + Gap * (pageItems.Count - 1);
        var visible = scrollArea.VisibleLength;
        foreach (var (slot, item) in pageItems.Values.Index())
        {
            PutIntoSlot(item.SceneObject, slot);
            if (item.Place == 0)
                item.Place = slot + 1;
            var middle = itemHeight / 2 - item.SceneObject.LocalPosition.Y;
            item.ScrollPosition = contentLength > visible ? (middle - visible / 2) / (contentLength - visible) : 0;
            if (item.IsHighlightedItem)
            {
                HighlightedItem = item;
                scrollToHighlightedItem = true;
            }
        }
        return HighlightedItem;
    }

    /// <summary>Makes it the content of its scroll area.</summary>
    public void Show()
    {
        SceneObject.IsActive = true;
        scrollArea.Content = SceneObject;
        scrollArea.ContentLength = contentLength;
    }

    public virtual void UpdatePlayer(Player player) { }

    public virtual void Clear()
    {
        pageItems.Clear();
        HighlightedItem = null;
        for (var i = SceneObject.Children.Count - 1; i >= 0; i--)
            SceneObject.Children[i].Destroy();
    }

    protected abstract ScoresItem AddItem(JsonPrefs row);

    protected virtual void Init()
    {
        itemHeight = ScoresItemTemplate.Draft().layout.Height;
        Clear();
    }

    /// <summary>Puts a row that is no entry of the list below the last one.</summary>
    protected void Append(SceneObject extraRow)
    {
        PutIntoSlot(extraRow, pageItems.Count);
        contentLength += extraRow.Require<UiLayout>().Height + Gap;
    }

    protected override void OnStarted()
    {
        scrollArea.Item.HoverOver += OnPointerOver;
        scrollArea.Item.HoverOut += OnPointerOut;
        scrollArea.Item.Down += OnPointerDown;
        scrollArea.Item.Released += OnPointerReleased;
    }

    protected override void OnFrame()
    {
        if (!scrollToHighlightedItem)
            return;
        scrollToHighlightedItem = false;
        // The friends' page may have been filled anew while it was shown.
        if (scrollArea.Content == SceneObject && HighlightedItem is { } own)
        {
            scrollArea.ContentLength = contentLength;
            scrollArea.Value = own.ScrollPosition;
        }
    }

    protected override void OnDestroyed()
    {
        scrollArea.Item.HoverOver -= OnPointerOver;
        scrollArea.Item.HoverOut -= OnPointerOut;
        scrollArea.Item.Down -= OnPointerDown;
        scrollArea.Item.Released -= OnPointerReleased;
        IsScrolling = false;
    }

    void PutIntoSlot(SceneObject row, int slot) => row.LocalPosition = new(0, -(itemHeight + Gap) * slot, 0);

    void OnPointerOver() => IsScrolling = isScoresOver = true;

    void OnPointerOut()
    {
        isScoresOver = false;
        IsScrolling = isScrollDown;
    }

    void OnPointerDown() => IsScrolling = isScrollDown = true;

    void OnPointerReleased()
    {
        isScrollDown = false;
        IsScrolling = isScoresOver;
    }
}
