using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Chat;

/// <summary>An item of a page that is about a player: his picture, name and level, and a button that invites him into the squad.</summary>
public abstract class ChatItem : Component
{
    public required Label nameLabel;
    public required Label lblUserLevel;
    public required Avatar avatar;

    /// <summary>Lies over the player, and opens the menu about him.</summary>
    public required UiItem senderUiItem;
    public required UiLayout layout;
    public UiItem? requestInSquad;
    public int maxNickMeshXBound = 313;

    public Player player { get; private set; } = null!;

    protected ChatPage? parentChatPage => SceneObject.Parent?.Get<ChatPage>();

    public void RefreshRequestInSquadButton() =>
        requestInSquad?.SceneObject.IsActive = SquadInvitations.CanInvite(player);

    public void OnRequestInSquadButton()
    {
        SquadInvitations.Invite(player);
        parentChatPage?.RefreshSquadInviteButtons();
    }

    protected void Init(Player shown)
    {
        player = shown;
        string name = shown.NickName;
        while (nameLabel.Measure(name).X > maxNickMeshXBound)
            name = name[..^1];
        nameLabel.Text = name;
        avatar.Init(shown);
        avatar.DownloadAvatar();
        lblUserLevel.Text = $"{Math.Clamp(ProfileInfo.LevelForExperience(shown.Score), 1, ProfileInfo.HighestLevel)}";
    }

    protected override void OnCreated()
    {
        senderUiItem.ItemClicked += item => ChatMenuBehaviour.Instance?.ShowContextMenu(item, layout, player);
        requestInSquad?.Clicked += OnRequestInSquadButton;
    }

    protected override void OnEnabled() => RefreshRequestInSquadButton();
}
