/*
 * Each hit adds to a damage total that drains every frame, and the total's share of a ceiling
 * picks the colour between startColor and endColor.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Spares.Hud;

/// <summary>Tints the screen by the damage taken of late, measured against the own vehicle's armour.</summary>
public sealed class DamageEffectScreenAlt : Component
{
    public required Sprite sprDamageEffectScreen;
    public required Color startColor;
    public required Color endColor;
    public required float maxDamageToArmorRatio;

    /// <summary>Damage per second.</summary>
    public required float damageDecreasingSpeed;

    float maxAccumulatedDamage;
    float accumulatedDamage;

    protected override void OnCreated() => this.OnOwnDamage(OnVehicleTakesDamage);

    protected override void OnFrame()
    {
        // Tested before the drain, so the sprite is still on in the frame in which the total
        // reaches 0.
        sprDamageEffectScreen.SceneObject.IsActive = accumulatedDamage > 0;
        accumulatedDamage = MathF.Max(accumulatedDamage - damageDecreasingSpeed * Time.Delta, 0);
        sprDamageEffectScreen.Color = Color.Lerp(
            startColor,
            endColor,
            Maths.InverseLerp(0, maxAccumulatedDamage, accumulatedDamage)
        );
    }

    void OnVehicleTakesDamage(DamageTaken hit)
    {
        // The ceiling is set anew on each hit: with a ratio of 0.5 and 1000 armour it is 500, so a
        // total of 250 gives the halfway colour.
        maxAccumulatedDamage = maxDamageToArmorRatio * (BattleController.MyVehicle?.data.maxArmor ?? 0);
        accumulatedDamage += hit.Damage;
    }
}
