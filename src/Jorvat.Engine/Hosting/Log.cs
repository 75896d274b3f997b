namespace Jorvat.Engine.Hosting;

/// <summary>The engine's log. The host decides where the lines go.</summary>
public static class Log
{
    [ThreadStatic]
    static bool writing;

    /// <summary>What a listener logs while it is being told is dropped, so it cannot feed itself.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text, object? context = null) => Write(new(LogKind.Info, text, context));

    public static void Warning(string text, object? context = null) => Write(new(LogKind.Warning, text, context));

    public static void Error(string text, object? context = null) => Write(new(LogKind.Error, text, context));

    public static void Unhandled(Exception failure, object? context = null) =>
        Write(new(LogKind.Unhandled, $"{failure.GetType().Name}: {failure.Message}", context, failure));

    /// <summary>Runs a callback whose failure must be logged and must not reach the caller.</summary>
    public static void Guard(Action callback, object? context = null)
    {
        try
        {
            callback();
        }
        catch (Exception failure)
        {
            Unhandled(failure, context);
        }
    }

    /// <summary>Tells each handler in turn; one that fails does not keep the others from hearing.</summary>
    public static void Guard<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(argument);
            }
            catch (Exception failure)
            {
                Unhandled(failure);
            }
        }
    }

    static void Write(LogEntry entry)
    {
        if (writing)
            return;
        writing = true;
        Guard(Written, entry);
        writing = false;
    }
}
