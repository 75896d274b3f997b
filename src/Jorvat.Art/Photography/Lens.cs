namespace Jorvat.Art.Photography;

/// <summary>A point of view: where the eye is and how the world is mapped onto a picture.</summary>
public sealed record Lens(Vector3 Eye, Matrix4x4 Projection, bool IsParallel)
{
    /// <summary>How far the eye of a parallel view stands back, and half the depth that it sees.</summary>
    public const float StandOff = 500;

    public static Lens Perspective(Vector3 from, Vector3 at, float degreesHigh, float aspect) =>
        new(
            from,
            Matrix4x4.CreateLookAtLeftHanded(from, at, Vector3.UnitY)
                * Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(
                    float.DegreesToRadians(degreesHigh),
                    aspect,
                    2,
                    3000
                ),
            IsParallel: false
        );

    /// <summary>A square view without perspective; from straight above, north is up.</summary>
    public static Lens Parallel(Vector3 at, Vector3 toEye, float reach)
    {
        var eye = at + Vector3.Normalize(toEye) * StandOff;
        var view = Matrix4x4.CreateLookAtLeftHanded(eye, at, toEye == Vector3.UnitY ? Vector3.UnitZ : Vector3.UnitY);
        return new(
            eye,
            view * Matrix4x4.CreateOrthographicLeftHanded(reach * 2, reach * 2, 0, StandOff * 2),
            IsParallel: true
        );
    }
}
