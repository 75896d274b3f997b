using Jorvat.Game.Battle;
using Jorvat.Game.Data;

namespace Jorvat.Game.Bots;

/// <summary>Easy prey: on its own it fights only those who come close or hit it first.</summary>
public class TargetBehaviour(BotAI botAI, string settingsAsset = "TargetBotSettings")
    : BotBehaviour(botAI, settingsAsset)
{
    public override void FindTarget()
    {
        if (GameData.IsTeamMode)
            TargetWeakestOrClosest();
    }

    public override void OnDamage(int attackerId)
    {
        base.OnDamage(attackerId);
        var isProvoked =
            BotSettings.targetBotRevengeChance > Rng.Range(0, 100) && BotAI.CurrentState != BotAI.RevengeState;
        // A repair is reported as damage by the vehicle itself.
        if (
            isProvoked
            && BattleController.allVehicles.TryGetValue(attackerId, out var attacker)
            && attacker != BotAI.ThisVehicle
        )
            TakeRevengeOn(attacker);
    }
}
