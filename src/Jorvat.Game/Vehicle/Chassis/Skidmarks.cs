/*
 * Collects trail sections from its callers into one vertex buffer. A caller keeps the index that
 * AddSkidMark returned and passes it in again; Join then fills the quad between that section and
 * the new one. Section i owns vertices 4i to 4i + 3, which hold the quad that leads to it, so the
 * triangle list built in OnCreated stays as it is. Changes are only flagged, and OnLateFrame
 * reports them to the mesh once, however many trails grew in the frame.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Vehicle;

/// <summary>All track marks of a battle as one mesh: a ring of sections in which the newest replaces the oldest.</summary>
public sealed class Skidmarks : Component
{
    public const int NoSection = -1;
    const float GROUND_OFFSET = 0.02f;
    const float MIN_DISTANCE = 0.25f;
    const float MIN_SQR_DISTANCE = MIN_DISTANCE * MIN_DISTANCE;
    const int LowestGraphicsLevel = 2;

    /// <summary>Larger than any map, so that the marks are never culled.</summary>
    static readonly Bounds Everywhere = Bounds.Around(Vector3.Zero, new(10000));

    /// <summary>
    /// Sizes the buffers in OnCreated and wraps the ring later, so it must not change after
    /// creation.
    /// </summary>
    public int maxMarks = 256;
    public float markWidth = 0.56f;

    MarkSection[] skidmarks = [];
    Mesh marksMesh = null!;
    MeshRenderer renderer = null!;
    int markIndex;
    bool meshUpdated;

    public static Skidmarks? Instance => Sole<Skidmarks>.Instance;
    public static bool AreShown => Settings.graphicsLevel >= LowestGraphicsLevel;

    /// <summary>Continues the trail that ends at <paramref name="lastIndex"/>, and returns where it ends now.</summary>
    public int AddSkidMark(Vector3 pos, Vector3 normal, float intensity, int lastIndex, float? skidmarkWidth = null)
    {
        if (intensity < 0)
            return NoSection;
        // Closer than 0.25 the trail's end stays put, so slow movement adds up until a new section
        // is due.
        if (lastIndex != NoSection && Vector3.DistanceSquared(pos, skidmarks[lastIndex].Pos) < MIN_SQR_DISTANCE)
            return lastIndex;

        var index = markIndex;
        // With 256 marks, 255 is followed by 0.
        markIndex = (markIndex + 1) % maxMarks;
        skidmarks[index] = new(pos + normal * GROUND_OFFSET, normal, MathF.Min(intensity, 1), default);
        if (lastIndex != NoSection)
            Join(ref skidmarks[lastIndex], index, skidmarkWidth ?? markWidth);
        return index;
    }

    protected override void OnCreated()
    {
        Sole<Skidmarks>.Instance = this;
        skidmarks = new MarkSection[maxMarks];
        int[] quad = [0, 2, 1, 2, 3, 1];
        var triangles = Enumerable.Range(0, maxMarks).SelectMany(mark => quad.Select(corner => mark * 4 + corner));
        marksMesh = new Mesh(new Vertex[maxMarks * 4], [.. triangles]) { Bounds = Everywhere };

        renderer = SceneObject.GetOrAdd<MeshRenderer>();
        renderer.Mesh = marksMesh;
        renderer.Shadows = ShadowCasting.None;
        renderer.ReceivesShadows = false;
    }

    protected override void OnLateFrame()
    {
        renderer.Enabled = AreShown;
        if (!meshUpdated)
            return;
        meshUpdated = false;
        marksMesh.MarkChanged();
        marksMesh.Bounds = Everywhere;
    }

    void Join(ref MarkSection previous, int index, float width)
    {
        ref var current = ref skidmarks[index];
        // Half the width, square to the direction of travel: 0.28 long for a width of 0.56.
        current.ToLeft = Vector3.Cross(current.Pos - previous.Pos, current.Normal).Normalized() * width / 2;
        // The first section of a trail has no direction of its own and takes that of the second.
        if (previous.ToLeft == Vector3.Zero)
            previous.ToLeft = current.ToLeft;

        var quad = marksMesh.Vertices.AsSpan(index * 4, 4);
        quad[0] = previous.Edge(1, new(0, 0));
        quad[1] = previous.Edge(-1, new(1, 0));
        quad[2] = current.Edge(1, new(0, 1));
        quad[3] = current.Edge(-1, new(1, 1));
        meshUpdated = true;
    }

    record struct MarkSection(Vector3 Pos, Vector3 Normal, float Intensity, Vector3 ToLeft)
    {
        /// <summary>
        /// Side 1 is the left edge and -1 the right; the intensity goes into alpha.
        /// </summary>
        public readonly Vertex Edge(int side, Vector2 uv) =>
            new(Pos + ToLeft * side, Normal, new Color(0, 0, 0, Intensity), uv: uv);
    }
}
