/*
 * Runs the metrics service through the life of one component. OnCreated activates the service and
 * sets isInitialized, which has to happen before OnEnabled subscribes to the log and the signals
 * and OnStarted begins the session. Static members hold the service, the flag and the device's id,
 * so reports can be made without a reference to the component. On a fresh installation, Starting
 * also sends the first reports and asks for the device's id, which AddDeviceId puts into requests.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Analytics;

/// <summary>The bridge to the metrics service: sessions, crashes, and an event for each signal of the bus.</summary>
public sealed partial class MetricsWrapper : Component
{
    const int DeviceIdAttempts = 3;
    const float DeviceIdPause = 2;

    static object? creationLock = new();
    static IMetrics? metrics;
    static bool isInitialized;
    /// <summary>
    /// Filled by the callback in Starting and emptied by ClearDeviceId. Until it is filled,
    /// AddDeviceId adds nothing.
    /// </summary>
    static string? metricsDeviceId;

    /// <summary>Without a key the wrapper removes itself.</summary>
    public string apiKey = "";
    public bool ExceptionsReporting = true;
    public int SessionTimeoutSec = 10;
    public bool Logs = true;
    public bool HandleFirstActivationAsUpdate;
    public bool StatisticsSending = true;

    /// <summary>
    /// The last state passed on to the service, so that a repeated notice doesn't pause or resume
    /// the session twice.
    /// </summary>
    bool actualPauseStatus;

    /// <summary>
    /// Created at the first use, once even if several threads ask together. SilentMetrics stands in
    /// when TryOpen gives null, so callers need no null check.
    /// </summary>
    public static IMetrics Instance =>
        LazyInitializer.EnsureInitialized(
            ref metrics,
            ref creationLock,
            static () => LocalMetrics.TryOpen() ?? new SilentMetrics()
        );

    public static bool JustInstalled =>
        ProfileInfo.Level == 1 && HangarController.FirstEnter && !ProfileInfo.WasInBattle;

    static bool HasNewcomersId => isInitialized && JustInstalled && !string.IsNullOrEmpty(metricsDeviceId);

    public static void AddDeviceId(Request request)
    {
        if (HasNewcomersId)
            request.Form.Add("deviceId", metricsDeviceId!);
    }

    public static void ClearDeviceId()
    {
        if (HasNewcomersId)
            metricsDeviceId = null;
    }

    public static ReportEventData ReportEvent(Events eventType) => new(eventType.ToFriendlyString());

    protected override void OnCreated()
    {
        isFirstBattle = SettingsStore.GetInt(FirstBattleKey) == 0;
        // Returning here leaves isInitialized false, so OnEnabled and OnStarted do nothing.
        if (apiKey == "")
        {
            SceneObject.Destroy();
            return;
        }
        SceneObject.IsPersistent = true;
        SetupMetrics();
        isInitialized = true;
    }

    protected override void OnEnabled()
    {
        if (!isInitialized)
            return;
        if (ExceptionsReporting)
            Log.Written += HandleLog;
        Subscription(true);
    }

    protected override void OnStarted()
    {
        if (isInitialized)
            StartRoutine(Starting());
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (paused == actualPauseStatus)
            return;
        actualPauseStatus = paused;
        if (paused)
            Instance.PauseSession();
        else
            Instance.ResumeSession();
    }

    protected override void OnDisabled()
    {
        // Removing a handler that was not added has no effect on a C# event, so
        // ExceptionsReporting needs no check here.
        Log.Written -= HandleLog;
        Subscription(false);
    }

    protected override void OnDestroyed() => isInitialized = false;

    static void HandleLog(LogEntry entry)
    {
        // Only the text before the first "StackTrace" is sent as the message, masked, because the
        // trace is passed separately.
        if (entry.Kind == LogKind.Unhandled)
            Instance.ReportError(Secrets.Mask(entry.Text.Split("StackTrace")[0]), entry.Failure?.StackTrace ?? "");
    }

    static IEnumerator Starting()
    {
        Instance.ResumeSession();
        // Both -1 (nothing stored) and 0 (FirstStart) go on, so the first start is reported again
        // until a later step is stored.
        if (!JustInstalled || LastOneTimeEventStep > 0)
            yield break;
        ReportFirstStart();
        ReportUserProfile(isDefault: true);
        // The id arrives by callback, so each request is followed by a pause before the next look.
        // Three attempts of 2 seconds give up after about 6 seconds.
        for (var attempt = 0; attempt < DeviceIdAttempts && string.IsNullOrEmpty(metricsDeviceId); attempt++)
        {
            Instance.RequestDeviceId((id, _) => metricsDeviceId = id);
            yield return Wait.Seconds(DeviceIdPause);
        }
    }

    void SetupMetrics()
    {
        Instance.Activate(
            new(
                apiKey,
                SessionTimeoutSec,
                Logs,
                HandleFirstActivationAsUpdate,
                StatisticsSending,
                LocationTracking: false
            )
        );
        // Comes after Activate because the kept crashes are sent through the same service.
        ProcessCrashReports();
    }

    void ProcessCrashReports()
    {
        if (!ExceptionsReporting)
            return;
        foreach (var crash in CrashReport.KeptIn(App.DataFolder))
        {
            Instance.ReportError("Crash", $"Time: {crash.Time}\nText: {Secrets.Mask(crash.Text)}");
            // Removed only after the report, so a crash is not sent again at the next launch, and
            // stays if reporting throws.
            crash.Remove();
        }
    }
}
