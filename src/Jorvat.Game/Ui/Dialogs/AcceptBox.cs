/*
 * Holds one persistent agreement box, which Show opens in hangar scenes. Accepting sets
 * ProfileInfo.EULA at once and closes the box, then the backend's reply either confirms this
 * through OnConfirmed or takes it back through AskAgain. Going to log in closes the box too, but
 * sets isPutOff, and OnPageChanged asks again when the player leaves the account page without an
 * accepted agreement.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Ui;

/// <summary>Asks the player to accept the licence agreement. It outlives scenes, but shows in the hangar only.</summary>
public sealed class AcceptBox : Component
{
    public const string PageName = "EULA";

    public required SceneObject wrapper;
    public required Toggle acceptCheckbox;
    public required ActivatedUpDownButton acceptButton;

    /// <summary>The player has gone to log in, as one who has accepted the agreement on another computer.</summary>
    bool isPutOff;

    public static AcceptBox? Instance => Sole<AcceptBox>.Instance;
    public static bool IsShown => Instance != null && Instance.wrapper.IsActive;

    static bool IsInHangar => Stage.SceneName.Contains("Hangar");

    public static void Show()
    {
        if (!IsInHangar || Instance == null)
            return;
        GUIPager.SetActivePage(PageName);
        Instance.wrapper.IsActive = true;
    }

    public static void OnAcceptPressed()
    {
        // The pattern also fails when there is no instance, so the lines below can use it without
        // a check.
        if (Instance is not { acceptCheckbox.IsOn: true })
            return;
        ProfileInfo.EULA = true;
        Manager.StartAsyncRequest(
            Manager.Instance.CreateRequest("/player/eula/accept"),
            _ => OnConfirmed(),
            _ => AskAgain()
        );
        Instance.wrapper.IsActive = false;
        GUIPager.ToMainMenu();

        // The training begins as soon as the backend confirms; until then the main menu would flash up.
        if (ProfileInfo.IsBattleTutorial)
            KorvixSplashScreen.SetActive(true);
    }

    public static void OnLoginPressed()
    {
        Instance!.wrapper.IsActive = false;
        // Marks the box as put off before the page switch, so the flag already stands for the page
        // changes that follow.
        Instance.isPutOff = true;
        GUIPager.SetActivePage(GameAccount.PageName);
    }

    public static void OnDeclinePressed() => GameData.QuitGame();

    public static void OnEULAPressed() => OpenLegalPage("/eula", EventId.EULAOpen);

    public static void OnPrivacyTermsPressed() => OpenLegalPage("/privacy", EventId.PrivacyOpen);

    /// <summary>
    /// A later copy destroys itself before it subscribes to anything, so the first one stays the
    /// sole instance across scenes.
    /// </summary>
    protected override void OnCreated()
    {
        if (Instance != null)
        {
            SceneObject.Destroy();
            return;
        }
        Sole<AcceptBox>.Instance = this;
        SceneObject.SetParent(null);
        SceneObject.IsPersistent = true;
        Stage.SceneChanged += OnSceneChanged;
        this.Listen(EventId.PageChanged, OnPageChanged);
        // Ticked before the handler is attached. The button is activated by default, so the two
        // agree from the start.
        acceptCheckbox.IsOn = true;
        acceptCheckbox.Changed += tick => acceptButton.Activated = tick.IsOn;
    }

    protected override void OnDestroyed() => Stage.SceneChanged -= OnSceneChanged;

    static void OnConfirmed()
    {
        // A profile from before his consent may have come in meanwhile.
        ProfileInfo.EULA = true;
        SignalManager.Bus.TryFire(new EulaAcceptedSignal());
        Dispatcher.Send(EventId.EULAAccepted);
        LiftSplash();
    }

    /// <summary>
    /// The flag is taken back before the box returns. Outside the hangar Show does nothing, so then
    /// only the flag and the splash are handled.
    /// </summary>
    static void AskAgain()
    {
        ProfileInfo.EULA = false;
        LiftSplash();
        Show();
    }

    static void LiftSplash()
    {
        // Without a hangar, or while a battle is being entered, the splash is left as it is.
        if (HangarController.Instance is { IsBattleEntering: false })
            KorvixSplashScreen.SetActive(false);
    }

    static void OpenLegalPage(string path, EventId opened)
    {
        // Russian pages have no language part: "/eula" for Russian, "/en/eula" for every other
        // language.
        var language = Localizer.Language == Localizer.LocalizationLanguage.Russian ? "" : "/en";
        App.OpenUrl($"{DomainChecker.LegalSite}{language}{path}");
        Dispatcher.Send(opened);
    }

    void OnPageChanged()
    {
        // While the account page is open the flag is kept; the first change to another page uses
        // it up, whether or not the box is shown again.
        if (!isPutOff || GUIPager.ActivePageName == GameAccount.PageName)
            return;
        isPutOff = false;
        if (!ProfileInfo.EULA)
            Show();
    }

    /// <summary>
    /// The and-assignment can only hide the box: it closes on leaving the hangar and does not
    /// reopen on return.
    /// </summary>
    void OnSceneChanged(string previous, string next) => wrapper.IsActive &= IsInHangar;
}
