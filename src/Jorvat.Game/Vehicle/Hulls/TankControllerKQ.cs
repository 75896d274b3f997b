/*
 * Sets up a tank's parts at spawn and handles its shots, marks, sight and sounds. A shot travels
 * as a signal: StartBurst sends it to all, and OnStartBurstFire fires the turret on the copies of
 * that tank. The driving half of the class shares the axes, the state dispatcher and the
 * transmission with this one.
 */
using Jorvat.Game.Hud;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Vehicle;

/// <summary>The tank of a player: it drives, leaves marks, announces its shots and replays those of its owner.</summary>
public partial class TankControllerKQ : TankController
{
    const float BlastVolume = 1.2f;

    /// <summary>The fixed sight shows where the barrel points at this distance.</summary>
    const float SightDistance = 2000;

    public AudioClip? idleSound;
    public AudioClip? trackSound;
    public AudioClip? collisionSound;
    public AudioClip? rotationSound;
    public AudioClip? accelerationSound;
    public AudioClip? reloadingSound;
    public AudioClip? reverseSound;

    readonly VehicleStateDispatcher stateDispatcher = new();
    SuspensionController? suspensionController;
    /// <summary>
    /// Null for a hull without one. Its presence also inverts the steering in reverse.
    /// </summary>
    TransmissionControllerKQ? transmissionController;
    SkidmarksPoint[] skidmarkPoints = [];

    /// <summary>
    /// Looked up once and then kept. The model must have a child at this path, since callers use
    /// the result without a null check.
    /// </summary>
    public override SceneObject Turret => field ??= SceneObject.Child("Body/Turret")!;
    public override SceneObject ShotPoint => field ??= SceneObject.Child("Body/Turret/ShotPoint")!;
    public override SceneObject CannonEnd => field ??= SceneObject.Child("Body/Turret/CannonEnd")!;
    protected override AudioClip? CollisionSound => collisionSound;

    public override void StartBurst() =>
        Dispatcher.Send(
            EventId.StartBurstFire,
            new Shot(data.playerId, primaryShellInfo.type),
            Dispatcher.EventTargetType.ToAll
        );

    public override void Respawn(Vector3 position, Quaternion rotation, bool restoreLife, bool firstTime)
    {
        base.Respawn(position, rotation, restoreLife, firstTime);
        // Throttle and steering from the last life must not carry over. Without the new
        // lastRotation, a copy would read the jump to the spawn heading as a spin: a quarter turn
        // within a single physics step.
        xAxisAcceleration = yAxisAcceleration = 0;
        lastRotation = rotation;
    }

    protected override void OnSpawned()
    {
        suspensionController = SceneObject.Get<SuspensionController>();
        transmissionController = SceneObject.Get<TransmissionControllerKQ>();
        skidmarkPoints = SceneObject.GetAllBelow<SkidmarksPoint>();
        stateDispatcher.Init(this);
        base.OnSpawned();
        // A tank that has not joined gets its parts but no physics settings, shot animation or
        // signal handlers.
        if (!HasJoined)
            return;

        rb.IsInterpolated = true;
        rb.CenterOfMass = centerOfMass;
        turretController.SetAnimation(SceneObject.Get<ClipPlayer>());
        this.Listen<Shot>(EventId.StartBurstFire, OnStartBurstFire);
        this.Listen<Hit>(EventId.ShellHit, OnShellHit);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (HasJoined && IsMain)
            LeaveSkidMarks();
    }

    protected override void OnLateFrame()
    {
        if (HasJoined && IsMain)
            PlaceStaticGunsight();
    }

    protected override void OnCollisionEntered(Collision collision)
    {
        base.OnCollisionEntered(collision);
        suspensionController?.CheckGroundContacts(collision);
    }

    protected override TurretController GetTurret(VehicleController vehicle, ClipPlayer? shootAnimation) =>
        new TurretTankKQController(vehicle, shootAnimation);

    protected override void PlayExplosionSound() =>
        AudioDispatcher.PlayClipAtPosition(explosionSound, HeardFrom().Position, BlastVolume);

    protected override void SetEngineAudio() { }

    protected override void SetEngineNoise(float load) { }

    void PlaceStaticGunsight()
    {
        // If the HUD, its camera or the main camera is absent, the sight stays where it was.
        if (
            BattleGUI.Instance is not { StaticGunsight.SceneObject: { } sight, GuiCamera: { } camera2d }
            || Camera.Main is not { } eye
        )
            return;
        // Viewport coordinates are fractions of the screen, so a point seen by the main camera can
        // be handed to the HUD camera. The sight keeps its own depth.
        var onScreen = eye.WorldToViewport(Turret.Position + Turret.Forward * SightDistance);
        sight.Position = camera2d.ViewportToWorld(onScreen.XY(), sight.Position.Z);
    }

    void LeaveSkidMarks()
    {
        // IsMoving goes by the speed and turn asked for, so a tank that pushes against a wall
        // still counts as moving.
        if (!IsMoving)
            return;
        foreach (var point in skidmarkPoints)
        {
            // Each point is judged alone: one that loses the ground ends its mark while the others
            // go on.
            if (point.CheckGroundContact())
                point.Draw();
            else
                point.Chop();
        }
    }

    void OnStartBurstFire(Shot shot)
    {
        // Every tank hears every shot, so the id picks the gunner's. The owner is left out because
        // the signal came from its own StartBurst.
        if (shot.Gunner == data.playerId && !IsMine && (IsMain || Settings.graphicsLevel > 0))
            turretController.PrimaryFire();
    }

    void OnShellHit(Hit hit)
    {
        // The place is local to the victim's hull, so the sound comes from where that hull stands
        // on this client.
        if (hit.Victim == data.playerId)
            AudioDispatcher.PlayClipAtPosition(blowSound, SceneObject.ToWorldPoint(hit.Place), BlastVolume);
    }
}
