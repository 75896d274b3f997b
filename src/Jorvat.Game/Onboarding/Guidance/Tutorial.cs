using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>One step of a hangar tutorial: it builds its parts once, and shows them whenever it is due.</summary>
public abstract partial class Tutorial : Component
{
    protected const int AfterOthers = 4;

    Tutorials index;
    string page = "";
    TutorialHolder holder = null!;
    bool isInitialized;
    bool didPlayVoice;

    protected Tutorial(Tutorials index, TutorialPages page) => SetParams(page, index);

    /// <summary>The tutorial that a purchase accomplished last. It lasts as long as the process.</summary>
    public static int RecentlyFinishedTutorialIndex { get; private set; }

    public virtual bool IsActive => IsDue && IsOnPage;

    protected bool IsDue => ProfileInfo.TutorialIndex == (int)index;
    protected bool IsOnPage => GUIPager.ActivePageName == page;
    protected bool IsRecent => RecentlyFinishedTutorialIndex == (int)index;

    /// <summary>The kinds of panel that make way while the step shows.</summary>
    protected virtual Type[] HiddenPanels => [];

    /// <summary>Spoken the first time the step shows.</summary>
    protected virtual VoiceEventKey? Voice => null;

    public void SetParams(TutorialPages shownOn, Tutorials tutorial)
    {
        page = $"{shownOn}";
        index = tutorial;
    }

    /// <summary>A purchase is made. The step that shows what comes after it knows it by being recent.</summary>
    public static void Accomplish(Tutorials tutorial)
    {
        Note(tutorial);
        RecentlyFinishedTutorialIndex = (int)tutorial;
        ProfileInfo.SaveToServer();
    }

    protected sealed override void OnCreated()
    {
        holder = SceneObject.Require<TutorialHolder>();
        Subscribe();
    }

    protected sealed override void OnStarted()
    {
        if (HangarController.Instance is { IsInitialized: true })
            Init();
        else
            this.Listen(EventId.AfterHangarInit, Init);
    }

    protected virtual void Subscribe()
    {
        RefreshOn(
            AfterOthers,
            EventId.AfterHangarInit,
            EventId.TutorialIndexChanged,
            EventId.PageChanged,
            EventId.ProfileInfoLoadedFromServer,
            EventId.TutorialsInitialized
        );
        this.Listen(EventId.CamouflageBought, OnCamoBought);
        this.Listen(EventId.ModuleReceived, OnModuleReceived);
        this.Listen(EventId.VehicleBought, OnVehicleBought);
    }

    protected void RefreshOn(int priority, params ReadOnlySpan<EventId> events)
    {
        foreach (var id in events)
            this.Listen(id, Refresh, priority);
    }

    protected virtual void Init()
    {
        if (isInitialized)
            return;
        SceneObject.Name = GetType().Name;
        InstantiateTutorialParts();
        SetCameraToAnchors();
        isInitialized = true;
        Refresh();
    }

    protected void Refresh()
    {
        if (isInitialized)
            StartRoutine(RefreshingRoutine());
    }

    protected void CloseTutorial()
    {
        if (!IsDue)
            return;
        TutorialsController.Instance?.tutorialGroups.GetValueOrDefault(index)?.Destroy();
        SceneObject.Destroy();
        Note(index);

        // Both carry the tutorial that comes next, not the one that was closed.
        var next = ProfileInfo.TutorialIndex;
        SignalManager.Bus.TryFire(new HangarTutorialStepCompletedSignal(next));
        Dispatcher.Send(EventId.TutorialIndexChanged, next);
        ProfileInfo.SaveToServer();
    }

    /// <summary>Every purchase of its kind accomplishes a tutorial; only the first completes it.</summary>
    static void Note(Tutorials tutorial)
    {
        var isNew = !ProfileInfo.accomplishedTutorials[tutorial];
        ProfileInfo.accomplishedTutorials[tutorial] = true;
        if (isNew)
            Dispatcher.Send(EventId.TutorialCompleted, tutorial);
    }

    static void OnModuleReceived() => Accomplish(Tutorials.vehicleUpgrade);

    static void OnCamoBought() => Accomplish(Tutorials.buyCamouflage);

    static void OnVehicleBought() => Accomplish(Tutorials.buyVehicle);

    IEnumerator RefreshingRoutine()
    {
        var shown = holder.Wrapper.IsActive = IsActive;
        if (HiddenPanels is [_, ..] panels)
        {
            ChangeElementStateRequestInfo request = new(this, panels.ToHashSet(), state: !shown);
            Dispatcher.Send(EventId.ChangeElementStateRequest, new PanelRequest(request));
        }

        // A waiting window may yet take the page's place in this frame.
        yield return Wait.EndOfFrame;
        if (didPlayVoice || Voice is not { } line || !IsActive)
            yield break;
        didPlayVoice = true;
        Dispatcher.Send(EventId.VoiceRequired, line);
    }
}
