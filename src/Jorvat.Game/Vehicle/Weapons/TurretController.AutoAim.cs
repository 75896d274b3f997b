/*
 * Helps the local player aim by putting a value on an input axis instead of turning the turret
 * directly. SetUpAutoAiming chooses the default state and, for touch play, subscribes to input
 * updates. AutoAim then clears the value in each turning step and lets the current state act, with
 * DefaultAutoAim and FullAutoAim setting a new pull through PullToward. BindingInputUpdateHandler
 * hands the latest value to the touch controller when the input sources update.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Controls;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Vehicle;

public abstract partial class TurretController
{
    const string autoAimingAxis = "AutoAimingAxis";
    const float autoAimingSpeedQual = 3;

    AutoAimingState? fullAutoAimingState;
    AutoAimingState? withoutAutoAimingState;
    AutoAimingState? currentAimingState;
    AutoAimingState? defaultAimingState;
    VehicleController? autoAimingTarget;
    VirtualController? bindingConroller;
    float autoAimingAxisValue;

    public bool IsAutoAimingOn { get; set; }
    public bool IsFullAutoAimingState => currentAimingState is FullAutoAimingState;

    /// <summary>Locks on to an enemy that the player has tapped.</summary>
    public void SetAutoAimingTarget(VehicleController target)
    {
        if (!IsAutoAimingOn)
            return;
        autoAimingTarget = target;
        SetAutoAimingState(fullAutoAimingState);
    }

    public void SetAutoAimingState(AutoAimingState? state) => currentAimingState = state;

    public void ResetAimingState() => currentAimingState = defaultAimingState;

    public void DefaultAutoAim() => PullToward(vehicle.TargetPosition);

    public void FullAutoAim()
    {
        // A lock lasts only while its target exists and is listed in newChecked; otherwise the
        // default state takes over from the next call.
        if (autoAimingTarget != null && BattleController.newChecked.ContainsKey(autoAimingTarget.data.playerId))
            PullToward(autoAimingTarget.SceneObject.Position);
        else
            ResetAimingState();
    }

    /// <summary>
    /// The event holds a reference to this controller, so it must be released here. Removing a
    /// handler that was never added does nothing.
    /// </summary>
    public void OnDestroy() => InputMapping.SourcesUpdating -= BindingInputUpdateHandler;

    /// <summary>From -1 to 1: how far to the right of the barrel a point lies.</summary>
    protected float SideOf(Vector3 point) => Vector3.Dot((point - turret.Position).Normalized(), turret.Right);

    /// <summary>Only fingers get help with aiming.</summary>
    void SetUpAutoAiming()
    {
        IsAutoAimingOn = SettingsStore.GetInt("AutoAiming", 1) == 1;
        // Other vehicles keep null states, so AutoAim has nothing to call for them.
        if (!vehicle.IsMain)
            return;

        fullAutoAimingState = new FullAutoAimingState(this);
        withoutAutoAimingState = new WithoutAutoAimingState(this);
        var byTouch = App.Device.HasTouchScreen && BattleCamera.Instance is not { IsMouseControlled: true };
        defaultAimingState = byTouch && IsAutoAimingOn ? new NormalAutoAimingState(this) : withoutAutoAimingState;
        ResetAimingState();
        if (!byTouch)
            return;
        bindingConroller = Input.TouchController;
        InputMapping.SourcesUpdating += BindingInputUpdateHandler;
    }

    /// <summary>The pull lets go on a critical zone, unless the turret is locked on.</summary>
    void AutoAim()
    {
        // Without this, the last pull would stay on the axis after the target is lost.
        autoAimingAxisValue = 0;
        if (IsFullAutoAimingState || TargetAimed && !vehicle.aimingController.CritZoneAimed)
            currentAimingState?.AutoAim();
    }

    /// <summary>
    /// A point 30 degrees to the right gives 0.5 from SideOf and so 1.5 here; the value lies
    /// between -3 and 3.
    /// </summary>
    void PullToward(Vector3 point) => autoAimingAxisValue = SideOf(point) * autoAimingSpeedQual;

    void BindingInputUpdateHandler() => bindingConroller?.SetAxis(autoAimingAxis, autoAimingAxisValue);
}
