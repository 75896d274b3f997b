/*
 * Shows and hides a HUD module by switching its wrapper object. Show, Hide, Toggle and the initial
 * state go through SetActive, which ends in AfterStateChange, where a subclass can react. IsActive
 * reads the wrapper itself, so a change made directly on that object counts too.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>A piece of the HUD that shows and hides itself in answer to events.</summary>
public class InterfaceModuleBase : AbstractClassForButtons, IInterfaceModule
{
    /// <summary>The module is shown while this child is active.</summary>
    public StateEventSender? wrapper;
    public bool initialState;
    public bool setInitialStateOnCreation = true;
    public bool setInitialStateAtStart;
    public List<EventId> eventsToHide = [];
    public List<EventId> eventsToShow = [];

    public bool IsActive => wrapper != null && wrapper.SceneObject.IsActive;

    public override Rect Coord() => default;

    public override bool NeedDeadzone() => true;

    public virtual void SetActive(bool on)
    {
        // A missing wrapper is only logged, and AfterStateChange still runs.
        if (wrapper == null)
            Log.Error("SetActive on null wrapper!", this);
        else
            wrapper.SceneObject.IsActive = on;
        AfterStateChange();
    }

    public void Show(EventId id, EventInfo? info) => SetActive(true);

    public void Hide(EventId id, EventInfo? info) => SetActive(false);

    public void Toggle() => SetActive(!IsActive);

    protected override void OnCreated()
    {
        // Precedes the subscription below, so this first change does not reach
        // OnWrapperStateChanged.
        if (setInitialStateOnCreation)
            SetActive(initialState);
        wrapper?.StateChanged += OnWrapperStateChanged;
        // Without Distinct, an id listed twice would run SetActive twice for one event.
        foreach (var id in eventsToShow.Distinct())
            this.Listen(id, Show);
        foreach (var id in eventsToHide.Distinct())
            this.Listen(id, Hide);
    }

    protected override void OnStarted()
    {
        if (setInitialStateAtStart)
            SetActive(initialState);
    }

    /// <summary>
    /// An override must call the base, or the wrapper keeps a handler into the destroyed module.
    /// </summary>
    protected override void OnDestroyed() => wrapper?.StateChanged -= OnWrapperStateChanged;

    protected virtual void AfterStateChange() { }

    protected virtual void OnWrapperStateChanged(StateEventSender sender, bool enabled) { }
}
