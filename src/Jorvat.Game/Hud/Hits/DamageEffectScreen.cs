/*
 * A hit on the own vehicle sets the target colour from its weight and starts Fading, which runs
 * the tint up to that colour and back. The routine reads endColor and damageProgress afresh each
 * frame, so a hit during a fade changes the running fade instead of starting another. OnFrame lets
 * damageProgress drain and later switches the sprite off.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>Tints the screen at a hit: the heavier the hit, the deeper; the more hits of late, the longer.</summary>
public sealed class DamageEffectScreen : Component
{
    const float DISACTIVATION_TIME = 1.5f;

    public required Sprite sprDamageEffectScreen;
    public required Color startColor;
    public required Color minEndColor;
    public required Color maxEndColor;
    public float fadingInSpeedRatio = 40;
    public float minFadingOutSpeedRatio = 0.6f;
    public float maxFadingOutSpeedRatio = 10;
    public float damageProgressDecreasingSpeed = 0.1f;

    bool isFading;

    /// <summary>Recent damage, in normal hits.</summary>
    float damageProgress;
    float lastFadingTime;
    Color endColor;

    protected override void OnCreated() => this.OnOwnDamage(OnVehicleTakesDamage);

    protected override void OnFrame()
    {
        if (damageProgress > 0)
            damageProgress -= damageProgressDecreasingSpeed * Time.Delta;
        // The sprite stays active for 1.5 seconds after a fade has ended, and isFading keeps it on
        // during one.
        if (!isFading && Time.Now - lastFadingTime > DISACTIVATION_TIME)
            sprDamageEffectScreen.SceneObject.IsActive = false;
    }

    void OnVehicleTakesDamage(DamageTaken hit)
    {
        if (hit.Damage <= 0 || Roster.VehicleOf(hit.Attacker) is not { } attacker)
            return;
        var normalHit =
            attacker.data.attack
            * (BattleController.MyVehicle is { data.newbie: true } ? GameManager.NEWBIE_DAMAGE_RATIO : 1);
        // An attacker without attack strength counts as dealing one normal hit, which avoids a
        // division by zero.
        var ratio = normalHit > 0 ? hit.Damage / normalHit : 1;
        damageProgress += ratio;
        // Only the colour is clamped: a hit of twice the normal strength gets maxEndColor but adds
        // 2 to damageProgress.
        endColor = Color.Lerp(minEndColor, maxEndColor, Maths.Clamp01(ratio));
        sprDamageEffectScreen.SceneObject.IsActive = true;
        // A second routine would write the same sprite colour with a progress of its own.
        if (!isFading)
            StartRoutine(Fading());
    }

    IEnumerator Fading()
    {
        isFading = true;
        float progress = 0;
        while (progress < 1)
        {
            Tint(progress += fadingInSpeedRatio * Time.Delta);
            yield return Wait.NextFrame;
        }
        while (progress > 0)
        {
            // More recent damage means a slower fade: with the defaults, damageProgress 0 gives
            // speed 10 and 0.5 gives 5.3.
            var speed = Maths.Lerp(maxFadingOutSpeedRatio, minFadingOutSpeedRatio, damageProgress);
            if (damageProgress >= 1)
                damageProgress = 0;
            Tint(progress -= speed * Time.Delta);
            yield return Wait.NextFrame;
        }
        isFading = false;
        lastFadingTime = Time.Now;
    }

    void Tint(float progress) =>
        sprDamageEffectScreen.Color = Color.Lerp(startColor, endColor, Maths.Clamp01(progress));
}
