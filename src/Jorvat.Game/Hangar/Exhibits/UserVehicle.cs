/*
 * Works out a vehicle's six fighting values from its catalogue base, its module levels and its
 * paint. GetRealParameters builds a new map on each call, and the Apply methods then change a map
 * in place, which lets the preview methods swap one module or one bodykit without touching the
 * vehicle itself. The value properties read a map that is built at construction and that
 * ReceiveModule later updates.
 */
using Jorvat.Game.Data;
using static Jorvat.Game.Data.TankModuleInfos;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Hangar;

/// <summary>A catalogue entry joined with the player's upgrades and paint: the values a vehicle really fights with.</summary>
public sealed partial class UserVehicle
{
    // Follows module deliveries but not paint: ask GetRealParameters for the current paint's effect.
    readonly Dictionary<VehicleParameter, float> parameters;

    public UserVehicle(VehicleInfo info, VehicleUpgrades? upgrades)
    {
        Info = info;
        Upgrades = upgrades ?? new VehicleUpgrades(info);
        // Has to come last, because the calculation reads Info and Upgrades.
        parameters = GetRealParameters();
    }

    public VehicleInfo Info { get; }
    public VehicleUpgrades Upgrades { get; }
    public float Armor => parameters[VehicleParameter.Armor];
    public float Damage => parameters[VehicleParameter.Damage];
    public float RocketDamage => parameters[VehicleParameter.RocketDamage];
    public float Speed => parameters[VehicleParameter.Speed];
    public float RoF => parameters[VehicleParameter.RoF];
    public float IRCMRoF => parameters[VehicleParameter.IRCMRoF];

    /// <summary>
    /// This is the static object.Equals, which deals with nulls before it calls the override below.
    /// Comparing with == in here would recurse.
    /// </summary>
    public static bool operator ==(UserVehicle? a, UserVehicle? b) => Equals(a, b);

    public static bool operator !=(UserVehicle? a, UserVehicle? b) => !Equals(a, b);

    /// <summary>
    /// Identity is the catalogue id alone: two instances with different upgrades or paint are equal
    /// and share a hash code.
    /// </summary>
    public override bool Equals(object? obj) => obj is UserVehicle other && other.Info.id == Info.id;

    public override int GetHashCode() => Info.id;

    public int GetModuleLevel(ModuleType type) => Upgrades.GetModuleLevel(type);

    public Dictionary<VehicleParameter, float> GetRealParameters(
        bool ignoreCamo = false,
        bool ignoreDecal = false,
        bool ignoreModule = false
    )
    {
        // Every parameter a bodykit changes needs an entry here, since ApplyBodykitEffect adds to
        // existing keys and would throw on a missing one. ApplyModule skips missing ones.
        Dictionary<VehicleParameter, float> map = new()
        {
            [VehicleParameter.RoF] = Info.baseROF,
            [VehicleParameter.IRCMRoF] = Info.baseIRCMROF,
            [VehicleParameter.Armor] = Info.baseArmor,
            [VehicleParameter.Speed] = Info.baseSpeed,
            [VehicleParameter.Damage] = Info.baseDamage,
            [VehicleParameter.RocketDamage] = Info.baseRocketDamage,
        };
        if (!ignoreModule)
        {
            foreach (var type in TankModules.Types)
                ApplyModule(map, type, GetModuleLevel(type), add: true);
        }
        if (!ignoreCamo)
            ApplyBodykitEffect(map, FindBodykit<Pattern>(Upgrades.CamouflageId));
        if (!ignoreDecal)
            ApplyBodykitEffect(map, FindBodykit<Decal>(Upgrades.DecalId));
        return map;
    }

    /// <summary>The unpainted vehicle as it would be with one module at another level.</summary>
    public Dictionary<VehicleParameter, float> GetParameters(ModuleType type, int level)
    {
        // Contains the fitted modules, as ReplaceModule expects: it takes the fitted level's gain
        // off before it adds the other one.
        var map = GetRealParameters(ignoreCamo: true, ignoreDecal: true);
        ReplaceModule(map, type, level);
        return map;
    }

    /// <summary>The vehicle as it would be with another camouflage or decal in place of the fitted one.</summary>
    public Dictionary<VehicleParameter, float> GetParametersWith<T>(int bodykitId)
        where T : Bodykit
    {
        // Only the kind being replaced is left out, so a camouflage preview still counts the
        // fitted decal.
        var map = GetRealParameters(ignoreCamo: typeof(T) == typeof(Pattern), ignoreDecal: typeof(T) == typeof(Decal));
        ApplyBodykitEffect(map, FindBodykit<T>(bodykitId));
        return map;
    }

    public void ApplyModule(Dictionary<VehicleParameter, float> map, ModuleType type, int level, bool add)
    {
        var levels = Info.GetUpgrades(type);
        // A level above the last counts as the last: with 3 levels, 5 reads levels[2]. Level 0, or
        // an empty list, ends in the return below and changes nothing.
        level = Math.Min(level, levels.Count);
        if (level < 1 || TankModules.Get(type) is not { } module)
            return;
        // An entry holds the whole gain of its level, not a step on top of the lower ones, so just
        // one entry is applied.
        Gain(module.primaryParameter, levels[level - 1].primaryGain);
        Gain(module.secondaryParameter, levels[level - 1].secondaryGain);

        void Gain(VehicleParameter parameter, float gain)
        {
            if (map.ContainsKey(parameter))
                map[parameter] += add ? gain : -gain;
        }
    }

    /// <summary>Gains scale the base values, so a camouflage and a decal add up and do not compound.</summary>
    public void ApplyBodykitEffect(Dictionary<VehicleParameter, float> map, Bodykit? bodykit)
    {
        if (bodykit == null)
            return;
        // With a base damage of 200, gains of 0.1 and 0.05 add 20 and 10 and give 230, in
        // whichever order they are applied.
        map[VehicleParameter.Damage] += bodykit.damageGain * Info.baseDamage;
        map[VehicleParameter.RocketDamage] += bodykit.rocketDamageGain * Info.baseRocketDamage;
        map[VehicleParameter.Armor] += bodykit.armorGain * Info.baseArmor;
        map[VehicleParameter.Speed] += bodykit.speedGain * Info.baseSpeed;
        map[VehicleParameter.RoF] += bodykit.rofGain * Info.baseROF;
        map[VehicleParameter.IRCMRoF] += bodykit.ircmRofGain * Info.baseIRCMROF;
    }

    /// <summary>
    /// The map must already contain the gain of the level that Upgrades holds now. If both levels
    /// are past the end of the list they read the same entry, and the values stay as they were.
    /// </summary>
    void ReplaceModule(Dictionary<VehicleParameter, float> map, ModuleType type, int level)
    {
        ApplyModule(map, type, GetModuleLevel(type), add: false);
        ApplyModule(map, type, level, add: true);
    }

    /// <summary>
    /// Gives null while the pool has no instance, which ApplyBodykitEffect treats as no paint.
    /// </summary>
    static T? FindBodykit<T>(int id)
        where T : Bodykit => ShopItemPool<T>.Instance?.GetItemById(id);
}
