// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Battle.Session;

/// <summary>The session of a battle scene: connection, room, team and first spawn.</summary>
public sealed class GameManager : Component
{
    public const float CRIT_DAMAGE_RATIO = 1.31f;
    public const float NORM_DAMAGE_RATIO = 0.71f;
    public const int NEWBIE_BATTLES_AMOUNT = 5;
    public const int NEWBIE_VEHICLE_ID = 1;

    public enum MapId
    {
        LoadingScene = 0,
        Hangar_Jorvat_Standart = 21,
        Hangar_Jorvat_Premium = 22,
        Hangar_Jorvat_Standart_ny = 23,
        Hangar_Jorvat_Premium_ny = 24,
        scnb_Jorvat_1 = 701,
        scnb_Jorvat_2,
        scnb_Jorvat_3,
        scnb_Jorvat_4,
        scnb_Jorvat_5,
        scnb_Jorvat_6,
        scnb_Jorvat_7,
        scnb_Jorvat_8,
        scnb_Jorvat_9,
        scnb_Jorvat_10,
        random_map = 1000,
    }

    public static string CurrentResourcesFolder => GameData.CurInterface.ToString();
    public static int MatchedTeam { get; set; }

    public const float NEWBIE_DAMAGE_RATIO = 0.5f;
    public const float RANDOM_DAMAGE_RATIO_LOWER_BOUND = 0.9f;
    public const float RANDOM_DAMAGE_RATIO_UPPER_BOUND = 1.1f;
}
