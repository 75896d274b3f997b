using Jorvat.Game.Backend;
using Jorvat.Game.Data;

namespace Jorvat.Game.Scores;

/// <summary>The time left of the weekly tournament. Once that is up, it asks the backend when the next one ends.</summary>
public sealed class TournamentCountdown
{
    /// <summary>Seconds after a call that brought no new end.</summary>
    const float Pause = 30;

    float nextCallAt;

    static long Remaining => (long)(GameData.weeklyTournamentEndTime - GameData.CorrectedCurrentTimeStamp);

    public long SecondsLeft()
    {
        if (Remaining <= 0 && Time.Real >= nextCallAt)
        {
            nextCallAt = float.PositiveInfinity;
            Manager.StartAsyncRequest(Manager.Instance.CreateQuery("/tournament/info"), OnAnswer, OnAnswer);
        }
        return Math.Max(Remaining, 0);
    }

    void OnAnswer(Response answer)
    {
        const string Failure = "Failed to get weeklyTournamentEndTime";
        if (!answer.HaveErrors)
        {
            GameData.weeklyTournamentEndTime = answer.Prefs.ValueLong("endTime");
            // The lists show the week that has ended, or soon will.
            if (Remaining > 0)
                ScoresManager.Instance?.SaveScoresToServer();
        }
        else if (answer.IsUnanswered)
            Log.Warning(Failure);
        else
            Log.Error(Failure);
        nextCallAt = Remaining > 0 ? 0 : Time.Real + Pause;
    }
}
