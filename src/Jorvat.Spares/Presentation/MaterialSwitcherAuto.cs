/*
 * Applies the settings for the present graphics level when enabled, and again when
 * QualityLevelChanged arrives.
 */
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Presentation;

/// <summary>A material switcher that follows the graphics level by itself.</summary>
public sealed class MaterialSwitcherAuto : Component
{
    public required MaterialSwitcher.Setting[] settings;

    /// <summary>
    /// The level last applied. It starts at 0, so a first Switch at level 0 leaves the object's
    /// materials as they are.
    /// </summary>
    int currentGraphicsLevel;

    public void Switch()
    {
        if (Settings.GraphicsLevel == currentGraphicsLevel)
            return;
        currentGraphicsLevel = Settings.GraphicsLevel;
        MaterialSwitcher.Apply(settings, currentGraphicsLevel, SceneObject);
    }

    protected override void OnCreated() => this.Listen(EventId.QualityLevelChanged, Switch);

    protected override void OnEnabled() => Switch();
}
