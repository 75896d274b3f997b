// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hud.Standings;

/// <summary>The table of all players' results.</summary>
public sealed class StatTable : Component
{
    public static StatTable? Instance { get; set; }
    public static bool OnScreen { get; set; }

    public void OnExitToHangarClick() { }

    public static int MyVehicleRank { get; set; }
    public static bool IsEnoughPlayers { get; set; }
}
