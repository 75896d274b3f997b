using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

// Finds the climbs and ranks them.
public sealed partial class ScoresAnimationManager
{
    /// <summary>
    /// Gives each climb its kind of replay. The preferred page comes first, then those that overtake rows, each kind
    /// by its relative climb; of two equal ones only the later is kept.
    /// </summary>
    public static List<LeaderboardDelta> GetDeltasToShow(
        IEnumerable<LeaderboardDelta> deltas,
        Dictionary<string, object?>? scoresData,
        List<Dictionary<string, object?>>? friendsScoresData,
        (string? Time, string? Area) preferred
    ) =>
        [
            .. deltas
                .Where(delta => delta.IsClimb && (delta.area != ScoresAreas.Clans || ProfileInfo.Clan is not null))
                .Select(delta =>
                    delta with
                    {
                        animation = ReplayFor(delta, delta.RowsIn(scoresData, friendsScoresData)),
                    }
                )
                .Reverse()
                .DistinctBy(delta => (delta.animation, delta.RelativeClimb))
                .OrderByDescending(delta => (delta.time, delta.area) == preferred)
                .ThenBy(delta => delta.animation)
                .ThenByDescending(delta => delta.RelativeClimb),
        ];

    /// <summary>It takes two rows for one to overtake the other.</summary>
    public static bool CheckScoresDataForDelta(
        LeaderboardDelta delta,
        Dictionary<string, object?>? scoresData,
        List<Dictionary<string, object?>>? friendsScoresData
    ) =>
        delta.animation != LeaderboardDelta.Animation.ChangePlace
        || delta.RowsIn(scoresData, friendsScoresData).Count >= 2;

    static LeaderboardDelta.Animation ReplayFor(LeaderboardDelta delta, List<Dictionary<string, object?>> rows)
    {
        var ownId = delta.area == ScoresAreas.Clans ? ProfileInfo.Clan!.Id : ProfileInfo.profileId;
        return rows.FindIndex(row => new JsonPrefs(row).ValueInt("id") == ownId) == rows.Count - 1
            ? LeaderboardDelta.Animation.TransitionNumbers
            : LeaderboardDelta.Animation.ChangePlace;
    }

    /// <summary>In the order of the backend's answer, with the friends last.</summary>
    static List<LeaderboardDelta> LeaderboardDeltas(ScoresController window)
    {
        List<LeaderboardDelta> deltas = [];
        foreach (var (page, now) in OwnRows(window))
            if (oldLeaderboardItemByAreaByTime.TryGetValue(page, out var before))
                deltas.Add(new(page.Time, page.Area, before, now));
        if (oldFriendsLeaderboardItem is { } old && window.friendsScores.HighlightedItem is { } own)
            deltas.Add(new(null, ScoresAreas.Friends, old, LeaderboardItem.Of(own)));
        return deltas.FindAll(delta => delta.IsClimb);
    }

    static IEnumerable<((string Time, string Area) Page, LeaderboardItem Row)> OwnRows(ScoresController window) =>
        from period in window.HighlightedItemByAreaByTime
        from area in period.Value
        where area.Value is not null
        select ((period.Key, area.Key), LeaderboardItem.Of(area.Value!));
}
