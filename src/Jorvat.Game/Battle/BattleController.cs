// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle;

/// <summary>The vehicles and the clock of the running battle.</summary>
public sealed class BattleController : Component
{
    public static VehicleController? MyVehicle { get; set; }
    public static int MyPlayerId { get; set; } = -1;
    public static float TimeInBattleEngine { get; set; }
    public static float TimeInBattleRelay { get; set; }

    public enum EndBattleCause
    {
        Inactivity = 2,
    }

    public static readonly Dictionary<int, VehicleController> allVehicles = [];
    public static readonly Dictionary<int, VehicleController> newChecked = [];
    public static readonly Dictionary<int, TankData> vehicleData = [];
    public static readonly Dictionary<int, int> battleInventory = [];

    public static BattleController? Instance { get; set; }
    public static float TimeRemaining { get; set; }
    public static int HitMask =>
        Layers.Mask("Default", "Terrain", "Player", "Enemy", "Friend") | BotDispatcher.BotsCommonMask;

    public static void FillDictionaries(VehicleController vehicle, PlayerStat row) =>
        allVehicles.TryAdd(row.playerId, vehicle);

    public static void EndBattle(EndBattleCause cause) => Multiplayer.Disconnect();

    public static void ProlongGameForFree(float addTime) => TimeRemaining += addTime;

    public void OnPlayerPropertiesChanged(int playerId, PropertyTable changed) { }
}
