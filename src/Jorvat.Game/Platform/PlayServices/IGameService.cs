namespace Jorvat.Game.Platform;

/// <summary>What the game needs of a platform's game service. Answers come in a later frame, on the game's thread.</summary>
public interface IGameService
{
    IServiceUser? LocalUser { get; }

    /// <summary>Sets the service's client up with its default configuration, before the first sign-in.</summary>
    void Activate();

    void ReportScore(long score, string leaderboardId, Action<bool> done);

    void LoadAchievements(Action<IReadOnlyList<AchievementRecord>> done);

    void ReportProgress(string achievementId, double percent, Action<bool> done);

    void IncrementEvent(string eventId, uint steps);

    void Show(ServiceScreen screen);
}
