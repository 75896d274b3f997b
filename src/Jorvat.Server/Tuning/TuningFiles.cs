/*
 * Merges the named JSON files and one translation file per member of Language into a single JSON
 * object, then turns that into a GameTuning. Load picks the source, Read merges, deserializes and
 * checks, and WriteClientOptions fills ClientOptions from the same JSON. Callers with neither a
 * tuning folder nor an edit share one instance, built on first use.
 */
using Jorvat.Server.Wire;

namespace Jorvat.Server.Tuning;

/// <summary>Reads the tuning: the built-in files, or those of the same name in the data folder's "tuning".</summary>
static class TuningFiles
{
    static readonly string[] Names = ["options", "catalogue", "store", "battles", "notifications"];
    static readonly JsonDocumentOptions Syntax = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        AllowDuplicateProperties = false,
    };
    static readonly Lazy<GameTuning> BuiltIn = new(() => Read(null, null));

    public static GameTuning Load(ServerSettings settings)
    {
        var folder = settings.DataFolder == null ? null : Path.Combine(settings.DataFolder, "tuning");
        // Directory.Exists gives false for null. An edit forces a fresh Read even without a
        // folder, so the shared built-in tuning is not touched by it.
        return Directory.Exists(folder) || settings.EditTuning != null
            ? Read(folder, settings.EditTuning)
            : BuiltIn.Value;
    }

    static GameTuning Read(string? folder, Action<JsonObject>? edit)
    {
        var files = new JsonObject(Names.Select(name => KeyValuePair.Create(name, ReadFile(folder, name + ".json"))));
        var translations = Enum.GetNames<Language>()
            .Select(name => KeyValuePair.Create(name, ReadFile(folder, name + ".json")));
        // A language without a file gets a null entry here, and Wording then falls back to
        // English.
        files["wording"] = new JsonObject { ["translations"] = new JsonObject(translations) };
        // The edit comes before deserializing, so its changes pass the same checks and reach both
        // the server's tuning and the client's options.
        edit?.Invoke(files);

        GameTuning tuning;
        try
        {
            tuning = files.Deserialize<GameTuning>(WireJson.Options)!;
        }
        catch (JsonException error)
        {
            throw new ServerStartException($"The tuning is wrong at {error.Path}: {error.Message}", error);
        }
        if (TuningCheck.FindFault(tuning, files["options"]!.AsObject()) is { } fault)
            throw new ServerStartException($"The tuning is wrong: {fault}.");

        WriteClientOptions(tuning, files);
        return tuning;
    }

    static JsonNode? ReadFile(string? folder, string name)
    {
        // The choice is made file by file: one that the folder lacks is read from the assembly's
        // resource of the same name, and null comes back when that is missing too.
        var changed = folder == null ? null : Path.Combine(folder, name);
        try
        {
            using var stream = File.Exists(changed)
                ? File.OpenRead(changed)
                : typeof(TuningFiles).Assembly.GetManifestResourceStream(name);
            return stream == null ? null : JsonNode.Parse(stream, documentOptions: Syntax);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            throw new ServerStartException($"Cannot read {changed ?? name}: {error.Message}", error);
        }
    }

    /// <summary>The client gets the files as they are written, also the keys that mean nothing to the server.</summary>
    static void WriteClientOptions(GameTuning tuning, JsonObject files)
    {
        // Zip pairs each JSON tank with its deserialized entry by position, so both lists must
        // keep the same order.
        var tanks = files["catalogue"]!["tanks"]!.AsArray();
        foreach (var (node, vehicle) in tanks.Zip(tuning.Catalogue.Tanks))
        foreach (var module in tuning.Catalogue.ModuleTable.All)
        {
            // Levels count from 1: three prices give the gains of levels 1, 2 and 3.
            var gains = Enumerable.Range(1, module.Prices.Length).Select(level => module.GainsOf(vehicle, level));
            node![$"{module.Type.ToString().ToLowerInvariant()}Upgrades"] = JsonSerializer.SerializeToNode(
                gains,
                WireJson.Options
            );
        }

        foreach (var (section, value) in files["options"]!.AsObject())
            tuning.ClientOptions[section] = JsonSerializer.SerializeToElement(value);
        // Must follow the loop above, which adds the upgrade lists to these same catalogue nodes.
        tuning.ClientOptions["TanksData"] = JsonSerializer.SerializeToElement(files["catalogue"]);
        tuning.ClientOptions["DonateCatalog"] = JsonSerializer.SerializeToElement(files["store"]!["products"]);
    }
}
