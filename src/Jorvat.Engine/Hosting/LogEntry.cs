namespace Jorvat.Engine.Hosting;

/// <summary>One line of the log. The context is the object that it is about.</summary>
public readonly record struct LogEntry(LogKind Kind, string Text, object? Context = null, Exception? Failure = null)
{
    public bool IsFault => Kind >= LogKind.Error;

    public override string ToString() =>
        $"{Kind}: {Failure?.ToString() ?? Text}{(Context is null ? "" : $" [{Context}]")}";
}
