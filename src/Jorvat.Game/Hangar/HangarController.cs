// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar;

/// <summary>Runs the hangar scene.</summary>
public sealed class HangarController : Component
{
    public static bool firstHangarEnter = true;

    /// <summary>Raised once a second with the game time stamp.</summary>
    public static event Action<double>? OnTimerTick;

    public static HangarController? Instance { get; private set; }
    public static bool IsHangarReloadRequired { get; set; }
    public bool IsInitialized { get; private set; }
    public UiCamera? GuiCamera { get; set; }

    public void QuitGame(MessageBox.Answer answer)
    {
        if (answer == MessageBox.Answer.Yes)
            GameData.QuitGame();
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnStarted() => StartRoutine(RealStart());

    IEnumerator RealStart()
    {
        yield return Wait.While(() => GUIPager.Instance == null);
        GUIPager.ToMainMenu();
        MenuController.ShowUserInfo();
        CallRepeating(0, 1, () => OnTimerTick?.Invoke(GameData.CurrentTimeStamp));
        KorvixSplashScreen.SetActive(false);
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        CacheManager.ClearOutdatedCache();
        IsInitialized = true;
        firstHangarEnter = IsHangarReloadRequired = false;
        Dispatcher.Send(EventId.AfterHangarInit, new EventInfo_SimpleEvent());
        Dispatcher.Send(EventId.OnReadyToStartWindowsQueue);
    }

    protected override void OnDestroyed() => Instance = null;
}
