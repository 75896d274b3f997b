using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>What the collision tests need of boxes beyond the everyday.</summary>
static class BoundsMaths
{
    extension(Bounds box)
    {
        /// <summary>Inside out, so that it becomes whatever it first includes.</summary>
        public static Bounds Empty => new(Vector3.PositiveInfinity, Vector3.NegativeInfinity);

        public static Bounds Between(Vector3 a, Vector3 b) => new(Vector3.MinNative(a, b), Vector3.MaxNative(a, b));

        public bool Holds(in Bounds other) =>
            Vector3.LessThanOrEqualAll(box.Min, other.Min) && Vector3.LessThanOrEqualAll(other.Max, box.Max);

        /// <summary>Whether a ray passes through within a length. It takes one over the direction, as many boxes are tried.</summary>
        public bool IsCrossedBy(Vector3 origin, Vector3 inverseDirection, float length)
        {
            var (a, b) = ((box.Min - origin) * inverseDirection, (box.Max - origin) * inverseDirection);
            var (enter, leave) = (Vector3.MinNumber(a, b), Vector3.MaxNumber(a, b));
            return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0))
                <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, length));
        }

        public JBoundingBox ToJitter() => new(box.Min, box.Max);
    }

    /// <summary>The stretch of a ray that lies inside, and the axis across which it comes in (-1: it starts inside).</summary>
    public static bool Clip(
        this Bounds box,
        Vector3 origin,
        Vector3 direction,
        float length,
        out float enter,
        out float leave,
        out int axis
    )
    {
        enter = 0;
        leave = length;
        axis = -1;
        var (toMin, toMax) = (box.Min - origin, box.Max - origin);
        for (var i = 0; i < 3; i++)
        {
            var step = direction[i];
            if (step == 0)
            {
                if (toMin[i] > 0 || toMax[i] < 0)
                    return false;
                continue;
            }
            var (near, far) = step > 0 ? (toMin[i] / step, toMax[i] / step) : (toMax[i] / step, toMin[i] / step);
            if (near > enter)
            {
                enter = near;
                axis = i;
            }
            leave = far < leave ? far : leave;
        }
        return enter <= leave;
    }
}
