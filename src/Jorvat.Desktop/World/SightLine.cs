using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>From the camera to its subject. What stands in the way is drawn see-through.</summary>
readonly struct SightLine(Camera camera)
{
    /// <summary>What touches the subject from the side or from ahead does not hide it.</summary>
    const float SubjectRadius = 3;

    /// <summary>Metres by which the line widens on each metre from the camera.</summary>
    const float Spread = 0.2f;

    /// <summary>Metres beside the line over which things turn solid again, so that none ever flickers.</summary>
    const float SoftEdge = 1.5f;
    const int Halvings = 10;

    /// <summary>Of trees, of which a cut would leave splinters in the air.</summary>
    const float SlimWidth = 7;

    readonly Vector3 eye = camera.SceneObject.Position;
    readonly Vector3 way = camera.Subject is { } subject
        ? Vectors.MoveTowards(subject, camera.SceneObject.Position, SubjectRadius) - camera.SceneObject.Position
        : Vector3.Zero;

    /// <summary>How far in front of the camera its subject is; 0 without one.</summary>
    public float Depth { get; } =
        camera.Subject is { } subject
            ? MathF.Max(0, Vector3.Dot(subject - camera.SceneObject.Position, camera.SceneObject.Forward))
            : 0;

    /// <summary>
    /// From 0 for what is clear of the line to 1 for what stands on it, or to -1 for what is too slim to be cut in two.
    /// </summary>
    /// <param name="center">Of a sphere round the box in the world; most things are far enough away to need no more.</param>
    /// <param name="box">In the space of the pose.</param>
    public float Crossing(Vector3 center, float radius, Bounds box, in Matrix4x4 pose)
    {
        float length = way.Length();
        if (
            Depth <= 0
            || Vector3.Distance(center, eye + way / 2) > radius + length * (0.5f + Spread) + SoftEdge
            || !Matrix4x4.Invert(pose, out var toLocal)
        )
            return 0;
        float scale = new Vector3(pose.M11, pose.M12, pose.M13).Length();
        Vector3 start = Vector3.Transform(eye, toLocal),
            along = Vector3.TransformNormal(way, toLocal);

        float Gap(float share)
        {
            var point = start + along * share;
            return Vector3.Distance(point, box.NearestPoint(point)) * scale - length * share * Spread;
        }

        // The gap has a single lowest place along the line.
        float from = 0,
            to = 1;
        for (int i = 0; i < Halvings; i++)
        {
            float middle = (from + to) / 2;
            if (Gap(middle - 0.01f) < Gap(middle + 0.01f))
                to = middle;
            else
                from = middle;
        }
        float share = Math.Clamp(1 - Gap((from + to) / 2) / SoftEdge, 0, 1);
        return MathF.Max(box.Size.X, box.Size.Z) * scale < SlimWidth ? -share : share;
    }
}
