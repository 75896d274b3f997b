namespace Jorvat.Game.Vehicle.Hulls;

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
