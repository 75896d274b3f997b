using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>Which layers touch, for contacts and triggers alike. At first all do. Queries go by their own masks.</summary>
public static class CollisionMatrix
{
    static readonly int[] partners = [.. Enumerable.Repeat(Layers.Everything, Layers.Count)];

    public static bool Touch(int layer, int other) => Layers.IsInMask(other, partners[layer]);

    public static void Set(int layer, int other, bool touch)
    {
        partners[layer] = touch ? partners[layer] | 1 << other : partners[layer] & ~(1 << other);
        partners[other] = touch ? partners[other] | 1 << layer : partners[other] & ~(1 << layer);
    }

    /// <summary>Lets a layer touch the layers of the mask and no others.</summary>
    public static void Limit(int layer, int mask)
    {
        for (var other = 0; other < Layers.Count; other++)
            Set(layer, other, Layers.IsInMask(other, mask));
    }
}
