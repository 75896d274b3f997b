using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Game.Scores;

/// <summary>Three achievements for ever higher values of one figure.</summary>
/// <param name="Figure">Its key among the all-time statistics. The days in a row are not among them.</param>
/// <param name="Rungs">The lowest first.</param>
public sealed record AchievementLadder(string Figure, params (Id Id, long Least)[] Rungs)
{
    public static readonly AchievementLadder Battles = new(
        "BattlesCount",
        (Id.NewbieTankMan, 10),
        (Id.ExperiencedTanker, 100),
        (Id.ProfessionalTanker, 1000)
    );
    public static readonly AchievementLadder KillsInARow = new(
        "MaxKillsInARow",
        (Id.Shredder, 2),
        (Id.Killer, 3),
        (Id.Terminator, 4)
    );
    public static readonly AchievementLadder SecondsPlayed = new(
        "TotalPlayedTime",
        (Id.Ordinary, 3600),
        (Id.Sergeant, 36_000),
        (Id.Colonel, 360_000)
    );
    public static readonly AchievementLadder DaysInARow = new(
        "DaysInARow",
        (Id.Gambler, 10),
        (Id.Admirer, 30),
        (Id.Fans, 50)
    );
    public static readonly AchievementLadder Mileage = new(
        "TotalMileage",
        (Id.Scout, 10_000),
        (Id.Travelers, 100_000),
        (Id.Wanderer, 1_000_000)
    );

    /// <summary>The highest first.</summary>
    public IEnumerable<Id> ReachedBy(long value) =>
        Rungs.Where(rung => value >= rung.Least).Select(rung => rung.Id).Reverse();

    public bool IsOutOfReach(Id id, long value) => Rungs.Any(rung => rung.Id == id && value < rung.Least);
}
