/*
 * Builds the keys that keep rooms apart in storage, so changing a format cuts a room off from
 * messages stored under the old key.
 */
namespace Jorvat.Server.Chat;

/// <summary>The names under which the rooms' messages are stored.</summary>
static class RoomKeys
{
    public const string Everyone = "public";

    public static string Region(string region) => $"public region {region}";

    public static string City(string region, string city) => $"public city {region}/{city}";

    public static string Clan(int clan) => $"clan {clan}";

    /// <summary>
    /// Sorting the ids gives both players one room: 9 with 4 and 4 with 9 are both "pair 4 9".
    /// </summary>
    public static string Pair(int player, int other) => $"pair {Math.Min(player, other)} {Math.Max(player, other)}";
}
