using Jorvat.Game.Tools;

namespace Jorvat.Spares.Bots;

/// <summary>A road network made of the <see cref="PathNode"/>s below it. Zones that overlap are linked.</summary>
public sealed class PathGraph : Component
{
    const float GroundReach = 20;

    readonly Dictionary<int, List<PathNode>> nodesLink = [];
    PathNode[] nodes = [];

    public readonly record struct Node(Vector3 position, float Radius = 0, bool isFixedY = false);

    /// <summary>Where the two circles cross, as x and z. Null if they are apart or one holds the other's centre.</summary>
    public static Vector2[]? searchIntersection(PathNode nodeA, PathNode nodeB)
    {
        Vector2 a = nodeA.position.XZ(),
            away = a - nodeB.position.XZ();
        float distance = away.Length(),
            radiusA = nodeA.Radius,
            radiusB = nodeB.Radius;
        if (distance > radiusA + radiusB || distance < MathF.Min(radiusA, radiusB))
            return null;
        var along = (radiusB * radiusB - radiusA * radiusA - distance * distance) / (2 * distance);
        var middle = a + along * away / distance;
        var across = MathF.Sqrt(radiusA * radiusA - along * along) * new Vector2(-away.Y, away.X) / distance;
        return [middle + across, middle - across];
    }

    public void InitLinks()
    {
        nodes = SceneObject.GetAllBelow<PathNode>();
        foreach (var (index, node) in nodes.Index())
        {
            node.setID(index);
            node.SceneObject.Name = $"node {index}";
            // The graph is created before its nodes, which then have yet to note their places.
            node.position = node.SceneObject.Position;
        }
        nodesLink.Clear();
        foreach (var node in nodes)
            nodesLink[node.id] =
            [
                .. nodes.Where(other =>
                    other != node
                    && !node.IsExclude(other.id)
                    && Distance(node, other.position) < node.Radius + other.Radius
                ),
            ];
    }

    public PathNode? GetNearestNode(Vector3 position) => nodes.MinBy(node => Distance(node, position));

    public PathNode? GetNode(Vector3 position) => nodes.FirstOrDefault(node => Holds(node, position));

    public PathNode? GetCurrentOrNearestNode(Vector3 position) =>
        nodes.Skip(1).FirstOrDefault(node => Holds(node, position)) ?? GetNearestNode(position);

    /// <summary>Appends the route from its end backwards. Without one it appends as far as it got, and answers false.</summary>
    public bool FindPath(Vector3 start, Vector3 finish, List<Node> path)
    {
        if (GetCurrentOrNearestNode(start) is not { } first || GetCurrentOrNearestNode(finish) is not { } last)
            return false;
        var reached = Search(first, last, finish);
        if (reached == last)
            path.Add(new(finish));
        for (var node = reached; node != first; node = node.ParentNode!)
            path.Add(new(node.position, node.Radius));
        return reached == last;
    }

    /// <summary>Sets every node without a fixed height that far above the ground.</summary>
    public void CalculateNodesHeight(float height)
    {
        var terrain = MiscTools.GetLayerMask(Layer.Key.Terrain);
        foreach (var node in nodes)
            if (!node.isFixedY && Casts.Ray(node.position, Vectors.Down, out var ground, GroundReach, terrain))
                node.SceneObject.Position = node.position with { Y = ground.Point.Y + height };
    }

    /// <summary>Nothing is written: the links are worked out anew whenever a graph is created.</summary>
    public void Save() { }

    protected override void OnCreated() => InitLinks();

    static float Distance(PathNode node, Vector3 position) => Vector3.Distance(node.position, position);

    static bool Holds(PathNode node, Vector3 position) => Distance(node, position) <= node.Radius;

    PathNode Search(PathNode first, PathNode last, Vector3 finish)
    {
        List<PathNode> open = [],
            closed = [];
        foreach (var node in nodes)
            node.G = float.MaxValue;
        (first.G, first.H) = (0, Distance(first, finish));

        var current = first;
        while (current != last)
        {
            foreach (var next in nodesLink[current.id])
            {
                if (!open.Contains(next) && !closed.Contains(next))
                    open.Add(next);
                if (current.G + Distance(current, next.position) is var cost && cost < next.G)
                {
                    next.ParentNode = current;
                    next.G = cost;
                    next.H = Distance(next, finish);
                }
            }
            if (open.MinBy(node => node.F) is not { } best)
                break;
            open.Remove(best);
            closed.Add(current = best);
        }
        return current;
    }
}
