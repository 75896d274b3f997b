/*
 * Supplies the channel number for the inherited static methods and adds one that wraps the message
 * in a colour tag.
 */
namespace Jorvat.Spares.Foundation;

/// <summary>Channel 3 of the logger.</summary>
public sealed class DT3 : TraceChannel<DT3>
{
    protected override int Number => 3;

    public static void LogColored(string message, string color, params object?[] args) =>
        Log($"<color={color}>{message}</color>", args);
}
