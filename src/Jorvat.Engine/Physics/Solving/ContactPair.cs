using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Jorvat.Engine.Physics;

/// <summary>Works out the contacts of a dynamic collider with another solid one, for the solver and for the hooks.</summary>
ref struct ContactPair(Collider mover, Collider other, float seconds)
{
    /// <summary>A pair goes on touching over a gap this wide, so that a hull keeps its grip over every small bump.</summary>
    public const float Cling = 0.15f;
    const float TouchingGap = 0.005f;
    const float Press = 0.02f;

    /// <summary>The solver keeps this many points of one group.</summary>
    const int GroupSize = 4;
    const int CornerCount = 8;

    /// <summary>A contact this close to a triangle's own normal takes that normal: the seams of a floor are no edges.</summary>
    const float FlatEnough = 0.85f;

    static readonly List<Facet> facets = [];

    readonly ConvexShape shape = mover.SolidShape;
    readonly Body body = mover.Carrier!;
    TouchingPair? touch;
    bool isNear;

    readonly Vector3 OtherVelocity => other.IsDynamic ? other.Carrier!.Velocity : Vector3.Zero;

    /// <summary>What is farther off than this cannot matter in this step.</summary>
    readonly float Reach => Cling + Vector3.Distance(body.Velocity, OtherVelocity) * seconds;

    public void Find()
    {
        if (other.Surface is GroundSurface ground)
            FindOnGround(ground);
        else if (other.Surface is { } surface)
            FindOnFacets(surface);
        else if (other.SolidShape is var solid && shape.MayBeNear(solid, Reach) && solid.MayBeNear(shape, Reach))
            FindOnConvex(solid.Core, solid.Radius, 0);
        if (touch is null && isNear)
            TouchLedger.Prolong(mover, other);
    }

    /// <summary>Points of the shape feel for the ground. They meet no edges of triangles, so nothing catches.</summary>
    void FindOnGround(GroundSurface ground)
    {
        if (ground.LiesBelow(shape.Bounds.Grown(Reach)))
            return;
        if (shape.IsSphere)
        {
            ground.GapUnder(shape.Middle, out var normal);
            Feel(ground, [-normal], new Vector3(shape.Radius), 0);
            return;
        }
        var probes = shape.Hull?.Probes ?? PointCloud.CubeProbes;
        var corners = Math.Min(CornerCount, probes.Length);
        Feel(ground, probes.AsSpan(0, corners), shape.Scale, 0);
        Feel(ground, probes.AsSpan(corners), shape.Scale, 1);
    }

    void Feel(GroundSurface ground, scoped ReadOnlySpan<Vector3> probes, Vector3 scale, int group)
    {
        Span<float> gapsAfterStep = stackalloc float[probes.Length];
        Span<GroundTouch> touches = stackalloc GroundTouch[probes.Length];
        var count = 0;
        foreach (var probe in probes)
        {
            var point = shape.IsSphere ? shape.Middle + probe * scale : shape.Pose.ToWorld(probe * scale);
            var gap = ground.GapUnder(point, out var normal);
            var gapAfterStep = gap + MathF.Min(0, Vector3.Dot(body.VelocityAt(point), normal) * seconds);
            isNear |= gapAfterStep < Cling;
            if (gapAfterStep >= Cling)
                continue;
            gapsAfterStep[count] = gapAfterStep;
            touches[count++] = new GroundTouch(point, normal, gap);
        }
        gapsAfterStep[..count].Sort(touches[..count]);
        for (var i = 0; i < Math.Min(count, GroupSize); i++)
        {
            var (point, normal, gap) = touches[i];
            normal = ground.Smoothed(normal, point);
            var contact = new SolverContact(point, point - normal * gap, -normal);
            ContactSolver.Add(mover, other, group, contact);
            if (Walls.BarrierBefore(contact, body) is { } barrier)
                ContactSolver.Add(mover, other, ~group, barrier);
            if (gapsAfterStep[i] < TouchingGap)
                Report(contact);
        }
    }

    void FindOnFacets(FacetSurface surface)
    {
        surface.Collect(shape.Bounds.Grown(Reach), facets);
        foreach (var facet in facets)
            FindOnConvex(facet, 0, facet.Index);
    }

    void FindOnConvex<T>(in T core, float radius, int group)
        where T : struct, ISupportMappable
    {
        var rounded = shape.WithRoundedEdges();
        var coreGap = ShapeMaths.Gap(rounded.Core, core, out var onMover, out var onOther, out var normal);
        var gap = coreGap - rounded.Radius - radius;
        isNear |= gap < Cling;
        if (!(gap < TouchingGap) && !WillStrike(rounded.Core, core, coreGap, normal))
            return;
        if (core is Facet facet && facet.NormalFacing(normal) is var flat && Vector3.Dot(flat, normal) > FlatEnough)
            normal = flat;
        var otherBody = other.IsDynamic ? other.Carrier : null;
        if (Walls.IsWall(normal))
        {
            body.MeetWall(normal, otherBody);
            otherBody?.MeetWall(-(Vector3)normal, body);
        }
        // Shapes that are apart have a single nearest point. Pressed together, they show the patch they will meet on.
        var press = normal * MathF.Max(0, coreGap + Press);
        var manifold = new CollisionManifold();
        manifold.BuildManifold(
            rounded.Core,
            core,
            JQuaternion.Identity,
            JQuaternion.Identity,
            press,
            JVector.Zero,
            onMover + press,
            onOther,
            normal
        );
        for (var i = 0; i < manifold.Count; i++)
        {
            var contact = new SolverContact(
                (Vector3)manifold.ManifoldA[i] - press + normal * rounded.Radius,
                (Vector3)manifold.ManifoldB[i] - normal * radius,
                normal
            );
            ContactSolver.Add(mover, other, group, Walls.Level(contact, body, otherBody));
            Report(contact);
        }
    }

    /// <summary>Whether the mover would sink deep into the other within this step, so that it must be stopped ahead.</summary>
    readonly bool WillStrike<T>(in ConvexShape own, in T core, float gap, Vector3 normal)
        where T : ISupportMappable
    {
        var travel = (body.Velocity - OtherVelocity) * seconds;
        float share = 1;
        return (body.IsContinuous || other.Carrier is { IsContinuous: true, IsKinematic: false })
            && Vector3.Dot(travel, normal) > gap
            && ShapeMaths.Sweep(own, travel, core, ref share, ref normal);
    }

    void Report(in SolverContact contact)
    {
        touch ??= TouchLedger.Note(mover, other);
        touch.AddContact(mover, contact.OnOther, -contact.Normal, OtherVelocity - body.Velocity);
    }

    readonly record struct GroundTouch(Vector3 Point, Vector3 Normal, float Gap);
}
