using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>A change of the own row on one leaderboard.</summary>
/// <param name="time">The period; null for the friends.</param>
public sealed record LeaderboardDelta(
    string? time,
    string area,
    LeaderboardItem oldLeaderboardItem,
    LeaderboardItem newLeaderboardItem,
    LeaderboardDelta.Animation? animation = LeaderboardDelta.Animation.ChangePlace
)
{
    public enum Animation
    {
        /// <summary>The row slides up past those that it overtook.</summary>
        ChangePlace,

        /// <summary>The row stays, and its place and score count up.</summary>
        TransitionNumbers,
    }

    public int PlaceDelta => oldLeaderboardItem.place - newLeaderboardItem.place;
    public int ScoreDelta => newLeaderboardItem.score - oldLeaderboardItem.score;

    public bool IsClimb => PlaceDelta > 0;

    /// <summary>Three places from the fourth count for more than thirty from the three hundredth.</summary>
    public float RelativeClimb => (float)PlaceDelta / oldLeaderboardItem.place;

    /// <summary>Its area of the backend's answer.</summary>
    public JsonPrefs AreaIn(Dictionary<string, object?>? scoresData) =>
        new JsonPrefs(scoresData).Section($"{time}/{area}");

    public List<Dictionary<string, object?>> RowsIn(
        Dictionary<string, object?>? scoresData,
        List<Dictionary<string, object?>>? friendsScoresData
    ) =>
        area == ScoresAreas.Friends
            ? friendsScoresData ?? []
            : [.. (ScoresController.RowsOf(AreaIn(scoresData)) ?? []).OfType<Dictionary<string, object?>>()];

    public override string ToString() =>
        $"[{nameof(LeaderboardDelta)}: time = {time}, area = {area}, oldLeaderboardItem = {oldLeaderboardItem}, "
        + $"newLeaderboardItem = {newLeaderboardItem}, PlaceDelta = {PlaceDelta}, ScoreDelta = {ScoreDelta}, "
        + $"animation = {animation}]";
}
