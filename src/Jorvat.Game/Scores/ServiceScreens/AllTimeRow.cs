/*
 * Shows one ranked player, with place and score grouped by the game's culture, and switches on a
 * mark if the id is the profile's own. AllTimeList creates the row and calls Show once.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;

namespace Jorvat.Game.Scores;

/// <summary>One player in the <see cref="AllTimeList"/>.</summary>
public sealed class AllTimeRow : Component
{
    public required Label place;
    public required Sprite flag;
    public required Label nickName;
    public required Label score;
    public required SceneObject ownMark;

    public void Show(int number, Player player, string country)
    {
        place.Text = number.ToString("N0", GameData.cultureInfo);
        flag.ShowFlag(country);
        nickName.Text = player.NickName;
        score.Text = player.Score.ToString("N0", GameData.cultureInfo);
        ownMark.IsActive = player.Id == ProfileInfo.profileId;
    }
}
