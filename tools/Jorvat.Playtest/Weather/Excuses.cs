namespace Jorvat.Playtest.Weather;

/// <summary>What the game may log because of the weather, by parts of the text.</summary>
static class Excuses
{
    public static string[] All { get; } =
    [
        // How a call fails.
        "Connection refused",
        "Connection reset",
        "Request timeout",
        "Wrong check answer signature",
        "INTERNAL_SERVER_ERROR",
        // What follows from that.
        "OnPurchaseFailed",
        "Battle result load failed!",
        "Failed to obtain daily bonus",
        "error while sending conversion data",
        "Failed to get weeklyTournamentEndTime",
        "gave no relay region",
        "The connection to the relay was lost",
        "Notification acknowledged erroneously",
        "Reconnecting to the squad",
        "Fail!", // to hand out the wheel's prize
        "Не смог создать взвод",
        "Не смог принять приглашение",
        "Не смог пригласить игрока",
        "Не смог выгнать игрока",
        "Не смог распустить взвод",
        // No fault at all: a squad's member is short of fuel.
        "не хватает топлива",
    ];

    /// <summary>The backend also logs what games report to it.</summary>
    public static bool IsServerFault(string line) => !line.StartsWith("Client report:", StringComparison.Ordinal);
}
