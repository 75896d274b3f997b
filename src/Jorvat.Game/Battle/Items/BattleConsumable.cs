// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle.Items;

/// <summary>A consumable that the own vehicle carries.</summary>
public sealed class BattleConsumable(VehicleController owner, ConsumableInfo info)
{
    public bool Use()
    {
        info.effects?.ForEach(owner.ApplyEffect);
        return true;
    }
}
