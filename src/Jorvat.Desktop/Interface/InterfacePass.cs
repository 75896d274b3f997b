/*
 * Draws the interface's list of quads over what the bound framebuffer already holds. Collect
 * builds the list; Draw uploads its vertices, refreshes the glyphs and pictures it needs and draws
 * batch by batch; EndFrame then lets idle pictures go. Colours are multiplied by alpha in the
 * pictures, the tint and the blend function alike, so these must change together.
 */
using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Interface;
using Jorvat.Engine.Rendering;

namespace Jorvat.Desktop.Interface;

/// <summary>Draws the interface over the world, one draw call for each batch of its draw list.</summary>
public sealed unsafe class InterfacePass : IDisposable
{
    /// <summary>As many as 16-bit indices can address.</summary>
    const int QuadsPerCall = 16384;

    /// <summary>
    /// Places are in pixels: on a screen 1920 wide, x = 480 lands at -0.5. insideClip holds the
    /// distances to the four clip edges, and a negative one blanks the pixel. The source picks a
    /// picture below 0.5, a glyph below 1.5, and the bare tint otherwise.
    /// </summary>
    const string VertexShader = """
        #version 330
        layout(location = 0) in vec4 placeAndUv;
        layout(location = 1) in vec4 tint;
        layout(location = 2) in vec4 clipRect;
        layout(location = 3) in float sourceKind;
        uniform vec4 uScreen;
        out vec2 uv;
        out vec4 insideClip;
        flat out vec4 colour;
        flat out float source;
        void main() {
            uv = placeAndUv.zw;
            insideClip = vec4(placeAndUv.xy - clipRect.xy, clipRect.zw - placeAndUv.xy);
            colour = vec4(tint.rgb * tint.a, tint.a);
            source = sourceKind;
            gl_Position = vec4(placeAndUv.xy / uScreen.xy * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    // The bias keeps reduced pictures sharp. Coverage is lifted a little, since light text on dark looks thin.
    const string FragmentShader = """
        #version 330
        uniform sampler2D uMain, uGlyphs;
        in vec2 uv;
        in vec4 insideClip;
        flat in vec4 colour;
        flat in float source;
        out vec4 result;
        void main() {
            result = all(greaterThanEqual(insideClip, vec4(0.0))) ? colour : vec4(0.0);
            if (source < 0.5)
                result *= texture(uMain, uv, -0.7);
            else if (source < 1.5) {
                float cover = textureLod(uGlyphs, uv, 0.0).r;
                result *= cover * (1.25 - 0.25 * cover);
            }
        }
        """;

    readonly DrawList list = new();
    /// <summary>
    /// Kept apart from the world's textures, whose copies are not premultiplied.
    /// </summary>
    readonly GpuCache<Texture, GpuTexture> pictures = new(_ => new() { IsPremultiplied = true }, idleFrames: 1800);
    readonly GlyphTexture glyphs = new();
    readonly ShaderProgram shader = new("interface", VertexShader, FragmentShader);
    readonly uint layout = Gl.Create(Gl.GenVertexArrays);
    readonly uint vertices = Gl.Create(Gl.GenBuffers);
    readonly uint indices = Gl.Create(Gl.GenBuffers);

    public InterfacePass()
    {
        Gl.BindVertexArray(layout);
        Gl.BindBuffer(Gl.VertexBuffer, vertices);
        for (uint attribute = 0; attribute < 4; attribute++)
        {
            // The first three attributes take four floats each, at 0, 16 and 32 bytes; the fourth
            // is a single float at 48.
            nint offset = (int)attribute * sizeof(Vector4);
            Gl.VertexAttribPointer(attribute, attribute < 3 ? 4 : 1, Gl.Float, 0, sizeof(UiVertex), offset);
            Gl.EnableVertexAttribArray(attribute);
        }
        int[] fan = [0, 1, 2, 0, 2, 3];
        // Each quad has four vertices and six indices, two triangles sharing a diagonal. Index 10
        // belongs to quad 1 and gives 1 * 4 + fan[4] = 6. The last quad ends at vertex 65535, the
        // highest a ushort holds.
        ushort[] corners = [.. Enumerable.Range(0, QuadsPerCall * 6).Select(i => (ushort)(i / 6 * 4 + fan[i % 6]))];
        // The vertex array remembers its index buffer, so Draw only has to bind the layout.
        Gl.Fill<ushort>(Gl.IndexBuffer, indices, corners, Gl.StaticDraw);
    }

    /// <summary>Lists what the next <see cref="Draw"/> draws.</summary>
    public void Collect() => list.Build();

    public void Draw()
    {
        Gl.Viewport(0, 0, Screen.Width, Screen.Height);
        Gl.Disable(Gl.DepthTest);
        Gl.Disable(Gl.CullFace);
        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.One, Gl.OneMinusSourceAlpha);
        shader.Use();
        shader.Set("uScreen", new Vector4(Screen.Size, 0, 0));
        // An upload inside Refresh binds the sheet to the Main unit, which does no harm here
        // because each batch binds its own texture there afterwards.
        Gl.Bind(TextureUnit.Glyphs, glyphs.Refresh(list.Glyphs));
        Gl.BindVertexArray(layout);
        Gl.Fill(Gl.VertexBuffer, vertices, list.Vertices, Gl.StreamDraw);

        var first = 0;
        // The batches lie one after another in the shared vertex buffer, and first counts the
        // quads already passed.
        foreach (var (texture, quads) in list.Batches)
        {
            Gl.Bind(TextureUnit.Main, texture is null ? 0 : pictures[texture].Refresh(texture));
            // A batch of 20000 quads takes two calls, of 16384 and 3616.
            for (var done = 0; done < quads; done += QuadsPerCall)
                DrawQuads(first + done, Math.Min(quads - done, QuadsPerCall));
            first += quads;
        }
    }

    /// <param name="clearOut">Frees at once the pictures that this frame has not shown.</param>
    public void EndFrame(bool clearOut) => pictures.EndFrame(clearOut);

    public void Dispose()
    {
        pictures.Dispose();
        glyphs.Dispose();
        shader.Dispose();
        Gl.Delete(Gl.DeleteVertexArrays, layout);
        Gl.Delete(Gl.DeleteBuffers, vertices);
        Gl.Delete(Gl.DeleteBuffers, indices);
    }

    /// <summary>
    /// The base vertex is added to each index after it is read, so 16-bit indices can reach quads
    /// anywhere in the buffer.
    /// </summary>
    static void DrawQuads(int first, int count) =>
        Gl.DrawElementsBaseVertex(Gl.Triangles, count * 6, Gl.UnsignedShort, 0, first * 4);
}
