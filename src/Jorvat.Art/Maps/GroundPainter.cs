using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>Paints the ground of a furnished site and rings it with the land out to the horizon.</summary>
public sealed class GroundPainter(MapSite site)
{
    const int BackdropSegments = 128;
    const int BackdropRings = 22;
    const float Horizon = 900;

    static readonly Vector2[] Surroundings = Outlines.Round(6);

    /// <summary>In segments of the backdrop, from the last corner to the next.</summary>
    static readonly float[] AlongEdge = [-1, -0.75f, -0.5f, -0.25f, 0, 0.25f, 0.5f, 0.75f, 1];

    readonly MapDesign design = site.Design;

    // Trees that can fall cast real shadows only near the camera; further off, darker ground anchors them.
    readonly Vector2[] trees =
    [
        .. site
            .Props.Where(placed =>
                site.IsBreakable(placed) && placed.Prop.Role == PropRole.Topples && placed.Radius > 1
            )
            .Select(placed => placed.Point),
    ];

    public Ground Paint() => new(site.Heights, PaintField) { WaterLevel = design.WaterLevel, Backdrop = Backdrop() };

    GroundPaint PaintField(Vector3 place, Vector3 normal)
    {
        var point = new Vector2(place.X, place.Z);
        float toWall = 8;
        foreach (var block in site.Blocks)
            if (Vector3.DistanceSquared(block.Center with { Y = place.Y }, place) < MathF.Pow(block.Reach + toWall, 2))
                toWall = MathF.Min(toWall, block.DistanceTo(point));
        var toTree = trees.Aggregate(8f, (nearest, tree) => MathF.Min(nearest, Vector2.Distance(tree, point)));
        var hollow = Surroundings.Average(way => site.HeightAt(point + way * 7)) - place.Y;
        // The land around the ground is not shaded so, and must not show where it begins.
        hollow *= Fractal.Ramp(0, -24, Landforms.Beyond(point, new(MapSite.GroundSize / 2)));
        var wild = Wild(place, normal);
        var usual = wild with
        {
            Dirt = Math.Max(Math.Max(wild.Dirt, Cover(point, paved: false)), 0.6f * Fractal.Ramp(2.5f, 0, toWall)),
            Openness =
                Math.Clamp(1 - hollow * 0.2f, 0.65f, 1)
                * float.Lerp(0.6f, 1, Fractal.Ramp(0, 3.5f, MathF.Min(toWall, toTree - 1))),
            Paving = Cover(point, paved: true),
        };
        return design.Paint(usual, place);
    }

    float Cover(Vector2 point, bool paved) =>
        design
            .Roads.Where(road => road.IsPaved == paved)
            .Select(road => Fractal.Ramp(2, -2, road.DistanceTo(point)))
            .DefaultIfEmpty()
            .Max();

    GroundPaint Wild(Vector3 place, Vector3 normal)
    {
        var point = new Vector2(place.X, place.Z);
        var shore = Fractal.Ramp(0.9f, 0.1f, MathF.Min(place.Y - design.WaterLevel, 1));
        var worn = 0.32f * Fractal.Ramp(0.1f, 0.5f, Fractal.Clouds(point / 22, 2, 70));
        var rock = Fractal.Ramp(0.88f, 0.72f, normal.Y) + 0.5f * Fractal.Ramp(45, 110, place.Y);
        var dryness = 0.38f + 0.45f * Fractal.Clouds(point / 50, 2, 60) + MathF.Min(0.006f * place.Y, 0.1f);
        return new GroundPaint(MathF.Max(shore, worn), MathF.Min(rock, 1), dryness);
    }

    Mesh Backdrop()
    {
        var vertices = new Vertex[BackdropRings * BackdropSegments];
        for (var i = 0; i < vertices.Length; i++)
            vertices[i] = BackdropVertex(i / BackdropSegments, i % BackdropSegments);

        List<int> indices = [];
        for (var i = 0; i < vertices.Length - BackdropSegments; i++)
        {
            var next = i - i % BackdropSegments + (i + 1) % BackdropSegments;
            var (above, nextAbove) = (i + BackdropSegments, next + BackdropSegments);
            float HeightOf(int vertex) => vertices[vertex].Position.Y;
            indices.AddRange(
                HeightField.IsSplitAhead(HeightOf(i), HeightOf(next), HeightOf(nextAbove), HeightOf(above))
                    ? [i, next, nextAbove, i, nextAbove, above]
                    : [i, next, above, next, nextAbove, above]
            );
        }
        return new Mesh(vertices, [.. indices]);
    }

    Vertex BackdropVertex(int ring, int segment)
    {
        var point = BackdropPoint(ring, segment);
        // This mesh is coarser than the ground, before whose cliffs it would jut out if it did not begin below them.
        var height =
            ring == 0 ? AlongEdge.Min(step => design.Height(BackdropPoint(0, segment + step))) : design.Height(point);
        var place = new Vector3(point.X, height, point.Y);
        // What is smaller than the mesh's cells would only show as square blots.
        var span = MathF.Max(4, point.Length() * MathF.Tau / BackdropSegments);
        float Rise(Vector2 step) => design.Height(point + step * span) - design.Height(point - step * span);
        var normal = Vector3.Normalize(new(-Rise(Vector2.UnitX), 2 * span, -Rise(Vector2.UnitY)));
        return design.Paint(Wild(place, normal), place).ToVertex(place, normal);
    }

    // The first ring is the ground's edge, and the second lies close outside it; further out they become circles.
    static Vector2 BackdropPoint(int ring, float segment)
    {
        var way = Outlines.Direction(segment * MathF.Tau / BackdropSegments);
        var reach = MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y));
        var share = ring / (BackdropRings - 1f);
        var distance = float.Lerp((MapSite.GroundSize / 2 - 6) / reach, Horizon, share * (0.2f + 0.8f * share));
        return way * MathF.Max(distance, MapSite.GroundSize / 2 / reach + ring * MapSite.CellSize);
    }
}
