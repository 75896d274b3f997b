using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>What the HUD asks about the players of the battle. Any of them may have left.</summary>
public static class Roster
{
    public static VehicleController? VehicleOf(int playerId) =>
        BattleController.allVehicles.TryGetValue(playerId, out var vehicle) && vehicle ? vehicle : null;

    public static PlayerStat? StatOf(int playerId) => BattleController.GameStat?.GetValueOrDefault(playerId);

    public static string NameOf(int playerId) =>
        Plain(StatOf(playerId)?.playerName ?? VehicleOf(playerId)?.data.playerName);

    /// <summary>A name without the colour codes that its owner may have put into it.</summary>
    public static string Plain(string? name) => ColourCodes.Strip(name ?? "");

    public static Color ColorOf(int playerId, Color own, Color ally, Color enemy) =>
        playerId == BattleController.MyPlayerId ? own
        : GameData.IsTeamMode && TeamOf(playerId) == TeamOf(BattleController.MyPlayerId) ? ally
        : enemy;

    public static void ShowFlag(this Sprite sprite, string? country) =>
        sprite.SpriteName =
            country?.ToLowerInvariant() is { Length: 2 } code && sprite.HasSprite(code)
                ? code
                : GameData.UNKNOWN_FLAG_NAME;

    static int? TeamOf(int playerId) => VehicleOf(playerId)?.data.teamId ?? StatOf(playerId)?.teamId;
}
