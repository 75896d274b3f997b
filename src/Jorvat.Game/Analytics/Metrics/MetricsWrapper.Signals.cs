/*
 * Connects the signal bus to the metrics: Subscription pairs each signal type with the handler
 * that reports it. A handler typically opens a path of labels with Event, adds a leaf and calls
 * Send, which drops the event if a label was null. The handlers here are static and take their
 * data from the signal, the settings or the player's profile. Server failures and squad changes
 * share a helper each, so their trees have the same shape.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Signals;
using Level1 = Jorvat.Game.Analytics.ParameterLevel1;
using Level2 = Jorvat.Game.Analytics.ParameterLevel2;

namespace Jorvat.Game.Analytics;

// The list of all signals that are reported, and the reports on menus, squads and failures.
public sealed partial class MetricsWrapper
{
    /// <summary>Opens an event's tree along these labels.</summary>
    static ReportEventData Event(Events name, params object?[] path) =>
        path.Aggregate(ReportEvent(name), (report, label) => report.Begin(label));

    /// <summary>
    /// OnEnabled calls this with true and OnDisabled with false. One list serves both directions,
    /// so a signal added here is also released. The handlers are named methods, not lambdas,
    /// because unsubscribing has to present a delegate equal to the subscribed one.
    /// </summary>
    void Subscription(bool subscribe)
    {
        On<EnterNickNameTutorialCompletedSignal>(OnNickNameTutorialCompleted);
        On<HangarTutorialStepCompletedSignal>(OnTutorialCompleted);
        On<BattleTutorialStepCompletedSignal>(OnBattleLessonCompleted);
        OnBare<BattleTutorialSkippedSignal>(OnBattleTutorialSkipping);

        On<DailyBonusTakenSignal>(OnDailyBonusTaken);
        On<FortuneWheelRolledSignal>(OnFortuneWheelRolled);
        On<TournamentRewardTakenSignal>(OnTournamentRewardTaken);
        On<ConsumableBoughtSignal>(OnConsumableBought);
        On<CamouflageBoughtSignal>(OnCamouflageBought);
        On<DecalBoughtSignal>(OnStickerBought);
        On<VehicleBoughtSignal>(OnVehicleBought);
        On<ModuleBoughtSignal>(OnModuleBought);
        On<ModuleDeliveredSignal>(OnModuleDeliveryBought);
        // OnBare is for handlers that need nothing from the signal and so take no parameter.
        OnBare<FuelBoughtSignal>(OnFuelBought);
        OnBare<GameProlongedSignal>(OnGameProlongationBought);
        OnBare<NickNameChangedSignal>(OnNickNameChangingBought);
        On<RespawnBonusBoughtSignal>(OnRespawnBonusBought);
        OnBare<RespawnHastenBoughtSignal>(OnRespawnHastenBought);
        On<InAppPuchasedSignal>(ReportRevenue);

        On<BattleJoinedSignal>(OnJoinBattle);
        On<BattleLeftSignal>(OnLeaveBattle);
        On<ConsumableUsedSignal>(OnConsumableUsed);
        On<BonusPickedUpSignal>(OnBonusPickedUp);
        On<AfterBattleScreenShowedSignal>(ReportCorrectBattleEnd);

        On<PageChangedSignal>(OnPageChanged);
        On<RateGameClickedSignal>(OnRateThisGameClicked);
        OnBare<ServerChoosedSignal>(OnProfileServerChosen);
        On<SocialPostSharedSignal>(OnSocialPostShared);
        On<AdvertisementResultSignal>(OnAdvertisementVideoFinished);
        On<LevelUpSignal>(OnLevelUp);
        On<SquadCreatedSignal>(OnSquadCreated);
        On<SquadJoinSignal>(OnJoinToSquad);
        On<SquadLeavingSignal>(OnLeaveSquad);
        On<SquadDisbandmentSignal>(OnSquadDisbandment);

        On<RelayCreateRoomFailedSignal>(OnRelayCreateRoomFailed);
        On<RelayJoinRoomFailedSignal>(OnRelayJoinRoomFailed);
        On<BattleStartFailedSignal>(OnBattleStartFailed);
        On<BattleEndFailedSignal>(OnBattleEndFailed);
        On<BuyInGameFailedSignal>(ReportFailedBuyInGame);

        // The captured flag picks the direction, and T is named at the call because it can't be
        // inferred from a method group.
        void On<T>(Action<T> handler)
        {
            if (subscribe)
                SignalManager.Bus.Subscribe(handler);
            else
                SignalManager.Bus.Unsubscribe(handler);
        }

        void OnBare<T>(Action handler)
        {
            if (subscribe)
                SignalManager.Bus.Subscribe<T>(handler);
            else
                SignalManager.Bus.Unsubscribe<T>(handler);
        }
    }

    /// <summary>The first page of a hangar is visited from nowhere, and not reported.</summary>
    static void OnPageChanged(PageChangedSignal signal)
    {
        // The visited page is the node and the page before it the leaf, as in { current:
        // [previous] }.
        if (signal.PrevPage is { } previous)
            Event(Events.Visit_V02, signal.CurPage).Add(previous).Send();
    }

    static void OnRateThisGameClicked(RateGameClickedSignal signal) =>
        Event(Events.Other_V02, Level1.RateThisGame, signal.GameRated).AddLevel().Send();

    /// <summary>
    /// The stored server has to be compared before SetInt overwrites it. A first choice has no
    /// stored server, so it sends no ChooseServer event and goes only to ReportSelectedServer,
    /// which decides by itself whether the one-time step is still due.
    /// </summary>
    static void OnProfileServerChosen()
    {
        var region = Manager.Instance.Region;
        // The comparison uses the number under the chooser's own key, while the label and the
        // stored value come from the manager's region.
        if (SettingsStore.Has(ServerKey) && LastChosenServer != CurrentServer)
            Event(Events.Other_V02, Level1.ChooseServer, region).AddLevel().Send();
        SettingsStore.SetInt(ServerKey, (int)region);
        ReportSelectedServer(region);
    }

    static void OnSocialPostShared(SocialPostSharedSignal signal) =>
        Event(Events.Other_V02, Level1.SocialPost, signal.PostCategory).AddLevel().Send();

    /// <summary>
    /// Gives three nested nodes and a leaf: AdsVideo, the type, "result: ..." and then "Level: 5"
    /// for a player of level 5.
    /// </summary>
    static void OnAdvertisementVideoFinished(AdvertisementResultSignal signal) =>
        Event(Events.Other_V02, Level1.AdsVideo, signal.AdsType, $"result: {signal.Result}").AddLevel().Send();

    /// <summary>
    /// The level comes from the signal, so the label doesn't depend on whether ProfileInfo.Level
    /// has been raised yet.
    /// </summary>
    static void OnLevelUp(LevelUpSignal signal) =>
        Event(Events.Other_V02, Level1.LevelUp).Add($"New Level: {signal.NewLevel}").Send();

    static void OnSquadCreated(SquadCreatedSignal signal) => ReportSquad(Level2.Create, signal.SquadID);

    static void OnJoinToSquad(SquadJoinSignal signal) => ReportSquad(Level2.Join, signal.SquadID);

    static void OnLeaveSquad(SquadLeavingSignal signal) => ReportSquad(Level2.Leave, signal.SquadID);

    static void OnSquadDisbandment(SquadDisbandmentSignal signal) => ReportSquad(Level2.Disbandment, signal.SquadID);

    /// <summary>
    /// The squad's id is the leaf, as in "ID: 42" under the kind of change.
    /// </summary>
    static void ReportSquad(Level2 change, int id) =>
        Event(Events.Other_V02, Level1.Platoon, change).Add($"ID: {id}").Send();

    /// <summary>
    /// The error message is a label of its own, so a null message causes the whole event to be
    /// dropped with a warning.
    /// </summary>
    static void OnRelayCreateRoomFailed(RelayCreateRoomFailedSignal signal) =>
        Event(Events.Technical_V02, Level1.Relay, Level2.FailRoomCreation, signal.ErrorMessage).AddLevel().Send();

    static void OnRelayJoinRoomFailed(RelayJoinRoomFailedSignal signal) =>
        Event(Events.Technical_V02, Level1.Relay, Level2.FailRoomConnection, signal.ErrorMessage).AddLevel().Send();

    static void OnBattleStartFailed(BattleStartFailedSignal signal) =>
        ServerFailure(Level2.FailBattleStart, signal).AddLevel().Send();

    /// <summary>
    /// The leaf is the profile's id here, where a failed start of a battle gives the level.
    /// </summary>
    static void OnBattleEndFailed(BattleEndFailedSignal signal) =>
        ServerFailure(Level2.FailBattleEnd, signal).AddProfileId().Send();

    static void ReportFailedBuyInGame(BuyInGameFailedSignal signal) =>
        ServerFailure(Level2.FailBuyInGame, signal).AddProfileId().Send();

    /// <summary>
    /// Returns the tree with the cause's node still open, as in "Server code: 500, cause: timeout".
    /// The caller must add its leaf and call Send, or nothing is reported.
    /// </summary>
    static ReportEventData ServerFailure(Level2 call, ServerRequestFailedSignal signal) =>
        Event(Events.Technical_V02, Level1.Server, call).BeginServerCodeCause(signal.Result);
}
