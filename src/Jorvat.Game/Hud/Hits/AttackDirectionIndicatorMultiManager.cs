using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>Gives each attacker of the own vehicle an arrow, as long as one is free.</summary>
public sealed class AttackDirectionIndicatorMultiManager : Component
{
    public required AttackDirectionIndicatorMulti[] indicators;

    protected override void OnCreated() => this.OnOwnDamage(Indicate);

    void Indicate(DamageTaken hit)
    {
        if (Roster.VehicleOf(hit.Attacker) is not { IsMain: false } attacker)
            return;
        var arrow =
            Array.Find(indicators, arrow => arrow.Shows(attacker))
            ?? Array.Find(indicators, arrow => arrow.CheckAvailability(attacker));
        arrow?.Indicate(attacker, hit.Damage);
    }
}
