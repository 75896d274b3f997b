using Jorvat.Game.Tools;

namespace Jorvat.Game.Scores;

/// <summary>A row of a leaderboard. It hangs down from its position.</summary>
public abstract class ScoresItem : Component
{
    public required UiItem UiItem;
    public required UiLayout layout;
    public Color colorNamePlace = Color.White;
    public Color colorName = Color.White;

    // For the replay of a climb.
    public ScoresItemCollision? collisionHandler;
    public SceneObject? deltaParent;
    public Label? lblDelta;

    public virtual int Place { get; set; }
    public virtual int? Score { get; set; }

    /// <summary>It stands for the player or his clan.</summary>
    public virtual bool IsHighlightedItem => false;

    /// <summary>The scroll area's value that centres it.</summary>
    public float ScrollPosition
    {
        get;
        set => field = Maths.Clamp01(value);
    }

    protected string PlaceText => MiscTools.GetCultureSpecificFormatOfNumber(Place);

    public static T Create<T>(ScoresPage page, Template<ScoresItem> template)
        where T : ScoresItem => (T)template.Instantiate(page.SceneObject);

    public virtual void UpdateNameLabel(string text) { }

    protected abstract void OnClick(UiItem item);

    protected override void OnCreated() => UiItem.ItemClicked += OnClick;
}
