namespace Jorvat.Game.Ui;

/// <summary>Lines widgets up against a reference, and does so again when the language changes.</summary>
public abstract class Layout : Component
{
    public abstract record AlignItem(Widget objectToAlign)
    {
        public bool IsShown => objectToAlign.SceneObject.IsActive;
    }

    /// <summary>After the normal handlers, which set the new texts.</summary>
    const int AfterTexts = 4;

    public Widget? alignOn;

    public void Align()
    {
        if (Snapping.HasReference(this, alignOn))
            AlignWithin(alignOn.WorldRect);
    }

    /// <summary>Moves a widget along the layout's axis until its left or lower edge stands at that world coordinate.</summary>
    protected abstract void SnapTo(float snapPos, Widget obj);

    protected abstract void AlignWithin(Rect reference);

    protected override void OnStarted() => Align();

    protected override void OnEnabled()
    {
        Dispatcher.Subscribe(EventId.OnLanguageChange, OnLanguageChange, AfterTexts);
        StartRoutine(AlignAtEndOfFrame());
    }

    protected override void OnDisabled() => Dispatcher.Unsubscribe(EventId.OnLanguageChange, OnLanguageChange);

    void OnLanguageChange(EventId id, EventInfo? info) => Align();

    IEnumerator AlignAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        Align();
    }
}
