/*
 * Switches the own vehicle's throttle source between the player's Move axis and a constant 1. The
 * toggle, the input action, a pull back and a respawn all end in SetCruising, which keeps the
 * toggle's look, isCruising and the vehicle's state object in step. The vehicle is known only
 * after MainTankAppeared.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>Keeps the own vehicle at full ahead until it is switched off or the player pulls back.</summary>
public sealed class CruiseControl : AbstractClassForButtons, IMaintenanceControl
{
    /// <summary>
    /// Strictly below this value cancels: -0.8 does, while -0.7 or a light pull of -0.3 does not.
    /// </summary>
    const float CancellingThrottle = -0.7f;

    public required Toggle toggleBtn;
    public required SceneObject wrapper;
    public required Sprite maintenanceSprite;
    public HintManager? hintManager;

    readonly CruiseControlState cruiseControlOffState = new CruiseControlOffState();
    readonly CruiseControlState cruiseControlledState = new CruiseControlledState();
    readonly ControlMode mode = new();
    VehicleController? myVehicle;
    bool isCruising;

    public override Rect Coord() => toggleBtn.Item.ScreenRect;

    public override bool NeedDeadzone() => true;

    public void SetMaintenanceMode(Mode next) => mode.Switch(next, maintenanceSprite);

    /// <summary>
    /// While arranging or without a vehicle, the present state is set again rather than flipped,
    /// which puts toggleBtn back in line with isCruising.
    /// </summary>
    public void OnToggle() => SetCruising(mode.IsMaintenance || myVehicle == null ? isCruising : !isCruising);

    public void DisableCruiseControl() => SetCruising(false);

    protected override void OnCreated()
    {
        this.Listen(EventId.MainTankAppeared, Initialize);
        this.Listen(EventId.MyTankRespawned, (_, _) => DisableCruiseControl());
    }

    protected override void OnFrame()
    {
        if (Input.GetAxis(ActionNames.Move) < CancellingThrottle)
            DisableCruiseControl();
        if (Input.GetButtonDown(ActionNames.CruiseControl))
            OnToggle();
    }

    void Initialize(EventId id, EventInfo? info)
    {
        myVehicle = BattleController.MyVehicle;
        hintManager?.Initialize();
        // Comes after myVehicle is set, so that the new vehicle receives the off state.
        DisableCruiseControl();
        wrapper.IsActive = !ProfileInfo.IsBattleTutorial;
    }

    void SetCruising(bool on)
    {
        toggleBtn.IsOn = isCruising = on;
        if (myVehicle != null)
            myVehicle.SetCruiseControlState(on ? cruiseControlledState : cruiseControlOffState);
    }

    /// <summary>Where a vehicle takes its throttle from.</summary>
    public abstract class CruiseControlState
    {
        public abstract float YAxisControl();
    }

    public sealed class CruiseControlOffState : CruiseControlState
    {
        public override float YAxisControl() => Input.GetAxis(ActionNames.Move);
    }

    public sealed class CruiseControlledState : CruiseControlState
    {
        public override float YAxisControl() => 1;
    }
}
