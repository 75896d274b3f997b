/*
 * Plays the effects, sets the object's destruction 3 seconds ahead and lets physics move it until
 * then.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Scenery that is knocked loose, tumbles and is gone.</summary>
public sealed class CrashableObjectWithRigidbody : CrashableObjectBase
{
    const float OBJECT_HIDING_DURATION = 3;

    public Body? rigidbody;

    protected override void CrashItself()
    {
        PlayEffects();
        SceneObject.DestroyAfter(OBJECT_HIDING_DURATION);
        // A body assigned beforehand is kept; otherwise one is found or added.
        rigidbody ??= SceneObject.GetOrAdd<Body>();
        rigidbody.IsKinematic = false;
    }
}
