using Jorvat.Server.Battles;
using Jorvat.Server.Tuning;

namespace Jorvat.Server.Players;

/// <summary>The part of a player that starts afresh each game day.</summary>
public sealed class PlayerDay
{
    public int Number { get; init; }
    public bool BonusTaken { get; set; }
    public bool InviteFuelTaken { get; set; }
    public List<DailyQuest> Quests { get; init; } = [];

    /// <summary>Vehicles that have not fought yet today.</summary>
    public HashSet<int> DoubleExperience { get; init; } = [];

    public int Spins { get; set; }

    /// <summary>Seconds since 1971.</summary>
    public long NextSpin { get; set; }

    /// <summary>The client has loaded today's offers. Until then it shows full prices, and those hold.</summary>
    public bool KnowsOffers { get; set; }

    /// <summary>Unix time.</summary>
    public long FlashSaleEnd { get; set; }

    /// <summary>Purchases on offer, by type of product.</summary>
    public Dictionary<ProductKind, int> OffersUsed { get; init; } = [];
    public Dictionary<string, int> KitsBought { get; init; } = [];
}
