// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle.Items;

/// <summary>A consumable that the own vehicle carries.</summary>
public sealed class BattleConsumable(VehicleController owner, ConsumableInfo info)
{
    public readonly ConsumableInfo consumableInfo = info;

    public int Amount { get; set; }
    public bool ReadyForUse => true;
    public float ReloadProgress => 1;

    public bool Use()
    {
        consumableInfo.effects?.ForEach(owner.ApplyEffect);
        return true;
    }
}
