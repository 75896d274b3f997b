/*
 * Decides which vehicle the battle camera looks at. SwitchToMyVehicle puts the player's own in
 * view; when the vehicle in view is destroyed, OnVehicleKilled picks a successor and
 * SwitchToKiller shows it. Both end in OnVehicleSwitch, where the derived camera places its rig.
 * If the vehicle in view leaves, the camera rests at its start.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

public abstract partial class BattleCamera
{
    protected VehicleController? myVehicle;
    protected bool targetAimed;

    VehicleController? killer;

    /// <summary>The own vehicle, or the one that destroyed the vehicle in view.</summary>
    public VehicleController? VehicleInView { get; private set; }

    /// <summary>Puts the rig behind a vehicle that has just come into view.</summary>
    protected abstract void OnVehicleSwitch(VehicleController vehicle);

    protected virtual void SwitchToMyVehicle(EventId id, EventInfo? info)
    {
        if (myVehicle == null || currentState == offState)
            return;
        killer = null;
        VehicleInView = myVehicle;
        ZoomOut();
        OnVehicleSwitch(myVehicle);
    }

    protected virtual void SwitchToKiller()
    {
        if (killer == null)
            return;
        killer.SetMarkedStatus(false);
        VehicleInView = killer;
        OnVehicleSwitch(killer);
    }

    protected virtual void OnVehicleKilled(Kill kill)
    {
        if (!IsInView(kill.Victim) || currentState == offState)
            return;
        // Without a new candidate the previous killer is kept; if there is none either,
        // SwitchToKiller does nothing.
        killer = ChooseKiller(kill.Victim, kill.Killer) ?? killer;
        ZoomOut();
        ResetFOV();
        SwitchToKiller();
    }

    protected virtual void OnTargetAimed(Aim aim)
    {
        if (aim.Gunner == BattleController.MyPlayerId)
            targetAimed = aim.IsOnTarget;
    }

    VehicleController? ChooseKiller(int victimId, int killerId)
    {
        var living = BattleController.allVehicles.Values.Where(vehicle => vehicle.Armor > 0);
        // A vehicle that destroyed itself has no killer to show, so the first living one of either
        // team serves.
        if (victimId == killerId)
            return living.FirstOrDefault();
        // The killer is taken even if destroyed by now. If it is gone, team mode falls back to a
        // living vehicle of the player's team, other modes to any living one.
        return BattleController.allVehicles.GetValueOrDefault(killerId)
            ?? living.FirstOrDefault(vehicle => !GameData.IsTeamMode || vehicle.data.teamId == myVehicle?.data.teamId);
    }

    void OnVehicleLeft(int leaver)
    {
        if (IsInView(leaver))
            RestAtStart();
    }

    bool IsInView(int playerId) => VehicleInView?.data.playerId == playerId;
}
