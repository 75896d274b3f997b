using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Economy;

/// <summary>What a player may spend at the cash desk. It grows each game day, until it buys the dearest product.</summary>
static class PlayMoney
{
    /// <summary>None when the host sets no limit.</summary>
    public static decimal? Left(PlayerState player, StoreRules store, Moment now)
    {
        if (store.PlayMoneyPerDay is not { } perDay)
            return null;
        var most = store.Products.Select(product => product.CostForPlayer).Append(perDay).Max();
        var saved = player.PlayMoney + perDay * Math.Max(now.Day - player.PlayMoneyDay, 0);
        return Math.Max(player.PlayMoney, Math.Min(saved, most));
    }

    /// <summary>All that a player has been given since he joined, whatever he has spent. None without a limit.</summary>
    public static decimal? GivenSoFar(PlayerState player, StoreRules store, Moment now) =>
        store.FirstPlayMoney + store.PlayMoneyPerDay * (now.Day - player.Joined / Moment.SecondsPerDay + 1);

    public static void Check(PlayerState player, StoreRules store, StoreProduct product, Moment now) =>
        Refusal.Unless(
            (Left(player, store, now) ?? product.CostForPlayer) >= product.CostForPlayer,
            ErrorCode.NotEnoughMoney
        );

    public static void Spend(PlayerState player, StoreRules store, StoreProduct product, Moment now)
    {
        Check(player, store, product, now);
        if (Left(player, store, now) is not { } left)
            return;
        player.PlayMoney = left - product.CostForPlayer;
        player.PlayMoneyDay = now.Day;
    }
}
