/*
 * Holds the root state of the battle HUD and switches groups of objects as the battle moves on.
 * OnCreated registers the instance, collects fire buttons, finds the widgets and subscribes to
 * events; OnStarted then hides the battle objects until the main tank appears. The statistics
 * table and the exit to the hangar later switch the same lists. The static helpers go through the
 * sole instance and do nothing, or give null or an empty dictionary, while there is none.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The root of the battle's HUD: its camera, gun sight and status bar, and what shows when.</summary>
public sealed class BattleGUI : Component
{
    /// <summary>
    /// Measured between positions in the GUI camera's world, not in metres of the battlefield.
    /// </summary>
    const float SightEasingReach = 200;
    const float SightEasing = 0.1f;

    public List<SceneObject> objectsToHideWhenStatTableAppears = [];
    public SceneObject[] objectsToHideOnExitToHangar = [];
    public SceneObject[] objectsToActivateOnAwake = [];
    public SceneObject[] objectsToDeactivateOnAwake = [];
    public List<FireButtonBase> fireButtons = [];
    public BattleQuestUI? battleQuestUi;
    public Sprite? staticGunsight;
    public ProgressBarSectored? targetLockedBar;
    public Label? lblStatusBar;
    public JoystickManager? m_joystickManager;

    readonly Dictionary<ShellType, FireButtonBase> fireButtonsDict = [];
    SpriteGroup? gunSight2D;

    public static BattleGUI? Instance => Sole<BattleGUI>.Instance;
    public static BattleQuestUI? BattleQuestUi => Instance?.battleQuestUi;
    public static IReadOnlyDictionary<ShellType, FireButtonBase> FireButtons => Instance?.fireButtonsDict ?? [];
    public static bool IsWindowOnScreen => StatTable.OnScreen || BattleSettings.OnScreen;

    public Sprite? StaticGunsight => staticGunsight;
    /// <summary>
    /// Looked up on first use and cached in the backing field.
    /// </summary>
    public UiCamera GuiCamera => field ??= SceneObject.Child("UICamera")!.Require<UiCamera>();

    public static void FireButtonSimulateReloading(ShellType shellType) =>
        FireButtons.GetValueOrDefault(shellType)?.SimulateReloading();

    /// <summary>
    /// Moves the sight far away instead of deactivating it, so showing it again only takes a new
    /// position.
    /// </summary>
    public static void HideGunSight() => Instance?.gunSight2D?.GO.LocalPosition = new(0, -10000, 0);

    public static void ShowGunSightForWorld(Vector3 position, float distance, bool alwaysVisible = false)
    {
        if (Instance?.gunSight2D?.GO is not { } sight || Camera.Main is not { } camera)
            return;
        var seen = camera.WorldToViewport(position);
        // While zoomed, the sight keeps to the middle of the screen vertically and follows the
        // target only sideways.
        var place = Instance.GuiCamera.ViewportToWorld(
            new(seen.X, BattleCamera.Instance is { IsZoomed: true } ? 0.5f : seen.Y),
            1
        );
        // Beyond the reach, or when always visible, the sight jumps to its place. Otherwise each
        // call covers a tenth of the remaining gap: of 100 units it covers 10, then 9 of the 90
        // left.
        var eases = !alwaysVisible && Vector3.Distance(place, sight.Position) <= SightEasingReach;
        sight.Position = eases ? Vector3.Lerp(sight.Position, place, SightEasing) : place;
    }

    public static void SetStatusText(string? text)
    {
        if (Instance?.lblStatusBar is not { } label)
            return;
        // The text is stored even while the statistics table hides the label, so that it can come
        // back when the table closes.
        label.Text = text ?? "";
        label.SceneObject.IsActive = label.Text.Length > 0 && !StatTable.OnScreen;
    }

    protected override void OnCreated()
    {
        Sole<BattleGUI>.Instance = this;
        MiscTools.SetObjectsActivity(objectsToActivateOnAwake, true);
        MiscTools.SetObjectsActivity(objectsToDeactivateOnAwake, false);
        // The zoom button joins the list here so that OnStarted already hides it with the rest.
        if (m_joystickManager?.ZoomButton is { } zoomButton)
            objectsToHideWhenStatTableAppears.Add(zoomButton.SceneObject);
        // Has to be added before the loop below, or the joystick's button would be missing from
        // the dictionary.
        if (m_joystickManager?.FireButton is { } fireButton)
            fireButtons.Add(fireButton);
        // If two buttons share a shell type, the later one replaces the earlier, and the
        // joystick's button comes last.
        foreach (var button in fireButtons)
            fireButtonsDict[button.shellType] = button;

        gunSight2D = new(SceneObject.Child("UICamera/Anchor (MiddleCenter)/GunSight2D"));
        lblStatusBar = GUIController.CheckReferentObject(
            SceneObject,
            "UICamera/Anchor (LowerCenter)/lblStatusBar",
            lblStatusBar
        );
        staticGunsight = GUIController.CheckReferentObject(
            SceneObject,
            "UICamera/Anchor (LowerLeft)/StaticGunsight2D",
            staticGunsight,
            verbose: false
        );

        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.OnExitToHangar, OnExitToHangar);
        this.Listen(EventId.OnStatTableChangeVisibility, OnStatTableChangeVisibility);
        this.Listen(EventId.BattleEnd, HideGunSight);
        this.Listen(EventId.SquadBattleEnd, HideGunSight);
    }

    protected override void OnStarted()
    {
        gunSight2D?.GO.IsActive = false;
        HideGunSight();
        SetStatusText(Localizer.GetText("ConnectionTry"));
        // Undone by OnMainTankAppeared.
        ShowBattleObjects(false);
        KorvixSplashScreen.SetActive(false);
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
    }

    void OnMainTankAppeared()
    {
        ShowBattleObjects(true);
        Dispatcher.Send(EventId.BattleGUIIntialized, new EventInfo_SimpleEvent());
    }

    void OnStatTableChangeVisibility(bool visible)
    {
        MiscTools.SetObjectsActivity(objectsToHideWhenStatTableAppears, !visible);
        // Sets the same text again only to have its visibility worked out anew, which depends on
        // StatTable.OnScreen and not on the argument.
        SetStatusText(lblStatusBar?.Text);
    }

    void OnExitToHangar()
    {
        MiscTools.SetObjectsActivity(objectsToHideOnExitToHangar, false);
        KorvixSplashScreen.SetActive(true);
        KorvixSplashScreen.SetActiveWaitingIndicator(true);
    }

    void ShowBattleObjects(bool shown)
    {
        MiscTools.SetObjectsActivity(objectsToHideWhenStatTableAppears, shown);
        MiscTools.SetObjectsActivity(objectsToHideOnExitToHangar, shown);
    }
}
