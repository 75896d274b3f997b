/*
 * Writes debug lines to the local log and posts statistics and exceptions to the backend. The
 * debug methods share WriteDebugLines, which decides whether to write, masks the text and cuts it
 * into pieces. ReportException arranges an exception as fields for ReportStats, which sends them
 * without callbacks.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Backend;

// Debug lines for the local log, and reports for the backend's.
public sealed partial class Manager
{
    const int DEBUG_MESSAGE_MAX_LENGTH = 16300;

    /// <summary>Writes every request and answer to the log. For developers; nothing turns it on at run time.</summary>
    public static bool UseDebugOutput { get; set; }

    public static void dbg(string message) => WriteDebugLines(message, line => Log.Info(line));

    public static void dbgWarn(string message) => WriteDebugLines(message, line => Log.Warning(line));

    public static void ReportStats(string location, string action, IReadOnlyDictionary<string, string> query)
    {
        // A query, so that a lost report does not mark the profile as out of step.
        var request = Instance.CreateQuery("/player/log");
        request.Form.Add("location", location).Add("action", action);
        request.Form.Add("timestamp", (long)GameData.CurrentTimeStamp);
        foreach (var (name, value) in query)
            request.Form.Add(name, value);
        StartAsyncRequest(request);
    }

    public static void ReportException(string action, Exception exception) =>
        ReportStats(
            "Exception",
            action,
            new Dictionary<string, string>
            {
                ["Message"] = exception.Message,
                ["Source"] = exception.Source ?? "",
                ["StackTrace"] = exception.StackTrace ?? "",
            }
        );

    static void WriteDebugLines(string message, Action<string> write)
    {
        if (!UseDebugOutput && !ProfileInfo.isServerLogsEnabled)
            return;
        // Masking comes before cutting, because a cut could split a secret between two lines. A
        // text of 20000 characters gives lines of 16300 and 3700; an empty one gives none.
        foreach (var line in Secrets.Mask(message).Chunk(DEBUG_MESSAGE_MAX_LENGTH))
            write(new string(line));
    }
}
