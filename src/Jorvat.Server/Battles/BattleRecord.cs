using Jorvat.Server.Players;

namespace Jorvat.Server.Battles;

/// <summary>A player's battle as the server has followed it.</summary>
public sealed class BattleRecord
{
    /// <summary>Counts a player's battles, from 1.</summary>
    public required int Id { get; init; }

    /// <summary>Unix time.</summary>
    public required long Started { get; init; }
    public bool IsTutorial { get; init; }
    public bool IsTeamBattle { get; init; }
    public bool IsVip { get; init; }
    public bool IsNewbie { get; init; }
    public bool IsDoubleExperience { get; set; }
    public int VehicleId { get; set; }
    public int VehicleGroup { get; set; } = 1;

    /// <summary>Cans that the battle has cost.</summary>
    public int Price { get; set; }

    public HashSet<int> AppliedEvents { get; init; } = [];
    public BattleCounters Counters { get; set; } = new();

    /// <summary>How many of each kind of item were picked up.</summary>
    public Dictionary<string, int> Pickups { get; init; } = [];
    public int Gold { get; set; }
    public int Silver { get; set; }
    public int Experience { get; set; }
    public int Fuel { get; set; }
    public int Frags { get; set; }
    public int Assists { get; set; }
    public int Deaths { get; set; }
    public int KillsInARow { get; set; }
    public int MaxKillsInARow { get; set; }
    public int? LastKiller { get; set; }
    public bool TookRevenge { get; set; }
    public int Prolongations { get; set; }
    public int BonusesBought { get; set; }

    /// <summary>The gold-rush pot that the player carries. It is lost with the vehicle, and paid if kept to the end.</summary>
    public int CarriedPot { get; set; }

    public DailyQuest? Quest { get; set; }
    public Money? AllQuestsAward { get; set; }

    /// <summary>Null while the battle runs.</summary>
    public BattleOutcome? Outcome { get; set; }
    public bool CanBeDoubled { get; set; }

    /// <summary>The battle before, if no video has doubled it yet. The news of one may still be on its way.</summary>
    public BattleRecord? Undoubled { get; init; }

    /// <summary>The server has closed it for want of an end, which may still arrive.</summary>
    public bool IsAbandoned { get; set; }

    /// <summary>The outcome that was paid when the battle was abandoned, once its end has arrived after all.</summary>
    public BattleOutcome? Advance { get; set; }

    /// <summary>Of a battle that can be doubled, what that takes.</summary>
    public BattleRecord? Remainder() =>
        CanBeDoubled
            ? new()
            {
                Id = Id,
                Started = Started,
                IsVip = IsVip,
                VehicleGroup = VehicleGroup,
                Outcome = Outcome,
                CanBeDoubled = true,
            }
            : null;
}
