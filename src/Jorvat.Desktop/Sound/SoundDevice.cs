using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Jorvat.Desktop.Sound;

/// <summary>The machine's sound output, which pulls the mixer's stream from its own thread.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    readonly AudioStream stream;

    SoundDevice()
    {
        stream = Raylib.LoadAudioStream(Mixer.SampleRate, sampleSize: 32, channels: 2);
        Mixer.HasDevice = true;
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Null on a machine without sound, where the game then runs silently.</summary>
    public static SoundDevice? TryOpen()
    {
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
            return new();
        Log.Info("There is no sound device; the game runs silently.");
        return null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        Mixer.HasDevice = false;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* block, uint frames) => Mixer.Render(new Span<Vector2>(block, (int)frames));
}
