/*
 * Shows one of two objects according to isActivateMode and fills in the reward's amount and icon.
 * Setting the mode applies it at once, and OnEnabled applies it again.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A button for Facebook alone, in two looks: with the reward for a first link, and without.</summary>
public sealed class FbLoginButton : Component
{
    public SceneObject? activateGO;
    public SceneObject? loginGO;
    public Label? lFbRewardMoney;
    public Sprite? moneyIcon;

    public bool isActivateMode
    {
        get;
        set
        {
            field = value;
            ApplyMode();
        }
    }

    public void ShowReward(ProfileInfo.Price? reward)
    {
        // Without a reward or a label nothing changes, the icon included; if only the icon is
        // missing, the amount is still shown.
        if (reward is null || lFbRewardMoney is null)
            return;
        lFbRewardMoney.Text = reward.ValueFormat_N0;
        moneyIcon?.SpriteName = reward.SpriteName;
    }

    protected override void OnCreated()
    {
        if (lFbRewardMoney is null)
            DT.LogError("lFbRewardMoney is null!");
        if (moneyIcon is null)
            DT.LogError("moneyIcon is null");
    }

    protected override void OnEnabled() => ApplyMode();

    void ApplyMode()
    {
        activateGO?.IsActive = isActivateMode;
        loginGO?.IsActive = !isActivateMode;
    }
}
