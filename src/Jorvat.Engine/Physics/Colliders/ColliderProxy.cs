using Jitter2.Collision;
using Jitter2.LinearMath;
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Physics;

/// <summary>A collider's entry in the tree of boxes.</summary>
sealed class ColliderProxy(Collider collider) : IDynamicTreeProxy
{
    public Collider Collider => collider;

    /// <summary>Holds the collider, with room to move for one that does.</summary>
    public Bounds Room { get; set; }
    public int SetIndex { get; set; } = -1;
    public int NodePtr { get; set; }
    public JVector Velocity => JVector.Zero;
    public JBoundingBox WorldBoundingBox => Room.ToJitter();
}
