namespace Jorvat.Art.Modelling;

// Upright parts, placed by the middle of their foot.
public sealed partial class MeshDraft
{
    public MeshDraft Slab(float x, float y, float z, float width, float height, float depth, float bevel = 0) =>
        Box(new(x, y + height / 2, z), new(width, height, depth), bevel);

    public MeshDraft Post(float x, float y, float z, float radius, float height, int sides = 8) =>
        Turned(x, y, z, sides, (radius, 0), (radius, height));

    public MeshDraft Turned(float x, float y, float z, int sides, params (float Radius, float Height)[] profile) =>
        Lathe(new(x, y, z), Vector3.UnitY, sides, profile);

    /// <summary>A rectangle that looks along z and has no back.</summary>
    public MeshDraft Panel(float x, float y, float z, float width, float height)
    {
        var (left, right, top) = (x - width / 2, x + width / 2, y + height);
        return Quad(new(left, y, z), new(right, y, z), new(right, top, z), new(left, top, z));
    }

    /// <summary>A rectangle that lies flat and has no underside.</summary>
    public MeshDraft Patch(float x, float y, float z, float width, float depth) =>
        Within(Poses.At(new(x, y, z), pitch: -90), () => Panel(0, -depth / 2, 0, width, depth));

    /// <summary>An outline of (x, y) that can be seen whole from its origin, as a face that looks along z.</summary>
    public MeshDraft Emblem(Vector3 centre, Vector2[] outline, float size)
    {
        Vector3 Corner(int i) => centre + new Vector3(outline[i % outline.Length] * size, 0);
        for (var i = 0; i < outline.Length; i++)
            Triangle(centre, Corner(i), Corner(i + 1), i % 2 == 0 ? 1 : 0.88f);
        return this;
    }

    /// <summary>Adds parts at a place, turned by the yaw.</summary>
    public MeshDraft At(float x, float y, float z, float yaw, Action<MeshDraft> add) =>
        Within(Poses.At(new(x, y, z), yaw), () => add(this));

    /// <summary>Adds a part for each of so many evenly spaced values, the first and the last included.</summary>
    public MeshDraft Spaced(int count, float first, float last, Action<float> add)
    {
        for (var i = 0; i < count; i++)
            add(float.Lerp(first, last, i / (count - 1f)));
        return this;
    }
}
