/*
 * Runs one consumable slot in battle. Init binds the slot to a consumable of the own vehicle and
 * picks the first state; OnClick uses it and starts the reloading state, which OnFrame ends once
 * the progress reaches 1. The State setter keeps the visible parts in step with the state. While
 * the controls are arranged, clicks and reloading updates are held back and the slot's content is
 * hidden.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Controls;

/// <summary>Uses the consumable of one inventory slot, and shows how many are left and how far it has reloaded.</summary>
public sealed class BattleConsumableButton : Component, IMaintenanceControl
{
    public required UiItem item;
    public required SceneObject countWrapper;
    public required Label lblCount;
    public required ActivatedUpDownButton activatedScript;
    public required Gauge bar;

    /// <summary>What the slot holds; hidden while the controls are arranged.</summary>
    public required SceneObject rotateWrapper;
    public required Sprite bgSprite;
    public HintManager? hintManager;

    readonly ControlMode mode = new();
    int id = -1;
    BattleConsumable? data;

    public enum ButtonState
    {
        Active,
        Reloading,
        Disabled,
    }

    public required Sprite Sprite { get; init; }
    public bool IsEmpty => id < 0;

    /// <summary>None in an empty slot, and while the controls are arranged.</summary>
    public BattleConsumable? Consumable => mode.IsMaintenance ? null : data;

    /// <summary>
    /// The initial value does not pass through the setter, so the visible parts first follow the
    /// state when Init assigns it.
    /// </summary>
    public ButtonState State
    {
        get;
        set
        {
            field = value;
            activatedScript.Activated = value == ButtonState.Active;
            countWrapper.IsActive = Sprite.SceneObject.IsActive = value != ButtonState.Disabled;
            bar.SceneObject.IsActive = value != ButtonState.Disabled;
        }
    } = ButtonState.Disabled;

    /// <param name="consumableId">Negative for an empty slot.</param>
    public void Init(int consumableId)
    {
        // An id that the vehicle does not know, or a missing vehicle, is treated like an empty
        // slot.
        data = consumableId < 0 ? null : BattleController.MyVehicle?.GetConsumable(consumableId);
        if (data is null)
        {
            id = -1;
            State = ButtonState.Disabled;
            hintManager?.wrapper.IsActive = false;
            return;
        }
        id = consumableId;
        hintManager?.Initialize();
        lblCount.Text = $"{data.Amount}";
        Sprite.SpriteName = data.consumableInfo.icon;
        // The remainder empties the bar of a ready consumable: 0.4 stays 0.4, but 1 becomes 0.
        bar.Value = data.ReloadProgress % 1;
        State = data.ReadyForUse ? ButtonState.Active : ButtonState.Reloading;
    }

    public void OnClick()
    {
        if (mode.IsMaintenance || State != ButtonState.Active || data is null || BattleController.MyVehicle == null)
            return;
        // A refused use leaves state and count untouched.
        if (!BattleController.MyVehicle.UseConsumable(id))
            return;
        State = ButtonState.Reloading;
        lblCount.Text = $"{data.Amount}";
    }

    public void SetMaintenanceMode(Mode next)
    {
        if (!mode.Switch(next, bgSprite))
            return;
        rotateWrapper.IsActive = !mode.IsMaintenance;
        activatedScript.Activated = mode.IsMaintenance || State == ButtonState.Active;
        if (mode.IsMaintenance)
            bgSprite.Alpha = 1;
    }

    protected override void OnFrame()
    {
        // A used-up consumable stays in Reloading, so its button does not become active again.
        if (mode.IsMaintenance || State != ButtonState.Reloading || data is not { Amount: > 0 })
            return;
        bar.Value = data.ReloadProgress < 1 ? data.ReloadProgress : 0;
        if (data.ReloadProgress >= 1)
            State = ButtonState.Active;
    }
}
