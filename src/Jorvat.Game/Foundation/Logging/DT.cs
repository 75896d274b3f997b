using System.Globalization;
using EngineLog = Jorvat.Engine.Hosting.Log;

namespace Jorvat.Game.Foundation;

/// <summary>The game's logger. It writes to the engine's log or, when switched over, to the <see cref="DebugPanel"/>.</summary>
public static class DT
{
    /// <summary>The switches of channels 0 to 6. With entry 0 off, nothing is filtered.</summary>
    public static readonly bool[] debugsEnabled = [true, false, false, true, false, false, false];

    public static bool useDebugPanelForLogging;

    /// <summary>Free for a developer to name what is being traced; the logger does not read it.</summary>
    public static int DebugId { get; set; }

    public static void Log(string message, params object?[] args) => Write(EngineLog.Info, null, message, args);

    public static void Log(SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Info, context, message, args);

    public static void LogWarning(string message, params object?[] args) =>
        Write(EngineLog.Warning, null, message, args);

    public static void LogWarning(SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Warning, context, message, args);

    public static void LogError(string message, params object?[] args) => Write(EngineLog.Error, null, message, args);

    public static void LogError(SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Error, context, message, args);

    public static void CheckLog(int channel, string message, params object?[] args) =>
        CheckLog(channel, context: null, message, args);

    public static void CheckLog(int channel, SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Info, context, message, args, channel);

    public static void CheckLogWarning(int channel, string message, params object?[] args) =>
        CheckLogWarning(channel, context: null, message, args);

    public static void CheckLogWarning(int channel, SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Warning, context, message, args, channel);

    public static void CheckLogError(int channel, string message, params object?[] args) =>
        CheckLogError(channel, context: null, message, args);

    public static void CheckLogError(int channel, SceneEntity? context, string message, params object?[] args) =>
        Write(EngineLog.Error, context, message, args, channel);

    static void Write(
        Action<string, object?> toEngine,
        SceneEntity? context,
        string message,
        object?[] args,
        int channel = 0
    )
    {
        if (debugsEnabled[0] && !debugsEnabled[channel])
            return;
        var text = Format(message, args);
        if (useDebugPanelForLogging)
            DebugPanel.Log(text);
        else
            toEngine(text, context);
    }

    static string Format(string message, object?[]? args)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, message, args ?? [null]);
        }
        catch (FormatException)
        {
            // A message that quotes JSON has braces of its own, and reporting a failure must not fail.
            return message;
        }
    }
}
