using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Squads;

/// <summary>The player's squad, as the rest of the game sees it. Squads cannot be formed, so the player is always alone.</summary>
public static class SquadFacade
{
    public static bool IsAllPlayersReady => true;

    public static bool ReadyToCreate() => false;

    public static void CreateSquad() { }

    public static void PlayerNotEnoughFuel(int id) { }

    public static void StartBattle(object[] data)
    {
        if (!Multiplayer.IsOffline)
            Multiplayer.Disconnect();
    }

    public static bool InSquad => false;
    public static bool IsCaptain => false;
    public static IReadOnlyList<RelayPlayerModel> Players => [];
    public static RelayPlayerModel? MyPlayer => null;
    public static RelayPlayerModel? Captain => null;
    public static RelaySquadController? SquadController => null;

    public static bool ContainsPlayer(int id) => Players.Any(member => member.ID == id);

    public static int GetMaxBattlesCountInSquad() => 0;

    public static int GetMaxGroupLevelInSquad() => 0;

    public static List<object?> Platoons { get; private set; } = [];
    public static List<object?> Invites { get; private set; } = [];

    public static void HandleProfileInfoChanges(List<object?> platoons, List<object?>? invites) =>
        (Platoons, Invites) = (platoons, invites ?? Invites);

    /// <summary>The squad section of the server options; all zero, which means disabled, without one.</summary>
    public readonly struct SquadParameters(Dictionary<string, object?> options)
    {
        public readonly bool isEnabled = options.ExtractOrDefault("isEnabled", false);
        public readonly bool isOnlyFriends = options.ExtractOrDefault("isOnlyFriends", false);
        public readonly long lifeTime = options.ExtractOrDefault("lifetime", 0L);
        public readonly int maxPlayers = options.ExtractOrDefault("maxPlayers", 0);
        public readonly int playerLevel = options.ExtractOrDefault("playerLvl", 0);
        public readonly ProfileInfo.Price? price = new JsonPrefs(options).ValuePrice("price");
        public readonly int roomLevel = options.ExtractOrDefault("roomLevel", 0);
        public readonly long waitingTime = options.ExtractOrDefault("waitingTime", 0L);
    }
}
