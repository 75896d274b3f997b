using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Scenery that gives way to one of its broken versions, turned at random.</summary>
public sealed class CrashableObjectReplaceRandom : CrashableObjectBase
{
    public required SceneObject[] crashObjects;

    /// <summary>Degrees.</summary>
    public float maxRandomRotationAngle;

    protected override void CrashItself()
    {
        PlayEffects();
        var crashObject = Rng.Pick(crashObjects);
        LeaveBehind(crashObject);
        crashObject.LocalRotation = Rotations.Euler(0, Rng.Range(0, maxRandomRotationAngle), 0);
        SceneObject.IsActive = false;
    }
}
