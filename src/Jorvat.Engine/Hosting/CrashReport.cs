/*
 * Stores each crash text as its own file in a folder under the data folder, and lists or deletes
 * those files. Every disk access goes through Attempt, which turns a failure into a logged warning
 * and null. Keep clears out old reports before it writes, and as KeptIn and Remove catch their own
 * failures, neither stops the new report from being written.
 */
namespace Jorvat.Engine.Hosting;

/// <summary>What ended an earlier run, as a file in the player's folder. Nothing here fails for a full or closed disk.</summary>
public sealed record CrashReport(string FilePath, DateTime Time, string Text)
{
    const int MostKept = 10;

    /// <returns>The file, or null if it could not be written.</returns>
    public static string? Keep(string dataFolder, DateTimeOffset time, string text) =>
        Attempt(() =>
        {
            // Leaves the newest nine, so the new one makes ten: of twelve files, the three oldest
            // go.
            KeptIn(dataFolder).SkipLast(MostKept - 1).ToList().ForEach(old => old.Remove());
            // Fixed-width UTC parts, largest first, make the ordinal order of names the order of
            // time, on which KeptIn relies.
            var name = FormattableString.Invariant($"{time.UtcDateTime:yyyy-MM-dd-HHmmss-fff}.txt");
            var path = Path.Combine(Directory.CreateDirectory(FolderIn(dataFolder)).FullName, name);
            File.WriteAllText(path, text);
            return path;
        });

    /// <summary>The oldest first.</summary>
    public static List<CrashReport> KeptIn(string dataFolder) =>
        Directory.Exists(FolderIn(dataFolder))
            ? Attempt(() =>
                Directory
                    .GetFiles(FolderIn(dataFolder), "*.txt")
                    .Order(StringComparer.Ordinal)
                    .Select(path => new CrashReport(path, File.GetLastWriteTimeUtc(path), File.ReadAllText(path)))
                    .ToList()
            ) ?? []
            : [];

    public void Remove() =>
        Attempt(() =>
        {
            File.Delete(FilePath);
            // Attempt needs a result; this one is ignored.
            return this;
        });

    static string FolderIn(string dataFolder) => Path.Combine(dataFolder, "crashes");

    static T? Attempt<T>(Func<T> access)
        where T : class
    {
        try
        {
            return access();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The crash reports cannot be reached. {error.Message}");
            return null;
        }
    }
}
