namespace Jorvat.Engine.Physics;

/// <summary>A place where two colliders touch.</summary>
/// <param name="Normal">Points away from the other collider.</param>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal, Collider OwnCollider);
