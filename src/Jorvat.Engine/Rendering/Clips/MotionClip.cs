using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>
/// Values over time, given as keys in rising order of time and joined by straight lines. A path names a child of the
/// object that plays the clip; the empty path is that object itself.
/// </summary>
public sealed class MotionClip(string name)
{
    readonly List<ClipTrack> tracks = [];

    public string Name { get; } = name;
    public bool Loop { get; init; }

    /// <summary>The time of the last key.</summary>
    public float Length { get; private set; }

    public MotionClip Position(string path, params (float Time, Vector3 Value)[] keys) =>
        Pose(
            path,
            keys,
            Vector3.Lerp,
            (part, value, weight) => part.LocalPosition = Vector3.Lerp(part.LocalPosition, value, weight)
        );

    public MotionClip Scale(string path, params (float Time, Vector3 Value)[] keys) =>
        Pose(
            path,
            keys,
            Vector3.Lerp,
            (part, value, weight) => part.LocalScale = Vector3.Lerp(part.LocalScale, value, weight)
        );

    public void Apply(SceneObject root, float time, float weight = 1)
    {
        foreach (var track in tracks)
            track(root, time, weight);
    }

    static T ValueAt<T>((float Time, T Value)[] keys, float time, Func<T, T, float, T> mix)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(next - 1, 0)].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        return mix(from.Value, to.Value, (time - from.Time) / (to.Time - from.Time));
    }

    MotionClip Pose<T>(
        string path,
        (float Time, T Value)[] keys,
        Func<T, T, float, T> mix,
        Action<SceneObject, T, float> write
    )
    {
        Length = MathF.Max(Length, keys[^1].Time);
        tracks.Add(
            (root, time, weight) =>
            {
                if ((path.Length == 0 ? root : root.Child(path)) is { } part)
                    write(part, ValueAt(keys, time, mix), weight);
            }
        );
        return this;
    }
}
