/*
 * Keeps the lists of a battle's bots in step with the events of vehicles joining and leaving, and
 * on the master starts the routines that fill the room and revive bots. OnCreated publishes the
 * instance and collects the vehicles, then OnStarted subscribes the handlers. allBots and teamBots
 * are filled on every client as vehicles join, while botDict holds the AIs handed to
 * RegisterBotAI; UnregisterBot clears a bot from all three.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Bots;

/// <summary>Knows the bots of a battle. On the master's client it also fills the room with them and revives them.</summary>
public sealed partial class BotDispatcher : Component, IRelayListener
{
    /// <summary>
    /// The lowest bot id. IsBotId knows a bot by this limit alone, so players' ids have to stay
    /// below it.
    /// </summary>
    public const int DEFAULT_BOT_ID = 900;

    const int BotLayerCount = 9;

    /// <summary>Metres from the nearest ground that can be driven on.</summary>
    const float AstrayDistance = 15;

    /// <summary>The weights by which a new bot's behaviour is drawn. The matchmaker sets them for each room.</summary>
    public static Dictionary<BotBehaviours, int> botTypePriorities = [];

    readonly Dictionary<int, BotAI> botDict = [];
    readonly Dictionary<int, VehicleController> allBots = [];
    /// <summary>
    /// Indexed by teamId. Lookups go through ElementAtOrDefault, so a team other than 0 or 1 is
    /// passed over.
    /// </summary>
    readonly List<VehicleController>[] teamBots =
    [
        [],
        [],
    ];

    /// <summary>The number travels with a new bot to the other clients.</summary>
    public enum BotBehaviours
    {
        /// <summary>
        /// CreateBot sends these as plain integers, so inserting a value in the middle would shift
        /// the numbers that clients exchange.
        /// </summary>
        Target,
        Fighter,
        Agressor,
        Tutorial,
    }

    public static BotDispatcher? Instance => Sole<BotDispatcher>.Instance;

    /// <summary>
    /// The appended 899 makes the first id 900 when there are only players. With bots 900 and 902
    /// the next is 903: gaps stay open, but the highest id is given out again once its owner has
    /// left.
    /// </summary>
    public static int NextBotId => BattleController.allVehicles.Keys.Append(DEFAULT_BOT_ID - 1).Max() + 1;
    /// <summary>
    /// Nine adjacent bits, 511 shifted to the first bot layer; if that were layer 10, bits 10 to 18
    /// would be set. The result is kept after the first call, with 0 meaning not yet computed.
    /// </summary>
    public static int BotsCommonMask => field != 0 ? field : field = ((1 << BotLayerCount) - 1) << FirstBotLayer;

    static int FirstBotLayer => Layers.Number("Bot1");

    public static bool IsBotId(int playerId) => playerId >= DEFAULT_BOT_ID;

    /// <summary>False on a client that has never been the master.</summary>
    public static bool IsPlayerBot(int playerId) => Instance?.botDict.ContainsKey(playerId) == true;

    /// <summary>Every bot has a layer to itself. Gives 0 when none is left.</summary>
    public static int GetNewBotLayer()
    {
        var taken = BattleController.allVehicles.Values.Select(vehicle => vehicle.OwnLayer);
        var free = Enumerable.Range(FirstBotLayer, BotLayerCount).Except(taken).FirstOrDefault();
        if (free == 0)
            DT.LogError("Cannot get new bot layer (all layers are busy)");
        return free;
    }

    /// <summary>
    /// Bots on layer 0 are left out, since 1 &lt;&lt; 0 would add that layer to the mask. Bots on
    /// layers 10 and 12 give 1024 + 4096 = 5120, and an unknown team gives 0.
    /// </summary>
    public static int GetBotsLayerMaskForTeam(int teamId) =>
        (Instance?.teamBots.ElementAtOrDefault(teamId) ?? [])
            .Where(bot => bot.OwnLayer != 0)
            .Aggregate(0, (mask, bot) => mask | 1 << bot.OwnLayer);

    public static void BotUnsubscribes(BotAI? botAI) => botAI?.Subscriptions.Clear();

    public static void RegisterBotAI(BotAI? ai)
    {
        if (ai is null || Instance is null)
            return;
        // A bot whose mastery has gone and come back has a new AI, which takes the place of its old one.
        var playerId = ai.VehicleData.playerId;
        if (Instance.botDict.TryGetValue(playerId, out var known) && known == known.ThisVehicle.BotAI)
            DT.LogError($"The bot {playerId} is already registered");
        else
            Instance.botDict[playerId] = ai;
    }

    /// <summary>
    /// If the player who was given a bot's place leaves before his vehicle appears, no join event
    /// will end the delay, and CheckIfBotsRequired would go on waiting.
    /// </summary>
    void IRelayListener.OnPlayerLeftRoom(RelayPlayer player) => botGenerationDelayed = false;

    protected override void OnCreated()
    {
        Sole<BotDispatcher>.Instance = this;
        CollectVehicleInfos();
    }

    protected override void OnStarted()
    {
        Multiplayer.Listen(this);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.AfterLocalizationLoad, AfterLocalizationLoaded);
        this.Listen(EventId.TankKilled, (Kill kill) => OnBotKilled(kill.Victim));
        this.Listen(EventId.TankJoinedBattle, OnNewVehConnected, priority: 4);
        this.Listen(EventId.TankLeftTheGame, OnVehLeftTheGame);
        this.Listen(EventId.RoomBusyListTrimmed, OnRoomBusyListTrimmed);
        this.Listen(EventId.NowImMaster, OnIamMaster);
        this.Listen(EventId.NewPlayerConnected, OnNewPlayerConnected);
    }

    protected override void OnDestroyed()
    {
        foreach (var ai in botDict.Values)
            BotUnsubscribes(ai);
    }

    void OnMainTankAppeared()
    {
        DT.Log($"my team = {BattleController.MyVehicle?.data.teamId}");
        // Without the localization there are no dummy names yet, so the filling is left to the
        // AfterLocalizationLoad event.
        if (!Multiplayer.IsMaster || !Localizer.Loaded)
            return;
        AfterLocalizationLoaded();
        if (GameData.IsTeamMode)
            StartRoutine(FindTeamsEpicenters());
    }

    void AfterLocalizationLoaded()
    {
        tutorialBotNames = BotNames.GetDummyNames();
        // Needs no test for mastery here: both routines it starts end by themselves when
        // MayAddBots is false.
        StartFillingTheRoom();
    }

    void OnRoomBusyListTrimmed() => StartRoutine(CheckIfBotsRequired(waitBeforeBotCreating: false));

    void OnIamMaster(bool createdRoom)
    {
        // Whoever created the room starts the filling from OnMainTankAppeared; doing it here too
        // would leave two BotEnterRoutine loops running.
        if (createdRoom)
            return;
        StartFillingTheRoom();
        StartRoutine(RespawnAllCauseMaster());
    }

    void OnNewVehConnected(int playerId)
    {
        if (!BattleController.allVehicles.TryGetValue(playerId, out var vehicle))
            return;
        if (vehicle.IsBot)
        {
            // Done before the test for mastery, so that a client which becomes master later
            // already knows the bots it has to revive.
            teamBots.ElementAtOrDefault(vehicle.data.teamId)?.Add(vehicle);
            allBots[playerId] = vehicle;
        }
        if (!Multiplayer.IsMaster)
            return;
        botGenerationDelayed = false;
        if (!vehicle.IsMine)
            StartRoutine(CheckIfBotsRequired(waitBeforeBotCreating: true));
    }

    void OnVehLeftTheGame(int playerId)
    {
        if (allBots.TryGetValue(playerId, out var bot))
            UnregisterBot(bot);
        if (!Multiplayer.IsMaster)
            return;
        // Must follow UnregisterBot and precede the check, which works out the shortage from the
        // room's BotCount and not from botDict.
        RefreshBotCounter();
        StartRoutine(CheckIfBotsRequired(waitBeforeBotCreating: true));
    }

    void OnNewPlayerConnected()
    {
        var isFull = BattleController.allVehicles.Count == GameData.maxPlayers;
        if (!Multiplayer.IsMaster || GameData.Mode != GameData.GameMode.Deathmatch || !isFull || botDict.Count == 0)
            return;
        RemoveUnnecessaryBots(1);
        // Set after the removal, which itself asks for no delay. It keeps the freed place from
        // going to a new bot until a vehicle joins or a player leaves.
        botGenerationDelayed = true;
    }

    void OnBotKilled(int victimId)
    {
        // A killed player has no entry in botDict, so only bots with a registered AI are revived.
        if (ProfileInfo.TutorialIndex != 0 && botDict.TryGetValue(victimId, out var victim))
            StartRoutine(RespawnBot(victim.ThisVehicle));
    }

    void UnregisterBot(VehicleController bot)
    {
        var playerId = bot.data.playerId;
        botDict.Remove(playerId);
        allBots.Remove(playerId);
        teamBots.ElementAtOrDefault(bot.data.teamId)?.Remove(bot);
        // Ids are given out again, so one left behind here would be held against the next bot that
        // gets it.
        foreach (var ai in botDict.Values)
            ai.CurrentBehaviour.BroAttackers.Remove(playerId);
    }

    static IEnumerator RespawnBot(VehicleController bot)
    {
        yield return Wait.Seconds(GameData.respawnTime);
        Revive(bot);
    }

    IEnumerator RespawnAllCauseMaster()
    {
        yield return Wait.NextFrame;
        foreach (var bot in allBots.Values.Where(IsAstray).ToArray())
            bot.MakeRespawn(forced: true, restoreLife: false, firstTime: false);
        // The array is a snapshot: the loop yields between bots, and a bot joining or leaving
        // meanwhile would break an enumeration of allBots itself.
        foreach (var bot in allBots.Values.Where(bot => !bot.IsAvailable).ToArray())
        {
            Revive(bot);
            yield return Wait.PhysicsStep;
        }
    }

    /// <summary>The old master left before a newcomer's copy had come over from its birthplace: it would fall for ever.</summary>
    static bool IsAstray(VehicleController bot) =>
        bot is { IsMine: true, IsAvailable: true }
        && !Navigator.TryFindNearest(bot.SceneObject.Position, AstrayDistance, areaMask: ~0, out _);

    static void Revive(VehicleController bot)
    {
        // Tested only now because the callers wait first: by this time the vehicle may be
        // destroyed, owned by another client or already back in the battle.
        if (bot && bot.IsMine && !bot.IsAvailable)
            bot.MakeRespawn(forced: false, restoreLife: true, firstTime: false);
    }
}
