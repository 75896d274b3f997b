using Jorvat.Game.Data;

namespace Jorvat.Spares.Data;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class DataMembers
{
    extension(ConsumableInfo)
    {
        public static bool IsVip(int consumableId) =>
            GameData.consumableInfos.GetValueOrDefault(consumableId) is { isVip: true };
    }
}
