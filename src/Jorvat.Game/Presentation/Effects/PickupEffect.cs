/*
 * Looks up the taker of each picked-up item among the battle's vehicles and sets a pooled effect
 * at its position, unrotated; an unknown taker or a pool that returns null shows nothing.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Presentation;

/// <summary>Lets a vehicle sparkle when it picks something up.</summary>
public sealed class PickupEffect : Component
{
    public required string templatePath;

    protected override void OnCreated() => this.Listen<BonusTaken>(EventId.ItemTaken, OnItemTaken);

    void OnItemTaken(BonusTaken taken)
    {
        if (BattleController.allVehicles.TryGetValue(taken.Taker, out var taker))
            PoolManager
                .GetObject<Effect>(templatePath)
                ?.SetOrientation(taker.SceneObject.Position, Quaternion.Identity);
    }
}
