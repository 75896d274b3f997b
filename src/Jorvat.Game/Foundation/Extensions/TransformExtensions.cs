/*
 * Changes one coordinate of a position, or shifts the drawing order of a whole branch, and leaves
 * the rest as it was.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Single coordinates of an object's position, and walks over its descendants.</summary>
public static class TransformExtensions
{
    /// <summary>
    /// The position is copied with one coordinate changed and assigned back whole, so the
    /// property's setter runs once.
    /// </summary>
    public static void SetX(this SceneObject node, float x) => node.Position = node.Position with { X = x };

    public static void SetY(this SceneObject node, float y) => node.Position = node.Position with { Y = y };

    public static void SetZ(this SceneObject node, float z) => node.Position = node.Position with { Z = z };

    public static void SetLocalX(this SceneObject node, float x) =>
        node.LocalPosition = node.LocalPosition with { X = x };

    public static void SetLocalY(this SceneObject node, float y) =>
        node.LocalPosition = node.LocalPosition with { Y = y };

    public static void SetLocalZ(this SceneObject node, float z) =>
        node.LocalPosition = node.LocalPosition with { Z = z };

    /// <summary>Depth first, without the object itself.</summary>
    public static List<SceneObject> GetAllChildrenRecursively(this SceneObject node) => [.. node.Tree().Skip(1)];

    /// <summary>
    /// Adds to the present order instead of setting it, so the visuals keep their order among
    /// themselves: 2 and 5 plus 10 become 12 and 15. Repeated calls add up. A null node is ignored.
    /// </summary>
    public static void AddToSortingOrderRecursively(
        this SceneObject? node,
        int orderToAdd,
        bool changeSprites = true,
        bool changeLabels = true
    )
    {
        foreach (var visual in node?.GetAllBelow<Visual>(includeInactive: true) ?? [])
            if (visual is Label ? changeLabels : changeSprites)
                visual.Order += orderToAdd;
    }
}
