/*
 * Drives the battle camera through its states: resting at the start, regular, zoomed and off.
 * OnLateFrame passes each frame to the current CameraState, which calls back the motion methods
 * that a subclass such as GroundCamera supplies. Battle events feed it: Initialize takes the own
 * vehicle and chooses who steers the regular view, and OnBattleEnd shuts the camera off.
 * CheckObstacles leaves its result in camLocalPos, as a goal for the subclass to ease the camera
 * towards.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>
/// The camera of a battle. Its object is the rig, a pivot over the followed vehicle; the rig carries the crane, and
/// the crane the camera.
/// </summary>
public abstract partial class BattleCamera : Component
{
    const int AfterOthers = 4;
    const int BeforeOthers = 2;

    public required SceneObject lookPoint;
    public required SceneObject crane;
    public float sphereCastRadius = 0.3f;

    /// <summary>How far the camera stays in front of an obstacle.</summary>
    public float correctCamDistance = 1;
    public float obstaclesAvoidanceSmoothTime = 0.1f;

    protected Vector3 camLocalPos;
    /// <summary>
    /// The layers that can hold the camera off; a subclass fills it, as GroundCamera does when the
    /// vehicle switches.
    /// </summary>
    protected int cameraCollisionMask;

    readonly CameraState startState,
        zoomedState,
        offState;
    /// <summary>
    /// The state that ZoomOut returns to. Initialize replaces it with a MouseControlledState when
    /// the mouse steers.
    /// </summary>
    CameraState regularState;
    CameraState? currentState;
    Vector3 defaultCameraLocalPos;

    protected BattleCamera()
    {
        (startState, zoomedState, offState) = (new StartState(this), new ZoomedState(this), new OffState(this));
        regularState = new RegularControlledState(this);
    }

    public static BattleCamera? Instance => Sole<BattleCamera>.Instance;

    public required Camera Cam { get; init; }

    protected SceneObject Rig => SceneObject;
    protected SceneObject Eye => Cam.SceneObject;

    /// <summary>No state stands for the regular one. Nothing leads out of the off state.</summary>
    public void SetState(CameraState? state)
    {
        state ??= regularState;
        if (state == currentState || currentState == offState)
            return;
        // Must be set before the state is told: RegularControlledState answers with ZoomOut, which
        // calls SetState again and has to find this state already current, or the two would call
        // each other without end.
        currentState = state;
        state.OnStateChanged();
    }

    /// <summary>Where on the crane the camera sits while nothing is in the way.</summary>
    public void SetCamDefaultPosition(Vector3 position) => Eye.LocalPosition = defaultCameraLocalPos = position;

    public virtual void ReturnToStart()
    {
        // Without an initial place the rig stays where it is, while the crane, the camera and the
        // field of view are still reset.
        if (Map.CameraInitialPlace is { } place)
            Rig.Place(place.Position, place.Rotation);
        Cam.Subject = [];
        crane.LocalRotation = Quaternion.Identity;
        Eye.LocalPosition = Vector3.Zero;
        Eye.LocalRotation = Quaternion.Identity;
        ResetFOV();
    }

    public abstract void OnChangeToMouseControlledState();

    /// <summary>
    /// MouseControlledState and RegularControlledState run this before their own motion;
    /// ZoomedState does not use it.
    /// </summary>
    public abstract void CommonMotion();

    public abstract void CamRegularMotion();

    public abstract void ZoomMotion();

    public abstract void MouseControlledMotion();

    protected override void OnCreated()
    {
        Sole<BattleCamera>.Instance = this;
        IsMouseControlled = ControlSettings.IsMouseControlled;
        windows = new(this);
        DropCostlyEffects();
        this.Listen(EventId.MainTankAppeared, Initialize, BeforeOthers);
        this.Listen(EventId.MainTankAppeared, SwitchToMyVehicle, AfterOthers);
        this.Listen(EventId.MyTankRespawned, SwitchToMyVehicle, AfterOthers);
        this.Listen(EventId.TankLeftTheGame, OnVehicleLeft);
        this.Listen<Kill>(EventId.TankKilled, OnVehicleKilled);
        this.Listen<Aim>(EventId.TargetAimed, OnTargetAimed);
        this.Listen(EventId.BattleEnd, OnBattleEnd);
        this.Listen(EventId.SquadBattleEnd, OnBattleEnd);
    }

    protected override void OnStarted()
    {
        // A state entered before the start is kept, so the camera is not carried back to the map's
        // place.
        if (currentState is null)
            RestAtStart();
    }

    protected override void OnLateFrame()
    {
        // The motions use the vehicle without checking it for null, so they must not run without
        // one.
        if (VehicleInView != null)
            currentState?.CameraMotion();
    }

    /// <summary>
    /// The event is static and would otherwise keep hold of this camera. Removing a handler that
    /// was never added does nothing, so this also suits a camera without mouse control.
    /// </summary>
    protected override void OnDestroyed() => InputMapping.SourcesUpdating -= BindingInputUpdateHandler;

    protected virtual void Initialize(EventId id, EventInfo? info)
    {
        VehicleInView = myVehicle = BattleController.MyVehicle;
        // The check of the type keeps a second MainTankAppeared from subscribing the handler
        // twice.
        if (IsMouseControlled && regularState is not MouseControlledState)
        {
            InputMapping.SourcesUpdating += BindingInputUpdateHandler;
            regularState = new MouseControlledState(this);
        }
        ResetFOV();
        if (MapParticles.Instance?.CameraParticles is not { } particles)
            return;
        foreach (var template in particles)
            template.Draft().Spawn(Rig);
        if (Map.Instance != null)
            Cam.FarPlane = Map.Instance.CameraClippingDistance;
    }

    protected virtual void OnBattleEnd(EventId id, EventInfo? info)
    {
        InputMapping.SourcesUpdating -= BindingInputUpdateHandler;
        // Comes before ZoomOut: once the camera is off, SetState refuses the regular state that
        // ZoomOut asks for, and ZoomOut only shows the vehicle again and reports the end of the
        // zoom.
        SetState(offState);
        ReturnToStart();
        StopAllRoutines();
        ZoomOut();
    }

    /// <summary>Works out how far back on the crane the camera can sit without something hiding the vehicle.</summary>
    protected void CheckObstacles()
    {
        camLocalPos = defaultCameraLocalPos;
        // Only Z changes, so the camera keeps its height and side on the crane. With an unscaled
        // crane at the rig, a default of (0, 0, -10) and a hit 6 straight behind, the point moves
        // 1 towards the rig and Z becomes -5.
        if (IsHeldOff(cameraCollisionMask, out var hit))
            camLocalPos.Z = crane.ToLocalPoint(Vectors.MoveTowards(hit.Point, Rig.Position, correctCamDistance)).Z;
    }

    /// <summary>Behind what the camera passes through, other layers still hold it off: a house may stand before a hill.</summary>
    bool IsHeldOff(int mask, out CastHit hit)
    {
        var reach = defaultCameraLocalPos.Length();
        var backwards = crane.ToWorldDirection(defaultCameraLocalPos).Normalized();
        // An ignored hit drops its whole layer and casts again from the rig. With layers 8 and 9
        // in the mask, 768, an ignored hit on layer 8 leaves 512. Each retry has one layer fewer,
        // so the recursion ends.
        return Casts.Sphere(Rig.Position, sphereCastRadius, backwards, out hit, reach, mask, triggers: false)
            && (
                !hit.SceneObject.CompareTag(Tag.Key.IgnoreCameraCollision)
                || IsHeldOff(mask & ~(1 << hit.SceneObject.Layer), out hit)
            );
    }

    void RestAtStart()
    {
        ReturnToStart();
        SetState(startState);
    }

    void DropCostlyEffects()
    {
        // The limits add up: level 3 loses ambient occlusion and colour curves, level 2 also the
        // sun shafts, and level 4 keeps all three.
        if (GraphicsQuality.Level <= 3)
            Cam.AmbientOcclusion = Cam.ColorCurves = false;
        if (GraphicsQuality.Level <= 2)
            Cam.SunShafts = false;
    }
}
