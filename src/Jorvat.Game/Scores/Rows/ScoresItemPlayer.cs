/*
 * Fills a player's row and passes its player to the context menu on a click. Init stores the
 * player, then sets Place, Score and CountryCode, whose setters update the labels and the flag,
 * and ends with UpdateData for badges and picture. Whether the row is the user's own, judged by
 * the profile's id, decides where the VIP badge comes from and whether the picture is downloaded.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Scores;

/// <summary>A player's row: picture, place, name, score and flag.</summary>
public sealed class ScoresItemPlayer : ScoresItem
{
    public required Label nameLabel;
    public required Label scoreLabel;
    public required Sprite sprFlag;
    public required Avatar avatar;
    public PlayerStateVisualizer? playerStateVisualizer;

    Player player = new();
    ScoresMenuBehaviourPlayer? scoresMenuBehaviourPlayer;

    public override bool IsHighlightedItem => player.Id == ProfileInfo.profileId;

    public override int Place
    {
        set
        {
            base.Place = value;
            ShowName();
        }
    }

    public override int? Score
    {
        set
        {
            // The base score starts as null, so a first score of 0 still counts as a change and is
            // written.
            if (value is { } score && score != base.Score)
                scoreLabel.Text = MiscTools.GetCultureSpecificFormatOfNumber(score);
            base.Score = value;
        }
    }

    /// <summary>Empty hides the flag.</summary>
    public string CountryCode
    {
        get;
        set
        {
            sprFlag.SceneObject.IsActive = (field = value) != "";
            sprFlag.ShowFlag(value);
        }
    } = "";

    public ScoresItemPlayer Init(Player shown, int place, string countryCode, ScoresMenuBehaviourPlayer? menu)
    {
        // Everything below depends on this: IsHighlightedItem compares its id, and the setter of
        // Place shows its nickname.
        player = shown;
        scoresMenuBehaviourPlayer = menu;
        Place = place;
        Score = shown.Score;
        CountryCode = countryCode;
        deltaParent?.IsActive = false;
        if (IsHighlightedItem && GameData.IsGame(Game.Jorvat))
            nameLabel.Color = scoreLabel.Color = Color.White;
        // The own badge depends on the profile, which can change while the row is shown, so the
        // row listens for that itself.
        if (IsHighlightedItem && playerStateVisualizer is not null)
            this.Listen(EventId.VipStatusUpdated, () => ShowState(player));
        UpdateData(shown);
        return this;
    }

    /// <summary>Renews the badges and the picture; name and score stay.</summary>
    public void UpdateData(Player latest)
    {
        ShowState(latest);
        avatar.Init(latest);
        // Other players' pictures are always requested, the user's own only while logged in to a
        // social network.
        if (!IsHighlightedItem || SocialSettings.IsLoggedIn)
            avatar.DownloadAvatar();
    }

    public override void UpdateNameLabel(string text)
    {
        // Kept in the player and not just in the label, so that a later change of Place or a click
        // on the row uses the new name.
        player.NickName = text;
        ShowName();
    }

    protected override void OnClick(UiItem item) => scoresMenuBehaviourPlayer?.ShowContextMenu(item, layout, player);

    void ShowName() =>
        nameLabel.Text =
            $"{colorNamePlace.ToUIColorFormatString()}{PlaceText}"
            + $"{colorName.ToUIColorFormatString()}. {ColourCodes.Escape(player.NickName)}";

    void ShowState(Player latest) =>
        playerStateVisualizer?.SetState(
            IsHighlightedItem ? PlayerVisualState.Self | (ProfileInfo.IsPlayerVip ? PlayerVisualState.Vip : 0)
            : latest.IsVip ? PlayerVisualState.Vip
            : PlayerVisualState.None
        );
}
