/*
 * Tells whether a sphere or a box may be in view, by testing it against one plane after another
 * and stopping at the first that it lies wholly behind. Near an edge where planes meet, a shape
 * out of view can still pass.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Rendering;

/// <summary>The space that a view-projection matrix shows, as six planes that face inwards.</summary>
public readonly struct Frustum
{
    readonly Plane left,
        right,
        bottom,
        top,
        near,
        far;

    public Frustum(in Matrix4x4 viewProjection)
    {
        // A point is multiplied as a row, so each clip coordinate comes from a column. Inside, -w
        // <= x <= w, which makes w + x and w - x the left and right planes.
        var columns = Matrix4x4.Transpose(viewProjection);
        Vector4 x = columns.X,
            y = columns.Y,
            z = columns.Z,
            w = columns.W;
        (left, right) = (Side(w + x), Side(w - x));
        (bottom, top) = (Side(w + y), Side(w - y));
        (near, far) = (Side(w + z), Side(w - z));
    }

    public bool Sees(Vector3 centre, float radius) =>
        Plane.DotCoordinate(left, centre) > -radius
        && Plane.DotCoordinate(right, centre) > -radius
        && Plane.DotCoordinate(near, centre) > -radius
        && Plane.DotCoordinate(bottom, centre) > -radius
        && Plane.DotCoordinate(top, centre) > -radius
        && Plane.DotCoordinate(far, centre) > -radius;

    public bool Sees(in Bounds box) =>
        Faces(left, box)
        && Faces(right, box)
        && Faces(near, box)
        && Faces(bottom, box)
        && Faces(top, box)
        && Faces(far, box);

    /// <summary>
    /// Unit normals make the plane distances comparable with a radius.
    /// </summary>
    static Plane Side(Vector4 coefficients) => Plane.Normalize(new Plane(coefficients));

    /// <summary>
    /// The right side is how far the box reaches along the normal: a cube of side 2 against normal
    /// (0.6, 0.8, 0) reaches 1.4, so its centre may lie that far behind.
    /// </summary>
    static bool Faces(in Plane plane, in Bounds box) =>
        Plane.DotCoordinate(plane, box.Center) >= -Vector3.Dot(Vector3.Abs(plane.Normal), box.Size / 2);
}
