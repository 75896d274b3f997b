namespace Jorvat.Server.Battles;

/// <summary>One report from a battle. Its path tells which of the other members are set.</summary>
sealed record BattleEvent(string Path, int EventId)
{
    public const string End = "/battle/end";

    public BattleCounters? Stats { get; init; }
    public int VictimId { get; init; }
    public int KillerId { get; init; }
    public int Experience { get; init; }
    public int AllHealth { get; init; }
    public int GivenAssistDamage { get; init; }
    public int ConsumableId { get; init; }
    public string Item { get; init; } = "";
    public int Amount { get; init; }
    public int Place { get; init; }
    public int IsProperBattleEnd { get; init; }
    public bool IsEnoughPlayers { get; init; }

    /// <summary>Seconds that the own vehicle has been on the map. Null where the client was not there to tell.</summary>
    public int? TimeInBattle { get; init; }
    public float MyTeamScore { get; init; }
    public float EnemyTeamScore { get; init; }
}
