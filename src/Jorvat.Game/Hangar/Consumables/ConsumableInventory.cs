// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Hangar.Consumables;

/// <summary>The three consumables that the player takes into battle.</summary>
public sealed class ConsumableInventory : Component
{
    public static List<int> battleInventoryList = [-1, -1, -1];

    public static Dictionary<int, int> GetBattleInventoryDic() => [];
}
