/*
 * Describes one vehicle model: when the shop may offer it, its base values and what its module
 * levels add. The shop properties work out their answers from the fields at each call, so they
 * follow a new load at once. Ownership is not stored here: IsPurchased asks ProfileInfo, which
 * makes the lock depend on the current player. Callers reach the five upgrade lists by module type
 * through GetUpgrades, and the length of a list sets the module's highest level.
 */
using Jorvat.Game.Hangar;
using static Jorvat.Game.Data.TankModuleInfos;

namespace Jorvat.Game.Data;

/// <summary>The catalogue entry of one vehicle model: shop conditions, base values and the gains of each module level.</summary>
public sealed partial class VehicleInfo : IShopItem
{
    /// <summary>
    /// Module.FromDictionary reads these names from text with Enum.Parse, which throws on an
    /// unknown one, so renaming a member breaks data that holds the old name.
    /// </summary>
    public enum VehicleParameter
    {
        None,
        Armor,
        Damage,
        Speed,
        RoF,
        Count,
        RocketDamage,
        IRCMRoF,
    }

    public enum TankType
    {
        Light,
        Medium,
        Heavy,
        Killer,
    }

    public int position;
    public int id;
    public string vehicleName = "";
    public int vehicleGroup;
    public int availabilityLevel;
    public bool isHidden;
    public bool isVip;
    public bool isSpecial;
    public bool isIgnoringCritHits;
    public bool isComingSoon;
    /// <summary>
    /// Set as the last step of LoadFromDictionary, so true means that a whole element has been read
    /// at least once.
    /// </summary>
    public bool isLoadedFromServer;

    /// <summary>Set with the model; the server's catalogue does not hold it.</summary>
    public TankType tankType;
    public ProfileInfo.Price price = new(0, ProfileInfo.PriceCurrency.Silver);
    public float baseArmor;
    public float baseDamage;
    public float baseRocketDamage;
    public float baseSpeed;
    public float baseROF;
    public float baseIRCMROF;
    public List<ModuleUpgrade> cannonUpgrades = [];
    public List<ModuleUpgrade> reloaderUpgrades = [];
    public List<ModuleUpgrade> armorUpgrades = [];
    public List<ModuleUpgrade> engineUpgrades = [];
    public List<ModuleUpgrade> tracksUpgrades = [];

    public bool IsPurchased => ProfileInfo.vehicleUpgrades.ContainsKey(id);
    /// <summary>
    /// Owning the vehicle overrides the level. With an availabilityLevel of 8, a player of level 5
    /// finds it locked unless he has a record for it; from level 8 on it is open.
    /// </summary>
    public bool LockCondition => ProfileInfo.Level < availabilityLevel && !IsPurchased;
    public bool VipCondition => isVip;
    public bool SpecialCondition => isSpecial;
    public bool HideCondition => isHidden;
    public bool ComingSoonCondition => isComingSoon;
    public int Id => id;
    public int AvailabilityLevel => availabilityLevel;
    public string Description => vehicleName;
    public ProfileInfo.Price Price => price;

    /// <summary>The gains of a module; element L - 1 is the whole gain at level L.</summary>
    public IReadOnlyList<ModuleUpgrade> GetUpgrades(ModuleType moduleType) =>
        moduleType switch
        {
            ModuleType.Cannon => cannonUpgrades,
            ModuleType.Reloader => reloaderUpgrades,
            ModuleType.Armor => armorUpgrades,
            ModuleType.Engine => engineUpgrades,
            ModuleType.Tracks => tracksUpgrades,
            _ => [],
        };

    /// <summary>
    /// The list has one element for each level, so three elements mean levels 1 to 3. An empty
    /// list, or a type without one such as None, gives 0.
    /// </summary>
    public int GetMaxUpgradeLevel(ModuleType moduleType) => GetUpgrades(moduleType).Count;
}
