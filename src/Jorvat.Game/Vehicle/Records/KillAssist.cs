namespace Jorvat.Game.Vehicle;

/// <summary>Who has done how much damage to one vehicle.</summary>
public sealed class KillAssist
{
    readonly Dictionary<int, int> killersDamage = [];

    public IReadOnlyDictionary<int, int> KillersDamage => killersDamage;

    public void RegisterDamage(int killerID, int damageSize) =>
        killersDamage[killerID] = killersDamage.GetValueOrDefault(killerID) + damageSize;

    public void ClearDamage() => killersDamage.Clear();
}
