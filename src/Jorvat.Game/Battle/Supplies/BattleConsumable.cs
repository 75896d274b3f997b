/*
 * Tracks one consumable of a vehicle and carries out its use. The amount lives in the battle's
 * shared inventory, while the reload clock is kept here. Use checks everything first, then applies
 * the effects, spawns the item if there is a template, announces the use, and only then takes one
 * off the stock and restarts the clock.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>A consumable that the own vehicle carries: how many are left, when it is ready and what it does.</summary>
public sealed class BattleConsumable(VehicleController owner, ConsumableInfo consumableInfo)
{
    public readonly ConsumableInfo consumableInfo = consumableInfo;
    public readonly int id = consumableInfo.id;
    public readonly string name = consumableInfo.name;

    /// <summary>
    /// The first wait has its own length; firstReload tells ReloadProgress which of the two delays
    /// to divide by. With a reloadTime of 20 and 15 still to wait, progress is 0.25.
    /// </summary>
    float readyTime = Time.Now + consumableInfo.firstDelay;
    bool firstReload = true;

    /// <summary>
    /// An id missing from the inventory reads as 0. The setter changes the shared entry, so other
    /// readers of the inventory see it too.
    /// </summary>
    public int Amount
    {
        get => BattleController.battleInventory.GetValueOrDefault(id);
        set => BattleController.battleInventory[id] = value;
    }

    public bool ReadyForUse => Time.Now >= readyTime;

    public float SecondsToWait => MathF.Max(readyTime - Time.Now, 0);

    /// <summary>From 0 just after a use to 1 when it is ready.</summary>
    public float ReloadProgress =>
        ReadyForUse
            ? 1
            : Maths.Clamp01(
                1 - (readyTime - Time.Now) / (firstReload ? consumableInfo.firstDelay : consumableInfo.reloadTime)
            );

    List<VehicleEffect> Effects => consumableInfo.effects ?? [];

    /// <summary>
    /// True only at exactly full armour, and then one armour effect is enough to block the whole
    /// consumable, whatever else it does.
    /// </summary>
    public bool WouldWasteRepair =>
        owner.Armor == owner.MaxArmor && Effects.Exists(effect => effect.Type == VehicleEffect.ParameterType.Armor);

    public void Reload() => readyTime = Time.Now;

    /// <summary>
    /// The target is judged from the user passed in, not from the owner. An unknown target type is
    /// refused.
    /// </summary>
    public bool CanBeUsed(VehicleController user) =>
        Multiplayer.InRoom
        && Amount > 0
        && ReadyForUse
        && consumableInfo.targetType switch
        {
            ConsumableTargetType.None => true,
            ConsumableTargetType.Friend => StaticContainer.AreFriends(user, user.Target),
            ConsumableTargetType.Enemy => user.Target != null && !StaticContainer.AreFriends(user, user.Target),
            _ => false,
        };

    /// <returns>False, with nothing changed, when it cannot be used now.</returns>
    public bool Use()
    {
        // This must come before ApplyEffects, because nothing later can take an effect back.
        if (!CanBeUsed(owner) || WouldWasteRepair)
            return false;

        ApplyEffects();
        var playerId = owner.data.playerId;
        var body = owner.SceneObject;
        // The two numbers at the end are what BattleItem.OnSpawned expects, in this order: owner's
        // player id, then consumable id. An item whose data does not match is destroyed there.
        if (!string.IsNullOrEmpty(consumableInfo.templateName))
            Multiplayer.Spawn(
                $"{GameManager.CurrentResourcesFolder}/{consumableInfo.templateName}",
                body.Position,
                body.Rotation,
                playerId,
                id
            );
        if (owner.IsMine)
        {
            SignalManager.Bus.Fire(new ConsumableUsedSignal(playerId, id));
            Dispatcher.Send(EventId.ConsumableUsed, new SupplyUse(playerId, id), Dispatcher.EventTargetType.ToAll);
        }
        Manager.BattleServer.UseConsumable(id);
        Amount--;
        firstReload = false;
        readyTime = Time.Now + consumableInfo.reloadTime;
        return true;
    }

    /// <summary>
    /// An untargeted effect is applied to the owner directly. A targeted one is sent as a request
    /// to the client that owns the target, and nothing happens if there is no target.
    /// </summary>
    public void ApplyEffects()
    {
        foreach (var effect in Effects)
            if (consumableInfo.targetType == ConsumableTargetType.None)
                owner.ApplyEffect(effect);
            else if (owner.Target is { } target)
                Dispatcher.Send(
                    EventId.TankEffectRequest,
                    new EffectStart(target.data.playerId, effect),
                    Dispatcher.EventTargetType.ToSpecific,
                    target.OwnerId
                );
    }
}
