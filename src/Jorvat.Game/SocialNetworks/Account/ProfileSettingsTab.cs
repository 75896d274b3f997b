using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The settings' tab in which the player links an account. It names the reward for a first link.</summary>
public sealed class ProfileSettingsTab : AccountLinkPanel
{
    public const string PageName = "Socials";

    public SceneObject? goInstruction;
    public Label? rewardMoneyValue;
    public Sprite? rewardMoneyIcon;
    public float spaceBetweenVerticalItems;

    ISocialService? watched;

    protected override float ColumnSpacing => spaceBetweenVerticalItems;

    public static void OpenPage() => GUIPager.SetActivePage(PageName);

    public override void Initialize()
    {
        base.Initialize();
        PopulateReward();
        Watch(LoggedInService);
        if (
            !SocialSettings.AvailableSocialServices().Any()
            || ProfileInfo.socialActivity.Contains(SocialAction.activated)
            || ProfileInfo.isSocialActivated
        )
            HideInstruction();
    }

    protected override void OnDestroyed() => Watch(null);

    void Watch(ISocialService? service)
    {
        watched?.GroupJoined -= OnGroupJoined;
        watched = service;
        watched?.GroupJoined += OnGroupJoined;
    }

    void OnGroupJoined(string id)
    {
        if (SocialNetworkGroup.IsGameGroup(id, "fb") || SocialNetworkGroup.IsGameGroup(id, "vk"))
            HideInstruction();
    }

    void PopulateReward()
    {
        if (GameData.socialActivationReward is not { } reward)
        {
            HideInstruction();
            return;
        }
        rewardMoneyValue?.Text = reward.ValueFormat_N0;
        reward.SetMoneySpecificColorIfCan(rewardMoneyValue);
        rewardMoneyIcon?.SpriteName = reward.SpriteName;
    }

    void HideInstruction() => goInstruction?.IsActive = false;
}
