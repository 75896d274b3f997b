using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>The three slots of consumables for the next battle. They are kept on the device.</summary>
public sealed class ConsumableInventory : Component
{
    public const int CAPACITY = 3;
    public const int Empty = -1;
    const string SAVE_PREFIX = "BattleItem:";

    static readonly int[] slots = [Empty, Empty, Empty];

    public required ConsumableInventoryItem[] inventoryItems;

    /// <summary>The consumable id in each slot.</summary>
    public static IReadOnlyList<int> battleInventoryList => slots;

    public static void LoadInventory()
    {
        Array.Fill(slots, Empty);
        for (var slot = 0; slot < CAPACITY; slot++)
        {
            var id = SettingsStore.GetInt(SAVE_PREFIX + slot, Empty);
            if (CountForBattle(id) > 0 && !Contains(id))
                slots[slot] = id;
        }
    }

    public static void SaveInventory()
    {
        for (var slot = 0; slot < CAPACITY; slot++)
            SettingsStore.SetInt(SAVE_PREFIX + slot, slots[slot]);
    }

    /// <summary>How many of each slotted consumable go into battle, in slot order.</summary>
    public static Dictionary<int, int> GetBattleInventoryDic() =>
        slots.Where(id => id >= 0).ToDictionary(id => id, CountForBattle);

    public static int CountForBattle(int id) =>
        Maths.Clamp(
            ProfileInfo.consumableInventory.GetValueOrDefault(id),
            0,
            GameData.consumableInfos.GetValueOrDefault(id)?.maxInBattle ?? 0
        );

    public static bool Contains(int id) => Array.IndexOf(slots, id) >= 0;

    /// <summary>Takes the first free slot from that position on. False when there is none.</summary>
    public static bool Add(int id, int position = 0) => Contains(id) || Put(Array.IndexOf(slots, Empty, position), id);

    public static bool Remove(int id) => !Contains(id) || Put(Array.IndexOf(slots, id), Empty);

    public void Refresh()
    {
        for (var slot = 0; slot < CAPACITY; slot++)
            inventoryItems[slot].Id = slots[slot];
    }

    protected override void OnEnabled() => Refresh();

    static bool Put(int slot, int id)
    {
        if (slot < 0)
            return false;
        slots[slot] = id;
        SaveInventory();
        ConsumablesPage.Instance?.inventoryPanel.Refresh();
        return true;
    }
}
