using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Storage;

/// <summary>The settings on disk. They hold the id of the player's account.</summary>
sealed class SettingsFile(string path)
{
    readonly SafeFile file = new(path);

    /// <exception cref="SettingsDamagedException">No good copy is left. The next time there is none at all.</exception>
    public Dictionary<string, string> Read()
    {
        var wasStored = file.Exists;
        if (file.Read(Parse) is { } values)
            return values;
        return wasStored ? throw new SettingsDamagedException(path) : [];
    }

    /// <summary>Neither mends nor reports a damaged file.</summary>
    public Dictionary<string, string> Peek()
    {
        try
        {
            return Parse(File.ReadAllText(path)) ?? [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    public bool TryWrite(Dictionary<string, string> values)
    {
        try
        {
            file.Write(Json.Write(values));
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be saved. {failure.Message}");
            return false;
        }
    }

    static Dictionary<string, string>? Parse(string text) =>
        Json.ParseObject(text) is { } tree && tree.Values.All(value => value is string)
            ? tree.ToDictionary(pair => pair.Key, pair => (string)pair.Value!)
            : null;
}
