using Jorvat.Art.Modelling;
using Jorvat.Art.Props;
using Jorvat.Engine.Navigation;
using Jorvat.Engine.Physics;
using Jorvat.Engine.Rendering;

namespace Jorvat.Art.Maps;

/// <summary>The bare ground of a map, on which its design sets up props.</summary>
public sealed class MapSite(MapDesign design)
{
    public const float GroundSize = 320;
    public const float CellSize = 2;

    /// <summary>Every vehicle passes under what is this far above the ground.</summary>
    public const float Headroom = 4;
    const float BaseRadius = 20;
    const float SteepestNormal = 0.82f;

    /// <summary>Grass and shadow hide a gap that is no wider.</summary>
    const float SmallestGap = 0.08f;

    /// <summary>Neighbours in a row overlap, and their faces would flicker if they lay in one plane.</summary>
    const float Stagger = 0.03f;

    readonly Random random = new(design.Seed);
    readonly List<PlacedProp> props = [];
    readonly List<Footprint> blocks = [];
    readonly List<(Vector2 Point, float Radius)> taken = [];

    public MapDesign Design { get; } = design;
    public HeightField Heights { get; } =
        HeightField.Generate(GroundSize, CellSize, (x, z) => design.Height(new(x, z)));
    public IReadOnlyList<PlacedProp> Props => props;

    /// <summary>All that stands on the ground for good.</summary>
    public IReadOnlyList<Footprint> Blocks => blocks;

    /// <summary>Multiplies the leaves and painted faces of what is set up from now on.</summary>
    public Vector3 Tint { get; set; } = Vector3.One;

    /// <summary>Half the side of the square that the minimap shows.</summary>
    public float MinimapReach => MathF.Max(Design.Reach.X, Design.Reach.Y) + 4;

    public (Vector3 From, Vector3 At) View => (AboveGround(Design.View.From), AboveGround(Design.View.At));

    /// <summary>Beyond the border nothing is ever run over, so there a tree is plain scenery.</summary>
    public bool IsBreakable(PlacedProp placed) => placed.Prop.Breaks && IsInField(placed.Point);

    public bool IsInField(Vector2 point, float margin = 0) => Landforms.Beyond(point, Design.Reach) < -margin;

    public float HeightAt(Vector2 point) => Heights.HeightAt(point.X, point.Y);

    /// <summary>Too steep for anything to stand on.</summary>
    public bool IsCliff(Vector2 point) => Heights.NormalAt(point.X, point.Y).Y < SteepestNormal;

    public float RoadDistance(Vector2 point) =>
        Design.Roads.Aggregate(float.MaxValue, (nearest, road) => MathF.Min(nearest, road.DistanceTo(point)));

    /// <summary>Sets up one prop; its z looks the way of the yaw (0 is north, 90 east).</summary>
    public void Put(Prop prop, float x, float z, float yaw = 0, float scale = 1, float lift = 0)
    {
        var rotation = Poses.Turn(yaw);
        var place = new Placement(Heights.PointAt(x, z), rotation, new Vector3(scale), Tint);
        if (prop.Leans)
            place = place with { Rotation = Quaternion.Normalize(Tilt(SlopeUnder(prop, place)) * rotation) };
        var drop = lift == 0 ? MathF.Max(0, GapUnder(prop, place) - SmallestGap) : 0;
        place = place with { Position = place.Position + Vector3.UnitY * (lift - drop) };
        var placed = new PlacedProp(prop, place, yaw, lift);
        props.Add(placed);
        if (prop.Radius > 0)
            taken.Add((placed.Point, placed.Radius));
        if (!prop.Breaks)
            blocks.AddRange(placed.Footprints.Where(block => !IsOverhead(block)));
    }

    /// <summary>Sets up the same prop at several places.</summary>
    public void PutAll(Prop prop, params (float X, float Z, float Yaw)[] places)
    {
        foreach (var (x, z, yaw) in places)
            Put(prop, x, z, yaw);
    }

    /// <summary>Sets up rocks of the given sizes, each turned its own way.</summary>
    public void PutSized(Prop[] kinds, params (float X, float Z, float Scale)[] places)
    {
        foreach (var (i, (x, z, scale)) in places.Index())
            Put(kinds[i % kinds.Length], x, z, x * z, scale);
    }

    /// <summary>Sets things up for the first team, and again turned half round the middle for the second.</summary>
    public void ForBothTeams(Action furnish)
    {
        var first = props.Count;
        furnish();
        var tint = Tint;
        foreach (var placed in props[first..])
        {
            Tint = placed.Placement.Tint;
            var scale = placed.Placement.Scale.X;
            Put(placed.Prop, -placed.Point.X, -placed.Point.Y, placed.Yaw + 180, scale, placed.Lift);
        }
        Tint = tint;
    }

