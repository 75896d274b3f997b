/*
 * Turns clicks, the Back key and page changes into moves between pages. BindButtons ties button
 * names to handlers, and OnFrame passes the Back key to OnBackClick unless something on screen
 * blocks it. These paths mostly end in GUIPager, which holds the active page and the history.
 * OnPageChange is its event handler and does the work due on arrival at the main menu. Leaving the
 * game runs from AskToQuit through a message box to QuitGame.
 */
using Jorvat.Game.Analytics;
using Jorvat.Game.Chat;
using Jorvat.Game.Controls;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Onboarding;
using Jorvat.Game.Presentation;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

// The hangar's buttons, the Back key and the ways to other pages.
public sealed partial class HangarController
{
    public Color quitGameQuestionTextColor = Color.White;
    public Color quitGameQuestionGameColor = Color.White;

    /// <summary>
    /// A missing RightPanel counts as not swiping, whereas a missing or uninitialized VipShopPage
    /// keeps the shop shut.
    /// </summary>
    static bool CanOpenVipShop =>
        RightPanel.Instance?.IsSwipeScrollingInProgress != true && VipShopPage.Instance is { IsInitialized: true };

    public static void QuitGame(MessageBox.Answer answer)
    {
        if (answer != MessageBox.Answer.Yes)
        {
            // AskToQuit has put up the quit page by now, so a refusal has to step back from it.
            App.CancelQuit();
            GUIPager.Back();
            return;
        }

        KorvixSplashScreen.SetActiveWaitingIndicator(true);
        ThirdPartyAdsManager.Show(
            AdsShowingMode.OnQuit,
            () =>
            {
                KorvixSplashScreen.SetActiveWaitingIndicator(false);
                // The handler is attached before the scheduling call below, so an event raised
                // during that call still quits the game.
                if (PushNotifications.CanSchedule)
                    PushNotifications.OnPushesScheduled += GameData.QuitGame;
                else
                    GameData.QuitGame();
                PushNotifications.Instance?.ScheduleLocalNotifications();
            }
        );
    }

    public void GoToBank(Bank.Tab tab, bool addToHistory = true, bool voiceRequired = false) =>
        Menu.GoToBank((int)tab, addToHistory, voiceRequired);

    public void GoToBank(ProfileInfo.PriceCurrency currency, bool addToHistory = true, bool voiceRequired = false) =>
        GoToBank(Bank.CurrencyToTab(currency), addToHistory, voiceRequired);

    /// <summary>For a player who cannot pay. The bank says how much is missing.</summary>
    public void GoToBankFor(ProfileInfo.Price price, bool voiceRequired = true)
    {
        GoToBank(price.currency, addToHistory: true, voiceRequired);
        // The bank page is opened first, and only then is its instance told the price.
        Bank.Instance?.ShowMissing(price);
    }

    /// <summary>
    /// With showMessageBox false the question is null, so the shop opens at once and neither
    /// callback runs.
    /// </summary>
    public void NavigateToVipShop(
        bool showMessageBox,
        Action? negativeCallback = null,
        Action? positiveCallback = null
    ) => OfferVipShop(showMessageBox ? Localizer.GetText("onlyForVip") : null, negativeCallback, positiveCallback);

    /// <summary>
    /// The CanOpenVipShop test lies in OfferVipShop, so a direct call here skips it.
    /// </summary>
    public void PassEnterToVipShop()
    {
        Open(VipShopPage.PageName);
        Menu.bankCurrencyToggle?.SelectedIndex = (int)Bank.Tab.Gold;
    }

    public void PlaySound(AudioClip? clip)
    {
        if (clip is not null)
            AudioDispatcher.PlayClip(clip);
    }

    public void OnBankClick(Bank.Tab tab)
    {
        MenuController.NextSound();
        GoToBank(tab);
    }

