/*
 * Brings a spawned vehicle into the battle and takes it out again when it is destroyed. OnSpawned
 * first finds the vehicle's record and decides whether it may stay; one that is turned away is
 * deactivated, and its HasJoined stays false. The others get their controllers, handlers and
 * results row, then follow either BecomeMain or AppearAmongOthers, and are announced at the end.
 * OnDestroyed reverses the registrations, saves the distance driven by the player's own vehicle
 * and announces the departure.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Platform;
using Jorvat.Game.Presentation;
using Jorvat.Game.Signals;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>
    /// OnDestroyed stores the distance under this key and FitOut picks it up, so it carries over to
    /// a vehicle spawned later.
    /// </summary>
    const string OdometerKey = "MyOdometer";

    Routine? changingVehicleMaterial;

    /// <summary>False until it is set up, and for good when it was turned away.</summary>
    public bool HasJoined { get; private set; }

    protected override void OnSpawned()
    {
        // TakeRecord has to come first, because IsOneTooMany reads a bot's id from data. The first
        // refusal skips the remaining checks.
        if (!TakeRecord() || IsOneTooMany() || LeavesForDoubleProfile())
        {
            SceneObject.IsActive = false;
            return;
        }

        FindParts();
        FitOut();
        // The handlers use data and turretController, so they are registered only after TakeRecord
        // and FitOut have set both.
        Subscriptions();
        Register();
        SimulateIfOwned();
        if (IsMain)
            BecomeMain();
        else
            AppearAmongOthers();
        CollectBoundColliders();
        Dress();
        ReadPublishedValues();

        PrimaryFireIsOn = SecondaryFireIsOn = true;
        HasJoined = true;
        // A bot owned by another client stays a copy until OnIamMaster finds that this client owns
        // it.
        if (IsBot && IsMine)
            TakeOverBot();
        SetMembership();
        // A vehicle that arrives before the main one settles its membership again once that one
        // has appeared.
        if (BattleController.MyVehicle == null && !IsMain)
            this.Listen(EventId.MainTankAppeared, SetMembership);
        Dispatcher.Send(EventId.TankJoinedBattle, data.playerId);
    }

    protected override void OnDestroyed()
    {
        // A vehicle that was turned away was never registered and has no turretController, so the
        // steps below would fail on it.
        if (!HasJoined)
            return;

        if (MatchMaker.PlayersCountByTeams.TryGetValue(data.teamId, out var team))
            team.Remove(data.playerId);
        if (data.playerId == BattleController.MyPlayerId)
        {
            BattleConnectManager.Instance?.StoreValue(OdometerKey, Odometer);
            // A lost connection takes the vehicle away before the battle's figures are written.
            BattleStatisticsManager.BattleStats["Mileage"] = (long)Odometer;
        }
        TankIndicators.RemoveIndicator(data.playerId);
        BotAI?.OnBotDestroy();
        // FitOut started this routine on the QualityManager and not on the vehicle, so it is
        // stopped by hand.
        changingVehicleMaterial?.Stop();
        if (IsBot)
        {
            Dispatcher.Send(EventId.OffLayerInTeamMask, new TeamLayer(data.teamId, OwnLayer));
            Dispatcher.Send(EventId.TankOutOfTime, data.playerId);
        }
        turretController.OnDestroy();
        // OnVehLeavesForMain reacts to this event by dropping the sight if the main vehicle was
        // aiming at the leaver.
        Dispatcher.Send(EventId.TankLeftTheGame, data.playerId);
    }

    /// <summary>
    /// Called by FitOut once aimingController exists, but before templateMass and the top speed are
    /// set. The result is used without a null check.
    /// </summary>
    protected abstract TurretController GetTurret(VehicleController vehicle, ClipPlayer? shootAnimation);

    protected virtual void OnTargetAimed(Aim aim) { }

    /// <summary>
    /// A player's record comes from the battle's vehicleData if it is there, otherwise from the
    /// first item of the spawn data; a bot's comes from the spawn data alone. Without a record it
    /// returns false and the vehicle is turned away.
    /// </summary>
    bool TakeRecord()
    {
        var actor = View.Owner.ActorNumber;
        if (!IsBot && BattleController.vehicleData.TryGetValue(actor, out var known))
            data = known;
        else if (View.Data is [TankData record, ..])
        {
            data = record;
            // A bot shares its owner's actor number and so keeps the id from its record; a
            // player's id becomes his actor number.
            record.playerId = IsBot ? record.playerId : actor;
        }
        else
        {
            Log.Warning($"{this} of actor {actor} came without its record.", this);
            return false;
        }
        if (!IsMine)
            data.playerName = TankData.ShowableName(data.playerName);
        return true;
    }

    /// <summary>A player has one vehicle for his stay in the room, and no bot may pass for it.</summary>
    bool IsOneTooMany() =>
        IsBot ? !BotDispatcher.IsBotId(data.playerId) : !PeerAllowance.Vehicles.Admits(View.Owner.ActorNumber);

    /// <summary>Of two clients with one profile the later one leaves.</summary>
    bool LeavesForDoubleProfile()
    {
        var isDouble = !IsBot && !IsMine && View.Owner.UserId == Multiplayer.LocalPlayer.UserId;
        // The higher actor number gives way: client 5 leaves on seeing 3 with the same user id,
        // but does nothing on seeing 8, whose own client has to leave. Development builds let both
        // stay.
        if (!isDouble || App.IsDevelopmentBuild || View.Owner.ActorNumber > Multiplayer.ActorNumber)
            return false;

        Manager.ReportStats(
            "battle",
            "playerWithSameIdAlreadyConnected",
            new Dictionary<string, string> { ["tankId"] = $"{ProfileInfo.CurrentVehicle}" }
        );
        BattleConnectManager.Instance?.ForcedDisconnect("PlayerWithSameIdAlreadyConnected");
        return true;
    }

    void FitOut()
    {
        // The pattern accepts nothing but a float, so a change to the type of Odometer would make
        // the stored distance be ignored.
        if (
            BattleConnectManager.Instance is { } connection
            && connection.GetStoredValue(OdometerKey, out var stored)
            && stored is float driven
        )
            Odometer = driven;
        vehicleInfo = ShopItemPool<VehicleInfo>.Instance?.GetItemById(id);
        DoubleExperience = !IsBot && ProfileInfo.doubleExpVehicles.Contains(ProfileInfo.CurrentVehicle);
        if (QualityManager.Instance is { } quality)
            changingVehicleMaterial = quality.StartRoutine(QualityManager.ChangeObjectMaterials(SceneObject));
        aimingController = new AimingController(this);
        turretController = GetTurret(this, shootAnimation);
        // Taken before ReanimateBot makes a bot heavier. It multiplies this value and RetireBot
        // restores it, so a mass of 40 goes to 4000 and back to 40 however often the master
        // changes.
        templateMass = rb.Mass;
        CalculateMaxSpeed();
    }

    void Subscriptions()
    {
        // Names and parameter types here must match the View.Call that sends them: MakeRespawn for
        // RespawnCall, OnVehicleTakesDamage for CountKillAssistCall.
        View.Bind<int>(RPC_SYNCHRONIZE_ON_CONNECT, SynchronizeOnConnect);
        View.Bind<int, int>(CountKillAssistCall, CountKillAssist);
        View.Bind<Vector3, Quaternion, bool, bool>(RespawnCall, OnRespawnCalled);

        this.Listen<Aim>(EventId.TargetAimed, OnTargetAimed);
        this.Listen<DamageTaken>(EventId.TankTakesDamage, OnVehicleTakesDamage, priority: 2);
        this.Listen(EventId.NowImMaster, OnIamMaster);
        this.Listen<TeamLayer>(EventId.NewLayerInTeamMask, OnNewLayerInTeamMask);
        this.Listen<TeamLayer>(EventId.OffLayerInTeamMask, OnOffLayerInTeamMask);
        this.Listen<Hit>(EventId.ShellHit, OnShellHit);
        this.Listen(EventId.BattleSettingsSubmited, OnBattleSettingsSubmited);
        if (IsBot)
            this.Listen(EventId.RelayRoomCustomPropertiesChanged, RoomPropsChanged);
        if (IsMain)
        {
            this.Listen<Kill>(EventId.TankKilled, OnTankKilledForMain);
            this.Listen(EventId.TankLeftTheGame, OnVehLeavesForMain);
        }
    }

    void Register()
    {
        statistics = new PlayerStat(
            data.playerId,
            data.teamId,
            data.playerLevel,
            data.playerName,
            data.hideMyFlag ? "" : data.country,
            data.vip,
            data.profileId,
            data.clanName,
            IsBot
        );
        BattleController.FillDictionaries(this, statistics);
    }

    /// <summary>
    /// The main vehicle does not pass through Respawn here, so its position and armour are set
    /// directly.
    /// </summary>
    void BecomeMain()
    {
        SceneObject.Tag = Tag.Items[Tag.Key.Player];
        rb.CenterOfMass = centerOfMass;
        storedVehiclePosition = SceneObject.Position = SpawnPoints.instance!.GetCorrectPosition(this);
        Armor = MaxArmor;
        // The axis points from ForCam to the end point in local coordinates, and is left as it was
        // when either is missing.
        if (cameraEndPoint != null && ForCam != null)
            CameraTranslationAxis = (cameraEndPoint.LocalPosition - ForCam.LocalPosition).Normalized();
        InitConsumables(BattleController.battleInventory);
    }

    void AppearAmongOthers()
    {
        indicator = TankIndicators.AddIndicator(this);
        if (!Multiplayer.IsMaster)
            View.Call(RPC_SYNCHRONIZE_ON_CONNECT, Receivers.Master, ArmorRequest);
        // Called directly and not through MakeRespawn, so the vehicle stays where it was spawned
        // and no other client is told. firstTime keeps the health from being published and makes
        // EndHandOver leave the availability alone.
        Respawn(SceneObject.Position, SceneObject.Rotation, restoreLife: true, firstTime: true);
    }

    void Dress()
    {
        SetEngineAudio();
        turretController.SetTurretAudio();
        if (!SceneObject.TryGet<BodykitController>(out var bodykitController))
            return;

        // Pattern 0 skips the call altogether, whereas DrawDecal is called in either case and gets
        // null for an id below 1.
        if (data.patternId != 0)
            bodykitController.DrawCamouflage(ShopItemPool<Pattern>.Instance?.GetItemById(data.patternId), id);
        bodykitController.DrawDecal(data.decalId >= 1 ? ShopItemPool<Decal>.Instance?.GetItemById(data.decalId) : null);
        bodykitController.SetShadowPlane();
    }
}