    /// <summary>Sets things up in another tint.</summary>
    public void Tinted(Vector3 tint, Action furnish)
    {
        (tint, Tint) = (Tint, tint);
        furnish();
        Tint = tint;
    }

    /// <summary>Sets a prop on the water, whatever lies below.</summary>
    public void Float(Prop prop, float x, float z, float yaw = 0, float scale = 1) =>
        Put(prop, x, z, yaw, scale, Design.WaterLevel - HeightAt(new(x, z)));

    /// <summary>Lines props up along straight legs, one every so many metres, leaving roads open.</summary>
    public void Row(Prop prop, float spacing, params Vector2[] corners) => RowWhere(_ => true, prop, spacing, corners);

    /// <summary>The same, but only at the places that suit.</summary>
    public void RowWhere(Func<Vector2, bool> suits, Prop prop, float spacing, params Vector2[] corners)
    {
        foreach (var (from, to) in corners.Zip(corners.Skip(1)))
        {
            var count = Math.Max(1, (int)MathF.Round(Vector2.Distance(from, to) / spacing));
            var yaw = float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Y - from.Y));
            var aside = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X)) * Stagger;
            for (var i = 0; i < count; i++)
            {
                var point = Vector2.Lerp(from, to, (i + 0.5f) / count) + (i % 2 == 0 ? aside : -aside);
                if (RoadDistance(point) > 0.5f && suits(point))
                    Put(prop, point.X, point.Y, yaw);
            }
        }
    }

    /// <summary>
    /// Strews up to that many props over the places that suit, in the field and around it. They keep off roads,
    /// cliffs, deep water and each other, and all but grass off the bases.
    /// </summary>
    public void Scatter(Prop[] kinds, int count, (float Min, float Max) scale, Func<Vector2, bool> suits)
    {
        var tint = Tint;
        for (var tries = count * 60; tries > 0 && count > 0; tries--)
        {
            var point = (new Vector2(random.NextSingle(), random.NextSingle()) - new Vector2(0.5f)) * (GroundSize - 8);
            var prop = kinds[random.Next(kinds.Length)];
            var size = float.Lerp(scale.Min, scale.Max, random.NextSingle() * random.NextSingle());
            if (!suits(point) || !HasRoom(point, prop, prop.Radius * size))
                continue;
            Tint = tint * new Vector3(0.9f + 0.2f * random.NextSingle(), 0.94f + 0.12f * random.NextSingle(), 0.96f);
            Tint = prop.Role == PropRole.Convex ? tint : Tint;
            Put(prop, point.X, point.Y, random.NextSingle() * 360, size);
            count--;
        }
        Tint = tint;
    }

    static Quaternion Tilt(Vector3 normal) => new(Vector3.Cross(Vector3.UnitY, normal), 1 + normal.Y);

    /// <summary>The normal of the ground from end to end and from side to side of a prop.</summary>
    Vector3 SlopeUnder(Prop prop, Placement place)
    {
        Vector3 Across(Vector3 way)
        {
            way = Vector3.Transform(way, place.Rotation) * place.Scale;
            Vector3 ahead = place.Position + way,
                behind = place.Position - way;
            return Heights.PointAt(ahead.X, ahead.Z) - Heights.PointAt(behind.X, behind.Z);
        }

        var reach = Vector3.Max(prop.Mesh.Bounds.Size / 2, new Vector3(0.1f));
        return Vector3.Normalize(Vector3.Cross(Across(Vector3.UnitZ * reach.Z), Across(Vector3.UnitX * reach.X)));
    }

    /// <summary>How far the foot of a prop hangs over the ground where it does so the most.</summary>
    float GapUnder(Prop prop, Placement place)
    {
        float widest = 0;
        foreach (var corner in prop.Foot)
        {
            var foot = Vector3.Transform(corner * place.Scale, place.Rotation) + place.Position;
            widest = MathF.Max(widest, foot.Y - HeightAt(new(foot.X, foot.Z)));
        }
        return widest;
    }

    bool IsOverhead(Footprint block) => block.Bottom > Heights.HeightAt(block.Center.X, block.Center.Z) + Headroom;

    Vector3 AboveGround(Vector3 place) => Heights.PointAt(place.X, place.Z) + Vector3.UnitY * place.Y;

    bool HasRoom(Vector2 point, Prop prop, float radius)
    {
        if (IsCliff(point) || HeightAt(point) < Design.WaterLevel - 0.3f)
            return false;
        if (RoadDistance(point) < radius + 0.5f)
            return false;
        if (prop.Role == PropRole.Detail)
            return true;
        var (first, second) = Design.Bases;
        return MathF.Min(Vector2.Distance(point, first), Vector2.Distance(point, second)) > BaseRadius + radius
            && taken.All(other => Vector2.Distance(other.Point, point) > other.Radius + radius);
    }
}
