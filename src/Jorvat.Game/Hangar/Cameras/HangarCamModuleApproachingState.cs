/*
 * Flies the rig from its present pose to the look point of the module in view. OnStateChange fixes
 * the target and derives the turn, move and zoom speeds from one shared duration; Move applies
 * them frame by frame and enters the showing state once all three remainders are within tolerance.
 */
namespace Jorvat.Game.Hangar;

/// <summary>Flies to the module in view; turn, move and zoom end together.</summary>
public sealed class HangarCamModuleApproachingState(HangarCameraController controller) : HangarCamState(controller)
{
    CamLookPoint? camLookPoint;
    Quaternion targetRotation;
    Vector3 targetPosition;
    float targetDepth;
    float turnSpeed;
    float moveSpeed;
    float zoomSpeed;

    public override void OnStateChange()
    {
        // With no look point in view the last one is kept; one without a Pivot cancels the flight,
        // and Move then does nothing.
        camLookPoint = Rig.LookPointInView ?? camLookPoint;
        if (camLookPoint?.Pivot == null)
        {
            camLookPoint = null;
            return;
        }

        targetRotation = Rotations.Look(camLookPoint.LookPoint.Forward);
        targetPosition = camLookPoint.Pivot.Position;
        targetDepth = -camLookPoint.Pivot.LocalPosition.Z * Rig.moduleDistanceScale;

        var angle = Rotations.Angle(Root.Rotation, targetRotation);
        var distance = Vector3.Distance(Root.Position, targetPosition);
        // The slower of move and turn sets the time: 10 units at 5 a second and 120 degrees at 40
        // give 3 seconds. A longer way is still flown within the upper limit, at a higher speed.
        var seconds = Maths.Clamp(
            MathF.Max(distance / Rig.maxDistanceDelta, angle / Rig.maxDegreesDelta),
            Rig.minCamApproachTime,
            Rig.maxCamApproachTime
        );
        (turnSpeed, moveSpeed, zoomSpeed) = (
            angle / seconds,
            distance / seconds,
            MathF.Abs(Rig.Depth - targetDepth) / seconds
        );
    }

    public override void Move()
    {
        if (camLookPoint is null)
            return;
        Root.Rotation = Rotations.TurnTowards(Root.Rotation, targetRotation, turnSpeed * Time.Delta);
        Root.Position = Vectors.MoveTowards(Root.Position, targetPosition, moveSpeed * Time.Delta);
        Rig.Depth = Maths.MoveTowards(Rig.Depth, targetDepth, zoomSpeed * Time.Delta);

        var tolerance = Rig.approximationTolerance;
        if (
            Rotations.Angle(Root.Rotation, targetRotation) < tolerance
            && Vector3.DistanceSquared(Root.Position, targetPosition) < tolerance
            && MathF.Abs(Rig.Depth - targetDepth) < tolerance
        )
            Rig.SetState(Rig.ShowingModule);
    }
}
