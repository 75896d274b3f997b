/*
 * Reads the squad options once, at construction, each key paired with the value that stands in for
 * it when absent.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Squads;

public static partial class SquadFacade
{
    /// <summary>The squad section of the server options; all zero, which means disabled, without one.</summary>
    public readonly struct SquadParameters(Dictionary<string, object?> options)
    {
        /// <summary>
        /// While false, HandleProfileInfoChanges ignores the backend's squads and invitations, and
        /// a captain leaves his squad, which dissolves it.
        /// </summary>
        public readonly bool isEnabled = options.ExtractOrDefault("isEnabled", false);
        public readonly bool isOnlyFriends = options.ExtractOrDefault("isOnlyFriends", false);
        /// <summary>
        /// The keys lifetime and playerLvl are spelled differently from their fields.
        /// </summary>
        public readonly long lifeTime = options.ExtractOrDefault("lifetime", 0L);
        public readonly int maxPlayers = options.ExtractOrDefault("maxPlayers", 0);
        public readonly int playerLevel = options.ExtractOrDefault("playerLvl", 0);
        public readonly ProfileInfo.Price? price = new JsonPrefs(options).ValuePrice("price");
        public readonly int roomLevel = options.ExtractOrDefault("roomLevel", 0);
        public readonly long waitingTime = options.ExtractOrDefault("waitingTime", 0L);
    }
}
