namespace Jorvat.Engine.Storage;

/// <summary>The settings on disk. They hold the id of the player's account, so there is always a second good copy.</summary>
sealed class SettingsFile(string path)
{
    string Spare => path + ".spare";

    public Dictionary<string, string> Read()
    {
        if (ReadCopy(path) is { } values)
            return values;
        if (File.Exists(path))
        {
            Log.Warning($"The settings file '{path}' is damaged. It is set aside and the last good copy is used.");
            File.Move(path, path + ".damaged", overwrite: true);
        }
        return ReadCopy(Spare) ?? [];
    }

    public bool TryWrite(Dictionary<string, string> values)
    {
        try
        {
            string text = Json.Write(values);
            Replace(path, text);
            Replace(Spare, text);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be saved. {failure.Message}");
            return false;
        }
    }

    static Dictionary<string, string>? ReadCopy(string copy) =>
        File.Exists(copy)
        && Json.ParseObject(File.ReadAllText(copy)) is { } tree
        && tree.Values.All(value => value is string)
            ? tree.ToDictionary(pair => pair.Key, pair => (string)pair.Value!)
            : null;

    static void Replace(string target, string text)
    {
        string draft = target + ".new";
        File.WriteAllText(draft, text);
        File.Move(draft, target, overwrite: true);
    }
}
