/*
 * Switches the missile mark between two colours in answer to events. It starts unlit, follows each
 * launch request, and goes out when the own player fires the guided missile.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The sight's guided-missile mark, lit while a launch is called for and possible.</summary>
public sealed class GunSightTVX : Component
{
    public required Sprite sprMissileAimed;
    public required Color missileAimedActiveColor;
    public required Color missileAimedInactiveColor;

    public static Weapon? Weapon => Roster.Own?.GetWeapon(ShellType.Missile_SACLOS);

    protected override void OnCreated()
    {
        Light(false);
        // Readiness is read when the request arrives, not in each frame, so the mark keeps its
        // colour until the next event. A missing weapon counts as not ready.
        this.Listen<EventInfo_B>(
            EventId.SACLOSLaunchRequired,
            required => Light(required.bool1 && Weapon is { IsReady: true })
        );
        this.Listen<EventInfo_III>(EventId.SecondaryWeaponUsed, OnSecondaryWeaponUsed);
    }

    void OnSecondaryWeaponUsed(EventInfo_III launch)
    {
        // The event also reports other players and other shells, so both the player id and the
        // shell type must match.
        if (launch.int1 == BattleController.MyPlayerId && launch.int2 == (int)ShellType.Missile_SACLOS)
            Light(false);
    }

    void Light(bool lit) => sprMissileAimed.Color = lit ? missileAimedActiveColor : missileAimedInactiveColor;
}
