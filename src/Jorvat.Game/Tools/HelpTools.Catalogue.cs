/*
 * Loads the records of a catalogue document into vehicles, bodykits and the table of tank modules.
 * Vehicles and bodykits share one path: ById indexes the components by the id in their object
 * names, and Match pairs them with the records. A record that repeats an id or finds no component
 * is logged and passed over.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Jorvat.Game.Tools;

public static partial class HelpTools
{
    /// <summary>Fills each hangar vehicle from the record whose id its object's name starts with.</summary>
    public static void ImportComponentsVehicleInfo(IEnumerable<HangarVehicle> vehicles, object? document, string key)
    {
        foreach (var (vehicle, record) in MatchVehicles(vehicles, document, key))
            vehicle.info.LoadFromDictionary(record);
    }

    public static void ImportComponentsBodykitInEditor(
        IEnumerable<BodykitInEditor> components,
        object? document,
        string key
    )
    {
        Log.Info("ImportComponentsBodykitInEditor");
        var byId = ById(components, IdOfBodykit);
        var catalogue = new JsonPrefs(document);
        // Null means that there is no list to read. The content is then logged for diagnosis, and
        // no bodykit is changed.
        if (catalogue.ValueObjectList(key, null) is not { } records)
        {
            Log.Error($"GameData.vehiclesDataStorage is corrupted in key '{key}'!!!");
            Log.Info($"GameData.vehiclesDataStorage[{key}] -> {catalogue.Value(key).ToJsonString()}");
            Log.Info($"GameData.vehiclesDataStorage -> {catalogue}");
            return;
        }
        foreach (var (bodykit, record) in Match(byId, records, "bodykit record"))
            ServerLists.TryRead("a bodykit record", () => bodykit.LoadFromDictionary(record));
    }

    public static void ImportComponentsModuleInfos(TankModuleInfos modules, object? document, string key)
    {
        // Only the first entry is used. An empty list, or a first entry that is no Record, leads
        // to the error.
        if (new JsonPrefs(document).ValueObjectList(key) is [Record record, ..])
            modules.LoadFromDictionary(record);
        else
            DT.LogError("The catalogue has no module table under '{0}'", key);
    }

    /// <summary>
    /// The index is built at the call, but records are paired and logged only while the result is
    /// enumerated, and again at each enumeration.
    /// </summary>
    internal static IEnumerable<(HangarVehicle, Record)> MatchVehicles(
        IEnumerable<HangarVehicle> vehicles,
        object? document,
        string key
    ) =>
        Match(
            ById(vehicles, vehicle => vehicle.IdFromObjectName),
            new JsonPrefs(document).ValueObjectList(key),
            nameof(VehicleInfo)
        );

    /// <summary>
    /// Components without an id are left out, and of two with the same id the later one stays.
    /// </summary>
    static Dictionary<int, T> ById<T>(IEnumerable<T> components, Func<T, int?> idOf)
    {
        Dictionary<int, T> byId = [];
        foreach (var component in components)
            if (idOf(component) is { } id)
                byId[id] = component;
        return byId;
    }

    static IEnumerable<(T, Record)> Match<T>(Dictionary<int, T> byId, List<object?> records, string what)
    {
        HashSet<int> seen = [];
        foreach (var record in records.OfType<Record>())
        {
            var id = record.ExtractOrDefault("id", 0);
            // The first record of an id wins. The id is noted even when no component has it, so
            // two records with an unknown id give one warning and one error.
            if (!seen.Add(id))
                DT.LogError("Skipped a second {0} with id {1}", what, id);
            else if (byId.TryGetValue(id, out var component))
                yield return (component, record);
            else
                DT.LogWarning("No scene object exists to load the {0} with id {1}", what, id);
        }
    }

    /// <summary>Both "17_camo" and "camo_17" name the id 17.</summary>
    static int? IdOfBodykit(BodykitInEditor bodykit)
    {
        var name = bodykit.SceneObject.Name;
        // Splits at the first underscore only, so "17_camo_red" gives "17" and "camo_red". The
        // head is tried first, which makes "3_7" the id 3; with no number on either side the
        // result is null.
        if (name.Split('_', 2) is [var head, var tail])
            return int.TryParse(head, out var id) || int.TryParse(tail, out id) ? id : null;
        DT.LogWarning(bodykit.SceneObject, "No id specified in game object name ({0})", name);
        // Not null, so a bodykit whose name has no underscore is indexed under 0 and can still be
        // paired with a record of that id.
        return 0;
    }
}
