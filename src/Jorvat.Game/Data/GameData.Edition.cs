using Jorvat.Game.Battle;

namespace Jorvat.Game.Data;

// The edition this program is, and the selected battle mode.
public sealed partial class GameData
{
    public const int EXTRA_FUEL_VEHICLE_ID = 6;
    public const int STANDART_FUEL_CAN_AMOUNT = 10;
    public const int EXTRA_FUEL_CAN_AMOUNT = 2;
    public const int MAX_GAME_FUEL_AMOUNT = STANDART_FUEL_CAN_AMOUNT + EXTRA_FUEL_CAN_AMOUNT;
    public const int TUTORIAL_VEHICLE_ID = 9;
    public const string UNKNOWN_FLAG_NAME = "xx";
    public const string CONSUMABLES_SPRITE_FRAMED_VERSION_SUFFIX = "_square";
    public const string NEW_YEAR_SUFFIX = "_ny";

    public enum GameMode
    {
        Unknown,
        Deathmatch,
        Team,
    }

    static GameMode gameMode;

    public static Game CurrentGame => Game.Jorvat;
    public static Interface CurInterface => Interface.Jorvat;
    public static int CurrentTutorialVehicleId => TUTORIAL_VEHICLE_ID;
    public static string InterfaceShortName => GetInterfaceShortName(CurInterface);

    /// <summary>The status itself may outlast its time by a second.</summary>
    public static bool IsVipHallDue =>
        ProfileInfo.IsPlayerVip && ProfileInfo.VipExpirationDate > CorrectedCurrentTimeStamp;
    public static string HangarSceneName => GetHangarSceneName(IsVipHallDue);

    /// <summary>The store id of each edition's app.</summary>
    public static IReadOnlyDictionary<Game, string> androidBundleIds => ClientSettings.Current.ApplicationIds;

    public static GameMode DefaultGameMode => GameMode.Deathmatch;
    public static bool IsTeamMode => IsMode(GameMode.Team);
    public static string GameModeLocalizationKey => $"lbl{Mode}Mode";

    /// <summary>
    /// The running battle's mode, whatever a profile says that arrives meanwhile. Else the selected one: always one that the
    /// server allows, and deathmatch until the battle tutorial is done.
    /// </summary>
    public static GameMode Mode
    {
        get =>
            BattleController.Instance?.BattleMode
            ?? (ProfileInfo.IsBattleTutorialCompleted ? gameMode : GameMode.Deathmatch);
        set
        {
            var allowed = gameModes.Contains(value) ? value : gameModes.FirstOrDefault(DefaultGameMode);
            if (allowed == gameMode)
                return;
            gameMode = allowed;
            Dispatcher.Send(EventId.GameModeChanged, new EventInfo_SimpleEvent());
        }
    }

    public static bool IsMode(GameMode mode) => Mode == mode;

    public static bool IsGame(Game mask) => (mask & CurrentGame) != 0;

    public static Game ClearGameFlags(Game game) => game & ~(Game.AmazonBuild | Game.CNBuild);

    public static string GetInterfaceShortName(Interface skin) =>
        skin == Interface.Jorvat ? "Jorvat" : string.Concat(skin.ToString().Where(char.IsUpper));

    public static string GetHangarSceneName(bool isVip) =>
        $"Hangar_{CurInterface}_{(isVip ? "Premium" : "Standart")}{(isNewYear ? NEW_YEAR_SUFFIX : "")}";
}
