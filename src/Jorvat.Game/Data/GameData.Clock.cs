using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Data;

// "Now" on the backend's clock. Game time stamps count seconds from 1971; each stored stamp keeps its own base.
public sealed partial class GameData
{
    /// <summary>The Unix time of game time stamp 0: 365 days.</summary>
    public const int GameEpochInUnixTime = 31_536_000;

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
    public static DateTime CurrentDateTime => UnixTimeStampToDateTime(CurrentTimeStamp);
    public static DateTime CorrectedDateTime => UnixTimeStampToDateTime(CorrectedCurrentTimeStamp);

    public static double DateTimeToUnixTimeStamp(DateTime date) => Clock.DateTimeToUnixTimeStamp(date);

    public static DateTime UnixTimeStampToDateTime(double seconds) => Clock.UnixTimeStampToDateTime(seconds);

    public static float GetCorrectedTime() => Time.Now + timeCorrection;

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
        timeGettingError = ServerTime.Year < Time.UtcNow.Year;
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

    void GameTimerTick() => currentTimeStamp = timeStamp + (Time.RealPrecise - serverTimeReceiveSinceStart);
}
