namespace Jorvat.Game.Scores;

/// <summary>What is remembered of an own row.</summary>
public sealed record LeaderboardItem(int place, int score)
{
    public static LeaderboardItem Of(ScoresItem row) => new(row.Place, row.Score ?? 0);

    public override string ToString() => $"[{nameof(LeaderboardItem)}: place = {place}, score = {score}]";
}
