using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Engine.Audio;
using Jorvat.Engine.Hosting;
using Raylib_cs;

namespace Jorvat.Desktop.Sound;

/// <summary>
/// The machine's sound output, which pulls the mixer's stream from its own thread. When it falls silent, as with a sound
/// server that has died, it is opened anew until there is sound again.
/// </summary>
public sealed unsafe class SoundDevice : IDisposable
{
    /// <summary>Seconds in which the device has not asked for sound, as it does several times a frame.</summary>
    const float LostAfter = 2;

    /// <summary>The most seconds that count for one frame, since a pause of the whole program is no silence.</summary>
    const float LongestFrame = 0.1f;

    static readonly TimeSpan RetryInterval = TimeSpan.FromSeconds(3);
    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(1);
    static readonly TimeSpan WakingInterval = TimeSpan.FromMilliseconds(100);

    static volatile float silence;

    AudioStream stream;
    volatile bool isReopening,
        isEnding;

    SoundDevice()
    {
        StartStream();
        FrameSystems.On(FrameStage.BeforeDrawing, Watch);
    }

    /// <summary>Null on a machine without sound, where the game then runs silently.</summary>
    public static SoundDevice? TryOpen()
    {
        SilenceDriverComplaints();
        if (TryInitialise())
            return new();
        Log.Info("There is no sound device; the game runs silently.");
        return null;
    }

    /// <summary>A device that does not let itself be closed is left to the end of the process.</summary>
    public void Dispose()
    {
        isEnding = true;
        Mixer.HasDevice = false;
        if (!isReopening)
            Close(PatienceAtEnd);
    }

    static bool TryInitialise()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        return Raylib.IsAudioDeviceReady();
    }

    void StartStream()
    {
        stream = Raylib.LoadAudioStream(Mixer.SampleRate, sampleSize: 32, channels: 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        silence = 0;
        Raylib.PlayAudioStream(stream);
    }

    void Watch()
    {
        if (isEnding)
            return;
        silence += MathF.Min(Time.UnscaledDelta, LongestFrame);
        Mixer.HasDevice = silence < LostAfter;
        if (Mixer.HasDevice || isReopening)
            return;
        isReopening = true;
        new Thread(Reopen) { Name = "Sound search", IsBackground = true }.Start();
    }

    void Reopen()
    {
        Close(TimeSpan.MaxValue);
        while (!TryInitialise())
        {
            Thread.Sleep(RetryInterval);
            if (isEnding)
                return;
        }
        StartStream();
        isReopening = false;
    }

    /// <summary>
    /// The library waits for its own thread, and that one for the sound server. If the server is gone, only a signal
    /// gets it to look whether it is to end.
    /// </summary>
    void Close(TimeSpan patience)
    {
        var closing = new Thread(CloseLibrary) { Name = "Sound closing", IsBackground = true };
        closing.Start();
        for (var waited = TimeSpan.Zero; waited < patience && !closing.Join(WakingInterval); waited += WakingInterval)
            SoundThread.Wake();
    }

    void CloseLibrary()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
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
    static void Fill(void* block, uint frames)
    {
        SoundThread.Note();
        silence = 0;
        Mixer.Render(new Span<Vector2>(block, (int)frames));
    }
}
