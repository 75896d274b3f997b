namespace Jorvat.Server.Hosting;

/// <summary>Writes what goes wrong, but the same failure once a minute at most: on a full disk every call fails.</summary>
sealed class FailureLog(Action<string> write, TimeProvider clock)
{
    static readonly TimeSpan Silence = TimeSpan.FromMinutes(1);

    readonly Lock gate = new();
    readonly Dictionary<string, (long WrittenAt, int Unsaid)> known = [];

    public void Write(string text, Exception failure) =>
        Write(kind: $"{failure.GetType()}{failure.StackTrace}", $"{text}: {failure}");

    /// <param name="kind">What all failures of the same cause have in common.</param>
    public void Write(string kind, string text)
    {
        lock (gate)
        {
            if (known.TryGetValue(kind, out var last) && clock.GetElapsedTime(last.WrittenAt) < Silence)
            {
                known[kind] = last with { Unsaid = last.Unsaid + 1 };
                return;
            }
            known[kind] = (clock.GetTimestamp(), 0);
            write(last.Unsaid == 0 ? text : $"{text} (and {last.Unsaid} times since this was last written)");
        }
    }
}
