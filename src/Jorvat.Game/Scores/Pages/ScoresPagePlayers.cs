/*
 * Builds the rows of a page of players from backend data, and later changes them in place. Both
 * kinds of update look the row up in PageItems by the player's id, so a player without a row here
 * is skipped.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>A leaderboard of players. Only the world's shows flags.</summary>
public class ScoresPagePlayers : ScoresPage
{
    public override void UpdatePlayer(Player player) =>
        (PageItems.GetValueOrDefault(player.Id) as ScoresItemPlayer)?.UpdateData(player);

    protected override ScoresItem AddItem(JsonPrefs row)
    {
        var player = Player.CreateRanked(row);
        var place = row.ValueInt("place");
        // The code is lowered, so "DE" becomes "de". On other boards it is empty, which makes the
        // row hide its flag.
        var country = PlaceKey == ScoresAreas.World ? row.ValueString("countryCode").ToLowerInvariant() : "";
        return ScoresItem
            .Create<ScoresItemPlayer>(this, ScoresItemTemplate)
            .Init(player, place, country, scoresMenuBehaviour as ScoresMenuBehaviourPlayer);
    }

    protected override void Init()
    {
        base.Init();
        this.Listen(EventId.NickNameChanged, ChangePlayersNickName);
    }

    void ChangePlayersNickName() =>
        PageItems.GetValueOrDefault(ProfileInfo.profileId)?.UpdateNameLabel(ProfileInfo.PlayerName);
}
