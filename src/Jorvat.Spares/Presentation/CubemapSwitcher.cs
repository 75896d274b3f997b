namespace Jorvat.Spares.Presentation;

/// <summary>Gives the materials of one shader in its tree the picture of the surroundings that they reflect.</summary>
public sealed class CubemapSwitcher : Component
{
    public required string patternShader;
    public required string cubemapPropertyKey;
    public required Texture cubemap;

    public void Switch()
    {
        foreach (
            var material in SceneObject
                .GetAllBelow<Renderer>(includeInactive: true)
                .SelectMany(renderer => renderer.Materials)
        )
            if (material?.Shader == patternShader)
                material.SetTexture(cubemapPropertyKey, cubemap);
    }

    protected override void OnCreated() => this.Listen(EventId.QualitySettingsChanged, Switch);

    protected override void OnStarted() => Switch();
}
