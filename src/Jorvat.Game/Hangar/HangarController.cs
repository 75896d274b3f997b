using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Battle;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hud;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>Starts the hangar scene and keeps it going.</summary>
public sealed partial class HangarController : Component
{
    /// <summary>True during the first visit since the program started, and during a forced new start.</summary>
    public static bool firstHangarEnter = true;

    static bool forceReload;

    /// <summary>Until then it is being built behind the splash.</summary>
    bool isOpen;

    public required SceneObject hasDoubleExpTanksIndicator;

    /// <summary>Set while a shop waits for the backend's answer.</summary>
    public bool isWaitingForSaving;

    /// <summary>Gives players without VIP a blob shadow under the vehicle at every quality.</summary>
    public bool forceShadowPlaneShow;
    public float lblUserLevelEuropianFontScale = 1;
    public float lblUserLevelChineseFontScale = 1;

    public static HangarController? Instance => Sole<HangarController>.Instance;
    public static bool FirstEnter => firstHangarEnter;

    /// <summary>Set by whoever loads the hangar afresh, so that it opens on the main menu.</summary>
    public static bool IsHangarReloadRequired { get; set; }

    public required UiCamera GuiCamera { get; init; }
    public bool IsInitialized { get; private set; }

    /// <summary>Players with VIP have a hall of their own, and both halls are dressed for the New Year.</summary>
    static bool IsForeignHall => Stage.SceneName != GameData.HangarSceneName;

    static bool IsVipHall => Stage.SceneName.Contains("Premium", StringComparison.Ordinal);

    static MenuController Menu => MenuController.Instance!;

    public static void HangarReenter() => firstHangarEnter = true;

    /// <summary>
    /// Loads the hall that suits the player's VIP and the season. Unless he has just won VIP, he is let finish on his page
    /// first, and whoever is entering a battle finds the right hall after it.
    /// </summary>
    public bool MoveIfVipChanged()
    {
        if (
            !IsForeignHall
            || IsBattleEntering
            || !((GameData.IsVipHallDue && !IsVipHall) || GUIPager.ActivePageName == GUIPager.MainMenu)
        )
            return false;
        IsHangarReloadRequired = true;
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        Loading.loadScene(GameData.HangarSceneName);
        return true;
    }

    /// <summary>Tells an open hangar of a changed profile. False if that leads to another hall.</summary>
    public static bool HearOfProfile()
    {
        if (Instance is not { IsInitialized: true } hangar)
            return true;
        if (hangar.MoveIfVipChanged())
            return false;
        Dispatcher.Send(EventId.ProfileInfoLoadedFromServer, new EventInfo_SimpleEvent());
        return true;
    }

    public void ShowUserInfo() => MenuController.ShowUserInfo();

    public void SetActiveDoubleExpText(int vehicleId) => MenuController.SetActiveDoubleExpText(vehicleId);

    protected override void OnCreated()
    {
        forceReload = false;
        if (!GameData.ServerDataReceived)
        {
            Enabled = false;
            Loading.gotoLoadingScene();
            return;
        }

        Sole<HangarController>.Instance = this;
        GUIPager.OnPageChange += OnPageChange;
        this.Listen(EventId.ProfileInfoLoadedFromServer, OnProfileLoaded);
        this.Listen(EventId.MessageBoxChangeVisibility, OnMessageBoxChanged);
        this.Listen(EventId.OnLanguageChange, OnLanguageChange);
        this.Listen(EventId.ReloadGame, OnReloadGame);
    }

    protected override void OnStarted() => StartRoutine(RealStart());

    protected override void OnDestroyed()
    {
        if (!ReferenceEquals(Instance, this))
            return;
        GameData.allOffersList.Clear();
        GUIPager.OnPageChange -= OnPageChange;
        OnTimerTick = null;
        if (IsInitialized && !GameData.timeGettingError)
            ProfileInfo.lastVisit = GameData.CurrentTimeStamp;
        if (!forceReload)
            firstHangarEnter = false;
    }

