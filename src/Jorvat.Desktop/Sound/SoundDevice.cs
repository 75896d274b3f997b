using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Engine.Audio;
using Jorvat.Engine.Hosting;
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
        SilenceDriverComplaints();
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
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

    /// <summary>Linux's sound library prints pages of errors for each device that it looks for in vain.</summary>
    static void SilenceDriverComplaints()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint alsa))
            (
                (delegate* unmanaged<delegate* unmanaged<void>, int>)
                    NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler")
            )(&Ignore);
    }

    [UnmanagedCallersOnly]
    static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* block, uint frames) => Mixer.Render(new Span<Vector2>(block, (int)frames));
}
