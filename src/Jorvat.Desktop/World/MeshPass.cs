/*
 * Draws meshes in several passes over four batch lists that last for one frame. Collect refills
 * and uploads the lists and has to run before any of the Draw methods. DrawSolid marks the pixels
 * of outlined things in the stencil buffer, and DrawOutlines relies on those marks to paint only
 * around them. Scenery and see-through things share the private Draw, which sets shader and state
 * for each look, while DrawFading uses two passes of its own.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.World;

/// <summary>Draws the mesh renderers and the scenery: the solid ones, their outlines, and the see-through ones.</summary>
sealed unsafe class MeshPass(ShaderLibrary shaders, SceneryPass scenery) : IDisposable
{
    const int Outlined = 1;

    /// <summary>Pixels of outline for each unit of its width, in a picture one pixel high.</summary>
    const float OutlineScale = 0.16f;

    static readonly Vector2[] OutlineShifts = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    readonly RendererQueue queue = new();
    readonly BatchList solid = new();
    readonly BatchList standing = new();
    readonly BatchList seeThrough = new();
    readonly BatchList fading = new();

    public void Collect(in Viewpoint view, bool warmUp)
    {
        solid.Clear();
        standing.Clear();
        seeThrough.Clear();
        fading.Clear();
        queue.AddVisible(view, solid, seeThrough, fading);
        scenery.AddVisible(view, standing, fading);
        // This comes before the uploads, so that the added looks are in the buffers and really get
        // drawn.
        if (warmUp)
            ShaderWarmUp.AddEveryLook(solid, seeThrough, fading);
        solid.Upload();
        standing.Upload();
        seeThrough.Upload();
        fading.Upload();
    }

    public void DrawSolid(in Viewpoint view)
    {
        Gl.StencilFunc(Gl.Always, Outlined, uint.MaxValue);
        // Only pixels that pass the depth test are marked, so hidden parts of an outlined thing
        // leave no mark.
        Gl.StencilOp(Gl.Keep, Gl.Keep, Gl.Replace);
        Draw(solid, view);
        // Draw leaves the stencil test as its last batch needed it.
        Gl.Disable(Gl.StencilTest);
    }

    public void DrawScenery(in Viewpoint view) => Draw(standing, view);

    /// <summary>
    /// Lays what is fading over the finished picture. Its depth goes first, so that no more than the nearest surface is
    /// seen.
    /// </summary>
    public void DrawFading(in Viewpoint view)
    {
        if (fading.IsEmpty)
            return;
        Gl.Enable(Gl.CullFace);
        Gl.DepthMask(1);
        Gl.ColorMask(0, 0, 0, 0);
        Gl.Enable(Gl.PolygonOffsetFill);
        // Pushes the depth back a little, so that the same surfaces pass the depth test when they
        // are drawn again in colour.
        Gl.PolygonOffset(1, 4);
        shaders.Use("surface", view.Options | ShaderOptions.Unlit);
        fading.DrawShapes();
        Gl.Disable(Gl.PolygonOffsetFill);
        Gl.DepthMask(0);
        Gl.ColorMask(1, 1, 1, 1);
        // Expects colours already multiplied by their alpha. On return this blending is still set
        // and depth writes are still off.
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        shaders.Use("surface", view.Options | ShaderOptions.Fading);
        fading.DrawShapes();
    }

    /// <summary>Draws outlined things again, shifted on screen, wherever they are not seen themselves.</summary>
    public void DrawOutlines(in Viewpoint view)
    {
        Gl.Enable(Gl.StencilTest);
        Gl.StencilFunc(Gl.NotEqual, Outlined, uint.MaxValue);
        foreach (ref readonly var batch in solid.Batches)
        {
            if (batch.Look.OutlineWidth <= 0)
                continue;
            var height = view.Size.Y;
            // At a height of 1080 the outline is kept between 2.7 and 7.2 pixels: a width of 0.02
            // gives 3.456, later rounded to 3. In small pictures both bounds become 1, so the
            // lower never exceeds the upper.
            var pixels = Math.Clamp(
                batch.Look.OutlineWidth * OutlineScale * height,
                MathF.Max(1, height / 400),
                MathF.Max(1, height / 150)
            );
            var program = shaders.Use("outline");
            program.Set("uColour", batch.Look.OutlineColour);
            foreach (var shift in OutlineShifts)
            {
                // Clip space is 2 wide and high, so one pixel is 2 / Size.
                program.Set("uShift", new Vector4(shift * MathF.Round(pixels) * 2 / view.Size, 0, 0));
                solid.Draw(batch);
            }
        }
        Gl.Disable(Gl.StencilTest);
    }

    public void DrawSeeThrough(in Viewpoint view)
    {
        Gl.Enable(Gl.PolygonOffsetFill);
        // Pulls these surfaces towards the camera, so that they win against a solid one in the
        // same place.
        Gl.PolygonOffset(-1.5f, -4);
        Draw(seeThrough, view);
        Gl.Disable(Gl.PolygonOffsetFill);
    }

    public void Dispose()
    {
        solid.Dispose();
        standing.Dispose();
        seeThrough.Dispose();
        fading.Dispose();
    }

    void Draw(BatchList list, in Viewpoint view)
    {
        SurfaceLook? applied = null;
        foreach (ref readonly var batch in list.Batches)
        {
            // Neighbours may differ in mesh alone, and then shader and state are kept. The null at
            // the start makes the first batch set them.
            if (batch.Look != applied)
            {
                batch.Look.Apply(shaders.Use("surface", view.Options | batch.Look.Options));
                Gl.Switch(Gl.StencilTest, batch.Look.OutlineWidth > 0);
                // All other shadings are drawn from both sides.
                Gl.Switch(Gl.CullFace, batch.Look.Shading is Shading.Lit or Shading.Barrier);
                applied = batch.Look;
            }
            list.Draw(batch);
        }
    }
}
