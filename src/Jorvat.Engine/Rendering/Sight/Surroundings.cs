using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Rendering;

/// <summary>The scenery round a camera. All of a map is searched now and then only, for a region with room to move in.</summary>
sealed class Surroundings
{
    /// <summary>Metres round the region that was asked for.</summary>
    const float Room = 10;

    /// <summary>Scenery breaks, and what remains of it is new.</summary>
    const float SearchSeconds = 0.5f;

    readonly List<SceneryPiece> around = [];
    readonly List<SceneryPiece> near = [];
    Vector4 searched;
    float searchedAt;

    /// <summary>What the last <see cref="Find"/> has found.</summary>
    public ReadOnlySpan<SceneryPiece> Near => CollectionsMarshal.AsSpan(near);

    /// <param name="region">A sphere: its centre and its radius.</param>
    public void Find(Vector4 region)
    {
        var moved = Vector3.Distance(region.AsVector3(), searched.AsVector3());
        if (moved + region.W > searched.W || Time.Now - searchedAt > SearchSeconds)
            Search(region with { W = region.W + Room });

        near.Clear();
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(around))
        {
            if (piece.Owner is not MeshRenderer renderer)
                AddIfTouching(piece, region, near);
            else if (renderer.IsRunning && renderer.Mesh is { } mesh)
                AddIfTouching(SceneryPiece.Of(renderer, mesh), region, near);
        }
    }

    static void AddIfTouching(in SceneryPiece piece, Vector4 region, List<SceneryPiece> list)
    {
        if (Touch(piece.Sphere, region))
            list.Add(piece);
    }

    static bool Touch(Vector4 a, Vector4 b) => Vector3.Distance(a.AsVector3(), b.AsVector3()) < a.W + b.W;

    void Search(Vector4 region)
    {
        searched = region;
        searchedAt = Time.Now;
        around.Clear();
        foreach (var renderer in SceneryRenderer.All)
        {
            for (var i = 0; i < renderer.Scenery.Kinds.Count; i++)
                Search(renderer.Scenery.Kinds[i]);
        }
        foreach (var renderer in Renderer.All)
        {
            if (renderer is MeshRenderer { GivesWay: true, Mesh: { } mesh } yielding)
                AddIfTouching(SceneryPiece.Of(yielding, mesh), region, around);
        }
    }

    void Search(SceneryKind kind)
    {
        for (var i = 0; i < kind.Spheres.Length && !kind.IsDetail; i++)
        {
            if (Touch(kind.Spheres[i], searched))
                around.Add(SceneryPiece.Of(kind, i));
        }
    }
}
