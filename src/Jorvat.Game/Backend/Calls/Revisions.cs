namespace Jorvat.Game.Backend;

/// <summary>Numbers by which the backend marks how new an answer is: its clock in milliseconds, or a little more.</summary>
public static class Revisions
{
    /// <summary>No call waits longer for its answer.</summary>
    const long LongestDelay = 60 * 1000;

    /// <summary>
    /// Whether an answer was overtaken by a newer one. A number far below comes from a backend that was started again
    /// after its clock had been put back.
    /// </summary>
    public static bool IsOvertaken(long revision, long newest) => newest - revision is > 0 and < LongestDelay;
}
