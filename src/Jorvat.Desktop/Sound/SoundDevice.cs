using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Jorvat.Engine.Audio;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Running;
using SDL;
using static SDL.SDL3;

namespace Jorvat.Desktop.Sound;

/// <summary>
/// The machine's sound output, which pulls the mixer's stream from its own thread. Whatever may have to wait for a sound
/// server runs beside the game: sound joins it when it is there, and again when a server or sound card that has gone is back.
/// </summary>
sealed class SoundDevice : IDisposable
{
    /// <summary>Seconds in which the device has not asked for sound, as it does several times a frame.</summary>
    const float LostAfter = 2;

    /// <summary>The most seconds that count for one frame, since a pause of the whole program is no silence.</summary>
    const float LongestFrame = 0.1f;

    const int BlockLength = 1024;

    /// <summary>Seconds between two searches for sound that has gone.</summary>
    const double FirstPause = 1;
    const double LongestPause = 60;

    static readonly TimeSpan PatienceAtEnd = TimeSpan.FromSeconds(0.3);

    static volatile float silence = LostAfter;
    static volatile bool hasLostDevice;

    /// <summary>Unless the player's environment names another way to play.</summary>
    readonly bool isForPulse =
        OperatingSystem.IsLinux() && (SDL_GetHint(SDL_HINT_AUDIO_DRIVER) ?? "pulse").Contains("pulse");

    Task<bool> pulse = Task.FromResult(false);
    volatile bool isClosing;
    nint stream;

    public unsafe SoundDevice()
    {
        DriverComplaints.Silence();
        if (isForPulse)
            LimitSdlTo("pipewire,alsa,sndio,jack");
        SDL_AddEventWatch(&NoteLoss, 0);
        FrameSystems.On(FrameStage.BeforeDrawing, NoteSilence);
        FrameLoop.Inside(() => KeepPlaying().Forget());
    }

    /// <summary>A device whose server does not let it be closed is left to the end of the process.</summary>
    public void Dispose()
    {
        isClosing = true;
        Task.WaitAll([pulse, Task.Run(Close)], PatienceAtEnd);
    }

    /// <summary>Once a PulseAudio server has been there, only that will do: it must not find its sound card taken by the game.</summary>
    async Task KeepPlaying()
    {
        var hasPulse = false;
        var pause = FirstPause;
        while (true)
        {
            pulse = Task.Factory.StartNew(PlayToPulse, TaskCreationOptions.LongRunning);
            var isPulseThere = await pulse;
            hasPulse |= isPulseThere;
            if (isPulseThere || (!hasPulse && await PlayThroughSdl()))
                pause = FirstPause;
            else if (pause == FirstPause)
                Log.Info("There is no sound device; the game runs silently.");
            await Task.Delay(TimeSpan.FromSeconds(pause));
            pause = Math.Min(pause * 1.5, LongestPause);
        }
    }

    bool PlayToPulse()
    {
        if (!isForPulse)
            return false;
        SDL_SetCurrentThreadPriority(SDL_ThreadPriority.SDL_THREAD_PRIORITY_TIME_CRITICAL);
        return PulseOutput.Play(Mixer.SampleRate, BlockLength, Render, () => isClosing);
    }

    /// <summary>
    /// SDL does not find a new sound server by itself, so its audio part is started anew. That part ends within the frame,
    /// as SDL looks into it whenever the window's events are read. A start that fails is not quite safe from that either,
    /// so it is tried ever less often.
    /// </summary>
    async Task<bool> PlayThroughSdl()
    {
        var isOpen = await Task.Run(TryOpen);
        if (isOpen)
        {
            await Frames.Until(static () => hasLostDevice || silence >= LostAfter);
            await Task.Run(Close);
        }
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return isOpen;
    }

    unsafe bool TryOpen()
    {
        hasLostDevice = false;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = Mixer.SampleRate,
        };
        var opened = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0)
            : null;
        if (opened is null)
            return false;

        // A server that returns must not find its sound card taken by the game.
        LimitSdlTo(SDL_GetCurrentAudioDriver());
        silence = 0;
        stream = (nint)opened;
        SDL_ResumeAudioStreamDevice(opened);
        return true;
    }

    static void LimitSdlTo(string? drivers) =>
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, drivers, SDL_HintPriority.SDL_HINT_OVERRIDE);

    unsafe void Close() => SDL_DestroyAudioStream((SDL_AudioStream*)Interlocked.Exchange(ref stream, 0));

    static void Render(Span<Vector2> block)
    {
        silence = 0;
        Mixer.Render(block);
    }

    static void NoteSilence()
    {
        silence += MathF.Min(Time.UnscaledDelta, LongestFrame);
        Mixer.HasDevice = silence < LostAfter;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe SDLBool NoteLoss(nint _, SDL_Event* heard)
    {
        hasLostDevice |= heard->Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !heard->adevice.recording;
        return true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Fill(nint _, SDL_AudioStream* stream, int bytes, int total)
    {
        var block = stackalloc Vector2[BlockLength];
        for (var left = bytes / sizeof(Vector2); left > 0; left -= BlockLength)
        {
            var length = Math.Min(left, BlockLength);
            Render(new(block, length));
            SDL_PutAudioStreamData(stream, (nint)block, length * sizeof(Vector2));
        }
    }
}
