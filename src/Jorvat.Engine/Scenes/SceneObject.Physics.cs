using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Scenes;

// Tells colliders when their object moves, so that the physics need not look at scenery that stands still.
public sealed partial class SceneObject
{
    List<Collider>? colliders;
    Body? body;

    internal Body? NearestBody => body ?? Parent?.NearestBody;

    internal void Attach(Collider collider) => (colliders ??= []).Add(collider);

    internal void Detach(Collider collider) => colliders?.Remove(collider);

    internal void Carry(Body? carrier)
    {
        body = carrier;
        foreach (var node in Tree())
            node.MarkCollidersStale();
    }

    void MarkCollidersStale()
    {
        for (var i = 0; i < colliders?.Count; i++)
            colliders[i].MarkStale();
    }
}
