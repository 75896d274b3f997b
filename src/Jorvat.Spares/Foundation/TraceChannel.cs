/*
 * Gives each derived class static logging methods that forward to DT with that class's channel
 * number. TSelf is the derived class itself, so each one closes the generic type differently and
 * gets a Channel field of its own.
 */
namespace Jorvat.Spares.Foundation;

/// <summary>One of the logger's six channels for ad-hoc tracing: <c>DT2.Log("…")</c>.</summary>
public abstract class TraceChannel<TSelf>
    where TSelf : TraceChannel<TSelf>, new()
{
    /// <summary>
    /// Number can only be read from an instance, so one is made for that, which is why TSelf needs
    /// new(). DT2 reads 2 here, and its calls go to channel 2.
    /// </summary>
    static readonly int Channel = new TSelf().Number;

    protected abstract int Number { get; }

    public static void Log(string message, params object?[] args) => DT.CheckLog(Channel, message, args);

    /// <summary>
    /// A SceneEntity as first argument picks this overload and travels as the context, not among
    /// the args.
    /// </summary>
    public static void Log(SceneEntity context, string message, params object?[] args) =>
        DT.CheckLog(Channel, context, message, args);

    public static void LogWarning(string message, params object?[] args) => DT.CheckLogWarning(Channel, message, args);

    public static void LogWarning(SceneEntity context, string message, params object?[] args) =>
        DT.CheckLogWarning(Channel, context, message, args);

    public static void LogError(string message, params object?[] args) => DT.CheckLogError(Channel, message, args);

    public static void LogError(SceneEntity context, string message, params object?[] args) =>
        DT.CheckLogError(Channel, context, message, args);
}
