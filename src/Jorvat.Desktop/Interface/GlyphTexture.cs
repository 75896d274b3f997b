using Jorvat.Desktop.Gpu;
using Jorvat.Engine.Interface;

namespace Jorvat.Desktop.Interface;

/// <summary>The sheet of rasterised letters on the graphics card.</summary>
sealed unsafe class GlyphTexture : IDisposable
{
    readonly uint id = Gl.Create(Gl.GenTextures);
    int? version;

    /// <summary>Its OpenGL name, once it is up to date.</summary>
    public uint Refresh(GlyphSheet sheet)
    {
        if (version == sheet.Version)
            return id;
        version = sheet.Version;
        Gl.Bind(TextureUnit.Main, id);
        Gl.FillTexture(Gl.Red8, Gl.Red, sheet.Side, sheet.Side, sheet.Pixels);
        Gl.Sampling(Gl.Linear, Gl.Linear, Gl.ClampToEdge);
        return id;
    }

    public void Dispose() => Gl.Delete(Gl.DeleteTextures, id);
}
