namespace Jorvat.Spares.Presentation;

/// <summary>Records how copies of a template were scattered over a terrain.</summary>
public sealed class TerrainRand : Component
{
    public Template? template;
    public int count = 1000;
    public float randomRotationX,
        randomRotationY,
        randomRotationZ;
}
