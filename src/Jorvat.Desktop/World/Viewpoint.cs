using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>What every pass needs to know about the frame that is being drawn.</summary>
readonly struct Viewpoint
{
    /// <summary>The field of view at which the distances of levels of detail hold as they are written.</summary>
    const float UsualFieldOfView = 55;

    public Viewpoint(Camera camera, Vector2 size)
    {
        (Camera, Size) = (camera, size);
        Lighting = Sky.Current?.Lighting ?? Lighting.Outdoors;
        (Eye, Forward) = (camera.SceneObject.Position, camera.SceneObject.Forward);
        ClearView = camera.SceneObject.Get<ClearView>();
        ViewProjection = camera.View * camera.Projection;
        Frustum = new Frustum(ViewProjection);
        Narrowing = Math.Clamp(camera.FieldOfView / UsualFieldOfView, 0.3f, 1);
        DetailScale = camera.Orthographic ? 0 : Narrowing / MathF.Max(GraphicsQuality.LodBias, 0.05f);
        ShadowDistance = GraphicsQuality.Current.MovingShadowSide > 0 ? GraphicsQuality.ShadowDistance : 0;
        Options =
            When(ShadowDistance > 0, ShaderOptions.MovingShadows)
            | When(
                GraphicsQuality.Current.SoftShadows || (Lighting.Indoor && ShadowDistance > 0),
                ShaderOptions.SoftShadows
            )
            | When(GraphicsQuality.HasKeyword(GraphicsQuality.PlainShadingKeyword), ShaderOptions.Plain)
            | When(!PointLight.All.IsEmpty, ShaderOptions.Lamps)
            | When(Lighting.Indoor, ShaderOptions.Indoor)
            | When(camera.ColorCurves, ShaderOptions.Graded)
            | When(camera.SunShafts, ShaderOptions.SunShafts);
    }

    public Camera Camera { get; }

    /// <summary>In pixels.</summary>
    public Vector2 Size { get; }

    public Lighting Lighting { get; }
    public Vector3 Eye { get; }
    public Vector3 Forward { get; }

    /// <summary>What has faded, if the camera has that.</summary>
    public ClearView? ClearView { get; }

    public Matrix4x4 ViewProjection { get; }
    public Frustum Frustum { get; }

    /// <summary>1 at the usual field of view, and less when zoomed in: things look as large as at that share of their distance.</summary>
    public float Narrowing { get; }

    /// <summary>Turns a true distance into the one by which a level of detail is chosen.</summary>
    public float DetailScale { get; }

    /// <summary>0 when moving things cast no shadows.</summary>
    public float ShadowDistance { get; }

    /// <summary>The options that all shaders of this frame share.</summary>
    public ShaderOptions Options { get; }

    public static ShaderOptions When(bool condition, ShaderOptions option) => condition ? option : ShaderOptions.None;
}
