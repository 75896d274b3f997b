using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Battle;

// The battle's clock and its prolongations. Every player has his own full duration, from the moment he appears.
public sealed partial class BattleController
{
    /// <summary>Seconds before the end at which the offer to prolong is withdrawn.</summary>
    const float OfferClosesAt = 3;

    const float LongestClock = 10000;

    static float battleDuration;

    float timeInBattleEngine;
    float timeInBattleRelay;
    float previousRelayTime = -1;
    double myCreationTime = -1;
    double battleAccomplishedTime;
    bool roomWasFulled;
    bool mayShowCriticalTime = true;

    /// <summary>Whole seconds; the smallest integer in the tutorial, which has no end.</summary>
    public static int TimeRemaining => Maths.Truncate(battleDuration - TimeInBattleRelay);

    public static float TimeInBattleEngine => Instance?.timeInBattleEngine ?? 0;

    /// <summary>Seconds played by the network clock, which decides the end.</summary>
    public static float TimeInBattleRelay => Instance?.timeInBattleRelay ?? 0;

    /// <summary>The network time at which the own vehicle appeared.</summary>
    public static double MyCreationTime => Instance?.myCreationTime ?? -1;

    /// <summary>The battle was played to its end, and its standings are final.</summary>
    public static bool BattleAccomplished { get; set; }

    /// <summary>In gold.</summary>
    public int CurrentProlongPrice { get; private set; } = GameManager.PROLONG_START_PRICE;

    bool IsTimeUp => PlayerInBattle && !ProfileInfo.IsBattleTutorial && timeInBattleRelay >= battleDuration;

    bool CanPayProlongation => ProfileInfo.CanBuy(new(CurrentProlongPrice, ProfileInfo.PriceCurrency.Gold));

    public void ProlongGameForFree(float addTime)
    {
        timeInBattleEngine = Maths.Clamp(timeInBattleEngine - addTime, 0, LongestClock);
        timeInBattleRelay = Maths.Clamp(timeInBattleRelay - addTime, 0, LongestClock);
        RenewOffer();
        Dispatcher.Send(EventId.GameProlonged, new EventInfo_SimpleEvent());
    }

    /// <summary>Called once the price has been paid.</summary>
    public void ProlongGameForMoney()
    {
        CurrentProlongPrice = (int)(GameManager.PROLONG_PRICE_INCREASE_RATIO * CurrentProlongPrice);
        timeInBattleEngine -= GameData.ProlongTimeAddition;
        timeInBattleRelay -= GameData.ProlongTimeAddition;
        RenewOffer();
        GoldRush.PlayerStake(CurrentProlongPrice / 2);
        SignalManager.Bus.Fire(new GameProlongedSignal());
        Dispatcher.Send(EventId.GameProlonged, new EventInfo_SimpleEvent());
    }

    public void CheckIfBattleAccomplished() =>
        BattleAccomplished = MyVehicle is not null && Multiplayer.Time >= battleAccomplishedTime - 0.1;

    static void HideOffer() => TopPanelValues.ShowCriticalTime(false, 0);

    static void SubtractHangarConsumables()
    {
        SpendDoubleExperience();
        if (ProfileInfo.vehicleUpgrades.TryGetValue(ProfileInfo.CurrentVehicle, out var upgrades))
            upgrades.battlesCount++;
    }

    static void SpendDoubleExperience()
    {
        if (ProfileInfo.accomplishedTutorials[Tutorials.goToBattle])
            ProfileInfo.doubleExpVehicles.Remove(ProfileInfo.CurrentVehicle);
    }

    void OnMainTankAppeared()
    {
        myCreationTime = Multiplayer.Time;
        battleAccomplishedTime = myCreationTime + battleDuration;
        BattleAccomplished = false;
        ProfileInfo.WasInBattle = true;
        BeginCounting();
        SubtractHangarConsumables();
        // A pot that was staked before this player came has been announced to the others only.
        ApplyGoldRushProperties(Multiplayer.Room?.Properties ?? []);
        StartRoutine(ChangeVisibility());
    }

    void OnTankConnected()
    {
        RefreshStatTable();
        if (roomWasFulled || MyVehicle is null)
            return;

        BeginCounting();
        GameManager.StartBattleTimer();
    }

    void BeginCounting()
    {
        roomWasFulled = true;
        BattleGUI.SetStatusText(null);
    }

    void RunClocks()
    {
        var step = TakeRelayTimeStep();
        if (!roomWasFulled || BattleConnectManager.Instance is not { State: CatcherState.InBattle, HasLeft: false })
            return;

        timeInBattleEngine += Time.Delta;
        timeInBattleRelay += step;
    }

    /// <summary>A leap longer than any reconnection is a reset of the network clock, and no time played.</summary>
    float TakeRelayTimeStep()
    {
        var (before, now) = (previousRelayTime, (float)Multiplayer.Time);
        previousRelayTime = now;
        return before > 0 && MathF.Abs(now - before) <= GameData.reconnectTimeout ? now - before : 0;
    }

    void OfferProlongation()
    {
        if (MyVehicle is not { } own)
            return;

        var remaining = battleDuration - timeInBattleRelay;
        if (remaining < OfferClosesAt && TopPanelValues.CriticalTime)
            HideOffer();
        else if (
            mayShowCriticalTime
            && GameData.IsProlongTimeEnabled
            && remaining <= GameData.ProlongTimeShow
            && StatTable.State != StatTable.TableState.ExitWaiting
        )
        {
            if (CanPayProlongation && !own.DoubleExperience)
                TopPanelValues.ShowCriticalTime(true, CurrentProlongPrice);
            mayShowCriticalTime = false;
        }
    }

    void RenewOffer()
    {
        HideOffer();
        mayShowCriticalTime = CanPayProlongation;
    }

    void OnGoldAcquired()
    {
        if (!TopPanelValues.CriticalTime)
            mayShowCriticalTime = CanPayProlongation;
    }
}
