namespace Jorvat.Game.Vehicle;

/// <summary>A tree that topples, lies for a moment and leaves its stump.</summary>
public sealed class CrashableObjectTree : CrashableObjectBase
{
    /// <summary>For this many frames the vehicle that felled it can still push the trunk.</summary>
    const int PushedFrames = 5;

    /// <summary>Radians per second with which it starts to fall.</summary>
    const float FallSpin = 1.3f;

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
        body.IsKinematic = false;
        body.IsContinuous = false;
        body.IsInterpolated = true;
        body.Mass = bodyMass;
        StartRoutine(TrunkDestroy(body, trunk));
    }

    IEnumerator TrunkDestroy(Body body, Collider[] trunk)
    {
        yield return Wait.Seconds(Time.Delta * PushedFrames);
        foreach (var collider in trunk)
            collider.SceneObject.Layer = Layers.Number("Trees");
        Topple(body);
        yield return Wait.Seconds(TRUNK_HIDING_DURATION);
        SceneObject.IsActive = false;
    }

    /// <summary>Over its foot, the way it was pushed or, after a shot, any way. Left alone it would slide off upright.</summary>
    static void Topple(Body body)
    {
        var way = ((body.Velocity + Rng.Direction) with { Y = 0 }).Normalized();
        body.AngularVelocity = Vector3.Cross(Vectors.Up, way) * FallSpin;
        body.Velocity = way * FallSpin * body.CenterOfMass.Y;
    }
}
