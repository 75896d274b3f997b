using Jorvat.Engine.Navigation;
using Jorvat.Engine.Physics;

namespace Jorvat.Art.Maps;

/// <summary>Tells from how much of a field a vehicle can be seen. Trees and plants hide nobody for long.</summary>
public sealed class Outlook
{
    /// <summary>Farther off an enemy hardly ever hits.</summary>
    const float Range = 100;
    const float HullHeight = 1.3f;
    const float GunHeight = 2;

    /// <summary>What hangs higher over the ground can be looked under.</summary>
    const float Gap = 1;

    readonly HeightField ground;
    readonly HeightField cover;
    readonly Vector2[] posts;

    /// <param name="posts">Where an enemy may stand.</param>
    public Outlook(MapSite site, IEnumerable<Vector2> posts)
    {
        ground = site.Heights;
        this.posts = [.. posts];
        var blocks = site.Blocks.Where(block => block.Bottom < site.HeightAt(Middle(block)) + Gap).ToArray();
        var size = 2 * MathF.Max(site.Design.Reach.X, site.Design.Reach.Y);
        cover = HeightField.Generate(size, cellSize: 1, (x, z) => TopAt(new(x, z), blocks));
    }

    /// <summary>The number of posts within range that have a free line of fire to a place.</summary>
    public int WatchersOf(Vector2 place)
    {
        var hull = ground.PointAt(place.X, place.Y) + Vector3.UnitY * HullHeight;
        return posts.Count(post =>
            Vector2.Distance(post, place) < Range
            && IsFree(hull, ground.PointAt(post.X, post.Y) + Vector3.UnitY * GunHeight)
        );
    }

    static Vector2 Middle(Footprint block) => new(block.Center.X, block.Center.Z);

    float TopAt(Vector2 point, Footprint[] blocks)
    {
        var top = ground.HeightAt(point.X, point.Y);
        foreach (var block in blocks)
            if (block.Top > top && block.DistanceTo(point) < 0.5f)
                top = block.Top;
        return top;
    }

    bool IsFree(Vector3 from, Vector3 to)
    {
        var steps = (int)Vector3.Distance(from, to);
        for (var i = 1; i < steps; i++)
        {
            var point = Vector3.Lerp(from, to, (float)i / steps);
            if (cover.HeightAt(point.X, point.Z) > point.Y)
                return false;
        }
        return true;
    }
}