    public void OnBackClick()
    {
        // A case whose guard fails falls through to the default, a plain step back. On the main
        // menu that happens on the web platform or while isWaitingForSaving is set.
        switch (GUIPager.ActivePageName)
        {
            case GUIPager.MainMenu when !SocialSettings.IsWebPlatform && !isWaitingForSaving:
                AskToQuit();
                break;
            // Leaving a private chat uses up the key press: the page stays and the back sound is
            // skipped. Otherwise the chat page is left like any other.
            case ChatManager.PageName when ChatManager.Instance?.LeavePrivateChat() == true:
                return;
            // Left unanswered, it would be back at every start.
            case NotificationsManager.PageName when NotificationWindow.Instance?.Dismiss() == true:
                // The dismissal stands in for the step back, but the sound below still plays.
                break;
            case Settings.PageName:
                Settings.ResetSettings();
                GUIPager.Back();
                break;
            case BattleSettings.PageName:
                GUIPager.SetActivePage(Settings.PageName, addToHistory: false);
                GUIPager.Back();
                break;
            default:
                GUIPager.Back();
                break;
        }
        MenuController.BackSound();
    }

    protected override void OnFrame()
    {
        // Back is ignored until OpenForBusiness has finished, and also during battle entry and
        // behind the splash.
        if (!IsInitialized || IsBattleEntering || KorvixSplashScreen.IsShowed || !Input.GetButtonDown(ActionNames.Back))
            return;
        // Arms are tried from the top and the first match wins, so overlays block the key whatever
        // the page. A page arm with a failed guard, such as the key remapping page when it is not
        // listening, drops to the last arm, where an open box or window can still block it. A null
        // page name blocks too.
        var isBlocked = GUIPager.ActivePageName switch
        {
            _ when AdvertScreen.IsShown || PracticeDialog.IsOpen || ContextMenu.IsAnyOpen => true,
            _ when AcceptBox.IsShown || GUIPager.HasSurprised => true,
            GUIPager.MainMenu when SocialSettings.IsWebPlatform => true,
            null or EnterNickName.PageName or DownloadNewerVersion.PageName => true,
            DailyBonus.PageName => true,
            UserRemapKeyboard.PageName when UserRemapKeyboard.IsListening => true,
            _ => MessageBox.IsShown || CashDeskWindow.IsOpen || WaitingWindow.Instance?.IsWindowOpen == true,
        };
        if (!isBlocked)
            OnBackClick();
    }

    void BindButtons()
    {
        Bind("btnShopWindow", () => Open(VehicleShop.PageName, voice: VoiceEventKey.VehicleShopEnter));
        Bind("btnArmory", () => Open(ModuleShop.PageName, voice: VoiceEventKey.ModuleShopEnter));
        Bind("btnBack", OnBackClick);
        Bind("btnSettings", OnSettingsClick);
        Bind("btnBank", () => OnBankClick(Bank.Tab.Gold));
        Bind("btnToBattle", OnBattleQuestsClick);
        Bind("btnQuestsOk", OnBattleClick);
        Bind("btnPattern", () => Open(PatternShop.PageName, voice: VoiceEventKey.PatternShopEnter));
        Bind("btnDecal", () => Open(DecalShop.PageName, voice: VoiceEventKey.DecalShopEnter));
        Bind("btnSquad", OnSquadClick);
        Bind("btnRecieveFreeTank", VehicleOffersController.OnRecieveFreeVehicleClick);
        Bind("btnVipShop", () => NavigateToVipShop(showMessageBox: false));
        Bind("btnBuyVip", () => NavigateToVipShop(showMessageBox: false));
        Bind("btnBaseKit", () => OnBankClick(Bank.Tab.Kits));
        Bind("btnKitsMode", MenuController.NextSound);
        Bind("btnSilverMode", MenuController.NextSound);
        Bind("btnGoldMode", MenuController.NextSound);

        // The click's own argument is dropped, so handlers that take nothing can be passed as they
        // are.
        static void Bind(string button, Action handler) => GUIController.ListenButtonClick(button, _ => handler());
    }

