namespace Jorvat.Art.Maps;

/// <summary>Finds the files that one map is made from, so that a change to one map or kit of props bakes no other.</summary>
static class MapSources
{
    // Its members are called as extensions, without its name.
    const string Extensions = "Props/Masonry.cs";

    /// <summary>The generator, the file named after the design, and the props which those name, however indirectly.</summary>
    public static IEnumerable<string> Of(MapDesign design, string projectFolder)
    {
        IEnumerable<string> FilesIn(string folder) =>
            Directory
                .GetFiles(Path.Combine(projectFolder, folder))
                .Select(file => $"{folder}/{Path.GetFileName(file)}");

        List<string> used = [.. FilesIn("Maps"), $"Maps/Battlefields/{design.GetType().Name}.cs", Extensions];
        for (var i = 0; i < used.Count; i++)
        {
            var text = File.ReadAllText(Path.Combine(projectFolder, used[i]));
            used.AddRange([
                .. FilesIn("Props")
                    .Except(used)
                    .Where(kit => text.Contains($"{Path.GetFileNameWithoutExtension(kit)}.")),
            ]);
        }
        return used.Order(StringComparer.Ordinal);
    }
}
