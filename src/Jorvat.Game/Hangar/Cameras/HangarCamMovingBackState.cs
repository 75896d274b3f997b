namespace Jorvat.Game.Hangar;

/// <summary>Flies from a module back to the orbit.</summary>
public sealed class HangarCamMovingBackState(HangarCameraController controller) : HangarCamState(controller)
{
    /// <summary>The camera gets clear of the vehicle before it has finished levelling.</summary>
    const float Haste = 1.5f;

    bool isMovedBackToOrbit;
    bool isDefaultUpDirectionSet;
    float moveSpeed;
    float zoomSpeed;
    float pitchSpeed;

    public override bool CanChangeState => isMovedBackToOrbit && isDefaultUpDirectionSet;

    public override void OnStateChange()
    {
        var seconds = Rig.backToOrbitApproachTime;
        isMovedBackToOrbit = isDefaultUpDirectionSet = false;
        moveSpeed = Vector3.Distance(Root.Position, Rig.OrbitCentre) / seconds * Haste;
        zoomSpeed = MathF.Abs(Rig.OrbitDepth - Rig.Depth) / seconds * Haste;
        pitchSpeed = (Vectors.Angle(Vectors.Up, Root.Up) + Rig.OrbitPitch) / seconds;
    }

    public override void Move()
    {
        // A larger vehicle may be put on display during the flight and push the orbit out.
        var zoomStep = MathF.Max(zoomSpeed, 1) * Time.Delta;
        Root.Position = Vectors.MoveTowards(Root.Position, Rig.OrbitCentre, moveSpeed * Time.Delta);
        Rig.Depth = Maths.MoveTowards(Rig.Depth, Rig.OrbitDepth, zoomStep);
        isMovedBackToOrbit =
            Vectors.NearlyEqual(Root.Position, Rig.OrbitCentre) && Maths.NearlyEqual(Rig.Depth, Rig.OrbitDepth);

        var angles = Root.Angles;
        var pitch = Maths.MoveTowardsAngle(angles.X, Rig.OrbitPitch, pitchSpeed * Time.Delta);
        Root.Angles = angles with { X = pitch };
        isDefaultUpDirectionSet = MathF.Abs(Maths.AngleDifference(pitch, Rig.OrbitPitch)) < Rig.approximationTolerance;

        if (CanChangeState)
            Rig.Idle();
    }
}
