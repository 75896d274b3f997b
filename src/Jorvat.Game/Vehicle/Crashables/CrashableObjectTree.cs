namespace Jorvat.Game.Vehicle.Crashables;

/// <summary>A tree that topples, lies for a moment and leaves its stump.</summary>
public sealed class CrashableObjectTree : CrashableObjectBase
{
    /// <summary>For this many frames the vehicle that felled it can still push the trunk.</summary>
    const int PushedFrames = 5;

    /// <summary>Radians per second that tip a trunk which nothing pushes.</summary>
    const float FirstLean = 0.9f;

    public SceneObject? stump;
    public float TRUNK_HIDING_DURATION = 3;
    public float bodyMass = 1;

    protected override void CrashItself()
    {
        if (stump != null)
            LeaveBehind(stump);
        var trunk = SceneObject.GetAllBelow<Collider>();
        foreach (var collider in trunk)
            collider.IsTrigger = false;

        var body = SceneObject.GetOrAdd<Body>();
        (body.IsKinematic, body.IsContinuous, body.IsInterpolated, body.Mass) = (false, false, true, bodyMass);
        body.AngularVelocity = (Chance.Direction with { Y = 0 }).Normalized() * FirstLean;
        StartRoutine(TrunkDestroy(trunk));
    }

    IEnumerator TrunkDestroy(Collider[] trunk)
    {
        yield return Wait.Seconds(Time.Delta * PushedFrames);
        foreach (var collider in trunk)
            collider.SceneObject.Layer = Layers.Number("Trees");
        yield return Wait.Seconds(TRUNK_HIDING_DURATION);
        SceneObject.IsActive = false;
    }
}
