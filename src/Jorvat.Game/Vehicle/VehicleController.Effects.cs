using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>The timed effects that are running, by their ids.</summary>
    public readonly Dictionary<int, VehicleEffect> effects = new(4);

    /// <summary>Starts a copy of the effect on every client. Only the owner can.</summary>
    public void ApplyEffect(VehicleEffect effect)
    {
        if (!IsMine)
            return;

        // Ids count per client, and a bot may still run effects that an earlier master gave it.
        var effectId = VehicleEffect.GetNewId();
        while (effects.ContainsKey(effectId))
            effectId = VehicleEffect.GetNewId();
        var started = new EffectStart(data.playerId, effect.StartedAs(effectId, Multiplayer.Time));
        Dispatcher.Send(EventId.TankEffectApply, started, Dispatcher.EventTargetType.ToAll);
    }

    /// <summary>
    /// Merges an announced effect with the running ones: it lengthens its own cell of the HUD strip instead of stacking,
    /// and takes the place and the time left of another cell that changes the same parameter.
    /// </summary>
    /// <returns>Whether the effect needs a new cell.</returns>
    public bool FixateEffect(VehicleEffect effect)
    {
        if (!effect.MustBeReturned)
        {
            EffectItself(effect, inverted: false);
            return false;
        }

        var cell = effects.Values.Where(running => running.UI_Id == effect.UI_Id).ToList();
        foreach (var rival in effects.Values.Where(running => running.Type == effect.Type).Except(cell).ToList())
        {
            // A jammer would otherwise last for all that was left of its victim's bonus.
            if (!(effect.Lowers && rival.Raises))
                effect.Duration += rival.Remain;
            CancelAllEffectsForUI_ID(rival.UI_Id);
            if (IsMain)
                IEPanel.Instance?.RemoveCell(rival.UI_Id);
        }

        var twin = cell.Find(running => running.Type == effect.Type);
        if (cell.Count > 0)
            JoinCell(effect, cell, twin);
        if (twin is null)
            EffectItself(effect, inverted: false);
        return cell.Count == 0;
    }

    /// <summary>Undoes a running effect; an unknown id is ignored.</summary>
    public void TakeEffectAway(int effectId)
    {
        if (effects.TryGetValue(effectId, out var effect))
            EffectItself(effect, inverted: true);
    }

    /// <summary>Ends the effects whose time is up.</summary>
    public void UpdateEffects()
    {
        foreach (var effect in effects.Values)
        {
            if (effect.Remain <= 0)
            {
                CancelEffects(static running => running.Remain <= 0);
                return;
            }
        }
    }

    public void CancelAllEffects() => CancelEffects(static _ => true);

    public void CancelAllEffectsForUI_ID(int uiId) => CancelEffects(running => running.UI_Id == uiId);

    protected virtual void EffectItself(VehicleEffect effect, bool inverted)
    {
        if (inverted)
            effects.Remove(effect.Id);
        else if (effect.MustBeReturned && !effects.TryAdd(effect.Id, effect))
            return;
        effect.ApplyToVehicle(this, inverted);
    }

    /// <summary>
    /// The effects of one consumable are announced one by one and share one end. Only the first of each use, the one
    /// whose parameter has been announced as often as any other, lengthens the cell.
    /// </summary>
    static void JoinCell(VehicleEffect effect, List<VehicleEffect> cell, VehicleEffect? twin)
    {
        var uses = cell.Max(running => running.Uses);
        var isNewUse = twin?.Uses == uses;
        if (isNewUse)
            effect.Duration += cell[0].Remain;
        (twin ?? effect).Uses = isNewUse ? uses + 1 : uses;

        effect.SetEndTime(Math.Max(effect.EndTime, cell[0].EndTime));
        foreach (var running in cell)
            running.SetEndTime(effect.EndTime);
    }

    /// <summary>The owner tells everyone. A copy that merges only follows, ahead of the owner's word.</summary>
    void CancelEffects(Func<VehicleEffect, bool> isDue)
    {
        var target = IsMine ? Dispatcher.EventTargetType.ToAll : Dispatcher.EventTargetType.Local;
        foreach (var effect in effects.Values.Where(isDue).ToList())
            Dispatcher.Send(EventId.TankEffectCancelled, new EffectEnd(data.playerId, effect.Id), target);
    }
}
