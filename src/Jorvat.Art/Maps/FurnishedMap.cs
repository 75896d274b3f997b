/*
 * Carries out a map design in a fixed order and keeps the result for play and for pictures. The
 * constructor lets the design furnish the site, marks the border, and only then paints the ground,
 * because GroundPainter darkens it near the walls and trees it finds there. Site, Ground and the
 * diorama built from them are set once; Minimap and Selection photograph the same diorama through
 * different lenses.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Photography;
using Jorvat.Art.Props;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>A design carried out: its site with all props set up, its painted ground, and pictures of both.</summary>
public sealed class FurnishedMap
{
    public const int SelectionWidth = 480;
    public const int SelectionHeight = 270;
    const int MinimapSide = 384;

    readonly Diorama diorama;

    public FurnishedMap(MapDesign design)
    {
        Site = new MapSite(design);
        design.Furnish(Site);
        MarkBorder();
        Ground = new GroundPainter(Site).Paint();
        // Small details are left out of the pictures, and props outside the field appear with
        // their simplest mesh.
        var props = Site
            .Props.Where(placed => placed.Prop.Role != PropRole.Detail)
            .Select(placed => new Exhibit(
                Site.IsInField(placed.Point) ? placed.Prop.Mesh : placed.Prop.Mesh.Simplest,
                placed.Placement.ToMatrix(),
                placed.Placement.Tint
            ));
        // Turning parts have a mesh of their own and would be missing from the pictures otherwise.
        // The hub's matrix comes first, as it places the part within the prop, and the prop's
        // placement then sets both on the map.
        var turning =
            from placed in Site.Props
            let part = placed.Prop.Turning
            where part is not null
            let pose = part.Hub.ToMatrix() * placed.Placement.ToMatrix()
            select new Exhibit(part.Mesh, pose, placed.Placement.Tint);
        diorama = new Diorama(design.Lighting, [.. props, .. turning], Ground);
    }

    public MapSite Site { get; }
    public Ground Ground { get; }

    /// <summary>All that neither breaks nor moves.</summary>
    public Scenery Lasting() =>
        new([
            .. Site
                .Props.Where(placed => placed.Prop.Turning is null && !Site.IsBreakable(placed))
                .GroupBy(placed => placed.Prop, placed => placed.Placement)
                .SelectMany(kind =>
                    kind.Key.Parts.Select(part => new SceneryKind(part, [.. kind], kind.Key.Role == PropRole.Detail))
                ),
        ]);

    public Texture Minimap() =>
        diorama.Photograph(Lens.Parallel(default, Vector3.UnitY, Site.MinimapReach), MinimapSide, MinimapSide);

    public Texture Selection()
    {
        // Without the cast, 480 / 270 would be a whole-number division and give 1 instead of about
        // 1.78.
        var lens = Lens.Perspective(Site.View.From, Site.View.At, 38, (float)SelectionWidth / SelectionHeight);
        return diorama.Photograph(lens, SelectionWidth, SelectionHeight);
    }

    /// <summary>Whether a cliff is so far off that a tank trap has the ground under it on all sides.</summary>
    bool IsFirm(Vector2 point) => Outlines.Round(8).All(way => !Site.IsCliff(point + way * 2));

    void MarkBorder()
    {
        // One step outside the field, so the border's props do not narrow it.
        var reach = Site.Design.Reach + Vector2.One;
        // The first corner is repeated at the end to close the loop, which makes five points for
        // four sides.
        Vector2[] corners = [.. Outlines.Square.Append(Outlines.Square[0]).Select(corner => corner * reach)];

        // Where the border runs up a cliff, the cliff marks it.
        Site.RowWhere(IsFirm, Defences.BorderPost, 10, corners);
        Site.RowWhere(IsFirm, Defences.Hedgehog, 5, corners);
        // Walks the border in 64 steps a side and bars it where a road crosses. The steps stop
        // short of the side's end, since that corner is the first point of the next side.
        foreach (
            var point in corners
                .Zip(corners.Skip(1))
                .SelectMany(side => Enumerable.Range(0, 64).Select(i => Vector2.Lerp(side.First, side.Second, i / 64f)))
        )
            if (Site.RoadDistance(point) < 0.5f)
                Site.Put(Defences.Barrier, point.X, point.Y, MathF.Abs(point.X) < reach.X ? 90 : 0, 0.8f);
    }
}
