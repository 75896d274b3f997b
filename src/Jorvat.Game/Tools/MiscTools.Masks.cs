/*
 * Builds a layer mask by setting the bit at each key's number (numbers 0 and 3 give 9, no keys
 * give 0), and moves the nodes of a tree to one layer.
 */
namespace Jorvat.Game.Tools;

public static partial class MiscTools
{
    public static int GetLayerMask(params ReadOnlySpan<Layer.Key> keys)
    {
        var mask = 0;
        foreach (var key in keys)
            mask |= 1 << Layer.NumberOf(key);
        return mask;
    }

    public static void ChangeLayersRecursively(SceneObject root, int layer)
    {
        foreach (var node in root.Tree())
            node.Layer = layer;
    }
}
