namespace Jorvat.Playtest.Weather;

/// <summary>What the game may log because of the weather, by parts of the text.</summary>
static class Excuses
{
    public static string[] All { get; } =
    [
        "The connection to the relay was lost",
        "Reconnecting to the squad",
        "Request for http",
        "Battle result load failed!",
        "gave no relay region",
        "OnPurchaseFailed",
        "Failed to obtain daily bonus",
        "Failed to get weeklyTournamentEndTime",
        "Не смог создать взвод",
        "Не смог распустить взвод",
    ];

    /// <summary>The backend also logs what games report to it.</summary>
    public static bool IsServerFault(string line) => !line.StartsWith("Client report:", StringComparison.Ordinal);
}
