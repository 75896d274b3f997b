namespace Jorvat.Game.Signals;

/// <summary>Holds the signal bus, the typed channel that analytics listens to.</summary>
public static class SignalManager
{
    static readonly Type[] Declared =
    [
        typeof(SignalResponseBattleClosed),
        typeof(BattleJoinedSignal),
        typeof(BattleLeftSignal),
        typeof(BonusPickedUpSignal),
        typeof(ConsumableUsedSignal),
        typeof(RespawnBonusBoughtSignal),
        typeof(EulaAcceptedSignal),
        typeof(NickNameChangedSignal),
        typeof(BattleTutorialSkippedSignal),
        typeof(EnterNickNameTutorialCompletedSignal),
        typeof(BattleTutorialStepCompletedSignal),
        typeof(HangarTutorialStepCompletedSignal),
        typeof(PageChangedSignal),
        typeof(ConsumableBoughtSignal),
        typeof(CamouflageBoughtSignal),
        typeof(DecalBoughtSignal),
        typeof(ModuleBoughtSignal),
        typeof(ModuleDeliveredSignal),
        typeof(VehicleBoughtSignal),
        typeof(FortuneWheelRolledSignal),
        typeof(ServerChoosedSignal),
        typeof(FuelBoughtSignal),
        typeof(RateGameClickedSignal),
        typeof(GameProlongedSignal),
        typeof(SocialPostSharedSignal),
        typeof(AdvertisementResultSignal),
        typeof(LevelUpSignal),
        typeof(RelayCreateRoomFailedSignal),
        typeof(RelayJoinRoomFailedSignal),
        typeof(BuyInGameFailedSignal),
        typeof(BattleStartFailedSignal),
        typeof(BattleEndFailedSignal),
        typeof(DailyBonusTakenSignal),
        typeof(RespawnHastenBoughtSignal),
        typeof(TournamentRewardTakenSignal),
        typeof(InAppPuchasedSignal),
        typeof(AfterBattleScreenShowedSignal),
        typeof(SquadCreatedSignal),
        typeof(SquadJoinSignal),
        typeof(SquadLeavingSignal),
        typeof(SquadDisbandmentSignal),
        typeof(AdvertisementModuleBoughtSignal),
    ];

    public static SignalBus Bus { get; } = CreateBus();

    static SignalBus CreateBus()
    {
        var bus = new SignalBus();
        foreach (var signal in Declared)
            bus.Declare(signal);
        return bus;
    }
}
