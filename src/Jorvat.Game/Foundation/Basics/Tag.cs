/*
 * Ties tag keys to the texts that scene objects bear, so that callers compare by key. The map is
 * filled once from the enum, and CompareTag looks the key up there.
 */
namespace Jorvat.Game.Foundation;

/// <summary>The names of the tags that scene objects bear.</summary>
public static class Tag
{
    public enum Key
    {
        Player,
        Friend,
        Enemy,
        CritZone,
        OutOfMapWarningCollider,
        OutOfMapCollider,
        IgnoreMaterial,
        IgnoreCameraCollision,
    }

    /// <summary>
    /// A new key gets its own name as its text unless the switch gives it another, as for the two
    /// out-of-map colliders.
    /// </summary>
    public static IReadOnlyDictionary<Key, string> Items { get; } =
        Enum.GetValues<Key>()
            .ToDictionary(
                key => key,
                key =>
                    key switch
                    {
                        Key.OutOfMapWarningCollider => "outOfMapWarningCol",
                        Key.OutOfMapCollider => "outOfMapCol",
                        _ => key.ToString(),
                    }
            );

    public static bool CompareTag(this SceneObject node, Key key) => node.Tag == Items[key];
}
