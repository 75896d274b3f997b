using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>A player's picture with his badges. A placeholder stands in until his social network has sent one.</summary>
public sealed class Avatar : Component
{
    public delegate void OnAvatarLoadedCallback(Texture picture);

    public required Sprite avatarTexture;
    public Sprite? unknownAvatarSprite;
    public PlayerStateVisualizer? playerStateVisualizer;

    /// <summary>Pictures for the placeholder, of which each player always gets the same one.</summary>
    public string[] placeholders = [];

    Player? player;
    IAvatarRecord? avatarRec;

    public void Init(Player shown)
    {
        player = shown;
        avatarRec = null;
        if (placeholders.Length > 0)
            unknownAvatarSprite?.SpriteName = placeholders[(uint)shown.Id % placeholders.Length];
        avatarTexture.SceneObject.IsActive = false;
        Show();
        ShowBadges();
    }

    /// <summary>The registry decides when to fetch, and the widget shows the result: neither argument has an effect.</summary>
    public void DownloadAvatar(float waitBeforeDownload = 0, OnAvatarLoadedCallback? callback = null)
    {
        if (player?.Social is { } social)
            Registry.Instance.GetAvatar(social.Platform, social.Uid, OnAnswer);
    }

    public void Show() => (avatarRec is null ? unknownAvatarSprite : avatarTexture)?.SceneObject.IsActive = true;

    public void Hide()
    {
        avatarTexture.SceneObject.IsActive = false;
        unknownAvatarSprite?.SceneObject.IsActive = false;
    }

    public PlayerVisualState GetPlayerState()
    {
        var state = PlayerVisualState.None;
        if (player is null)
            return state;
        var isOwn = player.Id == ProfileInfo.profileId;
        if (isOwn ? ProfileInfo.IsPlayerVip : player.IsVip)
            state |= PlayerVisualState.Vip;
        if (isOwn || player.LastActivityTimestamp != 0)
            state |= isOwn || player.IsOnline ? PlayerVisualState.Online : PlayerVisualState.Offline;
        return state;
    }

    // A row may be filled before it joins the scene, and have its picture by now.
    protected override void OnCreated()
    {
        avatarTexture.SceneObject.IsActive = false;
        Show();
        if (playerStateVisualizer is null)
            return;
        this.Listen(EventId.VipStatusUpdated, ShowBadges);
        // Answers renew the player's record, and whoever falls silent goes offline without any.
        this.Listen(EventId.HangarTimerTick, RenewBadges);
    }

    protected override void OnEnabled() => ShowBadges();

    void RenewBadges()
    {
        if (IsRunning && GetPlayerState() != playerStateVisualizer?.playerState)
            ShowBadges();
    }

    void ShowBadges()
    {
        if (player is not null)
            playerStateVisualizer?.SetState(GetPlayerState());
    }

    // Lists reuse their rows, so the answer may be for a former player.
    void OnAnswer(bool success, IAvatarRecord? record)
    {
        if (!success || IsDestroyed || record is null)
            return;
        if (player?.Social is not { } social || (social.Platform, social.Uid) != (record.Platform, record.Uid))
            return;
        (avatarRec = record).ShowOn(avatarTexture);
        Hide();
        Show();
    }
}
