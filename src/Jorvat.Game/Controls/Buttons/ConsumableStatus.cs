using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Controls;

/// <summary>Counts a consumable's wait down on its button, and tells a player who presses it in vain why.</summary>
public sealed class ConsumableStatus : Component
{
    const float RefusalSeconds = 1.2f;

    public required BattleConsumableButton button;

    /// <summary>The input action that works the button.</summary>
    public required string action;
    public required Label lblWait;
    public required Label lblRefusal;
    public required SceneObject refusal;
    public required TweenShake shake;

    int shownSeconds;
    float refusedUntil;

    /// <summary>The obstacle at the end of the last frame: a press that has just used the consumable makes a new one.</summary>
    string? obstacleKey;

    public void OnPress()
    {
        if (obstacleKey is null)
            return;
        lblRefusal.Text = Localizer.GetText(obstacleKey);
        refusedUntil = Time.Now + RefusalSeconds;
        shake.Play();
        HudSounds.Tick();
    }

    protected override void OnLateFrame()
    {
        if (Input.GetButtonDown(action))
            OnPress();
        obstacleKey =
            button.Consumable is { } consumable && BattleController.MyVehicle is { } own
                ? ObstacleKey(consumable, own)
                : null;
        refusal.IsActive = Time.Now < refusedUntil;

        var seconds = button.Consumable is { Amount: > 0 } left ? (int)MathF.Ceiling(left.SecondsToWait) : 0;
        if (seconds != shownSeconds)
            lblWait.Text = (shownSeconds = seconds) > 0 ? $"{seconds}" : "";
    }

    static string? ObstacleKey(BattleConsumable consumable, VehicleController own) =>
        consumable switch
        {
            { Amount: <= 0 } => "lblSupplyUsedUp",
            { ReadyForUse: false } => "lblSupplyNotReady",
            { WouldWasteRepair: true } => "lblSupplyNotNeeded",
            _ => consumable.CanBeUsed(own) ? null : "lblSupplyNeedsTarget",
        };
}
