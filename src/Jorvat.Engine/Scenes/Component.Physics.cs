using Jorvat.Engine.Physics;

namespace Jorvat.Engine.Scenes;

// These hooks come after a physics step, once for each pair of colliders, to every component on the collider's own
// object and on its body's. Disabled components get them too, so that enters and exits always balance.
public abstract partial class Component
{
    /// <summary>Two solid colliders began to touch, of which at least one is on a dynamic body.</summary>
    protected virtual void OnCollisionEntered(Collision collision) { }

    protected virtual void OnCollisionExited(Collision collision) { }

    /// <summary>Two colliders began to overlap, of which at least one is a trigger and at least one has a body.</summary>
    protected virtual void OnTriggerEntered(Collider other) { }

    /// <summary>Each further step of the overlap.</summary>
    protected virtual void OnTriggerStayed(Collider other) { }

    /// <summary>The other collider may have been destroyed.</summary>
    protected virtual void OnTriggerExited(Collider other) { }

    internal void TellCollisionEntered(Collision collision) => OnCollisionEntered(collision);

    internal void TellCollisionExited(Collision collision) => OnCollisionExited(collision);

    internal void TellTriggerEntered(Collider other) => OnTriggerEntered(other);

    internal void TellTriggerStayed(Collider other) => OnTriggerStayed(other);

    internal void TellTriggerExited(Collider other) => OnTriggerExited(other);
}
