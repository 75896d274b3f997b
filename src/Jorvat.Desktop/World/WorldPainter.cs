using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draws what the main camera sees. Haze and tone mapping are part of each shader: there is no pass after it.</summary>
sealed unsafe class WorldPainter : IDisposable
{
    const int SmallPictureRows = 400;

    static readonly Mesh WholeScreen = BasicMeshes.Quad(2, 2);

    readonly ShaderLibrary shaders = new();
    readonly OffscreenTarget offscreen = new();
    readonly uint uniforms = Gl.Create(Gl.GenBuffers);
    readonly bool isSoftware = Gl.IsSoftware;
    readonly GroundPass ground;
    readonly MeshPass meshes;
    readonly ParticlePass particles;
    readonly SunShadows shadows;
    (ShaderOptions, int Level, int Ground)? warmedFor;

    public WorldPainter()
    {
        var scenery = new SceneryPass();
        ground = new GroundPass(shaders);
        meshes = new MeshPass(shaders, scenery);
        particles = new ParticlePass(shaders);
        shadows = new SunShadows(shaders, ground, scenery);
    }

    /// <summary>Covers the whole window.</summary>
    /// <param name="meanwhile">Work without OpenGL, for the time in which the picture is being filled.</param>
    public void Draw(int width, int height, Action meanwhile)
    {
        if (Camera.Main is { } camera)
            Draw(camera, width, height, meanwhile);
        else
        {
            meanwhile();
            Gl.ClearColor(0, 0, 0, 1);
            Gl.Clear(Gl.ColorBit);
        }
    }

    public void Dispose()
    {
        shadows.Dispose();
        particles.Dispose();
        meshes.Dispose();
        offscreen.Dispose();
        shaders.Dispose();
        Gl.Delete(Gl.DeleteBuffers, uniforms);
    }

    void Draw(Camera camera, int width, int height, Action meanwhile)
    {
        var quality = GraphicsQuality.Current;
        var rows = Math.Min(height, quality.WorldHeight);
        var columns = Math.Max(1, width * rows / height);

        // Without a graphics card each sample is costly, so it takes more than the default level to get them.
        var samples =
            rows < height || (isSoftware && GraphicsQuality.Level <= GraphicsQuality.DefaultLevel)
                ? 1
                : quality.Samples;
        var direct = rows == height && samples == 1;

        var view = new Viewpoint(camera, new Vector2(columns, rows));
        Prepare(view);
        if (direct)
            Gl.BindFramebuffer(Gl.Framebuffer, 0);
        else
            offscreen.Bind(columns, rows, samples);
        Gl.Viewport(0, 0, columns, rows);
        DrawPasses(view);
        Gl.Flush();
        meanwhile();
        // Where each row becomes a whole number of rows, a software renderer is spared the blending.
        if (!direct)
            offscreen.Present(width, height, blended: samples == 1 && !(isSoftware && height % rows == 0));
    }

    void Prepare(in Viewpoint view)
    {
        // The world is left-handed, so its front faces come out clockwise.
        Gl.FrontFace(Gl.Clockwise);
        Gl.Enable(Gl.CullFace);
        Gl.Enable(Gl.DepthTest);
        Gl.DepthFunc(Gl.LessOrEqual);
        Gl.DepthMask(1);
        Gl.Disable(Gl.Blend);
        shadows.Draw(view);

        var values = new FrameUniforms(view, shadows);
        Gl.Fill(Gl.UniformBuffer, uniforms, new ReadOnlySpan<FrameUniforms>(in values), Gl.StreamDraw);
        Gl.BindBufferBase(Gl.UniformBuffer, FrameUniforms.Binding, uniforms);
        Gl.Bind(TextureUnit.Noise, GpuTextures.IdOf(NoiseTexture.Shared));
    }

    void DrawPasses(in Viewpoint view)
    {
        var warmUp = NeedsWarmUp(view);
        meshes.Collect(view, warmUp);
        Gl.Clear(Gl.DepthBit | Gl.StencilBit);
        if (warmUp)
            ground.WarmUp(view);

        // A software renderer transforms on this thread and fills on the others: each flush lets the two overlap.
        if (view.Size.Y > SmallPictureRows)
            DrawFrontFirst(view);
        else
            DrawLandFirst(view);

        Gl.DepthMask(0);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        meshes.DrawOutlines(view);
        Gl.Disable(Gl.CullFace);
        ground.DrawWater(view, warmUp);
        meshes.DrawSeeThrough(view);
        particles.Draw(view, warmUp);
        meshes.DrawFading(view);
    }

    /// <summary>In a large picture the pixels cost the most, so none is filled that something else will cover.</summary>
    void DrawFrontFirst(in Viewpoint view)
    {
        meshes.DrawSolid(view);
        Gl.Flush();
        meshes.DrawScenery(view);
        Gl.Flush();
        ground.DrawGround(view);
        Gl.Flush();
        DrawSky(view);
    }

    /// <summary>In a small one the vertices cost as much, so ground and sky are filled while the rest is transformed.</summary>
    void DrawLandFirst(in Viewpoint view)
    {
        ground.DrawGround(view);
        DrawSky(view);
        Gl.Flush();
        meshes.DrawSolid(view);
        meshes.DrawScenery(view);
    }

    /// <summary>True in the first frame on a map, and after a change of quality.</summary>
    bool NeedsWarmUp(in Viewpoint view)
    {
        if (GroundRenderer.All.IsEmpty)
            return false;
        var before = warmedFor;
        warmedFor = (view.Options, GraphicsQuality.Level, GroundRenderer.All[0].Ground.GetHashCode());
        return before != warmedFor;
    }

    void DrawSky(in Viewpoint view)
    {
        var camera = view.Camera;
        var program = shaders.Use("sky", view.Options);
        var spread = MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2);
        program.Set("uForward", view.Forward.AsVector4());
        program.Set("uRight", (camera.SceneObject.Right * spread * camera.Aspect).AsVector4());
        program.Set("uUp", (camera.SceneObject.Up * spread).AsVector4());
        Gl.DepthMask(0);
        GpuMeshes.Of(WholeScreen).Draw();
        Gl.DepthMask(1);
    }
}
