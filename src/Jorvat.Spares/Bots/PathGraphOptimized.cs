/*
 * Reads a graph into arrays that share one index: nodes, links and visits. Read runs on creation,
 * when a name is set, and from GetNodes while nothing has been read. FindPath turns both positions
 * into indices, Search fills visits with costs and predecessors, and FindPath then walks the
 * predecessors back. The visits and the open list are reused by each search, so two searches on
 * one graph must not overlap.
 */
using System.Globalization;
using Jorvat.Game.Data;

namespace Jorvat.Spares.Bots;

/// <summary>
/// A road network read from a text: the number of nodes, then for each a line "x,y,z,radius[,isFixedY]" and a line
/// with the number of its links and their indices.
/// </summary>
public sealed class PathGraphOptimized : Component
{
    public string graphName = "";

    readonly List<int> openListCollection = [];
    PathGraph.Node[] nodes = [];
    int[][] links = [];
    Visit[] visits = [];

    public bool IsInit { get; private set; }

    public void SetGraphName(string name)
    {
        graphName = name;
        Read();
    }

    /// <summary>
    /// Tries to read once more if no graph is there, and returns null if that fails too. The caller
    /// gets a copy of the array, so replacing its entries leaves the graph alone.
    /// </summary>
    public PathGraph.Node[]? GetNodes()
    {
        if (!IsInit)
            Read();
        if (!IsInit)
            DT.LogError("PathGraph. Граф не был считан");
        return IsInit ? [.. nodes] : null;
    }

    /// <summary>
    /// On a tie the lower index wins, as the sort is stable. With no nodes the answer is 0, not -1,
    /// so the index must be checked before use.
    /// </summary>
    public int GetNearestNodeIndex(Vector3 position) =>
        Enumerable.Range(0, nodes.Length).OrderBy(index => SqrDistance(index, position)).FirstOrDefault();

    /// <summary>The first zone that holds the position, its edge included; -1 if none does.</summary>
    public int GetNodeIndex(Vector3 position) =>
        Array.FindIndex(nodes, node => Vector3.DistanceSquared(node.position, position) <= node.Radius * node.Radius);

    /// <summary>
    /// Zones may overlap: the first match in the text's order wins, even if another centre is
    /// nearer.
    /// </summary>
    public int GetCurrentOrNearestNodeIndex(Vector3 position) =>
        Array.FindIndex(nodes, node => Vector3.DistanceSquared(node.position, position) < node.Radius * node.Radius)
            is >= 0
                and int inside
            ? inside
            : GetNearestNodeIndex(position);

    public PathNode? GetNearestNode(Vector3 position) => NodeAt(GetNearestNodeIndex(position));

    public PathNode? GetNode(Vector3 position) => NodeAt(GetNodeIndex(position));

    public PathNode? GetCurrentOrNearestNode(Vector3 position) => NodeAt(GetCurrentOrNearestNodeIndex(position));

    /// <summary>Appends the route from its end backwards. Without one it appends as far as it got, and answers false.</summary>
    public bool FindPath(Vector3 start, Vector3 finish, List<PathGraph.Node> path)
    {
        int first = GetCurrentOrNearestNodeIndex(start),
            last = GetCurrentOrNearestNodeIndex(finish);
        // Equal indices need no search. This also covers a graph not yet read, where both are 0
        // and visits has no entry to write to.
        var reached = first == last ? last : Search(first, last);
        // For the way 0, 3, 5 the path receives the finish, node 5 and node 3; the starting node
        // is left out.
        if (reached == last)
            path.Add(new(finish));
        // A chain longer than the number of nodes must have repeated one, so it throws instead of
        // growing the path without end.
        for (int index = reached, steps = 0; index != first; index = visits[index].Predecessor)
            path.Add(++steps > nodes.Length ? throw new InvalidOperationException("Зацикливание") : nodes[index]);
        return reached == last;
    }

    protected override void OnCreated() => Read();

    /// <summary>
    /// The invariant culture keeps "1.5" readable on systems that write decimals with a comma.
    /// </summary>
    static T Parse<T>(string field)
        where T : IParsable<T> => T.Parse(field, CultureInfo.InvariantCulture);

