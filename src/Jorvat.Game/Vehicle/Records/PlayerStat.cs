/*
 * Holds a vehicle's identity, copied from the constructor's parameters, next to counters that
 * start at zero and can be changed by whoever holds the row.
 */
namespace Jorvat.Game.Vehicle;

/// <summary>One vehicle's row in the battle's table of results.</summary>
public sealed class PlayerStat(
    int playerId,
    int teamId,
    int playerLevel,
    string playerName,
    string countryCode,
    bool vip,
    int profileId,
    string? clanName,
    bool isBot
)
{
    public int playerId = playerId;
    public int teamId = teamId;
    public int playerLevel = playerLevel;
    public string playerName = playerName;

    /// <summary>Empty when the player hides his flag.</summary>
    public string countryCode = countryCode;
    public bool vip = vip;
    public int profileId = profileId;
    public string? clanName = clanName;
    public bool isBot = isBot;
    public int deaths;
    public int kills;
    public int score;
    public float inactivityTime;

    /// <summary>
    /// Passes empty strings for the name and the country, so that clanName alone starts as null.
    /// </summary>
    public PlayerStat()
        : this(0, 0, 0, "", "", false, 0, null, false) { }
}
