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
/// server runs beside the game: sound joins it when it is there, and again when a server that has died is back.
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

    nint stream;

    public unsafe SoundDevice()
    {
        DriverComplaints.Silence();
        SDL_AddEventWatch(&NoteLoss, 0);
        FrameSystems.On(FrameStage.BeforeDrawing, NoteSilence);
        FrameLoop.Inside(() => KeepOpen().Forget());
    }

    /// <summary>A device whose server does not let it be closed is left to the end of the process.</summary>
    public void Dispose() => Task.Run(Close).Wait(PatienceAtEnd);

    /// <summary>
    /// SDL does not find a new sound server by itself, so its audio part is started anew. That part ends within the frame,
    /// as SDL looks into it whenever the window's events are read. A start that fails is not quite safe from that either,
    /// so it is tried ever less often.
    /// </summary>
    async Task KeepOpen()
    {
        double pause = FirstPause;
        while (true)
        {
            if (await Task.Run(TryOpen))
            {
                await Frames.Until(static () => hasLostDevice || silence >= LostAfter);
                await Task.Run(Close);
                pause = FirstPause;
            }
            else if (pause == FirstPause)
                Log.Info("There is no sound device; the game runs silently.");
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            await Task.Delay(TimeSpan.FromSeconds(pause));
            pause = Math.Min(pause * 1.5, LongestPause);
        }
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
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
        silence = 0;
        stream = (nint)opened;
        SDL_ResumeAudioStreamDevice(opened);
        return true;
    }

    unsafe void Close() => SDL_DestroyAudioStream((SDL_AudioStream*)Interlocked.Exchange(ref stream, 0));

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
        silence = 0;
        var block = stackalloc Vector2[BlockLength];
        for (int left = bytes / sizeof(Vector2); left > 0; left -= BlockLength)
        {
            int length = Math.Min(left, BlockLength);
            Mixer.Render(new Span<Vector2>(block, length));
            SDL_PutAudioStreamData(stream, (nint)block, length * sizeof(Vector2));
        }
    }
}
