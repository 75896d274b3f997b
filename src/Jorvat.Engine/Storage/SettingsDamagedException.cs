namespace Jorvat.Engine.Storage;

/// <summary>The player's settings, and the id of his account with them, cannot be read. The damaged files lie beside their place.</summary>
public sealed class SettingsDamagedException(string path) : IOException($"No good copy of '{path}' is left.")
{
    public string Folder { get; } = Path.GetDirectoryName(path)!;
}
