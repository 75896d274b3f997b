/*
 * Keeps what the player has done to one owned vehicle and converts it to and from dictionaries.
 * ToDictionary and FromDictionary share their keys and store modules by enum name. VehicleMemory
 * reads an earlier snapshot through FromDictionary and hands it to Reopen, which compares it with
 * this newer record and puts back a delivery or a fitted rent that ended in between. Module levels
 * and rents are changed in place, so holders of the same record see the changes.
 */
using Jorvat.Game.Hangar;
using static Jorvat.Game.Data.TankModuleInfos;

namespace Jorvat.Game.Data;

/// <summary>The player's record of one owned vehicle: module levels, the running delivery, and rented paint.</summary>
public sealed class VehicleUpgrades(
    int vehicleId,
    int battlesCount,
    Dictionary<ModuleType, int>? levels,
    ModuleType awaitedModule,
    double moduleReadyTime,
    int camouflageId,
    int decalId
)
{
    public int vehicleId = vehicleId;
    public int battlesCount = battlesCount;
    public ModuleType awaitedModule = awaitedModule;

    /// <summary>Game time stamp at which the awaited module arrives.</summary>
    public double moduleReadyTime = moduleReadyTime;

    public VehicleUpgrades(
        VehicleInfo vehicleInfo,
        Dictionary<ModuleType, int>? levels = null,
        ModuleType awaitedModule = ModuleType.None,
        double moduleReadyTime = 0,
        int camouflageId = 0,
        int decalId = 0
    )
        : this(vehicleInfo.id, 0, levels, awaitedModule, moduleReadyTime, camouflageId, decalId) { }

    /// <summary>
    /// A dictionary that is passed in is kept, not copied, so SetModuleLevel changes the caller's
    /// one too. Null gives the five modules at level 0.
    /// </summary>
    public Dictionary<ModuleType, int> ModuleLevels { get; } =
        levels
        ?? new()
        {
            [ModuleType.Reloader] = 0,
            [ModuleType.Armor] = 0,
            [ModuleType.Cannon] = 0,
            [ModuleType.Engine] = 0,
            [ModuleType.Tracks] = 0,
        };

    /// <summary>0 is the vehicle's own paint.</summary>
    public int CamouflageId { get; private set; } = camouflageId;

    /// <summary>0 is no decal.</summary>
    public int DecalId { get; private set; } = decalId;
    public List<PurchasedPattern> OwnedCamouflages { get; private init; } = [];
    public List<PurchasedDecal> OwnedDecals { get; private init; } = [];
    public bool IsAwaitingModule => awaitedModule != ModuleType.None;

    /// <summary>
    /// Puts each of the five modules at the last level its list offers, with no delivery running
    /// and no paint fitted; a module with an empty list gets 0.
    /// </summary>
    public static VehicleUpgrades GetFullModuleUpgrades(VehicleInfo vehicleInfo) =>
        new(vehicleInfo, TankModules.Types.ToDictionary(type => type, vehicleInfo.GetMaxUpgradeLevel));

    /// <summary>
    /// A module missing from the dictionary counts as level 0, so records with only some of the
    /// modules can be read without a check.
    /// </summary>
    public int GetModuleLevel(ModuleType type) => type == ModuleType.None ? 0 : ModuleLevels.GetValueOrDefault(type);

    public void SetModuleLevel(ModuleType type, int level) => ModuleLevels[type] = level;

    public void SetCamouflageId(int id) => CamouflageId = id;

    public void SetDecalId(int id) => DecalId = id;

    public void PurchaseDecal(Decal decal)
    {
        // With no rents left, a fitted id has nothing behind it and is cleared. The new decal only
        // joins the list here; fitting it takes a call to SetDecalId.
        if (OwnedDecals.Count == 0)
            DecalId = 0;
        OwnedDecals.Add(new PurchasedDecal(decal.id, decal.lifetime));
    }

    /// <summary>Takes back the delivery and the fitted paint that have run out since that earlier record.</summary>
    internal void Reopen(VehicleUpgrades seen)
    {
        var type = seen.awaitedModule;
        var now = GameData.CurrentTimeStamp;
        // The delivery is put back only if it is the sole change to that module. Seen: Cannon at
        // level 2, awaited, ready at 1000; now: time 1500, level 3, nothing awaited. That gives
        // level 2 and Cannon awaited again. A level of 4 means that more was bought since, and a
        // running delivery would be overwritten, so both are left alone.
        if (
            seen.IsAwaitingModule
            && seen.moduleReadyTime <= now
            && !IsAwaitingModule
            && GetModuleLevel(type) == seen.GetModuleLevel(type) + 1
        )
        {
            SetModuleLevel(type, seen.GetModuleLevel(type));
            awaitedModule = type;
            // Now, not the old stamp, so the reopened delivery is already due and needs no further
            // waiting.
            moduleReadyTime = now;
        }
        // Camouflages and decals are settled apart from each other; each call may also add the
        // ended rent back to its list.
        CamouflageId = Reopen(OwnedCamouflages, CamouflageId, seen.OwnedCamouflages, seen.CamouflageId);
        DecalId = Reopen(OwnedDecals, DecalId, seen.OwnedDecals, seen.DecalId);
    }

    /// <summary>Gives the paint to show. Any but the ended one's successor was chosen since, on another computer.</summary>
    static int Reopen<T>(List<T> rents, int fitted, List<T> seenRents, int seenFitted)
        where T : PurchasedPattern
    {
        // The same choice that TryToTakeAwayById makes after an expiry: the first rent still
        // alive, or 0 when there is none.
        var successor = seenRents.Find(rent => !rent.IsDead())?.id ?? 0;
        // Keeps the present paint if it is not that successor, if the old rent is still in the
        // list, if the old id was no rent at all (as with 0, the vehicle's own paint), or if the
        // old rent has not ended.
        if (
            fitted != successor
            || rents.Exists(rent => rent.id == seenFitted)
            || seenRents.Find(rent => rent.id == seenFitted) is not { } ended
            || !ended.IsDead()
        )
            return fitted;
        // Example: rents 4 (ended) and 7 were seen with 4 fitted, and the record now holds 7
        // alone, fitted. The list becomes 7, 4 with 4 fitted, and a later TryToTakeAwayById for 4
        // removes it and gives 7 again.
        rents.Add(ended);
        return seenFitted;
    }

    public Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["tankId"] = vehicleId,
            ["awaitedModule"] = awaitedModule.ToString(),
            ["moduleReadyTime"] = moduleReadyTime,
            ["camouflageId"] = CamouflageId,
            ["decalId"] = DecalId,
            ["battlesCount"] = battlesCount,
            ["ownedCamouflages"] = OwnedCamouflages.ConvertAll<object?>(rent => rent.ToDictionary()),
            ["ownedDecals"] = OwnedDecals.ConvertAll<object?>(rent => rent.ToDictionary()),
            ["moduleLevels"] = ModuleLevels.ToDictionary(pair => pair.Key.ToString(), object? (pair) => pair.Value),
        };

    /// <summary>
    /// An awaited module whose name cannot be parsed becomes None, so the record then counts as
    /// having no delivery, whatever its ready time says.
    /// </summary>
    public static VehicleUpgrades FromDictionary(Dictionary<string, object?>? node)
    {
        var reader = new JsonPrefs(node);
        return new VehicleUpgrades(
            reader.ValueInt("tankId"),
            reader.ValueInt("battlesCount"),
            ParseModules(reader.ValueObjectDict("moduleLevels")),
            Enum.TryParse(reader.ValueString("awaitedModule", "None"), out ModuleType awaited)
                ? awaited
                : ModuleType.None,
            reader.ValueDouble("moduleReadyTime"),
            reader.ValueInt("camouflageId"),
            reader.ValueInt("decalId")
        )
        {
            OwnedCamouflages = Rents<PurchasedPattern>("ownedCamouflages"),
            OwnedDecals = Rents<PurchasedDecal>("ownedDecals"),
        };

        List<T> Rents<T>(string key)
            where T : PurchasedPattern, new() =>
            reader
                .ValueObjectList(key)
                .ConvertAll(rent => PurchasedPattern.FromDictionary<T>(rent as Dictionary<string, object?>));
    }

    /// <summary>
    /// Null stays null, which lets the constructor fill in its five zero levels. Names match in any
    /// letter case, and if two differ only in case, the later one wins.
    /// </summary>
    public static Dictionary<ModuleType, int>? ParseModules(Dictionary<string, object?>? node)
    {
        if (node == null)
            return null;
        Dictionary<ModuleType, int> parsed = [];
        foreach (var (name, value) in node)
        {
            var level = 0;
            // An unreadable entry is logged and left out without stopping the rest; GetModuleLevel
            // then answers 0 for that module.
            if (Enum.TryParse(name, ignoreCase: true, out ModuleType type) && node.Extract(name, ref level, false))
                parsed[type] = level;
            else
                Log.Warning($"Can't parse module level: {name} - {value}");
        }
        return parsed;
    }
}
