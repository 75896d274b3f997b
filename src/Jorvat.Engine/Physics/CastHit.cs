using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>What a ray or a swept sphere met first.</summary>
/// <param name="Point">On the collider's surface.</param>
/// <param name="Distance">How far the ray, or the sphere's centre, travelled.</param>
public readonly record struct CastHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public SceneObject SceneObject => Collider.SceneObject;
    public Body? Body => Collider.Body;
}