    static PathGraph.Node ParseNode(string[] fields) =>
        new(
            new(Parse<float>(fields[0]), Parse<float>(fields[1]), Parse<float>(fields[2])),
            Parse<float>(fields[3]),
            fields.Length > 4 && bool.Parse(fields[4])
        );

    /// <summary>
    /// The first field is the count: "2,4,7" gives [4, 7], and fields beyond the count are ignored.
    /// Checking the range here lets Search index the arrays without checks.
    /// </summary>
    static int[] ParseLinks(string[] fields, int nodesCount)
    {
        var targets = Array.ConvertAll(fields[1..(1 + Parse<int>(fields[0]))], Parse<int>);
        return targets.All(index => index >= 0 && index < nodesCount)
            ? targets
            : throw new FormatException("A link leads to no node.");
    }

    void Read()
    {
        if (graphName == "")
            return;
        // Cleared before reading and set again only at the end, so a failed read leaves no nodes
        // and IsInit false.
        IsInit = false;
        nodes = [];
        try
        {
            var text =
                Resources.Load<string>($@"{GameData.CurInterface}\ways\{graphName}")
                ?? throw new FormatException("It is missing.");
            // A carriage return left at a line's end is accepted, since number and bool parsing
            // ignore white space around the value.
            string[][] lines = [.. text.Split('\n').Select(line => line.Split(','))];
            var nodesCount = Parse<int>(lines[0][0]);
            links = [.. Enumerable.Range(0, nodesCount).Select(i => ParseLinks(lines[2 + 2 * i], nodesCount))];
            nodes = [.. Enumerable.Range(0, nodesCount).Select(i => ParseNode(lines[1 + 2 * i]))];
            visits = new Visit[nodesCount];
            IsInit = true;
            DT.Log("PathGraphOptimized: Успешно считан. Точек:{0}", nodesCount);
        }
        catch (Exception failure)
            when (failure is FormatException or OverflowException or IndexOutOfRangeException or ArgumentException)
        {
            DT.LogError($"The graph '{graphName}' cannot be read. {failure.Message}");
        }
    }

    /// <summary>
    /// Makes a new, detached node on each call with only position and radius set, so compare
    /// results by position and not by reference.
    /// </summary>
    PathNode? NodeAt(int index) =>
        index >= 0 && index < nodes.Length
            ? new() { position = nodes[index].position, Radius = nodes[index].Radius }
            : null;

    float SqrDistance(int index, Vector3 position) => Vector3.DistanceSquared(nodes[index].position, position);

    /// <summary>Best first, over squared distances. Returns the node at which it ended.</summary>
    int Search(int first, int last)
    {
        openListCollection.Clear();
        Array.Fill(visits, new() { G = float.MaxValue });
        visits[first] = new() { IsSeen = true };
        var current = first;
        while (current != last)
        {
            foreach (var next in links[current])
                Relax(current, next, last);
            // The open list is empty, so the last node cannot be reached; the result is the node
            // expanded last, not necessarily the nearest one.
            if (openListCollection.Count == 0)
                break;
            current = openListCollection.MinBy(index => visits[index].F);
            openListCollection.Remove(current);
        }
        return current;
    }

    void Relax(int current, int next, int last)
    {
        // Visit is a struct, so without the reference the writes below would change a copy and be
        // lost.
        ref var visit = ref visits[next];
        // IsSeen stays set after a node leaves the open list, so a node is queued at most once per
        // search.
        if (!visit.IsSeen)
            openListCollection.Add(next);
        visit.IsSeen = true;
        // Squared lengths favour many short links: two of length 3 cost 9 + 9 = 18, one of length
        // 6 costs 36.
        var cost = visits[current].G + SqrDistance(next, nodes[current].position);
        if (cost < visit.G)
        {
            visit.G = cost;
            visit.F = cost + SqrDistance(last, nodes[current].position);
            visit.Predecessor = current;
        }
    }

    record struct Visit(float G, float F, int Predecessor, bool IsSeen);
}
