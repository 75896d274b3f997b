/*
 * Keeps two shadow maps of the sun: one of still things, redrawn only when its content changes,
 * and one of moving things, redrawn around the camera while the shadow distance is above 0. Both
 * are aimed first and then filled through Fill from the one shared batch list, which is therefore
 * cleared before each. Draw ends by binding the maps and the ground's shade for reading, so it has
 * to run before the passes that sample them.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>The sun stands still, so the map's shadows are drawn once; only those of moving things follow the camera.</summary>
sealed class SunShadows(ShaderLibrary shaders, GroundPass ground, SceneryPass scenery) : IDisposable
{
    const float MovingDepth = 160;
    const int IndoorStillSide = 2048;

    readonly RendererQueue casters = new();
    readonly BatchList batches = new();
    /// <summary>
    /// Null until the first Draw, which therefore always fills the still map.
    /// </summary>
    int? stillContent;

    public ShadowMap Moving { get; } = new(TextureUnit.MovingShadows);
    public ShadowMap Still { get; } = new(TextureUnit.StillShadows);
    public GroundShade OnGround { get; } = new();

    public void Draw(in Viewpoint view)
    {
        var sunView = ShadowMap.SunView(view.Lighting.ToSun);
        var stillSide = view.Lighting.Indoor ? IndoorStillSide : GraphicsQuality.Current.StillShadowSide;
        var content = HashCode.Combine(StillContent(), view.Lighting.ToSun, stillSide);
        if (stillContent != content)
            DrawStill(sunView, stillSide);
        stillContent = content;
        if (view.ShadowDistance > 0)
            DrawMoving(view, sunView);
        // Only now, since BeginFilling unbinds the map's unit while the map is written.
        Moving.BindForReading();
        Still.BindForReading();
        OnGround.BindForReading();
    }

    public void Dispose()
    {
        batches.Dispose();
        Moving.Dispose();
        Still.Dispose();
        OnGround.Dispose();
    }

    /// <summary>
    /// Covers which grounds, sceneries and meshes there are, and their order, but no poses: moving
    /// a still renderer does not by itself redraw the map.
    /// </summary>
    static int StillContent()
    {
        var hash = new HashCode();
        foreach (var renderer in GroundRenderer.All)
            hash.Add(renderer.Ground);
        foreach (var renderer in SceneryRenderer.All)
            hash.Add(renderer.Scenery);
        foreach (var renderer in Renderer.All)
        {
            if (renderer is MeshRenderer { Shadows: ShadowCasting.Still, Mesh: { } mesh })
                hash.Add(mesh);
        }
        return hash.ToHashCode();
    }

    void DrawStill(in Matrix4x4 sunView, int side)
    {
        batches.Clear();
        ground.AddCasters(batches);
        scenery.AddCasters(batches);
        foreach (var renderer in Renderer.All)
        {
            if (renderer is not MeshRenderer { Shadows: ShadowCasting.Still, Mesh: { } mesh })
                continue;
            batches.Begin(mesh, default);
            batches.Add(new Instance(renderer.SceneObject.WorldMatrix, Vector4.One));
        }
        var box = batches.BoundsIn(sunView);
        // The margin keeps casters off the map's edge, whose texels stay empty. With nothing to
        // cast, 4 texels a side are enough.
        Still.Aim(sunView, box.Center, box.Size / 2 + new Vector3(2, 2, 20), batches.IsEmpty ? 4 : side);
        Gl.Settle();
        Fill(Still);
        Gl.Settle();
        if (GroundRenderer.All.IsEmpty)
            return;
        // Reads the still map, so that must be filled already.
        OnGround.Fill(shaders, ground, GroundRenderer.All[0].Ground.Heights, Still);
        Gl.Settle();
    }

    void DrawMoving(in Viewpoint view, in Matrix4x4 sunView)
    {
        // A shadow distance of 100 gives a half side of 60, centred 42 ahead of the eye, so most
        // of the box lies in front of the camera.
        var half = Math.Clamp(view.ShadowDistance * 0.6f, 10, view.Lighting.Indoor ? 12 : 110);
        var centre = Vector3.Transform(view.Eye + view.Forward * half * 0.7f, sunView);
        Moving.Aim(sunView, centre, new Vector3(half, half, MovingDepth), GraphicsQuality.Current.MovingShadowSide);
        batches.Clear();
        // Needs the map aimed already, as the frustum comes from its new matrix.
        casters.AddCasters(view, new Frustum(Moving.WorldToClip), batches);
        Fill(Moving);
    }

    void Fill(ShadowMap map)
    {
        map.BeginFilling();
        shaders.Use("depth").Set("uToClip", map.WorldToClip);
        batches.Upload();
        batches.DrawShapes();
        ShadowMap.EndFilling();
    }
}
