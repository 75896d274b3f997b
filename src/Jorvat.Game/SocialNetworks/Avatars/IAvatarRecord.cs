namespace Jorvat.Game.SocialNetworks;

/// <summary>Where a player's picture lies in the <see cref="Registry"/>'s atlas.</summary>
public interface IAvatarRecord
{
    SpriteAtlas Collection { get; }
    int Index { get; }
    string? Uid { get; }
    SocialPlatform Platform { get; }

    void ShowOn(Sprite sprite)
    {
        sprite.Atlas = Collection;
        sprite.SpriteName = RegistryRecord.NameOf(Index);
    }
}
