/*
 * Turns silver and gold totals into play service events by comparing them with the totals logged
 * last. LogBalanceChange goes ahead at once for a signed-in user and otherwise waits for the
 * answer of Achievments. LogBalanceChangeInternal then counts both differences and keeps the
 * totals as the base for the next call.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using static Jorvat.Game.Scores.ServiceSettingsKeys;

namespace Jorvat.Game.Scores;

/// <summary>Counts the silver and gold that the player gains and spends as events of the play service.</summary>
public static class GPGSWrapper
{
    static int previousSilverAmountTotal;
    static int previousGoldAmountTotal;

    public static void LogBalanceChange(int silverTotal, int goldTotal)
    {
        if (GameData.IsGame(Game.AmazonBuild))
            return;
        if (GameServices.IsSignedIn)
        {
            LogBalanceChangeInternal(silverTotal, goldTotal);
            return;
        }
        // Without an instance or a positive answer the stored totals stay as they were, so the
        // next successful call covers the whole difference.
        Achievments.Instance?.AuthenticateIfNeeded(success =>
        {
            if (success)
                LogBalanceChangeInternal(silverTotal, goldTotal);
            else
                DT.Log(
                    "Cant LogBalanceChange silver: {0}, gold: {1} because social authentication failed!",
                    silverTotal,
                    goldTotal
                );
        });
    }

    public static void LogBalanceChangeInternal(int silverTotal, int goldTotal)
    {
        if (GameData.IsGame(Game.AmazonBuild))
            return;
        // Both counts must run before the totals are replaced, or each difference would be 0.
        // Silver going from 500 to 380 adds 120 to the spending event.
        Count(previousSilverAmountTotal, silverTotal, Field.GettingSilverEventKey, Field.SpendingSilverEventKey);
        Count(previousGoldAmountTotal, goldTotal, Field.GettingGoldEventKey, Field.SpendingGoldEventKey);
        (previousSilverAmountTotal, previousGoldAmountTotal) = (silverTotal, goldTotal);
    }

    /// <summary>A previous total of 0 stands for one that is not known yet.</summary>
    static void Count(long previous, long total, Field gained, Field spent)
    {
        // Missing settings or a missing service entry skip the event, yet the caller still moves
        // its totals on.
        if (previous != 0 && total != previous && ServiceSettings.Services?[Service.GooglePlayGames] is { } events)
            GameServices.Active.IncrementEvent(
                events[total > previous ? gained : spent],
                (uint)Math.Abs(total - previous)
            );
    }
}
