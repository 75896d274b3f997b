namespace Jorvat.Art.Modelling;

public sealed partial class MeshDraft
{
    /// <summary>Metres between the cut faces of solids that overlap. In one plane they would flicker.</summary>
    const float FaceSpacing = 0.002f;

    /// <summary>For each closed solid, its first vertex and the one after its last.</summary>
    readonly List<(int First, int End)> solids = [];

    /// <summary>Slices a finished draft across an axis, at places in ascending order. Its solids stay closed.</summary>
    public MeshDraft[] Cut(Vector3 axis, params float[] places)
    {
        List<MeshDraft> slices = [];
        var rest = this;
        foreach (var place in places)
        {
            slices.Add(rest.Beyond(-axis, -place));
            rest = rest.Beyond(axis, place);
        }
        return [.. slices, rest];
    }

    MeshDraft Beyond(Vector3 axis, float place)
    {
        var half = new MeshDraft();
        // The triangles of a face fan out from its first corner.
        var faces = indices.Chunk(3).GroupBy(triangle => triangle[0]);
        foreach (var solid in faces.GroupBy(face => SolidOf(face.Key)))
        {
            var first = half.vertices.Count;
            List<DraftVertex> rim = [];
            foreach (var face in solid)
            {
                int[] corners = [face.Key, face.First()[1], .. face.Select(triangle => triangle[2])];
                half.AddFace(Beyond([.. corners.Select(corner => vertices[corner])], axis, place, rim));
            }
            if (solid.Key < 0)
                continue;
            half.AddFace(CutFace(rim, axis, half.solids.Count * FaceSpacing));
            half.solids.Add((first, half.vertices.Count));
        }
        return half;
    }

    /// <summary>The part of a face, which adds to the rim wherever it was cut.</summary>
    static List<DraftVertex> Beyond(DraftVertex[] face, Vector3 axis, float place, List<DraftVertex> rim)
    {
        List<DraftVertex> kept = [];
        foreach (var (from, to) in face.Zip([.. face[1..], face[0]]))
        {
            var above = Vector3.Dot(from.Position, axis) - place;
            var rise = Vector3.Dot(to.Position, axis) - place - above;
            if (above > 0)
                kept.Add(from);
            if (above > 0 == above + rise > 0)
                continue;
            kept.Add(DraftVertex.Lerp(from, to, -above / rise));
            rim.Add(kept[^1]);
        }
        return kept;
    }

    /// <summary>Closes a convex solid.</summary>
    static IEnumerable<DraftVertex> CutFace(List<DraftVertex> rim, Vector3 axis, float inset)
    {
        if (rim.Count == 0)
            return [];
        var middle = rim.Aggregate(Vector3.Zero, (sum, corner) => sum + corner.Position / rim.Count);
        var across = rim.MaxBy(corner => Vector3.DistanceSquared(corner.Position, middle)).Position - middle;
        var up = Vector3.Cross(axis, across);
        return rim.DistinctBy(corner => Vector3.Round(corner.Position * 1000))
            .Select(corner => corner with { Position = corner.Position + axis * inset, Normal = -axis, Openness = 1 })
            .OrderBy(corner =>
                MathF.Atan2(Vector3.Dot(corner.Position - middle, across), Vector3.Dot(corner.Position - middle, up))
            );
    }

    int SolidOf(int vertex) => solids.FindIndex(solid => solid.First <= vertex && vertex < solid.End);

    void AddFace(IEnumerable<DraftVertex> corners)
    {
        var first = vertices.Count;
        vertices.AddRange(corners);
        AddFan(first);
    }
}
