using Jorvat.Game.Backend;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The page on which a player registers an e-mail address with the backend, or logs in with one.</summary>
public sealed class GameAccount : Component
{
    public const string PageName = "GameAccount";

    public Color header_gameNameColor = Color.White;
    public Color header_textColor = Color.White;
    public required ActivatedUpDownButton btnLogin;
    public required ActivatedUpDownButton btnRegister;
    public required ActivatedUpDownButton btnPassRecovery;
    public required TextField email;
    public required TextField password;
    public required Label lblGameAccountTitle;
    public TweenBase? emailTween;
    public TweenBase? passTween;

    /// <summary>A log-in or a registration is under way.</summary>
    bool isBusy;

    bool IsBattleBegun =>
        HangarController.Instance is { IsBattleEntering: true } || (IsDestroyed && !GameData.IsHangarScene);

    public static void OnPassRecoveryClick() => Manager.OpenURL(Manager.ROUTE_RESETPASSWORD);

    public void OnLoginClick()
    {
        if (email.Text == "")
            Demand(email, emailTween);
        if (password.Text == "")
            Demand(password, passTween);
        if (email.Text == "" || password.Text == "" || isBusy)
            return;

        // Leaving a network reloads the hangar, which must wait until the player has seen the answer.
        isBusy = true;
        var formerDevice = ProfileInfo.AppGuid;
        SocialSettings.Instance?.HoldReload(() => isBusy || MessageBox.IsShown);
        if (SocialSettings.GetSocialService() is { IsLoggedIn: true } network)
            network.Logout();
        Manager.Login(
            email.Text,
            password.Text,
            (succeeded, response) =>
            {
                isBusy = false;
                if (!succeeded)
                    Explain(response);
                // Whoever has gone into battle meanwhile fights it out as himself, and may log in again after it.
                else if (IsBattleBegun)
                    ProfileInfo.AppGuid = formerDevice;
                else
                    TakeProfile(response);
            }
        );
    }

    public void OnRegisterClick()
    {
        if (email.Text == "")
            Demand(email, emailTween);
        else if (!isBusy)
        {
            isBusy = true;
            Manager.Register(email.Text, OnRegistered);
        }
    }

    /// <summary>Shakes an empty field, and puts the cursor into the first of them.</summary>
    void Demand(TextField field, TweenBase? attention)
    {
        attention?.Play();
        field.HasFocus = field == email || email.Text != "";
    }

    protected override void OnCreated()
    {
        SetCaption();
        this.Listen(EventId.PageChanged, OnWindowOpen);
        this.Listen(EventId.OnLanguageChange, SetCaption);
        btnPassRecovery.Activated = btnRegister.Activated = btnLogin.Activated = true;
    }

    void OnRegistered(bool succeeded, Response response)
    {
        isBusy = false;
        if (succeeded)
            MessageBox.Show(
                MessageBox.Type.Info,
                $"{Localizer.GetText("successfulRegistrationMessage")}\n{ClientSettings.Current.SoloOutbox}".Trim(),
                ShowMainMenu
            );
        else
            Explain(response);
    }

    static void TakeProfile(Response response)
    {
        var formerPlayer = ProfileInfo.profileId;
        var formerSession = Manager.SessionToken;
        // Those who hear of the new profile may ask for more in its player's name.
        Manager.SessionToken = response.Prefs.ValueString("token", formerSession);
        if (!ProfileInfo.LoadProfile(response.Prefs.Value("profile")))
        {
            Manager.SessionToken = formerSession;
            ReportUnreadable(response);
            return;
        }
        ShowMainMenu();
        if (ProfileInfo.profileId != formerPlayer)
            ForgetFormerPlayer();
    }

    static void ForgetFormerPlayer()
    {
        ChatManager.ForgetPlayer();
        // A log-in that is only kept for the next start has escaped the log-out.
        PracticeLogin.Stored = null;
        // Friends, chat, clan and scores on show are still his.
        if (GameData.IsHangarScene)
            SocialSettings.ReloadHangar();
    }

    /// <summary>The answer itself holds the account's address and the device's key, so only its outline is told.</summary>
    static void ReportUnreadable(Response response)
    {
        var outline = $"player {response.Prefs.ValueInt("profile/playerId")}, {response.text.Length} characters";
        Log.Error($"Can't load profile! result: {outline}");
        Manager.ReportStats("Login", "loadFailed", new Dictionary<string, string> { ["response"] = outline });
        MessageBox.Show(MessageBox.Type.Info, Manager.LocalizeServerErrCode(Error.INTERNAL_SERVER_ERROR));
    }

    static void Explain(Response response) =>
        MessageBox.Show(MessageBox.Type.Info, Manager.LocalizeServerErrCode(response.ServerError));

    static void ShowMainMenu()
    {
        GUIPager.LeadHomeFrom(PageName);
    }

    void SetCaption()
    {
        if (Localizer.Loaded)
            lblGameAccountTitle.Text = Localizer.GetText(
                "lblGameAccountTitle",
                header_gameNameColor.ToUIColorFormatString(),
                App.ProductName,
                header_textColor.ToUIColorFormatString()
            );
    }

    void OnWindowOpen()
    {
        if (GUIPager.ActivePageName == PageName && ProfileInfo.PlayerEmail != "")
            email.Text = ProfileInfo.PlayerEmail;
    }
}
