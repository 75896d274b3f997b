using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Hosting;

/// <summary>The clocks, in seconds. All of them come from the host's clock.</summary>
public static class Time
{
    public const float Step = 0.02f;

    // After a stall the game goes on from where it was and does not rush to catch up.
    const double LongestFrame = 1 / 3.0;
    const double Tolerance = 1e-5;

    // No frame takes this long by itself: the computer slept.
    const double ShortestSleep = 60;

    static TimeProvider? clock;
    static long startStamp;
    static double? heldAt;
    static double frameRealTime,
        steppedUntil,
        sceneLoadedAt;
    static float frameDelta;

    /// <summary>Game time: follows <see cref="Scale"/> and stands still within a frame.</summary>
    public static float Now => (float)NowPrecise;
    public static double NowPrecise { get; private set; }

    /// <summary>Game time since the last frame; inside a physics step, the step's length.</summary>
    public static float Delta => InPhysicsStep ? Step : frameDelta;
    public static float SmoothDelta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    public static float Scale { get; set; } = 1;
    public static int FrameCount { get; private set; }
    public static bool InPhysicsStep { get; private set; }

    /// <summary>How far this frame lies between the last physics step and the next, 0..1.</summary>
    public static float StepShare => Maths.Clamp01((float)((NowPrecise - steppedUntil) / Step));
    public static float SinceSceneLoaded => (float)(NowPrecise - sceneLoadedAt);

    /// <summary>Time since the start, whatever the scale, however long a frame takes and while the computer sleeps.</summary>
    public static float Real => (float)RealPrecise;
    public static double RealPrecise => heldAt ?? clock?.GetElapsedTime(startStamp).TotalSeconds ?? 0;

    public static DateTime UtcNow => HostServices.Current.Clock.GetUtcNow().UtcDateTime;
    public static DateTime LocalNow => HostServices.Current.Clock.GetLocalNow().DateTime;

    internal static void Start(TimeProvider hostClock)
    {
        clock = hostClock;
        startStamp = hostClock.GetTimestamp();
    }

    /// <summary>The computer has slept since the last frame.</summary>
    internal static bool HasSlept => FrameCount > 0 && RealPrecise - frameRealTime >= ShortestSleep;

    internal static bool HasReached(double gameTime) => NowPrecise + Tolerance >= gameTime;

    internal static void MarkSceneLoaded() => sceneLoadedAt = NowPrecise;

    /// <summary>Runs what should have run before the sleep, at the time that it then was. The next frame is a short one.</summary>
    internal static void MakeUpForSleep(Action before)
    {
        heldAt = frameRealTime;
        before();
        heldAt = null;
        frameRealTime = RealPrecise;
    }

    internal static void BeginFrame()
    {
        double real = RealPrecise,
            elapsed = real - frameRealTime,
            scaled = Math.Min(elapsed, LongestFrame) * Scale;
        frameRealTime = real;
        UnscaledDelta = (float)elapsed;
        frameDelta = (float)scaled;
        SmoothDelta = FrameCount == 0 ? frameDelta : Maths.Lerp(SmoothDelta, frameDelta, 0.2f);
        NowPrecise += scaled;
        FrameCount++;
    }

    internal static bool TryBeginStep()
    {
        InPhysicsStep = HasReached(steppedUntil + Step);
        if (InPhysicsStep)
            steppedUntil += Step;
        return InPhysicsStep;
    }
}
