using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Presentation;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>Runs the loading scene, through which every change of scene passes; its first visit is the game's start.</summary>
public sealed class Loading : Component
{
    public const string SceneName = "LoadingScene";
    public const string ADVICE_RESOURCES_PATH = "Other";

    /// <summary>The attribution service finds its listener by this name.</summary>
    public const string AttributionObjectName = "AttributionTrackerCallbacks";

    const float SaveCheckInterval = 3;

    /// <summary>Seconds in which the old scene's memory is given back before the new one takes its own.</summary>
    const float ReleasePause = 3;

    static string? target;
    static string? lastLoaded;

    public required Template musicBox;
    public required Template attributionCallbacks;

    /// <summary>The first scene of the run is known, and there are seconds in which a host can prepare for it.</summary>
    public static event Action? FirstPauseBegan;

    /// <summary>The last scene that was asked for by name.</summary>
    public static string? PreviousScene { get; set; }

    public static void loadScene(string scene)
    {
        target = PreviousScene = scene;
        gotoLoadingScene();
    }

    /// <summary>Leads on to the hangar, unless another scene has been asked for.</summary>
    public static void gotoLoadingScene() => Stage.Load(SceneName);

    // Before anything starts: the server chooser may hide the overlay again in the very first frame.
    protected override void OnCreated() => ShowSplash();

    protected override void OnStarted()
    {
        Manager.Instance.OnServersCheck().Forget();
        GameData.Init();
        if (MusicBox.Instance == null)
            musicBox.Instantiate();
        HelpTools.SaveNativeResolution();
        if (Stage.Find(AttributionObjectName) == null)
            attributionCallbacks.Instantiate().Name = AttributionObjectName;
        // On a desktop the window's mode is the player's choice.
        if (App.Device.Kind != DeviceKind.Desktop)
            Screen.IsFullScreen = true;
        StartRoutine(StartAndLoad());
    }

    static void ShowSplash()
    {
        var splash = KorvixSplashScreen.Instance!;
        if (splash.waitingIndicator == null)
            splash.waitingIndicator = Resources
                .Instantiate(EditionResource("WaitingIndicator"), splash.waitingIndicatorParent)
                .Require<WaitingIndicatorBase>();
        if (AdviceManager.Instance == null)
            Resources.Instantiate(EditionResource("Advices"));
        var isStart = HangarController.firstHangarEnter;
        KorvixSplashScreen.SetActive(!isStart || SettingsStore.Has(ServerChooser.PREFS_KEY), showLabels: !isStart);
        KorvixSplashScreen.SetActiveWaitingIndicator(true, null, Vector3.Zero);
    }

    static string EditionResource(string name) =>
        $"{GameManager.CurrentResourcesFolder}/{ADVICE_RESOURCES_PATH}/{name}{GameData.InterfaceShortName.ToUpperInvariant()}";

    static IEnumerator StartAndLoad()
    {
        yield return Wait.Until(() => Localizer.Loaded);
        yield return null;
        if (!HangarController.firstHangarEnter)
        {
            yield return LoadScene();
            yield break;
        }
        yield return Wait.Until(() => GameData.ServerDataReceived);
        yield return ProfileInfo.ImportantUpdate ? LoadScene() : FetchProfileAndLoad();
    }

    /// <summary>The backend answers the first save of a run with the profile it has stored.</summary>
    static IEnumerator FetchProfileAndLoad()
    {
        bool? saved = null;
        ProfileInfo.SaveToServer((_, success) => saved = success);
        while (saved is null)
            yield return Wait.Seconds(SaveCheckInterval);
        if (saved == false)
        {
            GameData.CriticalError(GameData.ServerDataErrorText);
            yield break;
        }
        ProfileInfo.launchesCount++;
        yield return UnsentEvents.Deliver();
        yield return LoadScene();
    }

    static IEnumerator LoadScene()
    {
        yield return Resources.ReleaseUnused();
        App.Host.ReclaimMemory();
        if (lastLoaded is null)
            FirstPauseBegan?.Invoke();
        yield return Wait.Seconds(ReleasePause);
        // The hangar saves the profile as it starts, which is refused while a battle is open.
        var reports = Manager.BattleServer;
        yield return Wait.While(() => reports.IsWaitingForBattleStart || reports.IsWaitingForBattleEnd);

        var scene = target ?? GameData.HangarSceneName;
        if (scene != lastLoaded)
        {
            var arrived = false;
            yield return AssetBundleManager.DownloadAssetBundleAsync(BundleOf(scene), complete => arrived = complete);
            if (!arrived)
            {
                GameData.CriticalError(Localizer.GetText("ContentDamaged"));
                yield break;
            }
            if (lastLoaded is not null)
                AssetBundleManager.Unload(BundleOf(lastLoaded), allObjects: false);
        }
        // A message box may have taken the splash away, and the next scene must not be pressed while it is being built.
        KorvixSplashScreen.SetActive(true);
        Stage.Load(scene);
        lastLoaded = scene;
        target = null;
    }

    static string BundleOf(string scene) => AssetBundleManager.EditionBundle(scene.ToLowerInvariant());
}
