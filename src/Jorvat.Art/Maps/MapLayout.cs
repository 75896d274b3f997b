/*
 * Builds the tree of named nodes that gives a map its colliders, breakable and turning props,
 * spawn and bonus points, borders and markers. Build hangs everything on one root, taking props
 * and ground from the site and free places from the finder. Spawn points are chosen before bonus
 * points, which have to keep clear of them. The root and the table of materials are filled but
 * never reset, so call Build once on each instance.
 */
using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>
/// The named objects of a map. A node called "Box" is a collider whose scale is its size, one called "Convex" a
/// collider round its mesh, one called "Surface" a collider of its mesh's very triangles, and one called "Trigger" a
/// box that only reports being touched.
/// </summary>
public sealed class MapLayout(MapSite site, PlaceFinder places)
{
    /// <summary>
    /// PlaceFinder.Abreast throws if a base has no room for this many, 8 m apart.
    /// </summary>
    const int TeamSpawnPoints = 12;
    const int LoneSpawnPoints = 24;
    const int BonusPoints = 20;
    const float WallThickness = 10;

    /// <summary>How far past the border the camera can hang.</summary>
    const float CameraReach = 20;

    readonly MapDesign design = site.Design;
    readonly ModelNode root = new(site.Design.SceneName);
    /// <summary>
    /// Keyed by the tint in whole eighths, as Tinted rounds it, not by the finished colour.
    /// </summary>
    readonly Dictionary<Vector3, Material> materials = [];

    public Model Build()
    {
        var level = root.Add(new("LevelObjects"));
        AddLevelObjects(level);
        AddSuperstructures(level.Add(new("Overhead")));
        foreach (var placed in site.Props.Where(placed => placed.Prop.Turning is not null))
            level.Add(Machine(placed, placed.Prop.Turning!));
        var spawnPlaces = AddSpawnPoints();
        AddBorders();
        AddPoints(
            root.Add(new("BonusPoints")),
            "BonusPoint_",
            places.Spread(BonusPoints, margin: 26, spawnPlaces),
            _ => 0
        );
        AddMarkers();
        return new Model(root);
    }

