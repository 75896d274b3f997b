/*
 * Sets the icon and its background together from ProfileInfo.Clan, only when SetClanSprite is
 * called; ClanTab does so with each label update, so a change of clan shows at the next one.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Clans;

/// <summary>An icon that tells whether the player is in a clan.</summary>
public sealed class ClanSprite : Component
{
    const string NO_CLAN_SPRITE = "unknown";
    const string ANY_CLAN_SPRITE = "GameModeIcon_Team";
    const string NO_CLAN_BG_SPRITE = "btnFromTopPanel";
    const string ANY_CLAN_BG_SPRITE = "GameModeButtonBgGreen";

    public required Sprite _mainSpriteIcon;
    public required Sprite _mainSpriteBg;

    public void SetClanSprite() =>
        (_mainSpriteIcon.SpriteName, _mainSpriteBg.SpriteName) = ProfileInfo.Clan is null
            ? (NO_CLAN_SPRITE, NO_CLAN_BG_SPRITE)
            : (ANY_CLAN_SPRITE, ANY_CLAN_BG_SPRITE);
}
