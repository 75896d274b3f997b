using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Hud;

/// <summary>The own bars of a vehicle that fights with guided missiles and flares.</summary>
public sealed class SelfHelicopterProgressBars : SelfTankProgressBars
{
    public required ProgressBar ircmReloadProgressBar;

    protected override void ShowReloading(VehicleController own)
    {
        weaponReloadProgressBar.Percentage = own.GetWeapon(ShellType.Missile_SACLOS)?.ReloadingProgress ?? 0;
        ircmReloadProgressBar.Percentage = own.GetWeapon(ShellType.IRCM)?.ReloadingProgress ?? 0;
    }
}
