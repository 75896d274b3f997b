namespace Jorvat.Server.Storage;

/// <summary>Creates folders and files that other users of the computer cannot read. What exists keeps its rights.</summary>
public static class PrivateFiles
{
    const UnixFileMode ReadAndWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Returns the folder's full path.</summary>
    public static string CreateFolder(string path) =>
        OperatingSystem.IsWindows()
            ? Directory.CreateDirectory(path).FullName
            : Directory.CreateDirectory(path, ReadAndWrite | UnixFileMode.UserExecute).FullName;

    internal static void CreateFile(string path)
    {
        if (!OperatingSystem.IsWindows() && !File.Exists(path))
            File.Open(
                    path,
                    new FileStreamOptions
                    {
                        Mode = FileMode.OpenOrCreate,
                        Access = FileAccess.Write,
                        UnixCreateMode = ReadAndWrite,
                    }
                )
                .Dispose();
    }
}
