namespace Jorvat.Game.Scores;

/// <summary>Takes reports for the platform's game services and drops them, as nobody is signed in.</summary>
public static class GPGSWrapper
{
    public static void LogBalanceChange(int silverTotal, int goldTotal) { }
}
