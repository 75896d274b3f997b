/*
 * Sends analytics events and user properties to the current Reporter once its dependencies have
 * been checked. OnStarted launches CheckReporter, which on success enables collection and sets
 * isChecked. The static report methods reach the reporter through Ready, which until then logs an
 * error and returns null, so the call is skipped. Separately, the first AfterHangarInit makes the
 * component call Login, which describes the device and the player's level.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Analytics;

/// <summary>The one door to event analytics. What is reported before the service is ready is lost.</summary>
public sealed class EventAnalyticsWrapper : Component
{
    /// <summary>
    /// Set after an await and read by static methods, possibly on another thread, hence volatile.
    /// </summary>
    static volatile bool isChecked;

    ReporterStatus dependencyStatus = ReporterStatus.Unknown;
    bool login;

    /// <summary>
    /// CheckReporter examines the reporter in place when the component starts, so a replacement has
    /// to be assigned before that.
    /// </summary>
    public static IEventReporter Reporter { get; set; } = new LocalEventReporter();

    internal static IEventReporter? Ready
    {
        get
        {
            if (isChecked)
                return Reporter;
            Log.Error("Can't send log becouse Event not ready");
            return null;
        }
    }

    /// <summary>
    /// The texts are copied into a new list during the call, so the builder can be changed and sent
    /// again straight afterwards.
    /// </summary>
    public static void LogEvent(AnalyticsEventParameters builder) =>
        Ready?.Report(
            "LogEvent",
            [
                .. builder.aEParameters.Select(text => (text.name, (object?)text.param)),
                (builder.valueName, builder.value),
            ]
        );

    /// <summary>
    /// These names repeat the ones held by AnalyticsEventParameters; both overloads must keep them
    /// equal, or the same event would arrive in two shapes.
    /// </summary>
    public static void LogEvent(string category, string action, string label, long value) =>
        Ready?.Report(
            "LogEvent",
            ("eventCategory", category),
            ("eventAction", action),
            ("eventLabel", label),
            ("eventValue", value)
        );

    public static void LogItem(
        string transactionID,
        string action,
        string sku,
        double price,
        string category,
        long quantity,
        string currencyCode
    ) =>
        Ready?.Report(
            "LogItem",
            ("itemTransactionID", transactionID),
            ("itemAction", action),
            ("itemSKU", sku),
            ("itemPrice", price),
            ("itemCategory", category),
            ("itemQuantity", quantity),
            ("itemCurrencyCode", currencyCode)
        );

    public static void LogTiming(string category, long interval) =>
        Ready?.Report("LogTiming", ("timingCategory", category), ("timingInterval", interval));

    public static void LogScreen(Enum screenKey) => LogScreen(screenKey.ToFriendlyString());

    public static void LogScreen(string title) => Ready?.Report(title);

    /// <summary>
    /// Ready is read once, so the property and the event are sent together or not at all, and a
    /// refusal is logged a single time.
    /// </summary>
    public static void LevelUp(int level)
    {
        if (Ready is not { } reporter)
            return;
        reporter.SetUserProperty("level", $"{level}");
        reporter.Report("LevelUp", ("level", level));
    }

    public static void Login()
    {
        if (Ready is not { } reporter)
            return;
        var device = App.Device;
        // The screen is width by height: 1920 and 1080 give "1920x1080". The graphics text joins
        // the device and its memory in megabytes with an underscore.
        var (graphics, screen) = (
            $"{device.GraphicsDevice}_{device.GraphicsMemoryMegabytes}",
            $"{Screen.Width}x{Screen.Height}"
        );
        Log.Warning(
            $"!!!!!!!!!!!!!!!!!!  Event CPU: {device.Processor} GPU: {graphics} RAM: {device.MemoryMegabytes} screen: {screen}"
        );
        reporter.SetUserProperty("CPU", device.Processor);
        reporter.SetUserProperty("GPU", graphics);
        reporter.SetUserProperty("RAM", $"{device.MemoryMegabytes}");
        reporter.SetUserProperty("screen", screen);
        reporter.SetUserProperty("level", $"{ProfileInfo.Level}");
    }

    protected override void OnCreated() => this.Listen(EventId.AfterHangarInit, OnHangarInit);

    protected override void OnStarted() => CheckReporter().Forget();

    async Task CheckReporter()
    {
        dependencyStatus = await Reporter.CheckDependencies();
        if (dependencyStatus != ReporterStatus.Ready)
        {
            Log.Error($"Could not resolve all Event dependencies: {dependencyStatus}");
            return;
        }
        // Collection is enabled before isChecked is set, so no report can pass Ready ahead of it.
        // Any status but Ready returns earlier and leaves the gate closed.
        Reporter.EnableCollection();
        isChecked = true;
    }

    void OnHangarInit(EventId id, EventInfo? info)
    {
        // Later AfterHangarInit events are ignored, so this component describes the device once.
        if (login)
            return;
        login = true;
        Login();
    }
}
