// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle;

/// <summary>The vehicles and the clock of the running battle.</summary>
public sealed class BattleController : Component
{
    public static VehicleController? MyVehicle { get; set; }
    public static int MyPlayerId { get; set; } = -1;
    public static float TimeInBattleEngine { get; set; }
    public static float TimeInBattleRelay { get; set; }
}
