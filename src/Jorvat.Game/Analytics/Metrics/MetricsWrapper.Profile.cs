/*
 * Sends the attributes that describe a player and the events for a new player's first steps. A
 * step passes through Complete, which sends its event and stores its number in SettingsStore, and
 * CheckEventAlreadyReported compares later calls with that number. CompleteOnce joins the check,
 * the event and a boolean attribute for the steps that need nothing more. The stored number
 * outlives the session, so the progress holds across launches.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.Analytics;

// A new player's first steps, and the attributes that describe a player.
public sealed partial class MetricsWrapper
{
    const string StepKey = "LastOneTimeEventStep";
    const string LessonKey = "LastOneTimeEventCompleted";
    const string ServerKey = "LastChosenServer";

    const string BundlesAttribute = "20. Downloaded bundles";
    const string ServerAttribute = "22. Selected Server";
    const string EulaAttribute = "24. Eula";
    const string LessonAttribute = "26. Battle Lesson";
    const string SkipAttribute = "28. Skip Battle Lesson";
    const string TutorialAttribute = "30. Tutorial";

    /// <summary>
    /// The fallback of -1 lies below FirstStart, which is 0, so "nothing stored" differs from
    /// "first step stored".
    /// </summary>
    public static int LastOneTimeEventStep => SettingsStore.GetInt(StepKey, -1);
    public static int LastBattleQuestAccomplished => SettingsStore.GetInt(LessonKey, -1);
    public static int LastChosenServer => SettingsStore.GetInt(ServerKey);
    public static int CurrentServer => SettingsStore.GetInt(ServerChooser.PREFS_KEY, -10);

    public static void ReportUserProfile(bool isDefault)
    {
        if (!isInitialized)
            return;
        var noData = ParameterLevel1.NoData.ToFriendlyString();
        (string, object)[] firstSteps =
        [
            (BundlesAttribute, false),
            (ServerAttribute, noData),
            (EulaAttribute, false),
            (LessonAttribute, noData),
            (SkipAttribute, false),
            (TutorialAttribute, noData),
        ];
        // With isDefault the first-step attributes are sent with their starting values. Otherwise
        // they are left out, so that values set since then are not overwritten.
        Instance.ReportUserProfile([
            ("01. Profile ID", ProfileInfo.profileId),
            ("02. Server", isDefault ? noData : $"{Manager.Instance.Region}"),
            ("03. Level", isDefault ? 0 : ProfileInfo.Level),
            ("04. Is VIP", ProfileInfo.IsPlayerVip),
            .. isDefault ? firstSteps : [],
        ]);
    }

    public static void ReportUserProfileBoolean(string name, bool value) => Instance.ReportUserProfile((name, value));

    public static void ReportUserProfileEnum(string name, Enum value) =>
        Instance.ReportUserProfile((name, value.ToFriendlyString()));

    public static void ReportUserProfileNumber(string name, double value) => Instance.ReportUserProfile((name, value));

    /// <summary>A step is repeated until a later one is stored, and only for a fresh installation.</summary>
    public static bool CheckEventAlreadyReported(OneTimeEvents oneTimeEvent) =>
        !JustInstalled || LastOneTimeEventStep > (int)oneTimeEvent;

    /// <summary>
    /// Makes no check of its own. Starting calls it only while the stored step is at most 0.
    /// </summary>
    public static void ReportFirstStart() => Complete(OneTimeEvents.FirstStart);

    public static void ReportFirstDownloadOfBundles() =>
        CompleteOnce(OneTimeEvents.DownloadedBundles, BundlesAttribute);

    public static void ReportEula() => CompleteOnce(OneTimeEvents.Eula, EulaAttribute);

    public static void ReportSelectedServer(WorldRegion region)
    {
        if (CheckEventAlreadyReported(OneTimeEvents.SelectedServer))
            return;
        Complete(OneTimeEvents.SelectedServer, $"{region}");
        ReportUserProfileEnum(ServerAttribute, region);
    }

    static void CompleteOnce(OneTimeEvents step, string attribute)
    {
        // With 3 (Eula) stored, DownloadedBundles (1) is skipped because 3 > 1. With 1 stored it
        // is sent again, because 1 > 1 is false.
        if (CheckEventAlreadyReported(step))
            return;
        Complete(step);
        ReportUserProfileBoolean(attribute, true);
    }

    static void Complete(OneTimeEvents step, string? detail = null)
    {
        var report = Event(Events.Completion_V02, step);
        (detail is null ? report : report.Add(detail)).Send();
        // The number is overwritten without a comparison, so it is the callers' check beforehand
        // that keeps it from going down.
        SettingsStore.SetInt(StepKey, (int)step);
    }
}
