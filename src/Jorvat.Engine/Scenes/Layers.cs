namespace Jorvat.Engine.Scenes;

/// <summary>The names of the 32 layers. A mask has one bit for each.</summary>
public static class Layers
{
    public const int Count = 32;
    public const int Everything = ~0;

    static readonly string[] Names = [.. Enumerable.Range(0, Count).Select(layer => layer == 0 ? "Default" : "")];

    public static void Define(int layer, string name) => Names[layer] = name;

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => name == "" ? -1 : Array.IndexOf(Names, name);

    public static string Name(int layer) => layer is >= 0 and < Count ? Names[layer] : "";

    /// <summary>Unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names)
            if (Number(name) is >= 0 and int layer)
                mask |= 1 << layer;
        return mask;
    }

    public static bool IsInMask(int layer, int mask) => (mask & 1 << layer) != 0;
}
