/*
 * Feeds two bars in different ways: armour is set when an event reports a change for the own
 * player, while reloading is read in each frame. Both leave their bar as it is while there is no
 * own vehicle.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The own vehicle's armour and reload bars.</summary>
public class SelfTankProgressBars : Component
{
    public required ProgressBar armorProgressBar;
    public required ProgressBar weaponReloadProgressBar;

    public void Refresh()
    {
        // The cast avoids whole-number division, so 450 of 600 gives 0.75. The floor of 1 prevents
        // division by zero.
        if (BattleController.MyVehicle is { } own)
            armorProgressBar.Percentage = (float)own.Armor / Math.Max(own.data.maxArmor, 1);
    }

    protected override void OnCreated()
    {
        this.Listen(EventId.MainTankAppeared, Refresh);
        this.Listen(EventId.TankHealthChanged, (ArmorLeft left) => RefreshFor(left.Player));
        this.Listen(EventId.TankRespawned, RefreshFor, priority: 1);
    }

    protected sealed override void OnFrame()
    {
        if (BattleController.MyVehicle is { } own)
            ShowReloading(own);
    }

    /// <summary>
    /// Subclasses can change how reloading is shown here. OnFrame is sealed and has already made
    /// sure that the vehicle exists.
    /// </summary>
    protected virtual void ShowReloading(VehicleController own) =>
        weaponReloadProgressBar.Percentage = own.WeaponReloadingProgress;

    void RefreshFor(int playerId)
    {
        if (playerId == BattleController.MyPlayerId)
            Refresh();
    }
}
