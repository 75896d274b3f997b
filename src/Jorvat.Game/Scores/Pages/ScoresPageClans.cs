/*
 * Turns backend rows into clan rows and keeps the offer below them in step with the player's clan,
 * as each layout adds or removes it.
 */
using Jorvat.Game.Clans;
using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>A leaderboard of clans. For a player who could join one, it ends in a row that leads to their web page.</summary>
public sealed class ScoresPageClans : ScoresPage
{
    SceneObject? offer;

    public static bool MayJoinAClan =>
        ProfileInfo.Clan is null && ProfileInfo.Level >= GameData.accountManagementMinLevel;

    public override ScoresItem? Reposition()
    {
        var own = base.Reposition();
        if (MayJoinAClan)
            Append(offer ??= DraftOffer());
        else
        {
            // A player who has joined a clan since the last layout loses the row; null lets a
            // later layout draft it again.
            offer?.Destroy();
            offer = null;
        }
        return own;
    }

    public override void Clear()
    {
        base.Clear();
        offer = null;
    }

    protected override void Init()
    {
        base.Init();
        // Joining or leaving a clan changes MayJoinAClan, so the page is laid out again.
        this.Listen(EventId.ClanChanged, () => Reposition());
    }

    protected override ScoresItem AddItem(JsonPrefs row)
    {
        var clan = Clan.Create(row);
        return ScoresItem
            .Create<ScoresItemClan>(this, ScoresItemTemplate)
            .Init(clan, clan.Place, scoresMenuBehaviour as ScoresMenuBehaviourClan);
    }

    SceneObject DraftOffer() => ScoresController.Instance!.createClanItemTemplate.Instantiate(SceneObject).SceneObject;
}
