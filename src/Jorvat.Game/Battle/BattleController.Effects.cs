using Jorvat.Game.Hud;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Battle;

// Timed effects on their way between clients, and their cells in the effects strip.
public sealed partial class BattleController
{
    /// <summary>The owner restarts a requested effect as its own, so that all clients use the owner's id and time.</summary>
    static void OnVehicleEffectRequest(EffectStart request)
    {
        if (allVehicles.TryGetValue(request.Player, out var vehicle) && vehicle.IsMine)
            vehicle.ApplyEffect(request.Effect);
    }

    static void OnVehicleEffectApplied(EffectStart applied)
    {
        var (playerId, effect) = applied;
        if (
            allVehicles.TryGetValue(playerId, out var vehicle)
            && vehicle.FixateEffect(effect)
            && playerId == MyPlayerId
        )
            IEPanel.Instance?.AddCell(effect.UI_Id, effect.IconName);
    }

    static void OnVehicleEffectCancelled(EffectEnd cancelled)
    {
        var (playerId, effectId) = cancelled;
        if (!allVehicles.TryGetValue(playerId, out var vehicle))
            return;

        if (playerId == MyPlayerId && vehicle.effects.TryGetValue(effectId, out var effect))
            IEPanel.Instance?.RemoveCell(effect.UI_Id);
        vehicle.TakeEffectAway(effectId);
    }

    static void CheckMyEffects()
    {
        if (MyVehicle is not { } own)
            return;

        foreach (var (_, effect) in own.effects)
            if (effect.IconName != "" && IEPanel.Instance?.GetCell(effect.UI_Id) is { } cell)
                cell.Timer = (int)Math.Ceiling(effect.Remain);
    }
}
