/*
 * Draws one battle slot from the consumable id that ConsumableInventory.Refresh assigns, and asks
 * by event for its removal.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>One of the three battle slots.</summary>
public sealed class ConsumableInventoryItem : Component
{
    public required SceneObject countWrapper;
    public required Label lblCount;
    public required Sprite sprite;
    public required string emptyCellSpriteName;

    /// <summary>
    /// Each assignment redraws the slot, even with the same id. The initial value bypasses the
    /// setter, so it draws nothing.
    /// </summary>
    public int Id
    {
        get;
        set
        {
            field = value;
            UpdateSlot();
        }
    } = ConsumableInventory.Empty;

    public bool IsEmpty => Id < 0;

    public void UpdateSlot()
    {
        sprite.SpriteName = IsEmpty ? emptyCellSpriteName : GameData.consumableInfos[Id].icon;
        countWrapper.IsActive = !IsEmpty;
        lblCount.Text = $"{ConsumableInventory.CountForBattle(Id)}";
    }

    public void RemoveSelf() => Dispatcher.Send(EventId.RemoveConsumable, Id);
}
