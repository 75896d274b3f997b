/*
 * Finds a way in three stages: Run settles patches by estimated length, CollectGates follows
 * CameFrom back to list the borders crossed, and PullTaut draws a line through them into Corners.
 * The notes of a search live in the patches themselves and count only while Patch.Search equals
 * the current number, so raising that number discards them all. Two searches must not run on one
 * map at the same time, and each run overwrites Corners.
 */
namespace Jorvat.Engine.Navigation;

/// <summary>A* over the patches of a map, with the way then pulled taut. All positions are in cells.</summary>
sealed class PathSearch(PatchMap map)
{
    readonly PriorityQueue<Patch, float> frontier = new();
    readonly List<Gate> gates = [];
    int search;
    Vector2 goal;

    /// <summary>The corners of the latest way, from its start to its end.</summary>
    public List<Vector2> Corners { get; } = [];

    /// <summary>False when the way ends short of the goal, at the nearest place that can be reached.</summary>
    public bool Run(Patch first, Vector2 start, Patch last, Vector2 end)
    {
        search++;
        goal = end;
        frontier.Clear();
        Reach(first, null, default, start, 0);
        var nearest = first;
        var nearestDistance = float.MaxValue;
        // If both ends share a patch, this does not run at all. If the frontier runs dry, nearest
        // is the settled patch closest to the goal, and the way leads there instead.
        while (nearest != last && frontier.TryDequeue(out var patch, out _))
        {
            // A patch reached again by a better way is queued twice; the worse entry comes up
            // later and is dropped here.
            if (patch.IsSettled)
                continue;
            patch.IsSettled = true;
            var distance = Vector2.DistanceSquared(patch.Cells.Clamp(goal), goal);
            if (distance < nearestDistance)
            {
                nearest = patch;
                nearestDistance = distance;
            }
            Expand(patch);
        }
        CollectGates(nearest);
        PullTaut(start);
        return nearest == last;
    }

    void Expand(Patch patch)
    {
        var (x0, z0, x1, z1) = patch.Cells;
        // X1 and Z1 are exclusive, so the cell beyond a high side has the border's own number.
        // ExpandSide tells high sides from low ones by that.
        ExpandSide(patch, alongZ: true, border: x0, beyond: x0 - 1);
        ExpandSide(patch, alongZ: true, border: x1, beyond: x1);
        ExpandSide(patch, alongZ: false, border: z0, beyond: z0 - 1);
        ExpandSide(patch, alongZ: false, border: z1, beyond: z1);
    }

    void ExpandSide(Patch patch, bool alongZ, int border, int beyond)
    {
        var (from, limit) = alongZ ? (patch.Cells.Z0, patch.Cells.Z1) : (patch.Cells.X0, patch.Cells.X1);
        for (int to; from < limit; from = to)
        {
            var next = alongZ ? map.At(beyond, from) : map.At(from, beyond);
            // Jumps to the neighbour's end, so each gate is just the shared stretch. With a side
            // from 4 to 12 and a neighbour from 0 to 9, the gate runs from 4 to 9 and the walk
            // goes on at 9.
            to = next is null ? from + 1 : Math.Min(limit, alongZ ? next.Cells.Z1 : next.Cells.X1);
            if (next is null || (next.Search == search && next.IsSettled))
                continue;
            var low = alongZ ? new Vector2(border, from) : new Vector2(from, border);
            var high = alongZ ? new Vector2(border, to) : new Vector2(to, border);
            // The left end, as Leftness counts it, goes first: heading for higher x that is the
            // end with the higher z, heading for lower x the other. PullTaut relies on this order.
            var gate = alongZ == (beyond == border) ? new Gate(high, low) : new Gate(low, high);
            var entry = gate.Crossing(patch.Entry, goal);
            Reach(next, patch, gate, entry, patch.Cost + Vector2.Distance(patch.Entry, entry));
        }
    }

    void Reach(Patch patch, Patch? from, Gate gate, Vector2 entry, float cost)
    {
        var estimate = cost + Vector2.Distance(entry, goal);
        // Whole estimates are compared, not costs, because the two ways may enter the patch at
        // different points.
        if (patch.Search == search && patch.Cost + Vector2.Distance(patch.Entry, goal) <= estimate)
            return;
        patch.Search = search;
        patch.IsSettled = false;
        patch.CameFrom = from;
        patch.Gate = gate;
        patch.Entry = entry;
        patch.Cost = cost;
        frontier.Enqueue(patch, estimate);
    }

    void CollectGates(Patch last)
    {
        // A gate without width stands for the end. It is added first because the list is gathered
        // backwards and then reversed.
        var end = last.Cells.Clamp(goal);
        gates.Clear();
        gates.Add(new Gate(end, end));
        for (var patch = last; patch.CameFrom is not null; patch = patch.CameFrom)
            gates.Add(patch.Gate);
        gates.Reverse();
    }

    /// <summary>Narrows the view from the last corner gate by gate; where it closes lies the next corner.</summary>
    void PullTaut(Vector2 start)
    {
        Corners.Clear();
        Corners.Add(start);
        var left = start;
        var right = start;
        var leftGate = -1;
        var rightGate = -1;
        for (var i = 0; i < gates.Count; i++)
        {
            var apex = Corners[^1];
            var gate = gates[i];
            // The view closes when the gate's right end lies left of the left edge, or its left
            // end right of the right edge. An edge still on the apex gives 0 and closes nothing.
            var turnsLeft = Leftness(apex, left, gate.Right) > 0;
            if (turnsLeft || Leftness(apex, right, gate.Left) < 0)
            {
                (left, i) = turnsLeft ? (left, leftGate) : (right, rightGate);
                // Both edges shrink to the new corner, and i falls back to the corner's gate. If
                // that was gate 2 and the view closed at gate 5, the loop resumes at gate 3.
                right = left;
                leftGate = i;
                rightGate = i;
                Corners.Add(left);
                continue;
            }
            // An edge moves only inward; a gate end outside the view leaves it where it was.
            if (Leftness(apex, right, gate.Right) >= 0)
            {
                right = gate.Right;
                rightGate = i;
            }
            if (Leftness(apex, left, gate.Left) <= 0)
            {
                left = gate.Left;
                leftGate = i;
            }
        }
        Corners.Add(gates[^1].Left);
    }

    /// <summary>Positive when the point lies left of the line from the apex through the other point.</summary>
    static float Leftness(Vector2 apex, Vector2 through, Vector2 point) =>
        (through.X - apex.X) * (point.Y - apex.Y) - (through.Y - apex.Y) * (point.X - apex.X);
}
