namespace Jorvat.Game.Squads;

/// <summary>What peers or the backend sent in a shape that makes no sense. It may come again every few seconds.</summary>
static class UnreadableSquadData
{
    static readonly HashSet<string> Reported = [];

    public static void ReportOnce(string what)
    {
        if (Reported.Add(what))
            Log.Warning($"Skipped {what} that cannot be read.");
    }
}
