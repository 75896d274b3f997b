namespace Jorvat.Engine.Rendering;

/// <summary>The ways in which the renderer can draw a surface.</summary>
public enum Shading
{
    /// <summary>Solid, in sun and shadow; can wear camouflage and an outline.</summary>
    Lit,

    /// <summary>Lit and see-through, lying on another surface without flicker: stickers, road paint, skid marks.</summary>
    Overlay,

    /// <summary>Unlit, see-through and two-sided: blob shadows, grids, glass.</summary>
    Transparent,

    /// <summary>Adds light, from both sides: beams, shields, tracers.</summary>
    Additive,

    /// <summary>A net of light, seen from its front and from near only. Its texture coordinates count the meshes.</summary>
    Barrier,
}
