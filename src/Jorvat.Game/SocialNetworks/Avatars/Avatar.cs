// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.SocialNetworks.Avatars;

/// <summary>Shows a player's picture from his social network.</summary>
public sealed class Avatar : Component
{
    public required Sprite avatarTexture;

    public void Init(Player player) { }

    public void DownloadAvatar(float waitBeforeDownload, Action<Texture>? callback) { }

    public void Show() => SceneObject.IsActive = true;

    public void Hide() => SceneObject.IsActive = false;
}
