/*
 * Gives hangar pages their life cycle. Create runs when the component is created, then Init and
 * ProfileChanged once the hangar is ready, and from then on Show and Hide follow the wrapper's
 * active state. Initialize can be reached from the event or from OnStarted, and m_isInitiated lets
 * only the first call through.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Ui;

/// <summary>A page that prepares itself once the hangar is ready and follows its child "Wrapper", which the pager switches.</summary>
public class HangarPage : Component
{
    public StateActiveChangeNotifier? m_wrapper;

    bool m_isInitiated;
    bool m_callProfileChanged;

    public bool IsVisible => m_wrapper is { SceneObject.IsActive: true };

    protected virtual void Create() { }

    /// <summary>The page is being destroyed.</summary>
    protected virtual void TearDown() { }

    protected virtual void Init() { }

    protected virtual void Show() { }

    protected virtual void Hide() { }

    /// <summary>After <see cref="Init"/>, and before the page shows again if the profile was reloaded meanwhile.</summary>
    protected virtual void ProfileChanged() { }

    protected sealed override void OnCreated()
    {
        m_wrapper ??= (
            SceneObject.Child("Wrapper") ?? SceneObject.Child("wrapper")
        )?.GetOrAdd<StateActiveChangeNotifier>();
        if (m_wrapper is null)
            Log.Error("Wrapper must be set for proper work!", SceneObject);
        this.Listen(EventId.AfterHangarInit, Initialize);
        // Only a hidden, prepared page is marked. A page not yet prepared gets ProfileChanged from
        // Initialize, and several reloads while hidden lead to one call on the next showing.
        this.Listen(EventId.ProfileInfoLoadedFromServer, () => m_callProfileChanged |= m_isInitiated && !IsVisible);
        m_wrapper?.OnActiveStateChanged += OnWrapperSwitched;
        Create();
    }

    protected override void OnStarted()
    {
        // Serves a page that starts after the hangar has become ready and so cannot count on
        // AfterHangarInit.
        if (HangarController.Instance is { IsInitialized: true })
            Initialize();
    }

    protected sealed override void OnDestroyed()
    {
        m_wrapper?.OnActiveStateChanged -= OnWrapperSwitched;
        TearDown();
    }

    void Initialize()
    {
        if (m_isInitiated)
            return;
        m_isInitiated = true;
        Init();
        ProfileChanged();
        // OnWrapperSwitched ignores switches made before the page is prepared, so a page already
        // visible gets its Show here.
        if (IsVisible)
            Show();
    }

    void OnWrapperSwitched(bool active)
    {
        if (!m_isInitiated)
            return;
        if (!active)
        {
            Hide();
            return;
        }
        if (m_callProfileChanged)
        {
            m_callProfileChanged = false;
            ProfileChanged();
        }
        Show();
    }
}
