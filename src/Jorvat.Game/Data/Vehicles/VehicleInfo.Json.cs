/*
 * Moves a catalogue entry between dictionaries and the fields of VehicleInfo. LoadFromDictionary
 * reads the price first, as the test of whether the element can be used, then the plain values and
 * the five upgrade lists, and sets isLoadedFromServer last. ToDictionary builds a new dictionary
 * under the same keys. Both end in WriteUpgrades, so module levels have one written form.
 */
namespace Jorvat.Game.Data;

public sealed partial class VehicleInfo
{
    /// <summary>What one module level adds to the module's two parameters.</summary>
    public sealed record ModuleUpgrade(float primaryGain, float secondaryGain)
    {
        /// <summary>
        /// A null node gives 0 for both gains, because the null-conditional call yields null and ??
        /// replaces it. In a node that lacks one key, only that gain falls back to 0.
        /// </summary>
        public static ModuleUpgrade FromDictionary(Dictionary<string, object?>? node) =>
            new(node?.ExtractOrDefault("primaryGain", 0f) ?? 0, node?.ExtractOrDefault("secondaryGain", 0f) ?? 0);

        public Dictionary<string, object?> ToDictionary() =>
            new() { ["primaryGain"] = primaryGain, ["secondaryGain"] = secondaryGain };
    }

    /// <summary>Takes one element of the server's catalogue. One without a readable price is logged and skipped.</summary>
    public void LoadFromDictionary(Dictionary<string, object?> node)
    {
        var reader = new JsonPrefs(node);
        // The lambda assigns price itself. On false the method leaves before any other field is
        // touched, so the entry keeps the values it had and is not marked as loaded.
        if (
            !ServerLists.TryRead(
                $"vehicle {reader.ValueInt("id")}",
                () => price = ProfileInfo.Price.FromDictionary(reader.ValueObjectDict("price"))
            )
        )
            return;
        id = reader.ValueInt("id");
        position = reader.ValueInt("position");
        vehicleName = reader.ValueString("tankName");
        // The flags come as numbers: 1 or more is true, 0 or less is false.
        isHidden = reader.ValueInt("hidden") > 0;
        isVip = reader.ValueInt("vip") > 0;
        isSpecial = reader.ValueInt("special") > 0;
        isComingSoon = reader.ValueInt("comingSoon") > 0;
        isIgnoringCritHits = reader.ValueInt("ignoringCritHits") > 0;
        vehicleGroup = reader.ValueInt("tankGroup");
        availabilityLevel = reader.ValueInt("availabilityLevel");
        baseArmor = reader.ValueInt("baseArmor");
        baseDamage = reader.ValueInt("baseDamage");
        baseRocketDamage = reader.ValueInt("baseRocketDamage");
        baseSpeed = reader.ValueFloat("baseSpeed");
        baseROF = reader.ValueFloat("baseROF");
        baseIRCMROF = reader.ValueFloat("baseIrcmRof");
        FillModuleUpgrades(reader, "cannonUpgrades", out cannonUpgrades);
        FillModuleUpgrades(reader, "reloaderUpgrades", out reloaderUpgrades);
        FillModuleUpgrades(reader, "armorUpgrades", out armorUpgrades);
        FillModuleUpgrades(reader, "engineUpgrades", out engineUpgrades);
        FillModuleUpgrades(reader, "tracksUpgrades", out tracksUpgrades);
        // Changes the caller's node: the lists as parsed replace the raw ones, so a level that was
        // no dictionary now stands there with gains of 0.
        WriteUpgrades(node);
        isLoadedFromServer = true;
    }

    public Dictionary<string, object?> ToDictionary()
    {
        // The flag is written as 1 or 0 to suit the "> 0" test of the load. The casts cut
        // fractions, so a baseArmor of 120.9 goes out as 120, while the speed and both rates keep
        // theirs.
        Dictionary<string, object?> node = new()
        {
            ["id"] = id,
            ["position"] = position,
            ["ignoringCritHits"] = isIgnoringCritHits ? 1 : 0,
            ["tankName"] = vehicleName,
            ["tankGroup"] = vehicleGroup,
            ["availabilityLevel"] = availabilityLevel,
            ["price"] = price.ToDictionary(),
            ["baseArmor"] = (int)baseArmor,
            ["baseDamage"] = (int)baseDamage,
            ["baseRocketDamage"] = (int)baseRocketDamage,
            ["baseSpeed"] = baseSpeed,
            ["baseROF"] = baseROF,
            ["baseIrcmRof"] = baseIRCMROF,
        };
        WriteUpgrades(node);
        return node;
    }

    /// <summary>
    /// Keeps an entry for each element, even one that is no dictionary: "as" turns it into null,
    /// and that becomes a level without gains. Dropping it would shift the later levels, since a
    /// level is found by its place. With a bad second element out of three, the third must still be
    /// level 3.
    /// </summary>
    static void FillModuleUpgrades(JsonPrefs reader, string key, out List<ModuleUpgrade> list) =>
        list = reader
            .ValueObjectList(key)
            .ConvertAll(level => ModuleUpgrade.FromDictionary(level as Dictionary<string, object?>));

    void WriteUpgrades(Dictionary<string, object?> node)
    {
        Write("cannonUpgrades", cannonUpgrades);
        Write("reloaderUpgrades", reloaderUpgrades);
        Write("armorUpgrades", armorUpgrades);
        Write("engineUpgrades", engineUpgrades);
        Write("tracksUpgrades", tracksUpgrades);

        // Assigns through the indexer, so a key already in the node is overwritten; Add would
        // throw there.
        void Write(string key, List<ModuleUpgrade> levels) =>
            node[key] = levels.ConvertAll<object?>(level => level.ToDictionary());
    }
}
