namespace Jorvat.Scenes.Onboarding;

/// <summary>
/// Shows the heading of an arrow that hangs before the camera on a dial tilted towards the viewer.
/// Seen end-on, straight ahead and straight behind would look alike. The dial is small and fixed close to the eye,
/// where no wall can hide it, between the tutor's panel and the sight.
/// </summary>
public sealed class CompassTilt : Component
{
    const float DegreesOfTilt = 70;

    /// <summary>Shares of half the screen's height.</summary>
    const float Elevation = 0.56f,
        Size = 0.11f;

    public required SceneObject Needle { get; init; }

    protected override void OnEnabled() => Needle.IsActive = true;

    protected override void OnDisabled() => Needle.IsActive = false;

    protected override void OnLateFrame()
    {
        if (Camera.Main is not { SceneObject: var eye } camera)
            return;
        if (Needle.Parent != eye)
            Needle.SetParent(eye);
        float halfHeight = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
        float heading = Vectors.SignedAngle(eye.Forward with { Y = 0 }, SceneObject.Forward with { Y = 0 }, Vectors.Up);
        Needle.LocalPosition = new(0, halfHeight * Elevation, 1);
        Needle.LocalScale = new(halfHeight * Size);
        Needle.LocalRotation = Rotations.About(Vectors.Right, -DegreesOfTilt) * Rotations.About(Vectors.Up, heading);
    }
}
