using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The frame for a player's picture from a social network. It can be shown and hidden, but fetches no picture.</summary>
public sealed class Avatar : Component
{
    public required Sprite avatarTexture;

    public void Init(Player player) { }

    public void DownloadAvatar(float waitBeforeDownload, Action<Texture>? callback) { }

    public void Show() => SceneObject.IsActive = true;

    public void Hide() => SceneObject.IsActive = false;
}
