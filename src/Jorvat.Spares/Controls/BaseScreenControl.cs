/*
 * Connects a UI item to overridable press handlers and keeps a sprite's tint in step with the
 * control's state. That state joins two flags: IsEnabled follows the component's own enabling,
 * while the active flag is set by callers. A change that shows goes through OnStateChanged, which
 * tints the sprite and then raises StateChangedAction. Init subscribes the handlers and
 * OnDestroyed removes them.
 */
namespace Jorvat.Spares.Controls;

/// <summary>An on-screen button that is tinted while it is not active.</summary>
public class BaseScreenControl : Component
{
    public UiItem? uiItem;
    public Sprite? controlSprite;
    public Color colorNormalState = Color.White;
    public Color colorDisabledState = Color.White;
    public bool m_isDebugEnabled = true;

    bool isInitialized;
    bool isActive = true;

    /// <summary>
    /// The bool is the combined state, so it is false for a disabled control even if its active
    /// flag is set.
    /// </summary>
    public event Action<BaseScreenControl, bool>? StateChangedAction;

    public bool IsPressed => uiItem is { IsPressed: true };

    public bool IsEnabled
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnStateChanged();
        }
    }

    /// <summary>A change while the control is disabled shows when it is next enabled.</summary>
    public bool IsActive
    {
        get => isActive && IsEnabled;
        set
        {
            // Worked out before the assignment, which would make the comparison useless.
            // Deactivating a disabled control raises nothing; enabling it later reports false.
            var shows = IsEnabled && value != isActive;
            isActive = value;
            if (shows)
                OnStateChanged();
        }
    }

    public void Activate()
    {
        Trace("Activate");
        IsActive = true;
    }

    public void Deactivate()
    {
        Trace("Deactivate");
        IsActive = false;
    }

    protected override void OnEnabled()
    {
        // Repeated on each enabling until Init has found both references.
        if (!isInitialized)
            Init();
        Trace("Enabled");
        IsEnabled = true;
    }

    protected override void OnDisabled()
    {
        Trace("Disabled");
        IsEnabled = false;
    }

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so this also holds after an Init
        // that failed.
        if (uiItem is not null)
        {
            uiItem.Down -= OnDown;
            uiItem.Up -= OnUp;
            uiItem.Clicked -= OnClick;
            uiItem.Released -= OnRelease;
        }
        Trace("Destroyed");
    }

    protected virtual void Init()
    {
        Trace("Init");
        // Returns before any subscription, so a later retry cannot subscribe twice.
        if (uiItem == null || controlSprite == null)
        {
            Log.Error($"{SceneObject.Name}: {(uiItem == null ? nameof(uiItem) : nameof(controlSprite))} is null!");
            return;
        }
        uiItem.Down += OnDown;
        uiItem.Up += OnUp;
        uiItem.Clicked += OnClick;
        uiItem.Released += OnRelease;
        isInitialized = true;
    }

    protected virtual void OnStateChanged()
    {
        Trace($"On state changed: enabled={IsEnabled}, active={IsActive}");
        controlSprite?.Color = IsActive ? colorNormalState : colorDisabledState;
        StateChangedAction?.Invoke(this, IsActive);
    }

    protected virtual void OnDown() => Trace("OnDown");

    protected virtual void OnUp() => Trace("OnUp");

    protected virtual void OnClick() => Trace("OnClick");

    protected virtual void OnRelease() => Trace("OnRelease");

    protected virtual void Trace(string message)
    {
        if (m_isDebugEnabled)
            Log.Info($"{SceneObject.Name}: {message}");
    }
}
