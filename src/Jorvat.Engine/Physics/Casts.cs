/*
 * Answers ray, swept sphere and overlap queries in two steps: ColliderIndex names candidates, then
 * exact tests against each collider's surface or shape decide. Ray and Sphere first pass through
 * Prepare, which brings the index up to date and normalizes the input, then keep the nearest hit
 * by shortening the length as they go. Overlap and AnyWithin share FindOverlaps, which refreshes
 * the index itself. Input that is not finite finds nothing, except that an infinite length is cut
 * to Farthest.
 */
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Physics;

/// <summary>
/// Asks what is where, as the objects stand at this moment. Triggers are found unless left out. A cast passes through
/// the colliders it starts inside. Directions need not be of unit length, and lengths may be infinite.
/// </summary>
public static class Casts
{
    /// <summary>
    /// Keeps the end of a cast finite; an infinite length times a zero component of the direction
    /// would be NaN.
    /// </summary>
    const float Farthest = 1e5f;

    public static bool Ray(
        Ray ray,
        out CastHit hit,
        float length = float.PositiveInfinity,
        int mask = Layers.Everything,
        bool triggers = true
    ) => Ray(ray.Origin, ray.Direction, out hit, length, mask, triggers);

    public static bool Ray(
        Vector3 origin,
        Vector3 direction,
        out CastHit hit,
        float length = float.PositiveInfinity,
        int mask = Layers.Everything,
        bool triggers = true
    )
    {
        hit = default;
        if (!Prepare(origin, ref direction, ref length))
            return false;
        foreach (var collider in ColliderIndex.Along(origin, direction, length))
        {
            if (!IsWanted(collider, mask, triggers))
                continue;
            // Scenery that is not convex has a Surface, which is tested in place of its Shape.
            var meets = collider.Surface is { } surface
                ? surface.CastRay(origin, direction, length, out var distance, out var normal)
                : collider.Shape.CastRay(origin, direction, length, out distance, out normal);
            if (meets)
            {
                hit = new CastHit(collider, origin + direction * distance, normal, distance);
                // Candidates need not come in order of distance. Later ones are tested only over
                // the stretch up to this hit, so the last hit kept is the nearest.
                length = distance;
            }
        }
        return hit.Collider is not null;
    }

    /// <summary>
    /// The direction is normalized on the way, so the hit's distance is in world units and not a
    /// share of the line. Two equal points hit nothing.
    /// </summary>
    public static bool Line(
        Vector3 from,
        Vector3 to,
        out CastHit hit,
        int mask = Layers.Everything,
        bool triggers = true
    ) => Ray(from, to - from, out hit, Vector3.Distance(from, to), mask, triggers);

    public static bool Sphere(
        Vector3 origin,
        float radius,
        Vector3 direction,
        out CastHit hit,
        float length = float.PositiveInfinity,
        int mask = Layers.Everything,
        bool triggers = true
    )
    {
        hit = default;
        if (!Prepare(origin, ref direction, ref length) || !float.IsFinite(radius))
            return false;
        var sphere = ConvexShape.Sphere(origin, radius);
        var normal = Vector3.Zero;
        // This box spans the whole sweep and is worked out once, before any hit shortens the
        // length.
        foreach (var collider in ColliderIndex.Near(Bounds.Between(origin, origin + direction * length).Grown(radius)))
        {
            // The box around a slanting sweep takes in much that lies off its path. Clipping the
            // centre's line against the collider's room, grown by the radius, drops those before
            // the costly sweep.
            if (
                !IsWanted(collider, mask, triggers)
                || !collider.Proxy!.Room.Grown(radius).Clip(origin, direction, length, out _, out _, out _)
            )
                continue;
            var meets = collider.Surface is { } surface
                ? ShapeMaths.Sweep(sphere, direction, surface, ref length, ref normal)
                : ShapeMaths.Sweep(sphere, direction, collider.Shape, ref length, ref normal);
            // Sweep has already shortened length to the centre's travel. A sphere of radius 0.5
            // falling from height 3 to a floor at 0 travels 2.5; its centre is then at 0.5, and
            // one radius back along the normal gives the point at 0.
            if (meets)
                hit = new CastHit(collider, origin + direction * length - normal * radius, normal, length);
        }
        return hit.Collider is not null;
    }

    /// <summary>Replaces the list's content by the colliders that reach into the sphere, and returns their number.</summary>
    public static int Overlap(
        Vector3 center,
        float radius,
        List<Collider> found,
        int mask = Layers.Everything,
        bool triggers = true
    )
    {
        // Cleared before the input is checked, so a refused sphere leaves an empty list and
        // returns 0.
        found.Clear();
        FindOverlaps(ConvexShape.Sphere(center, radius), mask, triggers, found);
        return found.Count;
    }

    public static bool AnyWithin(Vector3 center, float radius, int mask = Layers.Everything, bool triggers = true) =>
        FindOverlaps(ConvexShape.Sphere(center, radius), mask, triggers, null);

    /// <summary>Without a list it stops at the first, and returns whether there is one.</summary>
    static bool FindOverlaps(in ConvexShape sphere, int mask, bool triggers, List<Collider>? found)
    {
        if (!sphere.Pose.IsFinite || !float.IsFinite(sphere.Radius))
            return false;
        ColliderIndex.Refresh();
        foreach (var collider in ColliderIndex.Near(sphere.Bounds))
        {
            if (!IsWanted(collider, mask, triggers) || !collider.Overlaps(sphere))
                continue;
            if (found is null)
                return true;
            found.Add(collider);
        }
        // Also the result when a list was filled, which is why Overlap goes by the list's count.
        return false;
    }

    static bool Prepare(Vector3 origin, ref Vector3 direction, ref float length)
    {
        ColliderIndex.Refresh();
        direction = Vector3.Normalize(direction);
        length = MathF.Min(length, Farthest);
        // A zero direction has become NaN by now and fails here, as does a NaN length, since no
        // comparison with NaN holds.
        return length > 0 && float.IsFinite(origin.LengthSquared() + direction.LengthSquared());
    }

    /// <summary>
    /// The layer is that of the collider's own object, not of the body that carries it.
    /// </summary>
    static bool IsWanted(Collider collider, int mask, bool triggers) =>
        Layers.IsInMask(collider.SceneObject.Layer, mask) && (triggers || !collider.IsTrigger);
}
