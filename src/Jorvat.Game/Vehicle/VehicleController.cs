using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Vehicle;

/// <summary>
/// One vehicle in battle. Its owner (the player's client, or the master for a bot) drives it, applies damage and
/// effects and publishes the outcome; every other client shows a copy.
/// </summary>
public abstract partial class VehicleController : NetworkComponent, IStateStream
{
    /// <summary>The model's id in the catalogue.</summary>
    public int id;

    /// <summary>Stands in for the catalogue's group when the model is not listed.</summary>
    public int tankGroup;
    public string terrainHitTemplatePath = "";
    public string hitTemplatePath = "";
    public string explosionTemplatePath = "";
    public string shotTemplatePath = "";
    public string shellTemplatePath = "";
    public SceneObject? lookPoint;
    public SceneObject? cameraEndPoint;
    public SceneObject? forCam;
    public List<SceneObject> shootEffectPoints = [];
    public AudioClip? engineSound;
    public AudioClip? turretRotationSound;
    public AudioClip? shotSound;
    public AudioClip? blowSound;
    public AudioClip? explosionSound;
    public AudioClip? respawnSound;
    public ClipPlayer? shootAnimation;
    public Vector3 centerOfMass;

    /// <summary>The fire button fires while it is held, not once for each press.</summary>
    public bool continuousFire;
    public float correctTurretAngle;

    /// <summary>Times the speed parameter: the turret's degrees per second.</summary>
    public float turretRotationSpeedQualifier = 0.03f;

    /// <summary>Times <see cref="maxSpeed"/>: the hull's radians per second.</summary>
    public float rotationSpeedQualifier = 1.2f;

    /// <summary>Units per second.</summary>
    public float maxSpeed = 5;

    /// <summary>Holds every combat parameter.</summary>
    public TankData data = new();
    public VehicleInfo? vehicleInfo;
    public PlayerStat statistics = new();
    public AimingController aimingController = null!;
    public TurretController turretController = null!;
    public GunShellInfo primaryShellInfo = GunShellInfo.UsualShell;
    public GunShellInfo secondaryShellInfo = GunShellInfo.UsualShell;
    public Body rb = null!;
    public TankIndicator? indicator;

    /// <summary>The network time at which a bot leaves the battle.</summary>
    public double kickBotAt;

    float inactivityTime;

    public bool IsMine => HasView && View.IsMine;
    public bool IsBot => HasView && View.IsRoomObject;

    /// <summary>It is the local player's own vehicle.</summary>
    public bool IsMain => !IsBot && (Multiplayer.IsReady && IsMine || data.playerId == BattleController.MyPlayerId);
    public int OwnerId => IsBot ? View.Owner.ActorNumber : data.playerId;
    public bool IsMainsFriend =>
        !IsMain && BattleController.MyVehicle is { } main && StaticContainer.AreFriends(main, this);
    public string PlayerName => data.playerName;
    public int VehicleGroup => vehicleInfo?.vehicleGroup ?? tankGroup;
    public bool DoubleExperience { get; private set; }
    public virtual bool IsCrashing => false;
    public virtual BotAI? BotAI => null;

    /// <summary>Restarts the time after which an idle player is sent back to the hangar.</summary>
    public void MarkActivity() => inactivityTime = 0;

    /// <summary>Drives the owned vehicle for one physics step.</summary>
    public abstract void MovePlayer();

    protected override void OnFrame()
    {
        if (!HasJoined || TimesOut())
            return;

        if (!IsMine)
            MoveClone();
        else if (IsAvailable)
        {
            aimingController.Aiming();
            UpdateEffects();
        }

        if (!IsAvailable)
            return;
        turretController.FullRealoadingUpdate();
        if (IsMain)
            ObeyGunner();
    }

    /// <summary>True when the own battle has just been ended for inactivity.</summary>
    bool TimesOut()
    {
        if (App.IsDevelopmentBuild || ProfileInfo.IsBattleTutorial)
            return false;
        if ((inactivityTime += Time.Delta) <= GameData.maxInactivityTime)
            return false;

        MarkActivity();
        if (IsMine)
            BattleController.EndBattle(BattleController.EndBattleCause.Inactivity);
        else if (Multiplayer.IsMaster)
            Multiplayer.Kick(View.Owner);
        return IsMine;
    }
}
