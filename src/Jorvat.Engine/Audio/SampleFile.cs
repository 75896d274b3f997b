using System.Runtime.InteropServices;

namespace Jorvat.Engine.Audio;

/// <summary>A run of 16-bit samples inside a file. Any thread may read it.</summary>
sealed record SampleFile(string Path, long Offset)
{
    /// <summary>What cannot be read is silence: the sound device's thread has nobody to tell.</summary>
    public void Read(int first, Span<short> samples)
    {
        samples.Clear();
        try
        {
            using var file = File.OpenHandle(Path);
            RandomAccess.Read(file, MemoryMarshal.AsBytes(samples), Offset + (long)first * sizeof(short));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }
}
