namespace Jorvat.Game.SocialNetworks;

/// <summary>A slot of the atlas, with the player whose it was when the record was made.</summary>
public sealed record AvatarRecord(SpriteAtlas Collection, int Index, string? Uid, SocialPlatform Platform)
    : IAvatarRecord;
