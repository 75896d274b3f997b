/*
 * Ties one row to one service: `Initialize` subscribes to it, a click starts the log-in, and the
 * service's events end the wait. `loginRequestSended` is true from the click until success or
 * failure; it blocks further clicks and tells a log-in begun here from one begun elsewhere.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The button with which the player logs in to one network.</summary>
public sealed class SettingsLoginItemView : Component
{
    public required SceneObject loginGroup;
    public required UiItem loginButton;
    public Label? socialNetworkName;
    public required Sprite[] socialNetworkIcons;

    ISocialService? socialService;
    bool loginRequestSended;

    public event Action LoginSucceed = delegate { };

    public UiLayout Layout => SceneObject.Require<UiLayout>();

    public void Initialize(ISocialService service)
    {
        // Must come before the field changes, since it detaches from the service the field still
        // holds. This lets a row be given another service without hearing the old one.
        Unsubscribe();
        socialService = service;
        loginRequestSended = false;
        loginButton.SceneObject.Name = $"btnLogin{service.Platform}";
        socialNetworkName?.Text = Localizer.GetText("lblLoginSocial", service.Platform);
        foreach (var icon in socialNetworkIcons)
            icon.SpriteName = service.SocialNetworkInfo?.PictureName ?? "social";
        service.LoginSucceed += LoginSucceeded;
        service.LoginFail += LoginFailed;
        Refresh();
    }

    /// <summary>
    /// Hidden when logged in, and also before a service is given, as null does not match the
    /// pattern.
    /// </summary>
    public void Refresh() => loginGroup.IsActive = socialService is { IsLoggedIn: false };

    protected override void OnCreated() => loginButton.Clicked += LoginButtonClick;

    protected override void OnDestroyed() => Unsubscribe();

    void LoginButtonClick()
    {
        if (loginRequestSended || socialService is null)
            return;
        KorvixSplashScreen.SetActiveWaitingIndicator(true, null, Vector3.Zero);
        // Set before `Login`, so that a service answering at once finds it set and clears it.
        loginRequestSended = true;
        socialService.Login();
    }

    void LoginSucceeded(ISocialService service)
    {
        // A row that was made on a hidden page and never shown gets no last hook.
        if (IsDestroyed)
        {
            Unsubscribe();
            return;
        }
        // Read before `StopWaiting` clears it, or the hangar would not be reloaded from here.
        var wasAskedFor = loginRequestSended;
        Refresh();
        StopWaiting();
        LoginSucceed();
        if (wasAskedFor)
            SocialSettings.ReloadHangar();
    }

    void LoginFailed() => StopWaiting();

    void StopWaiting()
    {
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        loginRequestSended = false;
    }

    /// <summary>
    /// Harmless when repeated or before `Initialize`: a null service is skipped, and removing an
    /// absent handler does nothing.
    /// </summary>
    void Unsubscribe()
    {
        socialService?.LoginSucceed -= LoginSucceeded;
        socialService?.LoginFail -= LoginFailed;
    }
}
