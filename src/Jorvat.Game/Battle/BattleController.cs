/*
 * Holds the state that a battle shares on this client and drives it from start to end. OnCreated
 * claims the sole Instance, resets the teams, looks up the layers and subscribes to the events;
 * OnStarted begins the training and the count of time online; OnFrame handles the keys, runs the
 * clocks and ends the battle when time is up. Vehicles enter through FillDictionaries and leave
 * through ForgetPlayerData, which keep allVehicles and the rows of gameStat in step. The static
 * registries outlive the component, so OnDestroyed has to empty them for the next battle.
 */
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Platform;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Game.Tools;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

/// <summary>Runs a battle on this client: who takes part, what they have published, the clock and the end.</summary>
public sealed partial class BattleController : Component, IRelayListener
{
    /// <summary>The stored seconds of play that earn spins of the wheel.</summary>
    const string TimeOnlineKey = "TimeOnline";

    /// <summary>Every vehicle of the battle, by player id.</summary>
    public static readonly Dictionary<int, VehicleController> allVehicles = new(10);

    /// <summary>Records that a vehicle takes in place of the one it was spawned with.</summary>
    public static readonly Dictionary<int, TankData> vehicleData = new(10);

    /// <summary>What is left of each consumable in this battle, by its id.</summary>
    public static Dictionary<int, int> battleInventory = new(3);

    public AudioClip? bonusGetSound;

    readonly Dictionary<int, PlayerStat> gameStat = new(GameData.maxPlayers);
    VehicleController? myVehicle;
    int timerOnline;

    public static BattleController? Instance => Sole<BattleController>.Instance;

    /// <summary>
    /// Null without a controller, before the own vehicle has appeared and whenever IfAlive rejects
    /// it, so callers have to check.
    /// </summary>
    public static VehicleController? MyVehicle => Instance?.myVehicle.IfAlive();

    /// <summary>-1 until the own vehicle has appeared.</summary>
    public static int MyPlayerId { get; private set; } = -1;

    public static Dictionary<int, PlayerStat>? GameStat => Instance?.gameStat;

    /// <summary>From the own vehicle's appearance until the battle ends or the connection is lost.</summary>
    public static bool PlayerInBattle { get; private set; }

    public static AudioClip? BonusGetSound => Instance?.bonusGetSound;

    /// <summary>What shells and aiming rays can hit.</summary>
    public static int HitMask { get; private set; }

    /// <summary>
    /// HitMask is put together from this once, in LookUpLayers; a later change here doesn't reach
    /// it.
    /// </summary>
    public static int CommonVehicleMask { get; set; }

    public static int TerrainLayerMask { get; private set; }

    public static int ParallelWorldLayer { get; private set; }

    public static int PlayerLayer { get; private set; }

    public static int EnemyLayer { get; private set; }

    /// <summary>
    /// Taken from GameData when the controller is created, and kept for the whole battle.
    /// </summary>
    public GameData.GameMode BattleMode { get; private set; }

    /// <summary>Whether the room holds enough players for anything to count. Any number is enough.</summary>
    public static bool CheckPlayersCount() => true;

    public static void SetMainVehicle(VehicleController vehicle)
    {
        // Needs a controller in Instance, so OnCreated must have run. A vehicle already held is
        // kept as long as MyVehicle still returns it.
        if (MyVehicle is null)
            Instance!.myVehicle = vehicle;
        MyPlayerId = vehicle.data.playerId;
        PlayerInBattle = true;
        TopPanelValues.SetNickNameAndFormat(vehicle.PlayerName);
        TopPanelValues.SetEarnedSilver(ProfileInfo.Silver);
        TopPanelValues.SetEarnedGold(ProfileInfo.Gold);
        MusicBox.Play();
    }

    public static void FillDictionaries(VehicleController vehicle, PlayerStat statistics)
    {
        var playerId = vehicle.data.playerId;
        MatchMaker.AssignToTeam(playerId, vehicle.data.teamId);
        // A second call with the same id leaves the first vehicle and its row as they are, so the
        // two dictionaries stay in step.
        if (allVehicles.TryAdd(playerId, vehicle))
            GameStat![playerId] = statistics;
    }

    /// <summary>
    /// A new registry by player id has to be emptied here as well as in OnDestroyed, or a player
    /// who left lingers in it. The battleInventory is missing here because its keys are
    /// consumables.
    /// </summary>
    public static void ForgetPlayerData(int playerId)
    {
        allVehicles.Remove(playerId);
        enemyVehicles.Remove(playerId);
        friendVehicles.Remove(playerId);
        newChecked.Remove(playerId);
        vehicleData.Remove(playerId);
        GameStat?.Remove(playerId);
    }

    protected override void OnCreated()
    {
        // A second controller claims nothing and subscribes to nothing, and OnDestroyed passes it
        // over too, so it can't clear the first one's state.
        if (Instance is not null)
            return;

        BattleMode = GameData.Mode;
        Sole<BattleController>.Instance = this;
        battleDuration = ProfileInfo.IsBattleTutorial ? float.PositiveInfinity : GameData.BattleDuration;
        LookUpLayers();
        MatchMaker.ResetTeams();
        VehicleEffect.Init();
        // The event is static, so OnDestroyed must take the handler off again; left on, it would
        // run one more time per countdown after each further battle.
        StatTable.OnStopTimer += AfterCountdown;
        Subscribe();
        if (GameData.IsGoldRushEnabled)
            GoldRush.ActivateForBattle();
        else
            GoldRush.Disactivate();
    }

