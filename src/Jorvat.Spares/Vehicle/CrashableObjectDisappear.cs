/*
 * Plays the crash effects while the object is still active, then switches it off.
 */
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Scenery of which nothing remains.</summary>
public sealed class CrashableObjectDisappear : CrashableObjectBase
{
    protected override void CrashItself()
    {
        PlayEffects();
        SceneObject.IsActive = false;
    }
}
