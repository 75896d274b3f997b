using Jorvat.Game.Hud;

namespace Jorvat.Spares.Hud;

/// <summary>Flashes the screen for a fixed time whenever the own vehicle's armour is changed by a hit.</summary>
public sealed class DamageEffectScreenAltFixed : Component
{
    public required Sprite sprDamageEffectScreen;
    public required Color startColor;
    public required Color endColor;
    public float duration = 2;

    float accumulatedDamageRatio;

    protected override void OnCreated() => this.OnOwnDamage(hit => accumulatedDamageRatio = hit.Damage == 0 ? 0 : 1);

    protected override void OnFrame()
    {
        sprDamageEffectScreen.SceneObject.IsActive = accumulatedDamageRatio > 0;
        accumulatedDamageRatio = MathF.Max(accumulatedDamageRatio - Time.Delta / duration, 0);
        sprDamageEffectScreen.Color = Color.Lerp(startColor, endColor, accumulatedDamageRatio);
    }
}
