using Jorvat.Server.Storage;

namespace Jorvat.Desktop;

/// <summary>Keeps a player's folder to one running game. The system lifts the claim when the process ends, however it does.</summary>
public sealed class FolderClaim(FileStream lockFile) : IDisposable
{
    /// <summary>Bytes; room for the settings with their spare copy and their draft.</summary>
    const int RoomNeeded = 64 * 1024;

    /// <exception cref="IOException">Another game has the folder, or nothing can be stored in it.</exception>
    public static FolderClaim Take(string folder)
    {
        ProveWritable(folder);
        try
        {
            return new(new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
        }
        catch (IOException error)
        {
            throw new IOException(ErrorBox.Text("AlreadyRunning", folder), error);
        }
    }

    public void Dispose() => lockFile.Dispose();

    /// <summary>A game that cannot store its player's id would lose all that he plays for.</summary>
    static void ProveWritable(string folder)
    {
        try
        {
            var trial = Path.Combine(PrivateFiles.CreateFolder(folder), Path.GetRandomFileName());
            using var file = File.Create(trial, bufferSize: 0, FileOptions.DeleteOnClose);
            file.Write(new byte[RoomNeeded]);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException(ErrorBox.Text("FolderTakesNoWriting", folder, error.Message), error);
        }
    }
}
