namespace Jorvat.Playtest.Weather;

/// <summary>What a game went by when it made a call, which may be long on its way.</summary>
/// <param name="PlayerId">The player on screen; 0 before the first answer.</param>
/// <param name="DayEnd">Unix time at which its prices end.</param>
readonly record struct Outlook(int PlayerId, double DayEnd);
