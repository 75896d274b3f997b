using Jorvat.Engine.Hosting;
using Jorvat.Engine.Interface;
using Raylib_cs;

namespace Jorvat.Desktop.Interface;

/// <summary>Draws the interface over the world, one draw call for each batch of its draw list.</summary>
public sealed unsafe class InterfacePass : IDisposable
{
    /// <summary>As many as 16-bit indices can address.</summary>
    const int QuadsPerCall = 16384;

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec4 placeAndUv;
        layout(location = 1) in vec4 tint;
        layout(location = 2) in vec4 clipRect;
        layout(location = 3) in float sourceKind;
        uniform vec2 screen;
        out vec2 uv;
        out vec4 insideClip;
        flat out vec4 colour;
        flat out float source;
        void main() {
            uv = placeAndUv.zw;
            insideClip = vec4(placeAndUv.xy - clipRect.xy, clipRect.zw - placeAndUv.xy);
            colour = vec4(tint.rgb * tint.a, tint.a);
            source = sourceKind;
            gl_Position = vec4(placeAndUv.xy / screen * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    // The bias keeps reduced pictures sharp. Coverage is lifted a little, since light text on dark looks thin.
    const string FragmentShader = """
        #version 330
        uniform sampler2D picture, glyphs;
        in vec2 uv;
        in vec4 insideClip;
        flat in vec4 colour;
        flat in float source;
        out vec4 result;
        void main() {
            result = all(greaterThanEqual(insideClip, vec4(0.0))) ? colour : vec4(0.0);
            if (source < 0.5)
                result *= texture(picture, uv, -0.7);
            else if (source < 1.5) {
                float cover = textureLod(glyphs, uv, 0.0).r;
                result *= cover * (1.25 - 0.25 * cover);
            }
        }
        """;

    readonly DrawList list = new();
    readonly InterfaceTextures textures = new();
    readonly Shader shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    readonly uint layout,
        vertexBuffer,
        indexBuffer;
    readonly int screenLocation;

    public InterfacePass()
    {
        screenLocation = Raylib.GetShaderLocation(shader, "screen");
        Raylib.SetShaderValue(shader, Raylib.GetShaderLocation(shader, "glyphs"), 1, ShaderUniformDataType.Int);

        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, QuadsPerCall * 4 * sizeof(UiVertex), true);
        for (uint attribute = 0; attribute < 4; attribute++)
        {
            Rlgl.SetVertexAttribute(
                attribute,
                attribute < 3 ? 4 : 1,
                Rlgl.FLOAT,
                false,
                sizeof(UiVertex),
                (int)attribute * sizeof(Vector4)
            );
            Rlgl.EnableVertexAttribute(attribute);
        }
        int[] fan = [0, 1, 2, 0, 2, 3];
        ushort[] indices = [.. Enumerable.Range(0, QuadsPerCall * 6).Select(i => (ushort)(i / 6 * 4 + fan[i % 6]))];
        fixed (ushort* data = indices)
            indexBuffer = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Lists what the next <see cref="Draw"/> draws.</summary>
    public void Collect() => list.Build();

    public void Draw()
    {
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableBackfaceCulling();
        Raylib.SetShaderValue(shader, screenLocation, Screen.Size, ShaderUniformDataType.Vec2);
        Rlgl.EnableShader(shader.Id);
        Rlgl.EnableVertexArray(layout);
        Rlgl.ActiveTextureSlot(1);
        Rlgl.EnableTexture(textures.IdOf(list.Glyphs));
        Rlgl.ActiveTextureSlot(0);

        int first = 0;
        foreach (var (texture, quads) in list.Batches)
        {
            Rlgl.EnableTexture(texture is null ? Rlgl.GetTextureIdDefault() : textures.IdOf(texture));
            for (int done = 0; done < quads; done += QuadsPerCall)
                DrawQuads(list.Vertices.Slice((first + done) * 4, Math.Min(quads - done, QuadsPerCall) * 4));
            first += quads;
        }

        Rlgl.ActiveTextureSlot(1);
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Raylib.EndBlendMode();
    }

    public void EndFrame(bool clearOut) => textures.EndFrame(clearOut);

    public void Dispose()
    {
        textures.Dispose();
        Rlgl.UnloadVertexArray(layout);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        Raylib.UnloadShader(shader);
    }

    void DrawQuads(ReadOnlySpan<UiVertex> vertices)
    {
        fixed (UiVertex* data = vertices)
            Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(UiVertex), 0);
        Rlgl.DrawVertexArrayElements(0, vertices.Length / 4 * 6, null);
    }
}
