/*
 * Turns a draft into a mesh for the renderer: the vertices go through Pack one by one and the
 * indices are copied in order. A far draft is packed with the default arguments, so it has no
 * simpler mesh of its own.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Modelling;

public sealed partial class MeshDraft
{
    /// <summary>Packs the draft, with a simpler one to stand in for it from a distance on.</summary>
    public Mesh ToMesh(MeshDraft? far = null, float farFrom = 45, float hiddenFrom = float.PositiveInfinity) =>
        new([.. vertices.Select(Pack)], [.. indices])
        {
            Simpler = far?.ToMesh(),
            SimplerFrom = farFrom,
            HiddenFrom = hiddenFrom,
        };

    static Vertex Pack(DraftVertex vertex)
    {
        // Openness travels as the fourth component of the colour.
        var colour = new Color(vertex.Colour.X, vertex.Colour.Y, vertex.Colour.Z, vertex.Openness);
        var finish = vertex.Coat switch
        {
            Coat.Metal => Finish.Metal,
            Coat.Paint => Finish.Painted,
            Coat.Glow => Finish.Glowing,
            _ => Finish.Matte,
        };
        // Foliage is tested first because its sway is stored in the same Motion as a track's step;
        // any sway would otherwise mark it as a track.
        return new Vertex(vertex.Position, vertex.Normal, colour, finish, vertex.Uv)
        {
            Travel = vertex.Motion,
            Motion =
                vertex.Coat == Coat.Foliage ? VertexMotion.Wind
                : vertex.Motion != default ? VertexMotion.Track
                : VertexMotion.None,
        };
    }
}
