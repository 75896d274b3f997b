using System.Runtime.InteropServices;

namespace Jorvat.Desktop.Sound;

/// <summary>
/// Plays to a PulseAudio server, or to PipeWire in that role. SDL could as well, but crashes when such a server has no
/// sound card left.
/// </summary>
static unsafe partial class PulseOutput
{
    const string Library = "libpulse-simple.so.0";
    const int Playback = 1;
    const int NoSuchEntity = 5;
    const uint ServersChoice = uint.MaxValue;

    /// <summary>Plays until it is to end, or until the server or its last sound card has gone.</summary>
    /// <param name="render">Writes the next samples into a block.</param>
    /// <returns>Whether there is such a server.</returns>
    public static bool Play(int sampleRate, int blockLength, Action<Span<Vector2>> render, Func<bool> hasEnded)
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad(Library, out _))
            return false;
        var stream = Open(sampleRate, blockLength * sizeof(Vector2), out var error);
        if (stream == 0)
            return error == NoSuchEntity;

        var block = stackalloc Vector2[blockLength];
        do render(new(block, blockLength));
        while (Write(stream, block, blockLength * sizeof(Vector2), out _) == 0 && !hasEnded());
        Free(stream);
        return true;
    }

    static nint Open(int sampleRate, int blockBytes, out int error)
    {
        Format format = new(Encoding: 5, sampleRate, Channels: 2);
        Buffering buffering = new(ServersChoice, (uint)blockBytes * 2, ServersChoice, ServersChoice, ServersChoice);
        return Connect(null, "Jorvat", Playback, null, "Jorvat", format, 0, buffering, out error);
    }

    [LibraryImport(Library, EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Connect(
        string? server,
        string program,
        int direction,
        string? device,
        string stream,
        in Format format,
        nint channelMap,
        in Buffering buffering,
        out int error
    );

    [LibraryImport(Library, EntryPoint = "pa_simple_write")]
    private static partial int Write(nint stream, void* samples, nint bytes, out int error);

    [LibraryImport(Library, EntryPoint = "pa_simple_free")]
    private static partial void Free(nint stream);

    /// <summary>Samples as 32-bit floats.</summary>
    readonly record struct Format(int Encoding, int SampleRate, byte Channels);

    /// <summary>Bytes that the server keeps, at most and at best, and bytes that it starts with, asks for and records.</summary>
    readonly record struct Buffering(uint Most, uint Aim, uint Start, uint Request, uint Fragment);
}
