/*
 * Ties each button to the inventory slot and key action of the same index. MainTankAppeared fills
 * the buttons, and OnFrame turns their keys into clicks. Maintenance mode forces the group into
 * view and stops the keys, while isWrapperActiveInRuntime keeps the visibility to return to.
 */
using Jorvat.Game.Controls;
using Jorvat.Game.Hangar;

namespace Jorvat.Game.Hud;

/// <summary>The three consumable buttons: fills them from the battle inventory and clicks them for their keys.</summary>
public sealed class Module_ConsumableButtons : InterfaceModuleBase, IMaintenanceControl
{
    /// <summary>
    /// Indexed by button slot in OnFrame, so buttons must not hold more entries than this array.
    /// </summary>
    public static readonly string[] UseActions =
    [
        ActionNames.UseConsumable1,
        ActionNames.UseConsumable2,
        ActionNames.UseConsumable3,
    ];

    public required List<BattleConsumableButton> buttons;

    readonly ControlMode mode = new();
    bool isWrapperActiveInRuntime;

    public void SetMaintenanceMode(Mode next)
    {
        if (!mode.Switch(next))
            return;
        // Read before SetActive below overwrites IsActive.
        if (mode.IsMaintenance)
            isWrapperActiveInRuntime = IsActive;
        SetActive(mode.IsMaintenance || isWrapperActiveInRuntime);
    }

    protected override void OnCreated()
    {
        if (mode.IsMaintenance)
            return;
        base.OnCreated();
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
    }

    protected override void OnFrame()
    {
        for (var slot = 0; slot < buttons.Count && !mode.IsMaintenance; slot++)
            if (Input.GetButton(UseActions[slot]) && buttons[slot].IsRunning)
                buttons[slot].OnClick();
    }

    void OnMainTankAppeared(EventId id, EventInfo? info)
    {
        SetActive(true);
        var inventory = ConsumableInventory.battleInventoryList;
        // A slot past the end of the inventory gets -1: with two items, the third button is given
        // -1.
        for (var slot = 0; slot < buttons.Count; slot++)
            buttons[slot].Init(slot < inventory.Count ? inventory[slot] : -1);
        isWrapperActiveInRuntime = !buttons.TrueForAll(button => button.IsEmpty);
        SetActive(mode.IsMaintenance || isWrapperActiveInRuntime);
    }
}
