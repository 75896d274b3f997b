using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Storage;

/// <summary>The settings on disk. They hold the id of the player's account, so there is always a second good copy.</summary>
sealed class SettingsFile(string path)
{
    string Spare => path + ".spare";

    public Dictionary<string, string> Read()
    {
        bool wasStored = File.Exists(path) || File.Exists(Spare);
        if ((ReadOrSetAside(path) ?? ReadOrSetAside(Spare)) is { } values)
            return values;
        if (wasStored)
            Log.Error($"No good copy of '{path}' is left, so the game begins anew. The damaged ones lie beside it.");
        return [];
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

    static Dictionary<string, string>? ReadOrSetAside(string copy)
    {
        if (!File.Exists(copy))
            return null;
        if (Json.ParseObject(File.ReadAllText(copy)) is { } tree && tree.Values.All(value => value is string))
            return tree.ToDictionary(pair => pair.Key, pair => (string)pair.Value!);
        Log.Warning($"The settings file '{copy}' is damaged and is set aside.");
        File.Move(copy, copy + ".damaged", overwrite: true);
        return null;
    }

    static void Replace(string target, string text)
    {
        string draft = target + ".new";
        File.WriteAllText(draft, text);
        File.Move(draft, target, overwrite: true);
    }
}
