namespace Jorvat.Engine.Hosting;

public enum LogKind
{
    Info,
    Warning,
    Error,

    /// <summary>A failure that nobody handled.</summary>
    Unhandled,
}
