/*
 * Holds one row of the server's matchmaking rules, built by FromDictionary from a loosely typed
 * node. MatchMaker picks a row by the number of battles fought and draws a room level with the
 * five chances as weights. The distance between player and room then selects the bot weights that
 * go to the bot dispatcher.
 */
using Jorvat.Game.Bots;

namespace Jorvat.Game.Battle;

/// <summary>How likely rooms of each level are, and which bots they hold, for players with few enough battles.</summary>
public sealed class MatchmakerRule
{
    /// <summary>The server's names for the distances between a room's level and the player's group.</summary>
    static readonly Dictionary<int, string> botChanceKey = new()
    {
        [MatchMaker.BEFORE_PREVIOUS_GROUP_DELTA] = "BeforeLastRoomChance",
        [MatchMaker.PREVIOUS_GROUP_DELTA] = "LastRoomChance",
        [MatchMaker.CURRENT_GROUP_DELTA] = "NormalRoomChance",
        [MatchMaker.NEXT_GROUP_DELTA] = "NextRoomChance",
        [MatchMaker.AFTER_NEXT_GROUP_DELTA] = "AfterNextRoomChance",
    };

    /// <summary>
    /// Exclusive, and the first rule above the player's battles is taken, so the list must ascend.
    /// With limits 10 and 50, a player with 10 battles gets the second rule, and so does one with
    /// 70, because the last rule serves when none is above.
    /// </summary>
    public int battlesLimit;
    public int beforeLastChance;
    public int lastChance;
    public int normalChance;
    public int nextChance;
    public int afterNextChance;
    /// <summary>
    /// FromDictionary fills in all distances from -2 to 2. MatchMaker relies on that when it
    /// indexes the first rule by -2 without a check.
    /// </summary>
    public required Dictionary<int, Dictionary<BotDispatcher.BotBehaviours, int>> botTypeChances;

    public static MatchmakerRule FromDictionary(Dictionary<string, object?> node)
    {
        // Tutorial bots get no entry, so the server's rules cannot give them a weight.
        var behaviours = Enum.GetValues<BotDispatcher.BotBehaviours>().Except([BotDispatcher.BotBehaviours.Tutorial]);
        return new()
        {
            battlesLimit = Read("battlesLimit"),
            beforeLastChance = Read("beforeLastRoomChance"),
            lastChance = Read("lastRoomChance"),
            normalChance = Read("normalRoomChance"),
            nextChance = Read("nextRoomChance"),
            afterNextChance = Read("afterNextRoomChance"),
            botTypeChances = botChanceKey.ToDictionary(
                delta => delta.Key,
                delta =>
                    behaviours.ToDictionary(
                        kind => kind,
                        kind => Read($"{kind.ToString().ToLowerInvariant()}Bot{delta.Value}")
                    )
            ),
        };

        // A key that the server leaves out reads as 0.
        int Read(string key) => node.ExtractOrDefault(key, 0);
    }

    public override string ToString() =>
        $"battlesLimit={battlesLimit}, beforeLast={beforeLastChance}, last={lastChance}, normal={normalChance}, next={nextChance}, afterNext={afterNextChance}";
}
