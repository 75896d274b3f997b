/*
 * Runs the hangar camera as a state machine: OnFrame lets the current state move the rig, while
 * page changes, module clicks and states that have finished pick the next one through SetState.
 * OnCreated records the orbit's centre and pitch once, so that the flight back has a fixed goal;
 * the saved depths and the near limit follow the vehicle on display. A module can be approached
 * only after FindCamLookPoints has filled in a look point for every type.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;
using ModuleType = Jorvat.Game.Data.TankModuleInfos.ModuleType;

namespace Jorvat.Game.Hangar;

/// <summary>The hangar's camera rig: its own object is the orbit's centre, and the camera is a child at a negative depth.</summary>
public sealed partial class HangarCameraController : Component
{
    public required Camera cam;

    /// <summary>Pages, by object name, on which the player cannot move the camera.</summary>
    public List<SceneObject> nonCamRotationWindows = [];

    /// <summary>The far limit of the depth.</summary>
    public float minCameraZoomZ = -14;

    /// <summary>The near limit of the depth; follows the vehicle on display.</summary>
    public float maxCameraZoomZ = -8;
    /// <summary>
    /// Extra clearance beyond the vehicle's tip, which HangarVehiclesSwitcher adds when it measures
    /// the distance.
    /// </summary>
    public float camOffset = 1;
    /// <summary>
    /// Compared with degrees, with depths and, in the approach to a module, with a squared
    /// distance, where 0.01 allows 0.1 units.
    /// </summary>
    public float approximationTolerance = 0.01f;
    public float maxDegreesDelta = 40;
    public float maxDistanceDelta = 5;
    public float minCamApproachTime = 1;
    public float maxCamApproachTime = 3;
    public float backToOrbitApproachTime = 2;

    /// <summary>Stretches the viewing distances of the modules to suit the camera's lens.</summary>
    public float moduleDistanceScale = 1;

    readonly Dictionary<ModuleType, CamLookPoint> camLookPoints = [];
    readonly HangarCamState idle,
        idleWithoutControl,
        approachingModule,
        movingBack;
    /// <summary>
    /// OrbitDepth takes the farther of these two saved depths: -8 and -10 give -10.
    /// </summary>
    float camInitialZ;
    float camInitialZForIdle;

    public HangarCameraController()
    {
        // Assigned directly, so the first state starts without a call of its OnStateChange.
        CurrentCamState = idle = new HangarCamIdleState(this);
        idleWithoutControl = new HangarCamIdleWithoutControlState(this);
        approachingModule = new HangarCamModuleApproachingState(this);
        ShowingModule = new HangarCamShowingModuleState(this);
        movingBack = new HangarCamMovingBackState(this);
    }

    public static HangarCameraController? Instance => Sole<HangarCameraController>.Instance;
    public static float CamOffset => Instance?.camOffset ?? 0;

    public HangarCamState CurrentCamState { get; private set; }
    public Vector3 OrbitCentre { get; private set; }
    public float OrbitPitch { get; private set; }

    /// <summary>The depth to return to, which is never nearer than the vehicle allows.</summary>
    public float OrbitDepth => MathF.Min(camInitialZForIdle, camInitialZ);

    public float Depth
    {
        get => cam.SceneObject.LocalPosition.Z;
        set => cam.SceneObject.LocalPosition = cam.SceneObject.LocalPosition with { Z = value };
    }

    internal HangarCamState ShowingModule { get; }
    internal CamLookPoint? LookPointInView =>
        ModuleShop.Instance?.ModuleInView is { } module ? camLookPoints.GetValueOrDefault(module.type) : null;

    /// <summary>
    /// False while even one type lacks a look point, which blocks the approach for the other types
    /// too.
    /// </summary>
    bool IsCamLookPointsFound => camLookPoints.Count == TankModules.Types.Count;
    bool IsAtModule => CurrentCamState == approachingModule || CurrentCamState == ShowingModule;
    bool CanMoveOnTouch => !nonCamRotationWindows.Exists(page => page.Name == GUIPager.ActivePageName);
    static float? MinDistance => HangarVehiclesSwitcher.HangarVehicleCamParams?.MinDistanceToVehicle;

    public void SetState(HangarCamState state)
    {
        // The flight back cannot be replaced until it has reached the orbit, except by an approach
        // to a module. A refused request is dropped, not queued.
        if (!CurrentCamState.CanChangeState && state != approachingModule)
            return;
        CurrentCamState = state;
        state.OnStateChange();
    }

    public void OnModuleClicked()
    {
        if (ModuleShop.Instance?.ModuleInView is not null && IsCamLookPointsFound)
            SetState(approachingModule);
    }

    public void FindCamLookPoints()
    {
        // Emptied before the check, so that the previous model's points do not linger when there
        // are no camera parameters.
        camLookPoints.Clear();
        if (HangarVehiclesSwitcher.HangarVehicleCamParams is not { } model)
            return;
        foreach (var type in TankModules.Types)
        {
            if (model.CameraLookPoints is { } authored)
                camLookPoints[type] = authored.Of(type);
            else if (model.SceneObject.Child($"CamLookPoints/{type}/pivot") is { } pivot)
                camLookPoints[type] = new CamLookPoint(pivot.Parent!, pivot);
        }
    }

    internal void Idle() => SetState(CanMoveOnTouch ? idle : idleWithoutControl);

    protected override void OnCreated()
    {
        Sole<HangarCameraController>.Instance = this;
        cam.SceneObject.LookAt(SceneObject.Position);
        OrbitCentre = SceneObject.Position;
        OrbitPitch = SceneObject.Angles.X;
        camInitialZForIdle = Depth;
        this.Listen(EventId.HangarVehicleGeometryLoaded, OnGeometryLoaded);
        this.Listen(EventId.VehicleInstalled, SaveCamInitialZPos);
        this.Listen(EventId.AfterHangarInit, OnHangarInit);
        GUIPager.OnPageChange += OnPageChange;
    }

    protected override void OnFrame()
    {
        if (!AcceptBox.IsShown)
            CurrentCamState.Move();
    }

    /// <summary>
    /// The static event would otherwise keep calling the destroyed rig.
    /// </summary>
    protected override void OnDestroyed() => GUIPager.OnPageChange -= OnPageChange;

    void OnHangarInit()
    {
        SaveCamInitialZPos();
        idleRotationSpeed = defaultRotationSpeed;
        Mouse.IsLocked = false;
    }

    /// <summary>
    /// A distance of 9 is saved as depth -9; with none, or with zero, the present depth is saved.
    /// </summary>
    void SaveCamInitialZPos() => camInitialZ = MinDistance is > 0 and float distance ? -distance : Depth;

    void OnGeometryLoaded()
    {
        if (MinDistance is not { } distance)
            return;
        maxCameraZoomZ = -distance;
        // Pushes a camera that is now too near out to the new limit: with a distance of 10, a
        // depth of -8 becomes -10, while -12 stays.
        Depth = MathF.Min(Depth, maxCameraZoomZ);
        // During the flight back the depth is only a point on the way and must not become the
        // resting depth.
        if (CurrentCamState != movingBack)
            camInitialZForIdle = Depth;
    }

    void OnPageChange(string? from, string to)
    {
        // These moves leave the camera as it is. They have to be sorted out first, because the
        // next condition would otherwise catch them and start the flight back.
        if (
            (from == ModuleShop.PageName && to != GUIPager.MainMenu)
            || (from == Settings.PageName && to == ModuleShop.PageName)
        )
            return;
        if (from is ModuleShop.PageName or Settings.PageName || (IsAtModule && to == GUIPager.MainMenu))
        {
            SetState(movingBack);
            return;
        }
        if (IsAtModule)
            return;

        Idle();
        if (!IsCamLookPointsFound)
            return;
        if (to is VehicleShop.PageName or Settings.PageName || (to == ModuleShop.PageName && from == GUIPager.MainMenu))
            SaveCamInitialZPos();
        // Comes after the save above, which may read the present depth and needs it before the
        // approach changes it.
        if (to == ModuleShop.PageName)
            SetState(approachingModule);
        if (from == VehicleShop.PageName && MinDistance is { } distance)
            maxCameraZoomZ = -distance;
    }
}
