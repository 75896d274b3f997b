namespace Jorvat.Spares.Presentation;

/// <summary>Sets how far away meshes keep their detail.</summary>
public sealed class LOD_bias : Component
{
    public required float loadBias;

    protected override void OnCreated() => GraphicsQuality.LodBias = loadBias;
}
