namespace Jorvat.Game.Vehicle;

/// <summary>A vehicle's turret: it turns, keeps a weapon for each kind of shell and launches the shells.</summary>
public abstract partial class TurretController
{
    const ShellType DEFAULT_SHELL_TYPE = ShellType.Usual;

    public readonly Dictionary<ShellType, Weapon> weapons = [];

    protected readonly VehicleController vehicle;
    protected readonly SceneObject turret;
    ClipPlayer? shootAnimation;

    protected TurretController(VehicleController vehicle, ClipPlayer? shootAnimation)
    {
        this.vehicle = vehicle;
        this.shootAnimation = shootAnimation;
        turret = vehicle.Turret;
        vehicle.aimingController.ResetTarget();
        foreach (var shellType in (ShellType[])[ShellType.Usual, ShellType.Missile_SACLOS, ShellType.IRCM])
            weapons[shellType] = new Weapon(vehicle, shellType);
        ReloadAtOnce();
        MaxShootAngleCos = MathF.Cos(vehicle.MaxShootAngle * Maths.ToRadians);
        SetUpAutoAiming();
    }

    public virtual ShellType DefaultShellType => DEFAULT_SHELL_TYPE;
    public virtual float WeaponReloadingProgress => weapons[DefaultShellType].ReloadingProgress;
    public float MaxShootAngleCos { get; private set; }
    public bool TargetAimed => vehicle.TargetAimed;
    public int VictimId { get; private set; } = Shell.NoVictim;

    /// <summary>The motor's sound, for turrets that have no sound controller.</summary>
    protected AudioSource? TurretAudio { get; set; }

    /// <summary>Fires the main weapon if it can, and says whether it did.</summary>
    public abstract bool PrimaryFire();

    public abstract void SetTurretAudio();

    public void FullRealoadingUpdate()
    {
        foreach (var weapon in weapons.Values)
            weapon.UpdateReloadingProgress();
    }

    public void ReloadAtOnce()
    {
        foreach (var weapon in weapons.Values)
            weapon.InstantReload();
    }

    public void SetMaxAngleCos(float cos) => MaxShootAngleCos = cos;

    public void SetVictimId(int id) => VictimId = id;

    public void SetAnimation(ClipPlayer? animation) => shootAnimation = animation;

    public void SetAudioVolume(float volume) => TurretAudio?.Volume = volume;

    public void StopTurretAudio()
    {
        if (!vehicle.IsAvailable)
            TurretAudio?.Stop();
    }

    /// <summary>Spends the load. A copy fires whenever its owner did, loaded or not.</summary>
    protected virtual bool BasePrimaryFire()
    {
        vehicle.MarkActivity();
        var weapon = weapons[DefaultShellType];
        if (vehicle.IsMine && !weapon.IsReady)
            return false;

        weapon.RegisterShot();
        shootAnimation?.Rewind();
        shootAnimation?.Play();
        return true;
    }

    /// <summary>Shows the muzzle flash and lays a shell into the barrel.</summary>
    protected Shell? GetShell(SceneObject shotPoint, Quaternion rotation, SceneObject cannonEnd, float speed)
    {
        PoolManager
            .GetObject<PoolObject>(vehicle.shotTemplatePath)
            ?.SetOrientation(cannonEnd.Position, Rotations.Look(cannonEnd.Forward));
        var shell = PoolManager.GetObject<Shell>(vehicle.shellTemplatePath);
        shell?.SetOrientation(shotPoint.Position, rotation);
        shell?.OwnerSpeed = speed;
        return shell;
    }
}
