using Jorvat.Engine.Hosting;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Rendering;

/// <summary>
/// Looks along its object's forward axis. Viewport points run from 0 to 1 and screen points are pixels, both from the
/// lower left; their z is the distance in front of the camera.
/// </summary>
public class Camera : Drawn<Camera>
{
    /// <summary>The camera through which the world is drawn: the first enabled one.</summary>
    public static Camera? Main => All.IsEmpty ? null : All[0];

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 55;

    public bool Orthographic { get; set; }

    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float OrthographicSize { get; set; } = 5;

    public float NearPlane { get; set; } = 0.3f;
    public float FarPlane { get; set; } = 1500;

    /// <summary>For each layer, the distance beyond which its renderers are not drawn; 0 for no limit.</summary>
    public float[] LayerDistances { get; } = new float[Layers.Count];

    /// <summary>Places that a <see cref="ClearView"/> beside this camera lets no scenery hide.</summary>
    public Vector3[] Subject { get; set; } = [];

    /// <summary>Deepens the shade in corners and hollows.</summary>
    public bool AmbientOcclusion { get; set; }

    /// <summary>Adds contrast and darkens the corners of the picture.</summary>
    public bool ColorCurves { get; set; }

    /// <summary>Draws rays around the sun.</summary>
    public bool SunShafts { get; set; }

    public float Aspect => Screen.Aspect;

    public Matrix4x4 View =>
        Matrix4x4.CreateTranslation(-SceneObject.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(SceneObject.Rotation));

    /// <summary>Maps depth to -1..1. Forward is +z in view space, which is where the left-handed world is mirrored.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var scale = Vector2.One / HalfExtentsAt(1);
            var depth = FarPlane - NearPlane;
            var middle = (FarPlane + NearPlane) / depth;
            var projection = Matrix4x4.CreateScale(scale.X, scale.Y, Orthographic ? 2 / depth : middle);
            projection.M43 = Orthographic ? -middle : -2 * FarPlane * NearPlane / depth;
            (projection.M34, projection.M44) = Orthographic ? (0, 1) : (1, 0);
            return projection;
        }
    }

    public Frustum Frustum => new(View * Projection);

    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point - SceneObject.Position, Quaternion.Conjugate(SceneObject.Rotation));
        if (seen.Z == 0 && !Orthographic)
            return Vector3.Zero;
        return new Vector3(seen.AsVector2() / HalfExtentsAt(seen.Z) / 2 + new Vector2(0.5f), seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point)
    {
        var seen = new Vector3((point.AsVector2() * 2 - Vector2.One) * HalfExtentsAt(point.Z), point.Z);
        return SceneObject.Position + Vector3.Transform(seen, SceneObject.Rotation);
    }

    public Vector3 WorldToScreen(Vector3 point) => WorldToViewport(point) * new Vector3(Screen.Size, 1);

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(point / new Vector3(Screen.Size, 1));

    /// <summary>The line of sight through a point of the viewport, starting on the near plane.</summary>
    public Ray ViewportToRay(Vector2 point)
    {
        var aside = Orthographic ? Vector2.Zero : (point * 2 - Vector2.One) * HalfExtentsAt(1);
        var direction = Vector3.Transform(Vector3.Normalize(new Vector3(aside, 1)), SceneObject.Rotation);
        return new Ray(ViewportToWorld(new Vector3(point, NearPlane)), direction);
    }

    public Ray ScreenToRay(Vector2 point) => ViewportToRay(point / Screen.Size);

    /// <summary>Whether things of that layer are drawn at that distance.</summary>
    public bool Shows(int layer, float distance) => LayerDistances[layer] <= 0 || distance <= LayerDistances[layer];

    Vector2 HalfExtentsAt(float depth) =>
        new Vector2(Aspect, 1)
        * (Orthographic ? OrthographicSize : depth * MathF.Tan(float.DegreesToRadians(FieldOfView) / 2));
}