    /// <summary>
    /// The page goes into the history, so Back can return from it. Without a voice key nothing is
    /// said.
    /// </summary>
    internal static void Open(string page, bool darkened = false, VoiceEventKey? voice = null)
    {
        GUIPager.SetActivePage(page, true, darkened);
        if (voice is { } line)
            Say(line);
    }

    static void Say(VoiceEventKey line) => Dispatcher.Send(EventId.VoiceRequired, line);

    static void OnSettingsClick()
    {
        MenuController.NextSound();
        Open(Settings.PageName, darkened: true);
        Settings.SetFirstSettingsTab();
    }

    void OnSquadClick()
    {
        // The tests run in order: squads enabled, level, price, readiness. With a playerLevel of
        // 5, level 4 gets the message and level 5 passes. Someone already in a squad skips price
        // and readiness, but not the level.
        var rules = GameData.SquadSettings;
        if (!rules.isEnabled)
            return;
        if (ProfileInfo.Level < rules.playerLevel)
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("squadLevelMessageError", rules.playerLevel));
        else if (!SquadFacade.InSquad && rules.price is { } price && !ProfileInfo.CanBuy(price))
            RefillGasTank.instance?.ShowRefillGasTankWindow();
        else if (SquadFacade.InSquad || SquadFacade.ReadyToCreate())
        {
            // A member only sees the window; creating comes first for everyone else.
            if (!SquadFacade.InSquad)
                SquadFacade.CreateSquad();
            SquadWindow.Instance?.Show();
        }
    }

    internal void OfferVipShop(string? question, Action? refused = null, Action? accepted = null)
    {
        // When the shop cannot be opened the offer is dropped silently, and neither callback runs.
        if (!CanOpenVipShop)
            return;
        if (question is null)
        {
            PassEnterToVipShop();
            return;
        }

        MessageBox.Show(
            MessageBox.Type.Question,
            question,
            answer =>
            {
                // Refusal and acceptance are tested apart, so an answer that is neither Yes nor No
                // runs neither callback and opens nothing.
                if (answer == MessageBox.Answer.No)
                    refused?.Invoke();
                if (answer != MessageBox.Answer.Yes)
                    return;
                // The callback runs before the shop page opens, so it still sees the page the
                // offer was made on.
                accepted?.Invoke();
                PassEnterToVipShop();
            }
        );
    }

    void AskToQuit()
    {
        // The text colour is passed twice, before and after the game's colour and name, so the
        // wording can return to it once the name is written.
        var plain = quitGameQuestionTextColor.ToUIColorFormatString();
        var question = Localizer.GetText(
            "QuitGameConfirm",
            plain,
            quitGameQuestionGameColor.ToUIColorFormatString(),
            App.ProductName,
            plain
        );
        // Kept out of the history, so that Back does not lead to the quit question again.
        GUIPager.SetActivePage(GUIPager.QuitGame, addToHistory: false);
        MessageBox.Show(MessageBox.Type.Question, question, QuitGame);
    }

    void OnPageChange(string? from, string to)
    {
        DoubleClick.Expect();
        if (to != GUIPager.MainMenu)
            return;
        // The main menu is the root of navigation, so Back must not lead from it to pages visited
        // earlier.
        GUIPager.ClearHistory();
        // Behind the awards that wait for the main menu too.
        if (IsForeignHall)
            GUIPager.EnqueueAction(() => MoveIfVipChanged());
        ShowDoubleExperience();
        if (MessageBox.IsShown)
            ScoresController.Instance?.SetActive(false);
        // An empty previous page means there was none to come from, so the upgrade check is
        // skipped.
        if (!string.IsNullOrEmpty(from))
            ModuleShop.Instance!.CheckIfModuleUpgradePossible();
        // The "or" belongs to the pattern, so the vehicle test applies to both pages. Coming back
        // from either puts the player's current vehicle on show again.
        if (from is Bank.PageName or VehicleOffersController.DetailsPageName && Shop.CurrentVehicle is { } installed)
            VehicleShop.Instance!.ShowVehicle(installed.Info.id);
    }
}
