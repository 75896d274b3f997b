namespace Jorvat.Scenes.Onboarding;

/// <summary>
/// Shows the heading of an arrow that hangs before the camera on a dial tilted towards the viewer.
/// Seen end-on, straight ahead and straight behind would look alike.
/// </summary>
public sealed class CompassTilt : Component
{
    const float DegreesOfTilt = 80;

    public required SceneObject Needle { get; init; }

    protected override void OnLateFrame()
    {
        if (SceneObject.Parent is not { } camera)
            return;
        float heading = Vectors.SignedAngle(
            camera.Forward with
            {
                Y = 0,
            },
            SceneObject.Forward with
            {
                Y = 0,
            },
            Vectors.Up
        );
        Needle.Rotation =
            camera.Rotation * Rotations.About(Vectors.Right, -DegreesOfTilt) * Rotations.About(Vectors.Up, heading);
    }
}
