namespace Jorvat.Game.Vehicle;

/// <summary>The reload and the heat of one kind of shell on one vehicle.</summary>
public sealed class Weapon(VehicleController vehicleController, ShellType shellType)
{
    /// <summary>Rates of fire are shots in this many seconds.</summary>
    const float FIRE_RATE_SECONDS = 60;

    public bool IsReloaded { get; private set; }

    /// <summary>0 when it has just fired, 1 or a little more when it is loaded.</summary>
    public float ReloadingProgress { get; private set; }
    public float HeatingProgress { get; private set; }
    public float ReloadingTimeSeconds => FIRE_RATE_SECONDS / vehicleController.GetROF(shellType);
    public float ReloadRemainingSeconds => ReloadingTimeSeconds * (1 - ReloadingProgress);
    public bool IsReady => IsReloaded && !IsOverheat;

    /// <summary>Only the own vehicle overheats, and asking then sets off the warning.</summary>
    public bool IsOverheat
    {
        get
        {
            if (!vehicleController.IsMain || HeatingProgress <= 1 - vehicleController.GetHeating(shellType))
                return false;
            Dispatcher.Send(EventId.WeaponOverheated, shellType);
            return true;
        }
    }

    public void UpdateReloadingProgress()
    {
        HeatingProgress = Maths.Clamp01(HeatingProgress - vehicleController.GetCooling(shellType) * Time.Delta);
        if (IsReloaded)
            return;

        ReloadingProgress += Time.Delta / ReloadingTimeSeconds;
        IsReloaded = ReloadingProgress >= 1;
        if (IsReloaded && vehicleController.IsMain)
            Dispatcher.Send(EventId.WeaponReloaded, shellType);
    }

    public void RegisterShot()
    {
        IsReloaded = false;
        ReloadingProgress = 0;
        HeatingProgress += vehicleController.GetHeating(shellType);
    }

    /// <summary>The next update finds it loaded, and says so.</summary>
    public void InstantReload()
    {
        ReloadingProgress = 1;
        HeatingProgress = 0;
    }
}
