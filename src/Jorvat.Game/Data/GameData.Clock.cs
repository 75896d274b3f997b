using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

// "Now" on the backend's clock. Game time stamps count seconds from 1971; each stored stamp keeps its own base.
public sealed partial class GameData
{
    /// <summary>The Unix time of game time stamp 0: 365 days.</summary>
    public const int GameEpochInUnixTime = 31_536_000;

    /// <summary>Seconds by which the clocks may differ.</summary>
    const double ClockLeeway = 60;

    static double serverTimeReceiveSinceStart;
    static double timeStamp;
    static double deltaToRealTimeSinceStartup;

    double currentTimeStamp;
    float lastPausedAt;

    /// <summary>The backend's time in its start-up answer.</summary>
    public static DateTime ServerTime { get; private set; }
    public static bool TimeLoaded { get; private set; }

    /// <summary>The clock is not set, or the backend's time cannot be right.</summary>
    public static bool timeGettingError { get; private set; } = true;

    /// <summary>Seconds that the game has spent paused.</summary>
    public static float timeCorrection { get; private set; }

    /// <summary>The game time stamp; it advances once a second.</summary>
    public static double CurrentTimeStamp =>
        instance?.currentTimeStamp ?? deltaToRealTimeSinceStartup + Time.RealPrecise;

    /// <summary>Unix time in whole seconds.</summary>
    public static double CorrectedCurrentTimeStamp => Math.Floor(CurrentTimeStamp) + GameEpochInUnixTime;

    public static double DateTimeToUnixTimeStamp(DateTime date) => Clock.DateTimeToUnixTimeStamp(date);

    public static DateTime UnixTimeStampToDateTime(double seconds) => Clock.UnixTimeStampToDateTime(seconds);

    public static float GetCorrectedTime() => Time.Now + timeCorrection;

    /// <summary>
    /// Goes on from the time in an answer if the backend's clock has been set since the start. All that it stores would
    /// otherwise come too early or too late here.
    /// </summary>
    public static void FollowBackendClock(long unixTime, double askedAt)
    {
        if (timeGettingError || IsImpossible(UnixTimeStampToDateTime(unixTime)))
            return;
        // A computer that wakes up may read an answer before the next tick, and the spans in it count from now.
        instance?.GameTimerTick();
        double stamp = unixTime - GameEpochInUnixTime;
        if (stamp > StampAt(askedAt) - ClockLeeway && stamp < StampAt(Time.RealPrecise) + ClockLeeway)
            return;
        SetServerTime(unixTime);
        timeStamp = stamp;
        instance?.GameTimerTick();
        ProfileInfo.IsOutOfStep = true;
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (paused)
            lastPausedAt = Time.Real;
        else
            timeCorrection += Time.Real - lastPausedAt;
    }

    static void SetServerTime(long unixTime)
    {
        ServerTime = UnixTimeStampToDateTime(unixTime);
        serverTimeReceiveSinceStart = Time.RealPrecise;
        TimeLoaded = true;
    }

    bool InitTime()
    {
        timeGettingError = IsImpossible(ServerTime);
        if (timeGettingError)
        {
            CriticalError(Localizer.GetText("NTPConnectionError"));
            return false;
        }
        currentTimeStamp = timeStamp = DateTimeToUnixTimeStamp(ServerTime) - GameEpochInUnixTime;
        ProfileInfo.lastVisit = 0;
        ProfileInfo.lastProfileSaveTimestamp = 0;
        CancelCall(GameTimerTick);
        CallRepeating(0, 1, GameTimerTick);
        return true;
    }

    /// <summary>A server whose clock is not set lives in a year long past.</summary>
    static bool IsImpossible(DateTime serverTime) => serverTime.Year < Time.UtcNow.Year;

    static double StampAt(double realTime) => timeStamp + (realTime - serverTimeReceiveSinceStart);

    void GameTimerTick() => currentTimeStamp = StampAt(Time.RealPrecise);
}
