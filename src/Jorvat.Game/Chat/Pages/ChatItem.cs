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

    string? shownName;

    public Player player { get; private set; } = null!;

    protected ChatPage? parentChatPage => SceneObject.Parent?.Get<ChatPage>();

    /// <summary>Shows the player as he is by now: any answer that names him renews his record.</summary>
    public void Renew()
    {
        if (shownName != player.NickName)
            ShowName(player.NickName);
        lblUserLevel.Text = $"{Math.Clamp(ProfileInfo.LevelForExperience(player.Score), 1, ProfileInfo.HighestLevel)}";
        RefreshRequestInSquadButton();
    }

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
        avatar.Init(shown);
        avatar.DownloadAvatar();
        Renew();
    }

    protected override void OnCreated()
    {
        senderUiItem.ItemClicked += item => ChatMenuBehaviour.Instance?.ShowContextMenu(item, layout, player);
        requestInSquad?.Clicked += OnRequestInSquadButton;
    }

    protected override void OnEnabled() => Renew();

    void ShowName(string name)
    {
        shownName = name;
        while (nameLabel.Measure(name).X > maxNickMeshXBound)
            name = name[..^1];
        nameLabel.Text = name;
    }
}
