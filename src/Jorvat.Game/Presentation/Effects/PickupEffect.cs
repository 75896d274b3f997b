using Jorvat.Game.Battle;

namespace Jorvat.Game.Presentation;

/// <summary>Lets a vehicle sparkle when it picks something up.</summary>
public sealed class PickupEffect : Component
{
    public required string templatePath;

    protected override void OnCreated() => this.Listen(EventId.ItemTaken, OnItemTaken);

    void OnItemTaken(EventId id, EventInfo? info)
    {
        if (info is EventInfo_III taken && BattleController.allVehicles.TryGetValue(taken.int3, out var taker))
            PoolManager
                .GetObject<Effect>(templatePath)
                ?.SetOrientation(taker.SceneObject.Position, Quaternion.Identity);
    }
}
