using System.Collections.Concurrent;
using Jorvat.Engine.Hosting;

namespace Jorvat.Desktop;

/// <summary>Puts files on the disk itself, beside the frames. Disposing waits until the last one is there.</summary>
sealed class DiskWriter : IDisposable
{
    readonly BlockingCollection<(string Path, string Text)> waiting = [];
    readonly Thread thread;

    public DiskWriter()
    {
        thread = new(WriteAll) { Name = "Disk writer", IsBackground = true };
        thread.Start();
    }

    public void Write(string path, string text) => waiting.Add((path, text));

    public void Dispose()
    {
        waiting.CompleteAdding();
        thread.Join();
        waiting.Dispose();
    }

    void WriteAll()
    {
        foreach (var (path, text) in waiting.GetConsumingEnumerable())
            WriteOne(path, text);
    }

    static void WriteOne(string path, string text)
    {
        try
        {
            WholeFile.Replace(path, text, flush: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // What is there stays whole, and whoever refuses this writing also refuses the game's own, which complains.
        }
    }
}
