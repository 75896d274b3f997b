using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Game.Scores;

/// <summary>
/// Works out which achievements are earned and keeps them in the profile: false until the play service has confirmed
/// one, then true.
/// </summary>
public sealed partial class Achievments : Component
{
    /// <summary>A row of days ends, and what it has earned stays.</summary>
    static readonly AchievementLadder[] Withdrawable =
    [
        AchievementLadder.SecondsPlayed,
        AchievementLadder.Battles,
        AchievementLadder.Mileage,
        AchievementLadder.KillsInARow,
    ];

    public static Achievments? Instance => Sole<Achievments>.Instance;

    static Dictionary<string, object?> Saved => ProfileInfo.savedAchievements;

    public void AfterHangarInit(EventId id, EventInfo? info) => Review();

    /// <summary>
    /// Also due when a battle has been added to the totals, which happens after the hangar's start: without the save that
    /// it ends with, whoever quits then would lose that battle's figures.
    /// </summary>
    public void Review()
    {
        Init();
        CheckForDeadAchievementIds();
        CheckForCompletedAchievements();
        AuthenticateIfNeeded(null);
    }

    public void CheckForDeadAchievementIds() => Forget(name => !Enum.IsDefined(typeof(Id), name));

    public void CheckForCompletedAchievements()
    {
        DeleteUnearnedAchievements();
        if (BattleStatisticsManager.BattleStats["ProperEndBattle"] == 1)
            CheckSurvivorAchievment();
        CheckKillsInARowAchievment(TotalFor(AchievementLadder.KillsInARow) ?? 0);
        CheckMileageAchievment(TotalFor(AchievementLadder.Mileage) ?? 0);
        CheckBattleCountAchievment(TotalFor(AchievementLadder.Battles) ?? 0);
        CheckTimeAchievment(TotalFor(AchievementLadder.SecondsPlayed) ?? 0);
        CheckDaysInARowAchievment(ProfileInfo.daysInARow);
        CheckReachedLevelAchievement();
        ProfileInfo.SaveToServer();
    }

    public void DeleteUnearnedAchievements() =>
        Forget(name => GetAchieveIdFromEnumString(name, out var id) && IsUnearned(id));

    public void AddAchievment(Id id) => Saved.TryAdd(id.ToString(), false);

    public void CheckSurvivorAchievment()
    {
        if (BattleStatisticsManager.isRoomFull && BattleStatisticsManager.BattleStats["Deaths"] == 0)
            AddAchievment(Id.Survivor);
    }

    public void CheckKillsInARowAchievment(long kills) => Climb(AchievementLadder.KillsInARow, kills);

    public void CheckMileageAchievment(long mileage) => Climb(AchievementLadder.Mileage, mileage);

    public void CheckBattleCountAchievment(long battles) => Climb(AchievementLadder.Battles, battles);

    public void CheckTimeAchievment(long seconds) => Climb(AchievementLadder.SecondsPlayed, seconds);

    public void CheckDaysInARowAchievment(long days) => Climb(AchievementLadder.DaysInARow, days);

    public void CheckReachedLevelAchievement()
    {
        var reached = (Id)ProfileInfo.Level;
        if (!IsLevel(reached))
            return;
        for (var id = Id.ReachedLevel2; id <= reached; id++)
            AddAchievment(id);
    }

    protected override void OnCreated()
    {
        Sole<Achievments>.Instance = this;
        DT.Log("Cur play service is {0}", CurrentPlayService);
        this.Listen(EventId.AfterHangarInit, AfterHangarInit);
    }

    protected override void OnStarted()
    {
        if (CurrentPlayService != PlayServiceType.Disabled)
            return;
        Dispatcher.Send(EventId.GameCenterDisabled, new EventInfo_SimpleEvent());
        Destroy();
    }

    static long? TotalFor(AchievementLadder ladder) =>
        BattleStatisticsManager.OverallBattleStats.TryGetValue(ladder.Figure, out var total) ? total : null;

    static bool IsUnearned(Id id) =>
        IsLevel(id)
            ? ProfileInfo.Level < (int)id
            : Withdrawable.Any(ladder => TotalFor(ladder) is { } total && ladder.IsOutOfReach(id, total));

    /// <summary>Makes a new map: one with gaps would put later entries into them, and reports go out in its order.</summary>
    static void Forget(Predicate<string> goes) =>
        ProfileInfo.savedAchievements = Saved.Where(entry => !goes(entry.Key)).ToDictionary();

    void Climb(AchievementLadder ladder, long value)
    {
        foreach (var id in ladder.ReachedBy(value))
            AddAchievment(id);
    }
}
