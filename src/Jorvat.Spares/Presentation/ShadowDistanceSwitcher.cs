namespace Jorvat.Spares.Presentation;

/// <summary>Overrides the reach of shadows for as long as it exists.</summary>
public sealed class ShadowDistanceSwitcher : Component
{
    public float shadowDistance = 400;

    float storedShadowDistance;

    protected override void OnCreated()
    {
        storedShadowDistance = GraphicsQuality.ShadowDistance;
        GraphicsQuality.ShadowDistance = shadowDistance;
    }

    protected override void OnDestroyed() => GraphicsQuality.ShadowDistance = storedShadowDistance;
}
