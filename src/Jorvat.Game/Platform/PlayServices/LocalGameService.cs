namespace Jorvat.Game.Platform;

/// <summary>A game service in one file of the player's folder. It is always signed in, and the hangar draws its screens.</summary>
public sealed class LocalGameService : IGameService, IServiceUser
{
    public const string FileName = "game-service.json";

    bool isChanged;

    public event Action<ServiceScreen>? ScreenRequested;

    /// <summary>Gives the id of an achievement that is reported as complete for the first time.</summary>
    public event Action<string>? Unlocked;

    public IServiceUser LocalUser => this;
    public bool IsAuthenticated => true;

    /// <summary>Those that have been reported.</summary>
    public IReadOnlyDictionary<string, AchievementRecord> Achievements => Stored.Achievements;

    static SafeFile StoredFile => new(Path.Combine(App.DataFolder, FileName));

    Records Stored => field ??= Read();

    public void Activate() { }

    public void Authenticate(Action<bool> done) => Soon(() => done(true));

    public void ReportScore(long score, string leaderboardId, Action<bool> done)
    {
        if (score > Stored.BestScores.GetValueOrDefault(leaderboardId))
        {
            Stored.BestScores[leaderboardId] = score;
            isChanged = true;
        }
        Soon(() => done(Save()));
    }

    public void LoadAchievements(Action<IReadOnlyList<AchievementRecord>> done) =>
        Soon(() => done([.. Achievements.Values]));

    /// <summary>Progress never goes back, so a completed achievement keeps its date.</summary>
    public void ReportProgress(string achievementId, double percent, Action<bool> done)
    {
        var record = new AchievementRecord(achievementId, Math.Min(percent, 100), Time.UtcNow);
        if (record.PercentCompleted > (Achievements.GetValueOrDefault(achievementId)?.PercentCompleted ?? 0))
        {
            Stored.Achievements[achievementId] = record;
            isChanged = true;
            if (record.IsCompleted)
                Unlocked?.Invoke(achievementId);
        }
        Soon(() => done(Save()));
    }

    public void IncrementEvent(string eventId, uint steps)
    {
        Stored.Events[eventId] = Stored.Events.GetValueOrDefault(eventId) + steps;
        isChanged = true;
        Soon(() => Save());
    }

    public void Show(ServiceScreen screen) => ScreenRequested?.Invoke(screen);

    static void Soon(Action answer) => Timers.After(0.01f, answer);

    /// <summary>A lost or damaged file costs only dates and counts: the game reports its achievements again.</summary>
    static Records Read()
    {
        Dictionary<string, object?>? file = null;
        Attempt(() => file = StoredFile.Read(Json.ParseObject));
        return new(
            Section(
                "achievements",
                (id, entry) =>
                    new AchievementRecord(
                        id,
                        Number(entry, "percent"),
                        DateTimeOffset.UnixEpoch.AddSeconds(Number(entry, "reported"))
                    )
            ),
            Section("leaderboards", (_, entry) => (long)Number(entry, "best")),
            Section("events", (_, entry) => (long)Number(entry, "count"))
        );

        Dictionary<string, T> Section<T>(string name, Func<string, object?, T> read) =>
            (Member(file, name) as Dictionary<string, object?> ?? []).ToDictionary(
                entry => entry.Key,
                entry => read(entry.Key, entry.Value)
            );
    }

    static object? Member(object? entry, string name) =>
        (entry as Dictionary<string, object?>)?.GetValueOrDefault(name);

    /// <summary>Never more than a date can take.</summary>
    static double Number(object? entry, string name) =>
        Math.Clamp(
            Member(entry, name) switch
            {
                long whole => whole,
                double part => part,
                _ => 0,
            },
            0,
            1e11
        );

    static bool Attempt(Action access) => LocalFiles.Attempt(access, "The game service cannot use its file.");

    bool Save()
    {
        isChanged = isChanged && !Attempt(Write);
        return !isChanged;
    }

    void Write()
    {
        Dictionary<string, object?> file = new()
        {
            ["achievements"] = Section(
                Stored.Achievements,
                record =>
                    new()
                    {
                        ["percent"] = record.PercentCompleted,
                        ["reported"] = record.LastReported.ToUnixTimeSeconds(),
                    }
            ),
            ["leaderboards"] = Section(Stored.BestScores, score => new() { ["best"] = score }),
            ["events"] = Section(Stored.Events, count => new() { ["count"] = count }),
        };
        StoredFile.Write(Json.Write(file));

        static Dictionary<string, object?> Section<T>(
            Dictionary<string, T> entries,
            Func<T, Dictionary<string, object?>> write
        ) => entries.ToDictionary(entry => entry.Key, object? (entry) => write(entry.Value));
    }

    sealed record Records(
        Dictionary<string, AchievementRecord> Achievements,
        Dictionary<string, long> BestScores,
        Dictionary<string, long> Events
    );
}
