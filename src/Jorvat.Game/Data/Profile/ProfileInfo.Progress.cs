using Jorvat.Game.Battle;
using Jorvat.Game.Onboarding;

namespace Jorvat.Game.Data;

// Owned vehicles and tutorials.
public static partial class ProfileInfo
{
    // 14 days in seconds: no delivery is that far from now.
    const float MAX_TIME_INTERVAL = 1_209_600;
    const string WasInBattleKey = "WasInBattle";

    static readonly Tutorials[] TutorialSteps = Enum.GetValues<Tutorials>();

    public static readonly Dictionary<Tutorials, bool> accomplishedTutorials = TutorialSteps.ToDictionary(
        step => step,
        _ => false,
        new TutorialsComparer()
    );

    /// <summary>The owned vehicles by vehicle id.</summary>
    public static Dictionary<int, VehicleUpgrades> vehicleUpgrades = [];

    /// <summary>The vehicles that still earn double experience today.</summary>
    public static List<int> doubleExpVehicles = [];

    public static int CurrentVehicle { get; set; }

    public static bool IsNewbie =>
        BattlesCount < GameManager.NEWBIE_BATTLES_AMOUNT && CurrentVehicle == GameManager.NEWBIE_VEHICLE_ID;

    public static bool WasInBattle
    {
        get
        {
            if (!SettingsStore.Has(WasInBattleKey))
                WasInBattle = BattlesCount > 0;
            return SettingsStore.GetInt(WasInBattleKey) != 0;
        }
        set => SettingsStore.SetInt(WasInBattleKey, value ? 1 : 0);
    }

    /// <summary>How many tutorials are done, counted up to the first one that is not.</summary>
    public static int TutorialIndex
    {
        get
        {
            var index = 0;
            while (index < TutorialSteps.Length && accomplishedTutorials[TutorialSteps[index]])
                index++;
            return index;
        }
    }

    public static bool IsBattleTutorial => !IsBattleTutorialCompleted;
    public static bool IsBattleTutorialCompleted => accomplishedTutorials[Tutorials.battleTutorial];
    public static bool IsEnterNickTutorialCompleted => accomplishedTutorials[Tutorials.enterName];

    static long BattlesCount => BattleStatisticsManager.OverallBattleStats.GetValueOrDefault("BattlesCount");

    /// <summary>Whether a step counts as done when the profile does not mention it.</summary>
    public static bool GetTutorDefaultValue(Tutorials step) =>
        step switch
        {
            Tutorials.battleTutorial or Tutorials.enterName => Level > 1,
            Tutorials.goToBattle => Level > 2,
            Tutorials.vehicleUpgrade or Tutorials.buyCamouflage => Level > 3,
            Tutorials.buyVehicle => vehicleUpgrades.Count > 1,
            _ => false,
        };

    public static Dictionary<string, object?> UserTanksDict() =>
        vehicleUpgrades.ToDictionary(pair => $"{pair.Key}", object? (pair) => pair.Value.ToDictionary());

    /// <summary>Restarts every delivery whose ready time cannot be right.</summary>
    public static void RepairModuleReadyTimes()
    {
        if (TankModuleInfos.Instance?.inventionTime is not { Length: > 0 } minutes)
            return;
        var now = GameData.CurrentTimeStamp;
        foreach (var vehicle in vehicleUpgrades.Values)
        {
            if (!vehicle.IsAwaitingModule || Math.Abs(vehicle.moduleReadyTime - now) <= MAX_TIME_INTERVAL)
                continue;
            var installed = vehicle.GetModuleLevel(vehicle.awaitedModule);
            vehicle.moduleReadyTime = now + minutes[Math.Clamp(installed, 0, minutes.Length - 1)] * 60;
        }
    }
}
