/*
 * Fills a clan's row and passes its clan to the context menu on a click. Init stores the clan,
 * then sets Place and Score, whose setters write the labels, and ends with UpdateData, which
 * renews only the highlight and the emblem. Place and name share one label, so a change of either
 * rewrites the whole text.
 */
using System.Globalization;
using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Scores;

/// <summary>A clan's row: emblem, place, name and score.</summary>
public sealed class ScoresItemClan : ScoresItem
{
    public required Label nameLabel;
    public required Label scoreLabel;
    public required Sprite sprClanImage;
    public ClanStateVisualizer? clanStateVisualizer;

    Clan clan = new();
    ScoresMenuBehaviourClan? scoresMenuBehaviourClan;

    public override bool IsHighlightedItem => clan.Equals(ProfileInfo.Clan);

    public override int Place
    {
        set
        {
            base.Place = value;
            UpdateNameLabel(clan.Name);
        }
    }

    public override int? Score
    {
        set
        {
            // Null or an unchanged score leaves the text alone. The grouping ignores the player's
            // language: 12500 becomes "12,500".
            if (value is { } score && score != base.Score)
                scoreLabel.Text = score.ToString("N0", CultureInfo.InvariantCulture);
            base.Score = value;
        }
    }

    public ScoresItemClan Init(Clan shown, int place, ScoresMenuBehaviourClan? menu)
    {
        // Must precede Place, whose setter builds the label from clan.Name.
        clan = shown;
        scoresMenuBehaviourClan = menu;
        Place = place;
        Score = shown.Score;
        UpdateData(shown);
        return this;
    }

    /// <summary>An emblem that this version lacks leaves the one that is there.</summary>
    public void UpdateData(Clan latest)
    {
        clanStateVisualizer?.SetState(IsHighlightedItem ? ClanVisualState.Self : ClanVisualState.None);
        if (sprClanImage.HasSprite(latest.Image))
            sprClanImage.SpriteName = latest.Image;
    }

    public override void UpdateNameLabel(string text) =>
        nameLabel.Text =
            $"{colorNamePlace.ToUIColorFormatString()}{PlaceText}. "
            + $"{colorName.ToUIColorFormatString()}{ColourCodes.Escape(text)}";

    protected override void OnClick(UiItem item) => scoresMenuBehaviourClan?.ShowContextMenu(item, layout, clan);
}
