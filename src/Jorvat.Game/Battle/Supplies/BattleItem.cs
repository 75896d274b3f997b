using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>Something that a consumable has put into the battle, on every client.</summary>
public abstract class BattleItem : NetworkComponent
{
    /// <summary>The user's vehicle; null on a client that does not know it.</summary>
    protected VehicleController? Owner { get; private set; }

    protected sealed override void OnSpawned()
    {
        if (
            View.Data is [int ownerId, int consumableId]
            && ownerId == View.Owner.ActorNumber
            && GameData.consumableInfos.TryGetValue(consumableId, out var consumable)
        )
        {
            Owner = BattleController.allVehicles.GetValueOrDefault(ownerId);
            OnPlaced(consumable);
            return;
        }

        DT.LogWarning("Dropped a forged or damaged battle item of actor {0}", View.Owner.ActorNumber);
        SceneObject.Destroy();
    }

    protected abstract void OnPlaced(ConsumableInfo consumable);

    /// <summary>The vehicle whose values decide how strong the item is against a victim.</summary>
    protected VehicleController? SelectPowerContextVeh(ConsumableInfo consumable, VehicleController victim) =>
        consumable.powerContext == DamageCalcContext.Target ? victim : Owner;
}
