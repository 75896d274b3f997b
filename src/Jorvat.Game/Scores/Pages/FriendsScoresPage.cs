/*
 * Lays out the friends' rows with an optional invitation below them, which is created once and
 * reused until Clear.
 */
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Scores;

/// <summary>The page that <see cref="FriendsManager"/> fills. On a social network it ends in a row that invites more.</summary>
public sealed class FriendsScoresPage : ScoresPagePlayers
{
    public required Template inviteTemplate;

    SceneObject? inviteItem;

    public override ScoresItem? Reposition()
    {
        var own = base.Reposition();
        // The base layout computes contentLength afresh, so repeated calls add the extra height
        // only once.
        if (SocialSettings.IsLoggedIn && !SocialSettings.PlatformFacebook)
            Append(inviteItem ??= inviteTemplate.Instantiate(SceneObject));
        return own;
    }

    public override void Clear()
    {
        base.Clear();
        // The base call destroys the children; forgetting the row lets Reposition create another.
        inviteItem = null;
    }

    protected override void OnCreated()
    {
        var window = ScoresController.Instance!;
        // Needed before Init, which measures the row height from this template.
        ScoresItemTemplate = window.playerItemTemplate;
        scoresMenuBehaviour = window.playerMenuBehaviour;
        Init();
    }

    protected override void OnEnabled() => inviteItem?.IsActive = GameData.isBonusForSocialActivityEnabled;
}
