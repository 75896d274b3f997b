namespace Jorvat.Game.Vehicle;

/// <summary>The pose that a vehicle's owner streams, and the network time at which he wrote it.</summary>
public readonly record struct VehicleState(
    Vector3 Position,
    Quaternion Rotation,
    Quaternion TurretRotation,
    Vector3 Velocity,
    double Timestamp
);