    protected override void OnStarted()
    {
        if (ProfileInfo.IsBattleTutorial)
            StartTutorial();
        // A routine, since it must go on counting behind the result table, when this component is disabled.
        if (SettingsStore.Has(TimeOnlineKey))
            StartRoutine(CountTimeOnline());
    }

    protected override void OnFrame()
    {
        HandleKeys();
        RunClocks();
        // The return keeps a prolongation from being offered in the frame that ends the battle.
        if (IsTimeUp)
        {
            EndBattle(EndBattleCause.BattleEnd);
            return;
        }

        OfferProlongation();
        if (PlayerInBattle)
            CheckMyEffects();
    }

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(Instance, this))
            return;

        // These are static and would otherwise carry this battle's player into the next.
        MyPlayerId = -1;
        PlayerInBattle = false;
        foreach (
            var registry in (IDictionary[])
                [allVehicles, friendVehicles, enemyVehicles, newChecked, vehicleData, gameStat, battleInventory]
        )
            registry.Clear();
        MusicBox.Stop();
        StatTable.OnStopTimer -= AfterCountdown;
        GoldRush.Disactivate();
        // With 120 stored and 45 counted, 165 are written back. The key is never created here, so
        // without it the time is not kept.
        if (SettingsStore.Has(TimeOnlineKey))
            SettingsStore.SetFloat(TimeOnlineKey, SettingsStore.GetFloat(TimeOnlineKey) + timerOnline);
    }

    static void LookUpLayers()
    {
        // The order matters: HitMask is built from the two masks before it. Masks can be combined
        // with |, whereas the last three values are layer numbers.
        CommonVehicleMask =
            MiscTools.GetLayerMask(Layer.Key.Player, Layer.Key.Enemy, Layer.Key.Friend) | BotDispatcher.BotsCommonMask;
        TerrainLayerMask = MiscTools.GetLayerMask(Layer.Key.Terrain);
        HitMask = MiscTools.GetLayerMask(Layer.Key.Default) | TerrainLayerMask | CommonVehicleMask;
        ParallelWorldLayer = Layer.NumberOf(Layer.Key.ParallelWorld);
        PlayerLayer = Layer.NumberOf(Layer.Key.Player);
        EnemyLayer = Layer.NumberOf(Layer.Key.Enemy);
    }

    static void StartTutorial()
    {
        SceneObject.Create("Tutorials controller").Add<TutorialsController>();
        var path = $"{GameManager.CurrentResourcesFolder}/GuiTemplates/Battle/Tutorials/BattleTutorial";
        var hud = BattleGUI.Instance?.SceneObject;
        // The lessons go under the HUD's camera if it has one, otherwise under the HUD itself.
        // Without the template only the controller above is made.
        if (Resources.LoadTemplate(path)?.Instantiate(hud?.GetBelow<UiCamera>()?.SceneObject ?? hud) is not { } lessons)
            return;

        lessons.Require<BattleTutorial>().AssignCameraToAnchors();
        lessons.Name = "Battle tutorial";
    }

    static void OnTankLeftTheGame(int leaver)
    {
        // When this client itself leaves, every vehicle goes, and their rows are still needed for the result.
        if (!Multiplayer.IsReady || !allVehicles.TryGetValue(leaver, out var vehicle))
            return;

        // Forgotten before the null check, so that the entries go even when the vehicle object
        // itself is gone. The table is refreshed last and then no longer has the row.
        ForgetPlayerData(leaver);
        if (vehicle == null)
            return;

        vehicle.Explode();
        TankIndicators.RemoveIndicator(leaver);
        RefreshStatTable();
    }

    static void OnItemTaken(BonusTaken taken)
    {
        if (allVehicles.TryGetValue(taken.Taker, out var taker))
            StaticContainer.TakeBonus(taker, taken.Type, taken.Amount);
    }

    void Subscribe()
    {
        Multiplayer.Listen(this);
        this.Listen(EventId.TroubleDisconnect, OnTroubleDisconnect);
        this.Listen(EventId.TankJoinedBattle, OnTankConnected);
        this.Listen(EventId.TankLeftTheGame, OnTankLeftTheGame, priority: 2);
        this.Listen(EventId.TankKilled, (Kill kill) => OnVehicleKilled(kill.Victim, kill.Killer), priority: 1);
        this.Listen(EventId.TankRespawned, OnVehicleRespawned, priority: 1);
        this.Listen<EffectStart>(EventId.TankEffectRequest, OnVehicleEffectRequest);
        this.Listen<EffectStart>(EventId.TankEffectApply, OnVehicleEffectApplied);
        this.Listen<EffectEnd>(EventId.TankEffectCancelled, OnVehicleEffectCancelled);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen<BonusTaken>(EventId.ItemTaken, OnItemTaken, priority: 2);
        this.Listen(EventId.GoldAcquired, OnGoldAcquired);
    }

    IEnumerator CountTimeOnline()
    {
        while (true)
        {
            // The wait comes first, so that only full seconds count.
            yield return Wait.Seconds(1);
            timerOnline++;
        }
    }
}
