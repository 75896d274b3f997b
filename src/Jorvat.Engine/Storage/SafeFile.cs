using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Storage;

/// <summary>
/// A small text file with a spare copy beside it. The file itself is written at once, and so survives a crash of the
/// game. A power cut can still empty it; then the spare is whole, as only what is on the disk ever takes its place.
/// </summary>
public sealed class SafeFile(string path)
{
    string Spare => path + ".spare";

    public bool Exists => File.Exists(path) || File.Exists(Spare);

    /// <param name="parse">Gives null for a damaged text, which is then set aside.</param>
    /// <returns>Null if no good copy is left.</returns>
    public T? Read<T>(Func<string, T?> parse)
        where T : class => ReadOrSetAside(path, parse) ?? ReadOrSetAside(Spare, parse);

    public void Write(string text)
    {
        WholeFile.Replace(path, text);
        HostServices.Current.KeepOnDisk(Spare, text);
    }

    static T? ReadOrSetAside<T>(string copy, Func<string, T?> parse)
        where T : class
    {
        if (!File.Exists(copy))
            return null;
        if (parse(File.ReadAllText(copy)) is { } content)
            return content;
        Log.Warning($"The file '{copy}' is damaged and is set aside.");
        File.Move(copy, copy + ".damaged", overwrite: true);
        return null;
    }
}
