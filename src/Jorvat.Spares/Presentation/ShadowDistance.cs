using Jorvat.Game.Ui;

namespace Jorvat.Spares.Presentation;

/// <summary>Overrides the reach of shadows while one named quality level is in force.</summary>
public sealed class ShadowDistance : Component
{
    [QualityName]
    public required string qualityName;
    public required float shadowDistance;
    public float ultraQualityShadowDistance = 10;
    public bool restoreOnDestroy;

    /// <summary>From before the first override; a later reading would only find our own value.</summary>
    float? oldDistance;

    bool IsInForce => GraphicsQuality.Current.Name == qualityName;

    public void UpdateShadowDistance()
    {
        if (!IsInForce)
            return;
        oldDistance ??= GraphicsQuality.ShadowDistance;
        GraphicsQuality.ShadowDistance = Settings.GraphicsLevel == 4 ? ultraQualityShadowDistance : shadowDistance;
    }

    protected override void OnCreated() => this.Listen(EventId.SettingsSubmited, UpdateShadowDistance);

    protected override void OnStarted() => UpdateShadowDistance();

    protected override void OnDestroyed()
    {
        // A change to another level has already put that level's own distance in place.
        if (restoreOnDestroy && IsInForce && oldDistance is { } original)
            GraphicsQuality.ShadowDistance = original;
    }
}
