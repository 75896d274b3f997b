using Jorvat.Game.Battle;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Bots;

/// <summary>The practice target of the first battle: it follows the player and never fires.</summary>
public sealed class TutorialBehaviour(BotAI botAI) : TargetBehaviour(botAI, "TutorialBotSettings")
{
    readonly VehicleController? myVehicle = BattleController.MyVehicle;

    public override void FindTarget() => BotAI.Target = myVehicle;

    public override IEnumerator Shoot()
    {
        yield break;
    }
}
