using System.Text.RegularExpressions;
using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Assets;

/// <summary>The files that ship with the game. No name can lead out of their folder.</summary>
public static partial class ContentFiles
{
    public static string PathOf(string name) =>
        PlainName().IsMatch(name)
            ? Path.Combine(HostServices.CurrentContentFolder, name)
            : throw new ContentException($"'{name}' is not the name of a shipped file.");

    /// <summary>Null if there is no such file.</summary>
    public static string? ReadText(string name) =>
        PlainName().IsMatch(name) && File.Exists(PathOf(name)) ? File.ReadAllText(PathOf(name)) : null;

    [GeneratedRegex(@"\A\w[\w.-]*(/\w[\w.-]*)*\z")]
    private static partial Regex PlainName();
}
