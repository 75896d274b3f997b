namespace Jorvat.Desktop.Gpu;

/// <summary>Where each texture is bound. A shader's sampler has the same name with a "u" before it.</summary>
enum TextureUnit
{
    Main,
    Mask,
    Noise,
    MovingShadows,
    StillShadows,
    GroundShade,
    Glyphs,
}
