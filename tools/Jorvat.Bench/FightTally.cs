using Jorvat.Game.Battle;
using Jorvat.Game.Foundation;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Bench;

/// <summary>Tells a scrum from a fight at range, and either from a quiet battle.</summary>
sealed class FightTally
{
    const float CloseHullLengths = 3;

    readonly List<double> ranges = [];
    int closeHits;
    int kills;
    int ownDeaths;

    /// <summary>Counts the running battle in, until its scene ends.</summary>
    public void Join()
    {
        var battle = BattleController.Instance!;
        battle.Listen<DamageTaken>(EventId.TankTakesDamage, CountHit);
        battle.Listen<Kill>(EventId.TankKilled, CountKill);
    }

    public void Print(double minutes)
    {
        Figures.Print("close_hits_percent", 100.0 * closeHits / ranges.Count);
        Figures.Print("median_hit_metres", Figures.Median(ranges));
        Figures.Print("hits_per_minute", ranges.Count / minutes);
        Figures.Print("kills_per_minute", kills / minutes);
        Figures.Print("own_deaths_per_minute", ownDeaths / minutes);
    }

    void CountHit(DamageTaken hit)
    {
        if (
            hit.Damage <= 0
            || Roster.VehicleOf(hit.Attacker) is not { } attacker
            || Roster.VehicleOf(hit.Victim) is not { } victim
        )
            return;
        ranges.Add(Vector3.Distance(attacker.SceneObject.Position, victim.SceneObject.Position));
        if (ranges[^1] < CloseHullLengths * attacker.BodyMeshBounds.Size.Z)
            closeHits++;
    }

    void CountKill(Kill kill)
    {
        kills++;
        if (kill.Victim == BattleController.MyPlayerId)
            ownDeaths++;
    }
}
