using Jorvat.Engine.Hosting;
using Jorvat.Game.Battle;
using Jorvat.Game.Foundation;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Bench;

/// <summary>Tells how many are hit by a bot before they could look round and drive off.</summary>
sealed class LifeTally
{
    const float EarlySeconds = 4;

    /// <summary>By player id, when his present life began. It is gone once he was hit, or could have moved.</summary>
    readonly Dictionary<int, float> beginnings = [];
    readonly HashSet<int> alive = [];
    BattleController? battle;
    int lives;
    int hitLives;
    int ownLives;
    int ownHitLives;

    /// <summary>Looks, once a frame, for those who have just appeared.</summary>
    public void Add()
    {
        if (BattleController.Instance is not { } running)
            return;
        if (battle != running)
            Join(running);
        foreach (var (playerId, vehicle) in BattleController.allVehicles)
        {
            if (!vehicle.IsAvailable)
                alive.Remove(playerId);
            else if (alive.Add(playerId))
            {
                beginnings[playerId] = Time.Now;
                lives++;
                ownLives += playerId == BattleController.MyPlayerId ? 1 : 0;
            }
        }
    }

    public void Print()
    {
        Figures.Print("lives", lives);
        Figures.Print("lives_hit_early_percent", 100.0 * hitLives / lives);
        Figures.Print("own_lives", ownLives);
        Figures.Print("own_lives_hit_early_percent", 100.0 * ownHitLives / ownLives);
    }

    void Join(BattleController running)
    {
        battle = running;
        beginnings.Clear();
        alive.Clear();
        battle.Listen<DamageTaken>(EventId.TankTakesDamage, CountHit);
    }

    void CountHit(DamageTaken hit)
    {
        if (
            hit.Damage <= 0
            || Roster.VehicleOf(hit.Attacker) is not { IsBot: true }
            || hit.Attacker == hit.Victim
            || !beginnings.Remove(hit.Victim, out var beginning)
            || Time.Now - beginning > EarlySeconds
        )
            return;
        hitLives++;
        ownHitLives += hit.Victim == BattleController.MyPlayerId ? 1 : 0;
    }
}
