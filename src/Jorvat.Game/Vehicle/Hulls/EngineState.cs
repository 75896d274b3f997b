namespace Jorvat.Game.Vehicle;

/// <summary>What the driver does with the throttle.</summary>
public enum EngineState
{
    None,
    Idle,
    ForwardAcceleration,
    BackwardAcceleration,
    Movement,
    ReverseMovement,
    ForwardBrake,
    BackwardBrake,
}
