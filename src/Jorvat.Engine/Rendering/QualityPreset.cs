namespace Jorvat.Engine.Rendering;

/// <summary>What one quality level spends on the picture. The interface is always drawn at full resolution.</summary>
/// <param name="WorldHeight">The most rows of pixels in which the world is drawn; a taller window stretches them.</param>
/// <param name="Samples">Samples per pixel against jagged edges.</param>
/// <param name="StillShadowSide">The side of the still shadows' map in texels.</param>
/// <param name="MovingShadowSide">The side of the moving shadows' map in texels; 0 for none.</param>
/// <param name="ShadowDistance">How far from the camera moving things cast shadows.</param>
/// <param name="LodBias">Stretches the distances at which meshes get simpler or vanish.</param>
/// <param name="DetailShare">The share of the grass and other small scenery that is drawn.</param>
public sealed record QualityPreset(
    string Name,
    int WorldHeight,
    int Samples,
    int StillShadowSide,
    int MovingShadowSide,
    bool SoftShadows,
    float ShadowDistance,
    float LodBias,
    float DetailShare
);
