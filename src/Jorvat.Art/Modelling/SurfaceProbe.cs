/*
 * Copies a draft's triangles and sorts them into a tree of boxes, so that a ray tests only the
 * triangles whose boxes it crosses. The constructor fills the facets and Split then reorders them
 * in place, so that each leaf is a run of neighbours in that array. The tree is a flat list with
 * parents ahead of their children, which Distance walks from front to back without a stack. Seat
 * sends such a ray inwards and turns the hit into a frame.
 */
namespace Jorvat.Art.Modelling;

/// <summary>Casts rays at a draft as it was when the probe was made: for shading, and to seat parts on it.</summary>
public sealed class SurfaceProbe
{
    const int LeafSize = 4;
    /// <summary>
    /// A seating ray starts this far outside its target and runs twice as far, so it also finds
    /// surfaces up to 40 behind the target.
    /// </summary>
    const float Far = 40;

    readonly Facet[] facets;
    readonly List<Branch> branches = [];

    public SurfaceProbe(MeshDraft draft)
    {
        facets = new Facet[draft.Indices.Length / 3];
        for (var i = 0; i < facets.Length; i++)
        {
            Vector3 Corner(int n) => draft.Vertices[draft.Indices[i * 3 + n]].Position;
            facets[i] = new(Corner(0), Corner(1) - Corner(0), Corner(2) - Corner(0));
        }
        Split(0, facets.Length);
    }

    /// <summary>The frame of a part that lies on top, at (x, z).</summary>
    public Matrix4x4 Top(float x, float z) => Seat(new(x, 0, z), Vector3.UnitY);

    /// <summary>The frame of a part that lies on the right side, at (y, z).</summary>
    public Matrix4x4 Side(float y, float z) => Seat(new(0, y, z), Vector3.UnitX);

    /// <summary>The frame of a part that is pushed from far outside towards a point until it touches.</summary>
    public Matrix4x4 Seat(Vector3 towards, Vector3 outward)
    {
        // The outward vector should be of unit length, because distances along the ray count in
        // lengths of its direction.
        var origin = towards + outward * Far;
        var distance = Distance(origin, -outward, 2 * Far, out var normal);
        return distance < 2 * Far
            ? Poses.Standing(origin - outward * distance, Vector3.Normalize(normal))
            : throw new InvalidOperationException($"There is nothing to seat a part on at {towards}, from {outward}.");
    }

    /// <summary>How far a ray gets, at most the limit. The normal is not of unit length.</summary>
    public float Distance(Vector3 origin, Vector3 direction, float limit, out Vector3 normal)
    {
        normal = default;
        // The tiny offset turns a zero component into a large finite inverse, which keeps infinity
        // times zero, and so NaN, out of the box test.
        var inverse = Vector3.One / (direction + new Vector3(1e-9f));
        for (var next = 0; next < branches.Count; )
        {
            var branch = branches[next];
            if (!branch.IsCrossed(origin, inverse, limit))
            {
                // A missed box rules out its whole subtree, and After is the first branch beyond
                // that.
                next = branch.After;
                continue;
            }
            next++;
            // Inner branches have a count of 0, so this loop does work only at leaves. Each hit
            // lowers the limit, which rules out boxes farther off. With no hit the limit comes
            // back unchanged and the normal stays zero.
            foreach (ref var facet in facets.AsSpan(branch.First, branch.Count))
            {
                var distance = facet.Distance(origin, direction);
                if (distance < limit)
                {
                    limit = distance;
                    normal = Vector3.Cross(facet.U, facet.V);
                }
            }
        }
        return limit;
    }

    void Split(int first, int count)
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var (corner, u, v) in facets.AsSpan(first, count))
        {
            min = Vector3.Min(min, corner + Vector3.Min(Vector3.Zero, Vector3.Min(u, v)));
            max = Vector3.Max(max, corner + Vector3.Max(Vector3.Zero, Vector3.Max(u, v)));
        }
        // The slot is taken before the children are added and filled after them, when the end of
        // the subtree is known. Ten facets split into 5 and 5, then 2 and 3 each, making seven
        // branches; branch 1 has its After at 4 and the root at 7.
        var index = branches.Count;
        branches.Add(default);
        if (count > LeafSize)
        {
            SortAlongLongest(facets.AsSpan(first, count), max - min);
            Split(first, count / 2);
            Split(first + count / 2, count - count / 2);
        }
        // The margin gives thickness to boxes round facets that lie flat in an axis plane.
        var margin = new Vector3(1e-4f);
        branches[index] = new(min - margin, max + margin, first, count > LeafSize ? 0 : count, branches.Count);
    }

    static void SortAlongLongest(Span<Facet> facets, Vector3 size)
    {
        var axis =
            size.X > MathF.Max(size.Y, size.Z) ? 0
            : size.Y > size.Z ? 1
            : 2;
        Span<float> keys = new float[facets.Length];
        // This is the sum of the three corners, three times the centre, which sorts just as the
        // centre would.
        for (var i = 0; i < keys.Length; i++)
            keys[i] = (facets[i].Corner * 3 + facets[i].U + facets[i].V)[axis];
        keys.Sort(facets);
    }

    readonly record struct Branch(Vector3 Min, Vector3 Max, int First, int Count, int After)
    {
        public bool IsCrossed(Vector3 origin, Vector3 inverse, float limit)
        {
            // The ray is inside the box from the last of its three entries to the first of its
            // three exits, cut to 0..limit.
            var (a, b) = ((Min - origin) * inverse, (Max - origin) * inverse);
            var (near, far) = (Vector3.MinNative(a, b), Vector3.MaxNative(a, b));
            var enters = float.MaxNative(float.MaxNative(near.X, near.Y), float.MaxNative(near.Z, 0));
            return enters <= float.MinNative(float.MinNative(far.X, far.Y), float.MinNative(far.Z, limit));
        }
    }

    readonly record struct Facet(Vector3 Corner, Vector3 U, Vector3 V)
    {
        public float Distance(Vector3 origin, Vector3 direction)
        {
            const float Seam = 1e-4f;
            var across = Vector3.Cross(direction, V);
            // For a ray parallel to the facet this is infinite, so the checks below fail and it
            // counts as a miss. Facets are hit from both sides.
            var scale = 1 / Vector3.Dot(U, across);
            var offset = origin - Corner;
            var normal = Vector3.Cross(offset, U);
            var u = scale * Vector3.Dot(offset, across);
            var v = scale * Vector3.Dot(direction, normal);
            var distance = scale * Vector3.Dot(V, normal);
            // The seam lets neighbours overlap a little so that rays do not slip between them; the
            // least distance stops a ray from hitting the surface it starts on.
            return u >= -Seam && v >= -Seam && u + v <= 1 + Seam && distance > 1e-3f ? distance : float.MaxValue;
        }
    }
}
