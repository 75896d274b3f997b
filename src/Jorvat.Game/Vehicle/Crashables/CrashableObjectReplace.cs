namespace Jorvat.Game.Vehicle;

/// <summary>Scenery that gives way to its broken version.</summary>
public sealed class CrashableObjectReplace : CrashableObjectBase
{
    public required SceneObject crashObject;

    protected override void CrashItself()
    {
        PlayEffects();
        LeaveBehind(crashObject);
        SceneObject.IsActive = false;
    }
}
