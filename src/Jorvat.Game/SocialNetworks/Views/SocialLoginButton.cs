/*
 * Opens the social page of the settings from the hangar and hides itself once the player is logged
 * in. At the start it chooses between a variant that promises a reward and a plain log-in variant.
 * After that, the log-in and log-out events hide and show the whole object.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The hangar's way to the social networks, while there is one to log in to. It names the reward for a first link.</summary>
public sealed class SocialLoginButton : Component
{
    public required SceneObject activateGO;
    public required SceneObject loginGO;
    public Label? lActivationRewardMoney;
    public Sprite? moneyIcon;

    public void Hide() => SceneObject.IsActive = false;

    public void Show() => SceneObject.IsActive = true;

    public void OpenSettingsSocialTab()
    {
        // A missing panel counts as not scrolling, so the page opens then too. During a swipe the
        // click is ignored.
        if (RightPanel.Instance?.IsSwipeScrollingInProgress != true)
            ProfileSettingsTab.OpenPage();
    }

    protected override void OnStarted()
    {
        ApplyMode();
        SocialSettings.Instance?.LoginSucceed += Hide;
        SocialSettings.Instance?.LogoutSucceed += Show;
        // The events report later changes, so the state at the start has to be checked here.
        if (SocialSettings.IsLoggedIn || !SocialSettings.AvailableSocialServices().Any())
            Hide();
    }

    protected override void OnDestroyed()
    {
        SocialSettings.Instance?.LoginSucceed -= Hide;
        SocialSettings.Instance?.LogoutSucceed -= Show;
    }

    void ApplyMode()
    {
        // Null covers both a player who is already activated and a game without a configured
        // reward. Either way the plain variant is shown.
        var reward = ProfileInfo.isSocialActivated ? null : GameData.socialActivationReward;
        activateGO.IsActive = reward is not null;
        loginGO.IsActive = reward is null;
        if (reward is null || lActivationRewardMoney is null)
            return;
        lActivationRewardMoney.Text = reward.ValueFormat_N0;
        moneyIcon?.SpriteName = reward.SpriteName;
    }
}
