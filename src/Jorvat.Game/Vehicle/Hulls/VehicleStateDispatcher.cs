/*
 * Compares an axis with the control it is heading for, derives an engine or rotation state and
 * signals it when it changes. TankControllerKQ registers both values before it moves the axis.
 * Init must come first, as the signals carry the vehicle's player id.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Vehicle;

/// <summary>Turns a hull's smoothed controls into the states that its sounds and its dust follow.</summary>
public sealed class VehicleStateDispatcher
{
    VehicleController? vehicleController;
    EngineState lastEngineState;
    VehicleRotationState lastRotationState;

    public void Init(VehicleController vehicle)
    {
        vehicleController = vehicle;
        // Back to None, so the first state registered is sent even if it is Idle.
        lastEngineState = default;
        lastRotationState = default;
    }

    /// <summary>One step of the throttle from its value toward the control, by <paramref name="step"/> at most.</summary>
    public void RegisterMovement(float oldSpeed, float newSpeed, float step)
    {
        // True when this step covers the rest of the way. With a step of 0.03 toward 1, an axis at
        // 0.5 is accelerating and one at 0.98 is in Movement. Once both are 1 no case fits, and
        // Movement stays.
        var arrives = MathF.Abs(newSpeed - oldSpeed) < step;
        if (IsIdle(oldSpeed, newSpeed))
            SetEngineState(EngineState.Idle);
        else if (Rises(oldSpeed, newSpeed))
            SetEngineState(arrives ? EngineState.Movement : EngineState.ForwardAcceleration);
        else if (Rises(-oldSpeed, -newSpeed))
            SetEngineState(arrives ? EngineState.ReverseMovement : EngineState.BackwardAcceleration);
        else if (!arrives && Rises(newSpeed, oldSpeed))
            SetEngineState(EngineState.ForwardBrake);
        else if (!arrives && Rises(-newSpeed, -oldSpeed))
            SetEngineState(EngineState.BackwardBrake);
    }

    /// <summary>
    /// Steering has no braking states: on the way from 0.5 back to 0 it stays Right until Idle.
    /// </summary>
    public void RegisterRotation(float oldSpeed, float newSpeed)
    {
        if (IsIdle(oldSpeed, newSpeed))
            SetRotationState(VehicleRotationState.Idle);
        else if (Rises(oldSpeed, newSpeed))
            SetRotationState(VehicleRotationState.Right);
        else if (Rises(-oldSpeed, -newSpeed))
            SetRotationState(VehicleRotationState.Left);
    }

    public void SetEngineState(EngineState state)
    {
        if (state != lastEngineState)
            Dispatcher.Send(EventId.EngineStateChanged, new EngineChange(PlayerId, state));
        lastEngineState = state;
    }

    public void SetRotationState(VehicleRotationState state)
    {
        if (state != lastRotationState)
            Dispatcher.Send(EventId.VehicleRotationStateChanged, new RotationChange(PlayerId, state));
        lastRotationState = state;
    }

    int PlayerId => vehicleController?.data.playerId ?? 0;

    static bool IsIdle(float from, float to) => HelpTools.Approximately(from, 0) && HelpTools.Approximately(to, 0);

    /// <summary>
    /// Negated arguments make this serve reverse and left too. From -0.5 toward 1 nothing rises
    /// until the axis has reached 0.
    /// </summary>
    static bool Rises(float from, float to) => from >= 0 && to > from;
}
