/*
 * Links a scene to the relay and holds the vehicle chosen for the next battle. OnCreated registers
 * the listeners, then OnStarted connects, but only in a battle scene; the loading scene just
 * listens to the relay, and the hangar also takes game events. From there the flow is driven by
 * events: a room list leads to a join, and the joined room starts OwnFirstSpawn. The static
 * vehicle fields carry the choice from one scene to the next.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;
using Jorvat.Game.Squads;
using Jorvat.Relay.Client;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Battle;

/// <summary>A scene's link to the relay. In a battle scene it finds a room and brings the own vehicle into it.</summary>
public sealed partial class GameManager : Component, IRelayListener
{
    public const string LOADING_SCENE_NAME = Loading.SceneName;

    public const int BONUS_START_PRICE = 1;
    public const float BONUS_PRICE_INCREASE_RATIO = 2;
    public const int PROLONG_START_PRICE = 4;
    public const float PROLONG_PRICE_INCREASE_RATIO = 2;

    public const float CRIT_DAMAGE_RATIO = 1.31f;
    public const float NORM_DAMAGE_RATIO = 0.71f;
    public const float RANDOM_DAMAGE_RATIO_LOWER_BOUND = 0.9f;
    public const float RANDOM_DAMAGE_RATIO_UPPER_BOUND = 1.1f;

    public const float NEWBIE_DAMAGE_RATIO = 0.5f;
    public const int NEWBIE_BATTLES_AMOUNT = 5;
    public const int NEWBIE_VEHICLE_ID = 1;

    /// <summary>The scenes, by their names.</summary>
    public enum MapId
    {
        LoadingScene = 0,
        Hangar_Jorvat_Standart = 21,
        Hangar_Jorvat_Premium = 22,
        Hangar_Jorvat_Standart_ny = 23,
        Hangar_Jorvat_Premium_ny = 24,
        /// <summary>
        /// The maps below count up from here, so scnb_Jorvat_10 is 710. Inserting one in between
        /// would shift the numbers that matchmaking receives.
        /// </summary>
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

    // The vehicle that the hangar has handed over for the next battle.
    static string vehicleTemplateName = "";
    /// <summary>
    /// Picks the matchmaking group and serves as the room level when a listed room gives none.
    /// </summary>
    static int vehicleGroup;
    static VehicleUpgrades? vehicleUpgrades;
    static Dictionary<VehicleParameter, float> mainVehicleParameters = [];

    /// <summary>Sprites whose pictures are sent to the graphics card anew when the scene opens.</summary>
    public Sprite[] spritesForReloadTexture = [];

    MapId mapId;

    /// <summary>
    /// The loading scene does not register itself, so static readers need a fallback for null.
    /// </summary>
    public static GameManager? Instance => Sole<GameManager>.Instance;

    public static string CurrentResourcesFolder => GameData.CurInterface.ToString();

    /// <summary>
    /// Enum.Parse throws for a scene whose name is not a member of MapId, so each scene that asks
    /// for this needs an entry spelled exactly alike.
    /// </summary>
    public static MapId CurrentMap => Enum.Parse<MapId>(Stage.SceneName);

    static bool IsLoadingScene => Stage.SceneName == LOADING_SCENE_NAME;

    /// <summary>
    /// The hangar object's name becomes the last part of the spawn path in SpawnOwnVehicle, so it
    /// must match the battle template. HangarVehicle must exist.
    /// </summary>
    public static void SetMainVehicle(UserVehicle vehicle) =>
        SetMainVehicle(vehicle, vehicle.HangarVehicle!.SceneObject.Name);

    public static void SetMainVehicle(UserVehicle vehicle, string templateName)
    {
        vehicleUpgrades = vehicle.Upgrades;
        vehicleTemplateName = templateName;
        vehicleGroup = vehicle.Info.vehicleGroup;
        mainVehicleParameters = vehicle.GetRealParameters(false, false, false);
    }

    public static void ReturnToHangar() => Loading.gotoLoadingScene();

    public async Task ReloadTextures()
    {
        if (spritesForReloadTexture.Length == 0)
            DT.Log("No sprites specified in GameData for reloading textures. Operation cancelled.");
        // The pause after each sprite spreads the uploads: ten sprites take about 30 frames. One
        // with neither a texture nor an atlas is passed over.
        foreach (var sprite in spritesForReloadTexture)
        {
            (sprite.Texture ?? sprite.Atlas?.Texture)?.MarkChanged();
            await Frames.Delay(3);
        }
    }

    protected override void OnCreated()
    {
        ReloadTextures().Forget();
        // Even the loading scene listens, or the room list would miss what changes on the way to the battle.
        Multiplayer.Listen(this);
        if (IsLoadingScene)
            return;

        Sole<GameManager>.Instance = this;
        this.Listen<TeamRequest>(EventId.FirstRequestToMaster, OnFirstRequestToMaster);
        this.Listen(EventId.NowImMaster, OnImMaster, priority: 2);
        this.Listen(EventId.RelayRoomListReceived, OnRoomListReceived);
        this.Listen(
            EventId.ProfileMoneyChange,
            (Balance balance) => GPGSWrapper.LogBalanceChange(balance.Silver, balance.Gold)
        );
        // This is the master's answer, and writing the field ends the polling in RequestTeam.
        this.Listen(EventId.TakeYourTeamId, (int team) => matchedTeam = team);
        this.Listen(EventId.TankLeftTheGame, RecalcCountryMembers);
        this.Listen(EventId.TankJoinedBattle, RecalcCountryMembers);
        this.Listen(EventId.RelayJoinedRoom, OnRelayJoinedRoom);
    }

    protected override void OnStarted()
    {
        if (IsLoadingScene)
            return;

        // Needed before ConnectToRelay, which can announce a known room list at once and so start
        // a search for this map.
        mapId = CurrentMap;
        if (GameData.IsHangarScene)
            return;

        Manager.BattleServer.PrepareToBattle();
        ConnectToRelay();
        // A time limit for the squad: if no own vehicle has appeared after 20 seconds, or after a
        // longer configured wait, the player is told and the battle is abandoned.
        if (SquadFacade.InSquad)
            StartRoutine(ExiteIfNotAllSquadInRoom());
    }
}
