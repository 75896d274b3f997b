namespace Jorvat.Game.Vehicle;

/// <summary>What the driver does with the steering.</summary>
public enum VehicleRotationState
{
    None,
    Idle,
    Left,
    Right,
}
