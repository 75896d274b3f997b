/*
 * Colours the missile mark from two events: a launch request can light it, and the own player's
 * missile shot puts it out.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Hud;

/// <summary>The sight's guided-missile mark, lit while a launch is called for and possible.</summary>
public sealed class GunSightTVX : Component
{
    public required Sprite sprMissileAimed;
    public required Color missileAimedActiveColor;
    public required Color missileAimedInactiveColor;

    /// <summary>
    /// Looked up anew on each read, so it follows a change of vehicle; null while there is no own
    /// vehicle.
    /// </summary>
    public static Weapon? Weapon => BattleController.MyVehicle?.GetWeapon(ShellType.Missile_SACLOS);

    protected override void OnCreated()
    {
        Light(false);
        // Readiness is read when the event arrives; the end of a reload does not change the mark
        // by itself.
        this.Listen(EventId.SACLOSLaunchRequired, (bool required) => Light(required && Weapon is { IsReady: true }));
        this.Listen<AimedShot>(EventId.SecondaryWeaponUsed, OnSecondaryWeaponUsed);
    }

    void OnSecondaryWeaponUsed(AimedShot shot)
    {
        if (shot.Gunner == BattleController.MyPlayerId && shot.Shell == ShellType.Missile_SACLOS)
            Light(false);
    }

    void Light(bool lit) => sprMissileAimed.Color = lit ? missileAimedActiveColor : missileAimedInactiveColor;
}
