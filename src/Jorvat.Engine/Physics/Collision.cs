using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>A pair of solid colliders that began or ceased to touch, as one of the two sees it.</summary>
public readonly ref struct Collision
{
    public required Collider OwnCollider { get; init; }

    /// <summary>At an exit it may have been destroyed.</summary>
    public required Collider Other { get; init; }
    public SceneObject OtherObject => Other.SceneObject;

    /// <summary>The other's layer when the touch began, so that an exit counts against its own enter.</summary>
    public required int OtherLayer { get; init; }

    /// <summary>The other's velocity less the own, before the blow.</summary>
    public Vector3 RelativeVelocity { get; init; }

    /// <summary>Empty at an exit.</summary>
    public ReadOnlySpan<ContactPoint> Contacts { get; init; }
}
