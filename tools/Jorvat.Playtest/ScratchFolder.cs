namespace Jorvat.Playtest;

/// <summary>A new folder that is deleted with all in it when disposed.</summary>
public sealed class ScratchFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("jorvat-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