    IEnumerator RealStart()
    {
        yield return Wait.Until(() => GUIPager.Instance != null);
        ShowUserInfo();
        Dispatcher.Send(EventId.AfterLocalizationLoad, new EventInfo_SimpleEvent());
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;

        if (firstHangarEnter)
        {
            GreetFirstVisit();
            if (ProfileInfo.ImportantUpdate)
            {
                Dispatcher.Send(EventId.GameUpdateRequired);
                yield return Wait.Seconds(1);
                HideSplash();
                yield break;
            }
        }

        OpenForBusiness();
        if (!firstHangarEnter)
            ProfileInfo.SaveToServer();
        yield return Wait.Seconds(0.5f);
        // The bank builds one lot a frame, which takes a slow machine longer than that.
        while (IapManager.IsInitialized() && Bank.Instance is { IsInitialized: false })
            yield return Wait.NextFrame;

        // The first tutorial leaves for its battle at once, behind the same splash.
        if (!IsBattleEntering)
            HideSplash();
        CacheManager.ClearOutdatedCache();
        FitFuelTank();
        ChooseFirstPage();
        if (!ProfileInfo.EULA)
            AcceptBox.Show();
    }

    static void GreetFirstVisit()
    {
        GUIPager.ToMainMenu();
        if (ProfileInfo.CurrentVehicle == 0 && ProfileInfo.Silver == 0)
            ProfileInfo.LoadDefaults();
        EventAnalyticsWrapper.LogTiming("Loading", (long)Math.Round(Time.RealPrecise * 1000));
    }

    void OpenForBusiness()
    {
        StartTicking();
        Dispatcher.Send(EventId.GameModeChanged, new EventInfo_SimpleEvent());
        ShopManager.Instance!.Load();
        BindButtons();
        ProfileInfo.RepairModuleReadyTimes();
        ShowUserInfo();
        ShowDoubleExperience();
        IsInitialized = true;
        Dispatcher.Send(EventId.AfterHangarInit, new EventInfo_SimpleEvent());
        OnTimerTick += CheckForNewDay;
        OnTimerTick += QuestsUI.SetQuestsTimer;
    }

    void ShowDoubleExperience()
    {
        hasDoubleExpTanksIndicator.IsActive = ProfileInfo.doubleExpVehicles.Count > 0;
        SetActiveDoubleExpText(ProfileInfo.CurrentVehicle);
    }

    void HideSplash()
    {
        isOpen = true;
        KorvixSplashScreen.SetActive(false);
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
    }

    static void FitFuelTank()
    {
        if (ProfileInfo.vehicleUpgrades.ContainsKey(GameData.EXTRA_FUEL_VEHICLE_ID))
            ProfileInfo.MaxFuel = Math.Max(ProfileInfo.MaxFuel, GameData.MAX_GAME_FUEL_AMOUNT);
        else if (!ProfileInfo.IsPlayerVip)
            ProfileInfo.MaxFuel = Math.Min(ProfileInfo.MaxFuel, GameData.STANDART_FUEL_CAN_AMOUNT);
    }

    static void ChooseFirstPage()
    {
        if (IsHangarReloadRequired)
        {
            IsHangarReloadRequired = false;
            GUIPager.ToMainMenu();
            Dispatcher.Send(EventId.OnReadyToStartWindowsQueue);
        }
        else if (!firstHangarEnter && ProfileInfo.TutorialIndex >= (int)Tutorials.buyVehicle)
        {
            KorvixSplashScreen.SetActiveWaitingIndicator(true);
            ThirdPartyAdsManager.Show(AdsShowingMode.AfterBattle, AfterStart);
        }
        else
            AfterStart();
    }

    static void AfterStart()
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        if (firstHangarEnter)
            EnterNickName.Instance?.PopUpNicknameWindow();
        else if (BattleStatisticsManager.BattleStats.GetValueOrDefault("ConnectionFailed") == 1)
            GUIPager.ToMainMenu();
        else
            AfterBattleStatistic.Show();
        Dispatcher.Send(EventId.OnReadyToStartWindowsQueue);
    }

    void OnProfileLoaded()
    {
        ProfileInfo.RepairModuleReadyTimes();
        ShowUserInfo();
    }

    void OnMessageBoxChanged(bool isShown)
    {
        if (!isShown)
        {
            // The box had taken the splash away.
            if (!isOpen)
                KorvixSplashScreen.SetActive(true);
        }
        else if (GUIPager.ActivePageName == ChatManager.PageName)
            GUIPager.ToMainMenu();
    }

    void OnLanguageChange() =>
        Menu.lblUserLevel.Scale = new(
            Localizer.IsAsianFont(Localizer.Language) ? lblUserLevelChineseFontScale : lblUserLevelEuropianFontScale
        );

    static void OnReloadGame() => forceReload = firstHangarEnter = true;
}
