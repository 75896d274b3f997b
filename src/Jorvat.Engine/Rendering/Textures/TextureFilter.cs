namespace Jorvat.Engine.Rendering;

/// <summary>How a texture is read between its pixels.</summary>
public enum TextureFilter
{
    Nearest,
    Linear,

    /// <summary>Linear, with reduced copies for when the texture is drawn small.</summary>
    Mipmapped,
}
