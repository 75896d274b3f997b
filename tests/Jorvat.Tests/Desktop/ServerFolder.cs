using System.Text.Json;
using System.Text.Json.Nodes;
using Jorvat.Server;

namespace Jorvat.Tests.Desktop;

/// <summary>The data folder of a server that runs in another process, on the real clock.</summary>
static class ServerFolder
{
    /// <summary>Writes the built-in options there with these changes, as a host would.</summary>
    public static void Tune(string folder, Action<JsonNode> change)
    {
        using var builtIn = typeof(JorvatServer).Assembly.GetManifestResourceStream("options.json")!;
        var options = JsonNode.Parse(builtIn, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        // A busy machine must not be taken for a bad line.
        options["GameData"]!["maxPing"] = 60_000;
        options["GameData"]!["maxMasterPing"] = 60_000;
        change(options);
        var tuning = Directory.CreateDirectory(Path.Combine(folder, "tuning")).FullName;
        File.WriteAllText(Path.Combine(tuning, "options.json"), options.ToJsonString());
    }
}
