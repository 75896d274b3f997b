/*
 * Shows and hides the waiting picture, its two labels and the waiting indicator through static
 * methods that act on the one Instance. OnCreated registers that instance, so calls made before it
 * find none: SetActive and SetActiveWaitingIndicator then log an error, while the others do
 * nothing. The picture and the indicator are switched independently of each other.
 */
namespace Jorvat.Game.Ui;

/// <summary>The full-screen picture shown while the game waits, with its waiting indicator. It outlives scenes.</summary>
public sealed class KorvixSplashScreen : Component
{
    public required SceneObject wrapper;
    public required Sprite splash;
    public required Label lblLoading;
    public required Label lblSplashAdvice;
    public required Texture defaultSplash;
    public required Template debugPanelTemplate;
    public required SceneObject anchorMiddleCenter;
    public required SceneObject waitingIndicatorParent;
    public WaitingIndicatorBase? waitingIndicator;

    public static KorvixSplashScreen? Instance => Sole<KorvixSplashScreen>.Instance;
    public static bool IsShowed => Instance != null && Instance.wrapper.IsActive;

    public static void SetActive(bool visible, bool showLabels = true, string texturePath = "")
    {
        if (Instance == null)
        {
            Log.Error("SplashScreen.Instance == null!");
            return;
        }
        // A second show keeps the picture and advice already there, even if it names another
        // texture; hide first to change them. Hiding is not held back.
        if (visible && IsShowed)
            return;
        Instance.wrapper.IsActive = visible;
        // Hiding empties the labels whatever showLabels says, as false && true is false.
        SetLabelsVisibility(visible && showLabels);
        if (visible)
            Instance.splash.Texture =
                texturePath.Length == 0 ? Instance.defaultSplash : Resources.Load<Texture>(texturePath);
    }

    public static void SetLabelsVisibility(bool visible)
    {
        if (Instance == null)
            return;
        Instance.lblLoading.Text = visible ? Localizer.GetText("lblDownloading") : "";
        // A new advice is drawn on each call with visible set.
        Instance.lblSplashAdvice.Text = visible ? AdviceManager.GetRandomAdvice() : "";
    }

    public static void SetActiveWaitingIndicator(
        bool visible,
        SceneObject? parent = null,
        Vector3? localPosition = null
    )
    {
        if (Instance == null)
            Log.Error("SetActiveWaitingIndicator(). Instance == null!!!");
        else if (Instance.waitingIndicator == null)
            Log.Error("SetActiveWaitingIndicator(). Instance.waitingIndicator == null!!!");
        else if (visible)
            Instance.waitingIndicator.Show(parent, localPosition);
        else
            Instance.waitingIndicator.Hide();
    }

    public static void InstantiateDebugPanel()
    {
        if (Instance != null && DebugPanel.Instance == null && DT.useDebugPanelForLogging)
            Instance.debugPanelTemplate.Instantiate(Instance.anchorMiddleCenter);
    }

    protected override void OnCreated()
    {
        // A scene that brings its own copy meets the persistent first one here. The copy destroys
        // its whole object and returns before it can replace Instance.
        if (Instance != null)
        {
            SceneObject.Destroy();
            return;
        }
        Sole<KorvixSplashScreen>.Instance = this;
        SceneObject.IsPersistent = true;
        lblSplashAdvice.Color = Color.White;
    }
}
