/*
 * Binds one row to one social service and mirrors whether the player is logged in there.
 * Initialize subscribes to the service's log-out event and draws the row, and it can be called
 * again with another service. A click opens a confirmation, and a yes merely asks the service to
 * log out. The redraw, the end of the waiting indicator and the row's own LogoutSucceed follow
 * when the service reports success.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The row that shows who is logged in to a network, and lets him log out.</summary>
public sealed class SettingsLogoutItemView : Component
{
    public required SceneObject logoutGroup;
    public required UiItem logoutButton;
    public required SocialUserInfoView socialUserInfoView;

    ISocialService? socialService;

    public event Action LogoutSucceed = delegate { };

    public UiLayout Layout => SceneObject.Require<UiLayout>();

    public static void ShowLogoutPopup(Action<MessageBox.Answer> callback) =>
        MessageBox.Show(MessageBox.Type.Question, Localizer.GetText("lblLogoutConfirmText"), callback);

    public void Initialize(ISocialService service)
    {
        // Leaves the former service before the field is overwritten. Without this, a second call
        // with the same service would run LogoutSucceeded twice for one log-out.
        socialService?.LogoutSucceed -= LogoutSucceeded;
        socialService = service;
        service.LogoutSucceed += LogoutSucceeded;
        Refresh();
    }

    public void Refresh()
    {
        // Without a service the pattern does not match, so the group is hidden.
        logoutGroup.IsActive = socialService is { IsLoggedIn: true };
        if (socialService is not null)
            socialUserInfoView.Initialize(socialService);
    }

    protected override void OnCreated() => logoutButton.Clicked += LogoutButtonClick;

    protected override void OnDestroyed() => socialService?.LogoutSucceed -= LogoutSucceeded;

    void LogoutButtonClick() =>
        ShowLogoutPopup(answer =>
        {
            if (answer == MessageBox.Answer.Yes)
                socialService?.Logout();
        });

    void LogoutSucceeded()
    {
        // A row that was made on a hidden page and never shown gets no last hook.
        if (IsDestroyed)
        {
            OnDestroyed();
            return;
        }
        Refresh();
        KorvixSplashScreen.SetActiveWaitingIndicator(false);
        LogoutSucceed();
    }
}
