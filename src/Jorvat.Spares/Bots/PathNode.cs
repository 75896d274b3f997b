namespace Jorvat.Spares.Bots;

/// <summary>A round zone of drivable ground in a <see cref="Bots.PathGraph"/>.</summary>
public sealed class PathNode : Component
{
    public int id;
    public Vector3 position;

    /// <summary>The ids of the nodes that this one must not lead to.</summary>
    public int[] exclude = [];

    /// <summary>Its height was set by hand, and it is not dropped onto the ground.</summary>
    public bool isFixedY;

    public float Radius { get; set; } = 1;
    public PathGraph? PathGraph { get; private set; }

    /// <summary>In a search: the length of the best way here, the distance still to go, and their sum.</summary>
    public float G { get; set; }
    public float H { get; set; }
    public float F => G + H;
    public PathNode? ParentNode { get; set; }

    public bool IsExclude(int otherId) => exclude.Contains(otherId);

    public void setID(int newId) => id = newId;

    /// <summary>The node's line in a graph's text.</summary>
    public override string ToString() =>
        FormattableString.Invariant($"{position.X},{position.Y},{position.Z},{Radius},{isFixedY}");

    protected override void OnCreated() => position = SceneObject.Position;

    protected override void OnStarted() => PathGraph = SceneObject.GetAbove<PathGraph>();
}
