namespace Jorvat.Game.Tools;

public static partial class MiscTools
{
    public static int GetLayerMask(params ReadOnlySpan<string> names) => Layers.Mask(names);

    public static int GetLayerMask(params ReadOnlySpan<Layer.Key> keys)
    {
        var mask = 0;
        foreach (var key in keys)
            mask |= 1 << Layer.NumberOf(key);
        return mask;
    }

    public static bool CheckIfLayerInMask(int mask, int layer) => Layers.IsInMask(layer, mask);

    public static bool CheckIfLayerInMask(int mask, Layer.Key key) => CheckIfLayerInMask(mask, Layer.NumberOf(key));

    public static int ExcludeLayersFromMask(int mask, params ReadOnlySpan<string> names) => mask & ~GetLayerMask(names);

    public static int ExcludeLayersFromMask(int mask, params ReadOnlySpan<Layer.Key> keys) =>
        mask & ~GetLayerMask(keys);

    public static int ExcludeLayerFromMask(int mask, int layer) => mask & ~(1 << layer);

    public static void ChangeLayersRecursively(SceneObject root, string layerName) =>
        ChangeLayersRecursively(root, Layers.Number(layerName));

    public static void ChangeLayersRecursively(SceneObject root, int layer)
    {
        foreach (var node in root.Tree())
            node.Layer = layer;
    }

    public static void ShowMaskLayers(string maskName, int mask)
    {
        var layers = Enumerable.Range(0, Layers.Count).Where(layer => CheckIfLayerInMask(mask, layer));
        Log.Info($"Mask '{maskName}': {string.Join(", ", layers.Select(layer => $"{Layers.Name(layer)}({layer})"))}");
    }
}
