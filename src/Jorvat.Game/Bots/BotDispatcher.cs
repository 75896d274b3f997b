// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Bots;

/// <summary>The master's manager of bots.</summary>
public sealed class BotDispatcher : Component
{
    public enum BotBehaviours
    {
        Target,
        Fighter,
        Agressor,
        Tutorial,
    }

    public static int BotsCommonMask => 0x1FF << Layers.Number("Bot1");

    public static bool IsBotId(int playerId) => playerId >= 900;

    public static int GetBotsLayerMaskForTeam(int teamId) =>
        BattleController
            .allVehicles.Values.Where(bot => bot.IsBot && bot.data.teamId == teamId)
            .Sum(bot => 1 << bot.OwnLayer);

    public static int GetNewBotLayer() =>
        Enumerable
            .Range(Layers.Number("Bot1"), 9)
            .Except(BattleController.allVehicles.Values.Select(bot => bot.OwnLayer))
            .FirstOrDefault();

    public static void RegisterBotAI(BotAI botAI) { }

    public static void RemoveBot(VehicleController bot, bool withGenerationDelay) => bot.View.Destroy();

    public static Dictionary<BotBehaviours, int> botTypePriorities = [];
}
