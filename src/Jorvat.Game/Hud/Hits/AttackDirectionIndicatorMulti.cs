/*
 * Indicate binds the arrow to an attacker and restarts its clock, and SetValues then redraws it
 * each late frame until it has faded. The attacker field doubles as the "in use" flag that
 * AttackDirectionIndicatorMultiManager queries through Shows and CheckAvailability.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>An arrow that follows one attacker, as seen from the own turret, and carries the damage of the last hit.</summary>
public sealed class AttackDirectionIndicatorMulti : Component
{
    public required Sprite sprIndicator;
    public required Label lblDamage;
    public required SceneObject wrapper;

    /// <summary>Seconds in full view, before the fade.</summary>
    public float duration = 1.5f;
    public float fadeOutDuration = 0.5f;

    VehicleController? attacker;
    float hitTime;

    /// <summary>
    /// Measured from the turret if there is one, else from the hull; without an own vehicle it is
    /// straight up.
    /// </summary>
    public static Vector2 CalcShotDirection(Vector3 attackerPosition) =>
        BattleController.MyVehicle is { } own
            ? Bearings.From(own.Turret ? own.Turret : own.SceneObject, attackerPosition)
            : Vector2.UnitY;

    public bool Shows(VehicleController vehicle) => attacker == vehicle;

    public bool CheckAvailability(VehicleController vehicle) => !attacker || Shows(vehicle);

    public void Indicate(VehicleController from, int damage)
    {
        attacker = from;
        hitTime = Time.Now;
        lblDamage.Text = $"{damage}";
        SetValues();
    }

    protected override void OnCreated() => SetAlpha(0);

    protected override void OnLateFrame() => SetValues();

    void SetValues()
    {
        // With the defaults, alpha is 1 up to 1.5 seconds after the hit, 0.5 at 1.75 and 0 at 2.
        // An attacker that no longer exists gives 0 at once.
        var alpha = attacker ? Maths.InverseLerp(duration + fadeOutDuration, duration, Time.Now - hitTime) : 0;
        SetAlpha(alpha);
        if (alpha <= 0)
        {
            // Frees the arrow for another attacker.
            attacker = null;
            return;
        }
        wrapper.LocalRotation = Bearings.Towards(CalcShotDirection(attacker!.SceneObject.Position));
        // Set after the wrapper has turned, so the number stays upright whichever way the arrow
        // points.
        lblDamage.SceneObject.Rotation = Quaternion.Identity;
    }

    void SetAlpha(float alpha)
    {
        sprIndicator.Alpha = lblDamage.Alpha = alpha;
        sprIndicator.SceneObject.IsActive = lblDamage.SceneObject.IsActive = alpha > 0;
    }
}
