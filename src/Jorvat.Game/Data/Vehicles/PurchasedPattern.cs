namespace Jorvat.Game.Data;

/// <summary>A camouflage rented for one vehicle.</summary>
public class PurchasedPattern
{
    public int id;

    public PurchasedPattern() { }

    public PurchasedPattern(int id, double lifetime)
    {
        this.id = id;
        Lifetime = lifetime;
        Deathtime = GameData.CurrentTimeStamp + lifetime * TimeSpan.SecondsPerHour;
    }

    /// <summary>Length of the rent in hours.</summary>
    public double Lifetime { get; private init; }

    /// <summary>Game time stamp at which the rent ends.</summary>
    public double Deathtime { get; private init; }

    public static T FromDictionary<T>(Dictionary<string, object?>? node)
        where T : PurchasedPattern, new()
    {
        var reader = new JsonPrefs(node);
        return new T
        {
            id = reader.ValueInt("id"),
            Lifetime = reader.ValueDouble("lifetime"),
            Deathtime = reader.ValueDouble("deathTime"),
        };
    }

    public bool IsDead() => Deathtime < GameData.CurrentTimeStamp;

    /// <summary>A rent that has ended stays in the list as long as the fitted one runs.</summary>
    public bool IsRunning(int paintId) => id == paintId && !IsDead();

    public Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["id"] = id,
            ["lifetime"] = Lifetime,
            ["deathTime"] = Deathtime,
        };
}
