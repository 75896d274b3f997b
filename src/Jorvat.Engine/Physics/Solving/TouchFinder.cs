using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>Finds what the colliders of a body overlap and touch at the start of a step.</summary>
static class TouchFinder
{
    public static void Find(Body body, float seconds)
    {
        var travel = body.Velocity * seconds;
        foreach (var own in body.Colliders)
        {
            if (own.Proxy is null)
                continue;
            var region = own.IsDynamic ? own.Shape.Bounds.Including(own.SolidShape.Bounds) : own.Shape.Bounds;
            region = region.Including(new Bounds(region.Min + travel, region.Max + travel)).Grown(ContactPair.Cling);
            foreach (var other in ColliderIndex.Near(region))
            {
                if (
                    !ReferenceEquals(other.Carrier, body)
                    && CollisionMatrix.Touch(own.SceneObject.Layer, other.SceneObject.Layer)
                )
                    Test(own, other, seconds);
            }
        }
    }

    // Where both colliders come here in their turn, only one of the two takes the pair.
    static void Test(Collider own, Collider other, float seconds)
    {
        if (own.IsTrigger || other.IsTrigger)
        {
            if ((other.Carrier is null || own.Id < other.Id) && other.Overlaps(own.Shape))
                TouchLedger.Note(own, other);
        }
        else if (own.IsDynamic && (!other.IsDynamic || Leads(own, other)))
            new ContactPair(own, other, seconds).Find();
    }

    /// <summary>A far faster body must lead, as only its own search reaches as far as it will travel.</summary>
    static bool Leads(Collider own, Collider other)
    {
        var faster = own.Carrier!.Velocity.Length() - other.Carrier!.Velocity.Length();
        return MathF.Abs(faster) > 10 ? faster > 0 : own.Id < other.Id;
    }
}
