using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Playtest;

// The way into a battle.
public static partial class Steps
{
    /// <summary>Does what the hangar does when a map is pressed.</summary>
    public static void LoadBattle(GameManager.MapId map, GameData.GameMode mode)
    {
        var id = ProfileInfo.CurrentVehicle;
        var info = new VehicleInfo { id = id, vehicleGroup = 1 };
        GameData.Mode = mode;
        ProfileInfo.FuelRequired = 1;
        BattleStatisticsManager.ResetBattleStats();
        GameManager.SetMainVehicle(
            new(info, ProfileInfo.vehicleUpgrades[id]),
            BakedModels.VehicleNames.First(name => BakedModels.IdOf(name) == id)
        );
        Loading.loadScene(map.ToString());
    }
}
