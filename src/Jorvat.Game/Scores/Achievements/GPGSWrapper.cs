// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Scores.Achievements;

/// <summary>Reports to the platform's game services, to which nobody is signed in.</summary>
public static class GPGSWrapper
{
    public static void LogBalanceChange(int silverTotal, int goldTotal) { }
}
