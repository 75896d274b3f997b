namespace Jorvat.Game.Platform;

/// <summary>A file in the player's folder with one JSON line per report. Nothing in it leaves the machine.</summary>
public sealed class ReportFile(string name)
{
    const long LargestSize = 4 << 20;

    string FilePath => Path.Combine(App.DataFolder, "reports", $"{name}.jsonl");

    public bool Open() => Attempt(() => Directory.CreateDirectory(Path.GetDirectoryName(FilePath)!));

    /// <summary>A file that has grown large is first set aside, in place of the one before it.</summary>
    public void Append(string kind, string title, object? values)
    {
        var line = new Dictionary<string, object?>
        {
            ["time"] = Time.UtcNow.ToString("O"),
            [kind] = title,
            ["values"] = values,
        };
        Attempt(() =>
        {
            if (new FileInfo(FilePath) is { Exists: true, Length: > LargestSize } file)
                file.MoveTo($"{FilePath}.old", overwrite: true);
            File.AppendAllText(FilePath, $"{Json.Write(line)}\n");
        });
    }

    bool Attempt(Action write) => LocalFiles.Attempt(write, $"The reports '{name}' cannot be written.");
}
