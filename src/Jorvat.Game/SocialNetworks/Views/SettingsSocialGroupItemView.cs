/*
 * Shows one community and switches between a join button and a link, depending on membership.
 * Initialize binds the row to a group, listens for the outcome of a join and fills in name and
 * picture. A click on the join button starts the group's Join, and the row changes over when the
 * group raises Joined. A failed join leaves the row as it is and tells the player of network
 * trouble.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>The row of one group: it offers to join it, and a member to open its page.</summary>
public sealed class SettingsSocialGroupItemView : Component
{
    public required UiItem joinGroupButton;
    public required UiItem linkButton;
    public required SceneObject joinGroupRoot;
    public required SceneObject linkGroupRoot;
    public required Label[] nameLabels;
    public required Sprite[] socialNetworkIcons;

    SocialNetworkGroup? socialNetworkGroup;

    public UiLayout Layout => SceneObject.Require<UiLayout>();

    public void Initialize(SocialNetworkGroup group)
    {
        // Must come before the field changes, because Unsubscribe detaches from the group that the
        // field still holds.
        Unsubscribe();
        socialNetworkGroup = group;
        SceneObject.Name = $"Group{group.Info.Id}";
        group.Joined += SocialNetworkGroupJoined;
        group.JoinFailed += JoinFailed;
        ShowMembership(group.IsMember);
        SetupInfo(group.Info);
    }

    protected override void OnCreated()
    {
        joinGroupButton.Clicked += JoinGroupButtonClick;
        linkButton.Clicked += LinkButtonClick;
    }

    protected override void OnDestroyed() => Unsubscribe();

    static void JoinFailed() => NetworkTrouble.Tell();

    void SetupInfo(SocialNetworkGroupInfo info)
    {
        foreach (var label in nameLabels)
            label.Text = info.Name;
        foreach (var icon in socialNetworkIcons)
            icon.SpriteName = info.PictureName;
    }

    /// <summary>
    /// Activates one of the two roots and deactivates the other.
    /// </summary>
    void ShowMembership(bool isMember)
    {
        joinGroupRoot.IsActive = !isMember;
        linkGroupRoot.IsActive = isMember;
    }

    void JoinGroupButtonClick() => socialNetworkGroup?.Join();

    /// <summary>
    /// The id is not compared, since the row listens to its own group.
    /// </summary>
    void SocialNetworkGroupJoined(string groupId) => ShowMembership(true);

    void LinkButtonClick() => App.OpenUrl(socialNetworkGroup?.Info.Url);

    /// <summary>
    /// Does nothing while no group is bound, so the first Initialize and the destruction of an
    /// unused row can both call it.
    /// </summary>
    void Unsubscribe()
    {
        socialNetworkGroup?.Joined -= SocialNetworkGroupJoined;
        socialNetworkGroup?.JoinFailed -= JoinFailed;
        socialNetworkGroup?.StopWaiting();
    }
}