    /// <summary>
    /// The arguments of Atan2 are swapped so that 0 looks along z and 90 along x. From (0, -78) to
    /// (0, 78) gives 0, and the way back 180.
    /// </summary>
    static float YawTowards(Vector2 from, Vector2 to) =>
        float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Y - from.Y));

    static ModelNode Box(string name, Footprint box) =>
        new(name)
        {
            Position = box.Center,
            Rotation = Poses.Turn(box.Yaw),
            Scale = box.Size,
        };

    static ModelNode At(string name, Placement placement) =>
        new(name)
        {
            Position = placement.Position,
            Rotation = placement.Rotation,
            Scale = placement.Scale,
        };

    void AddLevelObjects(ModelNode level)
    {
        var (solids, trees, clutter) = (level.Add(new("Solids")), level.Add(new("Trees")), level.Add(new("Clutter")));
        // The negative margin takes in props up to 12 m outside the border.
        foreach (var placed in site.Props.Where(placed => site.IsInField(placed.Point, -12)))
        {
            // The order of the cases matters. A breaking prop just outside the border is not
            // breakable there, and unless it is convex it falls through to the last test and gets
            // no collider at all.
            if (site.IsBreakable(placed))
                (placed.Prop.Role == PropRole.Topples ? trees : clutter).Add(Breakable(placed));
            else if (placed.Prop.Role == PropRole.Convex)
                solids.Add(At("Convex", placed.Placement)).Mesh = placed.Prop.Mesh.Simplest;
            else if (!placed.Prop.Breaks)
                solids.Children.AddRange(placed.Footprints.Select(box => Box("Box", box)));
        }
    }

    /// <summary>Boxes are too rough for what shells fly among. They pass through poles and plants.</summary>
    void AddSuperstructures(ModelNode overhead)
    {
        var buildings = site.Props.Where(placed =>
            placed.Prop is { Role: PropRole.Fixed, Blocks.Length: > 0 }
            && !placed.Prop.Mesh.Vertices.Any(vertex => vertex.Motion == VertexMotion.Wind)
            && site.IsInField(placed.Point, -CameraReach - placed.Radius)
        );
        // Props that share a mesh and a rounded floor share one cut mesh, worked out once for the
        // group. Where nothing is left above the floor, no node is added.
        foreach (var alike in buildings.GroupBy(placed => (placed.Prop.Mesh, Floor: LocalHeadroom(placed))))
            if (Superstructure.Above(alike.Key.Mesh.Simplest, alike.Key.Floor) is { } surface)
                foreach (var placed in alike)
                    overhead.Add(At("Surface", placed.Placement)).Mesh = surface;
    }

    /// <summary>Over the highest ground beside the prop, and rounded, so that props that stand alike share a mesh.</summary>
    float LocalHeadroom(PlacedProp placed)
    {
        // Looks 2 m past the prop's edge, but never more than 8 m from its middle.
        var reach = MathF.Min(placed.Radius + 2, 8);
        var ground = Outlines.Round(8).Max(way => site.HeightAt(placed.Point + way * reach));
        var height = ground + MapSite.Headroom - placed.Placement.Position.Y;
        // Dividing by the scale turns metres into the mesh's own units, then the result snaps to
        // quarters. With ground at 10.3, the prop at 10 and scale 1, 4.3 becomes 4.25.
        return MathF.Round(height / placed.Placement.Scale.Y * 4) / 4;
    }

    /// <summary>The part hangs on what carries it, and both are drawn by themselves.</summary>
    ModelNode Machine(PlacedProp placed, TurningPart part)
    {
        var machine = At(placed.Prop.Name, placed.Placement);
        machine.Mesh = placed.Prop.Mesh;
        machine.Material = Tinted(placed.Placement.Tint);
        machine.Shadows = ShadowCasting.Still;
        var turning = machine.Add(At(part.Name, part.Hub));
        turning.Mesh = part.Mesh;
        turning.Material = machine.Material;
        // Hung on the part rather than on the machine, so that the colliders turn with it.
        turning.Children.AddRange(part.Blocks.Select(box => Box("Box", box)));
        return machine;
    }

    ModelNode Breakable(PlacedProp placed)
    {
        var item = At(placed.Prop.Name, placed.Placement);
        var material = Tinted(placed.Placement.Tint);
        // The trigger uses the prop's own first block, since the node already carries the
        // placement; a breakable prop therefore needs at least one block.
        item.Add(new("Whole") { Mesh = placed.Prop.Mesh, Material = material })
            .Add(Box("Trigger", placed.Prop.Blocks[0]));
        item.Add(
            new("Broken")
            {
                Mesh = placed.Prop.Remains,
                Material = material,
                Active = false,
            }
        );
        return item;
    }

    // Tints are rounded so that a wood shares a few materials. Each has a name, by which its variants are found.
    Material Tinted(Vector3 tint)
    {
        // Rounds to whole eighths: 0.93 becomes 7, which is 0.875 in the colour, and 1.06 becomes
        // 8, which is 1.
        tint = Vector3.Round(tint * 8);
        if (!materials.TryGetValue(tint, out var material))
        {
            materials[tint] = material = new Material
            {
                Name = $"Scenery_{tint.X}_{tint.Y}_{tint.Z}",
                Color = new Color(tint.X / 8, tint.Y / 8, tint.Z / 8),
            };
            material.SetFloat(MaterialKeys.Snow, 1);
        }
        return material;
    }

    /// <summary>
    /// Returns the places of both teams and the lone ones together, 48 in all, for the bonus points
    /// to avoid.
    /// </summary>
    List<Vector2> AddSpawnPoints()
    {
        var (first, second) = design.Bases;
        var teams = root.Add(new("SpawnPoints_T"));
        var firstTeam = places.Abreast(first, second, TeamSpawnPoints);
        var secondTeam = places.Abreast(second, first, TeamSpawnPoints);
        AddTeamPoints(teams.Add(new("0")), firstTeam, YawTowards(first, second));
        AddTeamPoints(teams.Add(new("1")), secondTeam, YawTowards(second, first));
        var everyone = root.Add(new("SpawnPoints_D")).Add(new("0"));
        var lone = LonePlaces();
        // Default is the origin, so a lone vehicle looks towards the middle of the map unless
        // another way is more open.
        AddPoints(everyone, "Point_", lone, point => places.OpenYaw(point, YawTowards(point, default)));
        return [.. firstTeam, .. secondTeam, .. lone];
    }

    /// <summary>The battle tutorial begins on the first of them.</summary>
    List<Vector2> LonePlaces()
    {
        // Roomiest first. The order counts, because AddPoints numbers the nodes by it.
        List<Vector2> lone =
        [
            .. places.SpreadInCover(LoneSpawnPoints, PlaceFinder.SpawnMargin).OrderByDescending(places.RoomAround),
        ];
        if (design.TrainingStart is { } start)
        {
            // Swaps the place nearest to the training start into first position; the roomiest
            // takes its slot, so no place is lost.
            var nearest = lone.IndexOf(lone.MinBy(place => Vector2.Distance(place, start)));
            (lone[0], lone[nearest]) = (lone[nearest], lone[0]);
        }
        return lone;
    }

    /// <summary>
    /// Turns at most 60 degrees from the enemy's direction, however much more open the ground
    /// behind may be.
    /// </summary>
    void AddTeamPoints(ModelNode team, List<Vector2> points, float yawToEnemy) =>
        AddPoints(team, "Point_", points, point => places.OpenYaw(point, yawToEnemy, mostTurn: 60));

    void AddPoints(ModelNode parent, string prefix, List<Vector2> points, Func<Vector2, float> yawAt)
    {
        foreach (var (i, point) in points.Index())
            parent.Add(
                new(prefix + i)
                {
                    Position = site.Heights.PointAt(point.X, point.Y),
                    Rotation = Poses.Turn(yawAt(point)),
                }
            );
    }

    void AddBorders()
    {
        var borders = root.Add(new("Borders"));
        // The whole field, 200 high and centred on the origin, so it spans heights from -100 to
        // 100.
        var field = new Vector3(design.Reach.X * 2, 200, design.Reach.Y * 2);
        foreach (var outward in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // The outward axis picks the thickness, and the other two the field plus a wall at
            // both ends, which closes the corners. With a reach of 100 each way, the wall along x
            // measures 10 by 220 by 220.
            var size = Vector3.Lerp(
                field + new Vector3(WallThickness * 2),
                new Vector3(WallThickness),
                Vector3.Abs(outward)
            );
            // Half of field plus size sets the inner face right on the border: (200 + 10) / 2 puts
            // the middle at 105, and the face at 100.
            var wall = borders.Add(Box("Box", new(outward * (field + size) / 2, size)));
            wall.Layer = "OutOfMap";
            wall.Tag = "IgnoreCameraCollision";
        }
        // The margin comes off the full width, so 16 leaves 8 m on each side: the warning box ends
        // at 92 where the border is at 100.
        foreach (var (tag, margin) in ((string, float)[])[("outOfMapWarningCol", 16), ("outOfMapCol", 0)])
            borders.Add(
                new("Trigger")
                {
                    Scale = field - new Vector3(margin),
                    Tag = tag,
                    Layer = "Ignore Raycast",
                }
            );
    }

    void AddMarkers()
    {
        var half = new Vector3(site.MinimapReach) with { Y = 0 };
        // The second corner is a child of the first, so its position is relative: -half plus twice
        // half lands on +half.
        root.Add(new("MapCornerBL") { Position = -half }).Add(new("MapCornerTR") { Position = half * 2 });
        root.Add(new("MapCenter") { Position = site.Heights.PointAt(0, 0) });
        var (from, at) = site.View;
        root.Add(new("CameraInitialPlace") { Position = from, Rotation = Poses.Facing(at - from) });
        // The box is 40 high about a middle 25 below the lowest ground, so its top lies 5 m under
        // that ground and nothing standing on the land touches it.
        root.Add(new("Underground") { Position = new(0, site.Heights.Lowest - 25, 0) })
            .Add(new("Trigger") { Scale = new(1000, 40, 1000), Layer = "Ignore Raycast" });
    }
}
